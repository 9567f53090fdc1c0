/*
 * Builds a playable for an asset at a location, or hands back one that is already registered.
 * FindOrCreateNewAudioPlayable asks the manager first and falls through to CreateNewAudioPlayable,
 * which checks its input and picks the class by the dynamic type of the asset. A sample takes an
 * extra step, in which a source is found and, if a mixer group is given, routed to it. No state is
 * kept here; what lasts is in the location, whose sources are taken and whose wrappers are locked.
 */
#include "audio/playables/AudioPlayableFactory.h"

#include "audio/AudioLog.h"
#include "audio/assets/AudioContainerAsset.h"
#include "audio/assets/AudioSampleAsset.h"
#include "audio/locations/AudioLocation.h"
#include "audio/locations/AudioManager.h"
#include "audio/playables/AudioComposition.h"
#include "audio/playables/AudioSample.h"
#include "audio/playables/AudioTrack.h"
#include "audio/playables/AudioVariation.h"

namespace Tevo::Components::Audio::AudioPlayableFactory {
namespace {

/// A source that the caller brought keeps the group of whoever locked it first.
void RouteSource(AudioSourceWrapper* wrapper, AudioMixerGroup* group, bool isNewlyTaken) {
  if (!wrapper)
    return Log::Audio.LogErrorFormat("Factory.CreateAudioPlayable() NOT CALLED because HasAudioSourceWrapper()=={0}",
                                     false);
  // A brought source that is locked keeps its group, while a newly taken one is routed even if an
  // earlier use left the lock set.
  if (wrapper->AudioMixerGroupIsLocked && !isNewlyTaken)
    return Log::Audio.LogErrorFormat("Factory.CreateAudioPlayable() NOT CALLED because AudioMixerGroupIsLocked()=={0}",
                                     true);
  // However the flag stood, it ends up set, which makes a later call that brings the same source
  // stop at the check above.
  wrapper->AudioMixerGroupIsLocked = false;
  wrapper->SetAudioMixerGroup(group);
  wrapper->AudioMixerGroupIsLocked = true;
}

std::shared_ptr<AudioPlayable> CreateSample(const AudioPlayableSetup& setup, AudioSource* source,
                                            const PlayAudioSettings* settings) {
  AudioLocation& location = *setup.Location;
  // Worked out before the source is filled in, because afterwards a taken source looks the same as
  // a brought one.
  const bool isNewlyTaken = !source && location.HasAvailableAudioSource();
  if (isNewlyTaken) source = location.TakeAvailableAudioSource();
  // A shortage is logged but does not end the call: creation goes on with a null source.
  if (!source)
    Log::Audio.LogErrorFormat("Factory.CreateAudioPlayable() {0} has no free audio source, so {1} will not sound.",
                              location.LocationName(), setup.Asset->Name());
  if (setup.MixerGroup) RouteSource(location.GetAudioSourceWrapper(source), setup.MixerGroup, isNewlyTaken);
  return AudioSample::Create(setup, source, settings);
}

std::shared_ptr<AudioPlayable> CreateByKind(const AudioPlayableSetup& setup, AudioSource* source,
                                            const PlayAudioSettings* settings) {
  // The first cast that fits decides. An asset of another type gives null, which the caller logs
  // as a failure.
  if (dynamic_cast<AudioSampleAsset*>(setup.Asset)) return CreateSample(setup, source, settings);
  if (dynamic_cast<AudioTrackAsset*>(setup.Asset)) return AudioContainer::Create<AudioTrack>(setup);
  if (dynamic_cast<AudioVariationAsset*>(setup.Asset)) return AudioContainer::Create<AudioVariation>(setup);
  if (dynamic_cast<AudioCompositionAsset*>(setup.Asset)) return AudioContainer::Create<AudioComposition>(setup);
  return nullptr;
}

}  // namespace

std::shared_ptr<AudioPlayable> CreateNewAudioPlayable(AudioAsset* audioAsset, AudioLocation* audioLocation,
                                                      AudioSource* audioSource, bool isTickable,
                                                      AudioMixerGroup* audioMixerGroup,
                                                      const PlayAudioSettings* playAudioSettings) {
  // The null test is needed because typeid on a dereferenced null pointer throws std::bad_typeid,
  // and this comes before the checks below.
  const std::string subject = audioAsset ? Types::ShortNameOf(typeid(*audioAsset)) : "UnknownType";
  Log::Audio.LogFormat(LogLevelCommon, "Factory.CreateAudioPlayable() FROM audioAsset={0}", subject);
  if (!audioLocation || !audioLocation->AudioLocationConfig()) {
    Log::Audio.LogErrorFormat("Factory.CreateAudioPlayable() audioLocation cannot be null.");
    return nullptr;
  }
  if (!audioAsset) {
    Log::Audio.LogErrorFormat("Factory.CreateAudioPlayable() audioAsset cannot be null. audioLocation='{0}'",
                              audioLocation);
    return nullptr;
  }
  // The braces fill AudioPlayableSetup by position, so the order of its fields matters here.
  auto playable =
      CreateByKind({audioAsset, audioLocation, isTickable, audioMixerGroup}, audioSource, playAudioSettings);
  if (playable)
    Log::Audio.LogFormat(LogLevelCommon, "{0}.RegisterAudioPlayable() ", subject);
  else
    Log::Audio.LogErrorFormat("{0}.CreateAudioPlayable() Failed.", subject);
  return playable;
}

std::shared_ptr<AudioPlayable> FindOrCreateNewAudioPlayable(AudioAsset* audioAsset, AudioLocation* audioLocation,
                                                            AudioSource* audioSource, bool isTickable,
                                                            AudioMixerGroup* audioMixerGroup,
                                                            const PlayAudioSettings* playAudioSettings) {
  // Checked here as well, since the lookup and the asset's name in the log come before
  // CreateNewAudioPlayable can check. A missing config passes, and is refused only if nothing is
  // found.
  if (!audioLocation) {
    Log::Audio.LogErrorFormat("Factory.FindOrCreateNewAudioPlayable() audioLocation cannot be '{0}'", nullptr);
    return nullptr;
  }
  if (!audioAsset) {
    Log::Audio.LogErrorFormat(
        "Factory.FindOrCreateNewAudioPlayable() audioAsset cannot be '{0}' on audioLocation='{1}'", nullptr,
        audioLocation);
    return nullptr;
  }
  // The source is part of the lookup; the tickable flag, the group and the settings are not, and
  // go unused when a playable is found.
  if (auto found = AudioManager::Instance()->GetRegisteredAudioPlayable(audioAsset, audioLocation, audioSource)) {
    Log::Audio.LogFormat(LogLevelRare, "FindOrCreateNewAudioPlayable() FOUND EXISTING:{0} ", audioAsset->Name());
    return found;
  }
  Log::Audio.LogFormat(LogLevelRare, "FindOrCreateNewAudioPlayable() CREATE NEW:{0} ", audioAsset->Name());
  return CreateNewAudioPlayable(audioAsset, audioLocation, audioSource, isTickable, audioMixerGroup, playAudioSettings);
}

}  // namespace Tevo::Components::Audio::AudioPlayableFactory
