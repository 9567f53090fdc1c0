/*
 * Builds a tree of playables from an asset's entries and lets it act as one. A changed asset
 * disposes the children and makes new ones; each child's events are listened to and raised again
 * with that child. The clock, source and cue moments come from the leader that the subclass names.
 * A tick runs the children, cues what follows, writes the combined volume and pitch to the
 * sources, and last lets the base decide whether the end is reached. The selector at the end
 * narrows this to one current child.
 */
#include "audio/playables/AudioContainer.h"

#include <utility>

#include "audio/AudioLog.h"
#include "audio/assets/AudioContainerAsset.h"
#include "audio/locations/AudioLocation.h"
#include "audio/locations/AudioLocationConfig.h"
#include "audio/playables/AudioPlayableFactory.h"
#include "platform/audio/AudioMixer.h"

namespace Tevo::Components::Audio {

// The first children are built before the container has settings, and so keep those of their own assets.
void AudioContainer::Initialize() {
  AudioPlayable::Initialize(nullptr);
  // The base was given no settings, and the active settings fall back on these two whenever there
  // are no temporary ones, so they must exist before a play.
  SetPlayAudioSettings(std::make_shared<Audio::PlayAudioSettings>());
  SetStopAudioSettings(std::make_shared<Audio::StopAudioSettings>());
  AudioAsset()->OnChanged();
}

// The cast is unchecked: a container has to be created with a container asset.
AudioContainerAsset* AudioContainer::AudioContainerAsset() const {
  return static_cast<Audio::AudioContainerAsset*>(&*AudioAsset());
}

AudioPlayable* AudioContainer::ChildAt(int index) const {
  return index >= 0 && index < ChildCount() ? _audioPlayables[index].get() : nullptr;
}

// A child paused in its tail counts as well, so that the unpause finds the same children that the
// pause did.
AudioContainer::Children AudioContainer::AudioPlayablesActive() const {
  Children active;
  for (const auto& child : _audioPlayables)
    if (child->IsPrefinishing() || (child->IsPaused() && child->StateMachine().WasPrefinishingAtLastPause()))
      active.push_back(child);
  return active;
}

void AudioContainer::Refresh(bool isAssetChanged) {
  Log::Audio.LogFormat(LogLevelCommon, "{0}.Refresh() isAssetChanged={1}", this, isAssetChanged);
  if (!isAssetChanged) return;
  // The old children go before the new ones ask the location for an available source.
  DisposeChildren();
  const std::vector<AudioAssetEntry>& entries = AudioContainerAsset()->AudioAssetEntries;
  if (entries.empty())
    Log::Audio.LogFormat("{0} has AudioAssetEntries.Count:{1}. That is legal. Just an FYI.", this, 0);
  for (const AudioAssetEntry& entry : entries) AddChild(entry);
  if (AudioLocation()) AudioLocation()->Refresh();
}

// An entry is skipped when no source is available, when it has no asset, or when the factory
// returns nothing. There can thus be fewer children than entries, and a child's index need not be
// that of its entry.
void AudioContainer::AddChild(const AudioAssetEntry& entry) {
  if (!AudioLocation()->HasAvailableAudioSource())
    return Log::Audio.LogErrorFormat(
        "AudioLocation={0} has no AvailableAudioSource. Raise # from MaxCount ({1}) in inspector?",
        AudioLocation()->LocationName(), AudioLocation()->AudioLocationConfig()->MaxConcurrentAudio);
  if (!entry.AudioAsset) return;
  // A group override on the container wins over the entry's own group.
  const auto& group = AudioMixerGroupOverride() ? AudioMixerGroupOverride() : entry.AudioMixerGroup;
  const auto child = AudioPlayableFactory::CreateNewAudioPlayable(entry.AudioAsset, AudioLocation(), nullptr, false,
                                                                  group, PlayAudioSettings().get());
  if (!child) return;
  // Bleeding needs both the entry's wish and the support of the container's asset.
  child->WillBleedAudio = entry.WillBleedAudio && AudioAsset()->IsSupportedWillBleedAudio();
  SetListening(*child, true);
  _audioPlayables.push_back(child);
}

void AudioContainer::SetListening(AudioPlayable& child, bool listens) {
  const auto follow = [&](AudioPlayableEvent& event, void (AudioContainer::*listener)(AudioPlayable*)) {
    // Removing first keeps a second call from adding the same listener twice, and is all that
    // happens when listening ends.
    event.Remove(this, listener);
    if (listens) event.Add(this, listener);
  };
  follow(child.OnPlayed, &AudioContainer::AudioPlayableChild_OnPlayed);
  follow(child.OnLooped, &AudioContainer::AudioPlayableChild_OnLooped);
  follow(child.OnFinished, &AudioContainer::AudioPlayableChild_OnFinished);
  follow(child.OnPreFinished, &AudioContainer::AudioPlayableChild_OnPreFinished);
  follow(child.OnIsSoloChanged, &AudioContainer::AudioPlayable_OnIsSoloChanged);
}

void AudioContainer::DisposeChildren() {
  // The list is emptied before a child is finished, so a call that comes back in meanwhile finds
  // no children. The local copy keeps them alive until the loop is done.
  const Children children = std::exchange(_audioPlayables, {});
  for (auto child = children.rbegin(); child != children.rend(); ++child) {
    // Stops listening first, or the finish of a discarded child would be taken for progress of the
    // container.
    SetListening(**child, false);
    (*child)->FinishAndDispose();
  }
}

void AudioContainer::Dispose() {
  // The base goes first because it may stop the container, and that stop still needs the children.
  AudioPlayable::Dispose();
  DisposeChildren();
}

void AudioContainer::Play() {
  // A child that was stopped in the last play would pre-finish in this one, and be taken for the end of a part of it.
  if (CanPlay()) AbandonRelease();
  // WillLoopAgain measures against this count, so it has to be zero before the base starts the
  // states.
  LoopCount = 0;
  AudioPlayable::Play();
  Log::Audio.LogFormat(LogLevelCommon, "{0}.Play() AudioPlayables.count={1} ", ClassOf(*this), ChildCount());
}

void AudioContainer::AbandonRelease() {
  AudioPlayable::AbandonRelease();
  for (const auto& child : _audioPlayables) child->AbandonRelease();
}

void AudioContainer::PlayChild(AudioPlayable& child) {
  if (PlayAudioSettingsTemporary())
    child.Play(PlayAudioSettingsTemporary());
  else
    child.Play();
  // Puts the container's share into the sources at once instead of at the next tick.
  RefreshVolume();
  RefreshPitch();
}

// Children first, so that what the container writes to their sources is what stays there.
void AudioContainer::OnTick(bool isApplicationFocused, bool isApplicationPaused, float deltaTime,
                            float unscaledDeltaTime, float unscaledDeltaTimeWhilePlaying) {
  // Goes backwards by index and asks ChildAt anew each time, so a list that shrinks during a
  // child's tick yields null and not a bad index.
  for (int index = ChildCount() - 1; index >= 0; --index)
    if (AudioPlayable* child = ChildAt(index))
      child->OnTick(isApplicationFocused, isApplicationPaused, deltaTime, unscaledDeltaTime,
                    unscaledDeltaTimeWhilePlaying);
  // Cueing precedes the base's tick, which may end the pass that the cue is for.
  if (!isApplicationPaused && IsPlaying()) CueNext();
  // A stopped container still counts as sounding, since its children may be fading out in their
  // release.
  const bool isSounding =
      (IsPlaying() && TimeCurrent() <= AudioAsset()->LoopPoint()) || IsPrefinishing() || HasStopped();
  if (!isApplicationPaused && isSounding) {
    RefreshVolume();
    RefreshPitch();
  }
  AudioPlayable::OnTick(isApplicationFocused, isApplicationPaused, deltaTime, unscaledDeltaTime,
                        unscaledDeltaTimeWhilePlaying);
}

float AudioContainer::TimeCurrent() const { return Leader() ? Leader()->TimeCurrent() : -1; }

std::optional<MixMoment> AudioContainer::MomentOf(float time) const {
  return Leader() ? Leader()->MomentOf(time) : std::nullopt;
}

AudioSource* AudioContainer::AudioSourceCurrent() const { return Leader() ? Leader()->AudioSourceCurrent() : nullptr; }

void AudioContainer::CutAudioSource() {
  if (Leader()) Leader()->CutAudioSource();
}

void AudioContainer::CueSound(const MixMoment& moment) {
  // A container that already plays cues its following parts through CueNext instead.
  if (IsPlaying()) return;
  CueFirst(moment);
  // The cued sources get their combined values now, before the moment comes.
  RefreshVolume();
  RefreshPitch();
}

void AudioContainer::DropCue() {
  for (const auto& child : _audioPlayables) child->DropCue();
}

// A child at 0.5 in a container at 0.8 sounds at 0.4. Children without a source are passed over.
void AudioContainer::RefreshVolume() {
  for (const auto& child : _audioPlayables)
    if (AudioSource* source = child->AudioSourceCurrent()) source->Volume = child->VolumeCalculated() * Volume();
}

void AudioContainer::RefreshPitch() {
  for (const auto& child : _audioPlayables) {
    AudioSource* source = child->AudioSourceCurrent();
    const float pitch = child->PitchCalculated() * Pitch();
    // Writes only a real change, as this runs on each sounding tick.
    if (source && !Approximately(source->Pitch(), pitch)) source->SetPitch(pitch);
  }
}

// Temporary settings replace the asset's loop setting for as long as they are held.
bool AudioContainer::WillLoopAgain() const {
  const auto& temporary = PlayAudioSettingsTemporary();
  return AllowsAnotherLoop(temporary ? temporary->Loop : AudioContainerAsset()->Loop, LoopCount);
}

// A delay of 2 seconds sets the clock to -2, so it has to run up to 0 first. The rewind must
// precede Playing: a clock left at the loop point would count as the end again.
void AudioContainer::LoopedState_OnEntry() {
  SetTimeCurrent(0 - SecondsOf(PlayAudioSettings()->DelayBeforeLoop), true);
  Playing();
}

// Passes on the resulting state, so the children follow what the container has become.
void AudioContainer::SetIsMuted(bool isMuted) {
  AudioPlayable::SetIsMuted(isMuted);
  for (int index = 0; index < ChildCount(); ++index) ChildAt(index)->SetIsMuted(IsMuted());
}

void AudioContainer::SetIsEventPropagationEnabled(bool isEnabled) {
  AudioPlayable::SetIsEventPropagationEnabled(isEnabled);
  for (const auto& child : _audioPlayables) child->SetIsEventPropagationEnabled(isEnabled);
}

void AudioContainer::AudioPlayableChild_OnPlayed(AudioPlayable* child) {
  Log::Audio.LogFormat(LogLevelCommon, "{0}.AudioPlayableChild_OnPlayed() playable={1} ", ClassOf(*this), child);
  OnChildPlayed.Raise(child);
}

// An override has to call this, or OnChildPreFinished is no longer raised.
void AudioContainer::AudioPlayableChild_OnPreFinished(AudioPlayable* child) {
  Log::Audio.LogFormat(LogLevelCommon, "{0}.AudioPlayableChild_OnPreFinished() playable={1} ", ClassOf(*this), child);
  OnChildPreFinished.Raise(child);
}

void AudioContainer::AudioPlayableChild_OnFinished(AudioPlayable* child) {
  Log::Audio.LogFormat(LogLevelCommon, "{0}.AudioPlayable_OnFinished() playable={1} ", ClassOf(*this), child);
  OnChildFinished.Raise(child);
}

void AudioSelector::SetTimeCurrent(float timeCurrent, bool willSynchAudioSource) {
  if (AudioPlayable* current = AudioPlayableCurrent()) current->SetTimeCurrent(timeCurrent, willSynchAudioSource);
}

// Relies on CanBeHeard being true only with a current child, as do the volume and pitch below. An
// override has to keep that condition.
float AudioSelector::Seek(float newTimeCurrent) {
  return CanBeHeard() ? AudioPlayableCurrent()->Seek(newTimeCurrent) : -1;
}

float AudioSelector::VolumeCalculated() const {
  return CanBeHeard() ? AudioPlayableCurrent()->VolumeCalculated() * Volume() : -1;
}

float AudioSelector::PitchCalculated() const {
  return CanBeHeard() ? AudioPlayableCurrent()->PitchCalculated() * Pitch() : -1;
}

}  // namespace Tevo::Components::Audio
