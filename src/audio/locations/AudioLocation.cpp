/*
 * Runs a fixed pool of audio sources below one scene object and has playables made on them.
 * Initialize registers the location, takes the config and builds the pool; it is reached from
 * waking when content has set a config, or from CreateAudioLocation. A sample's source is picked
 * by SourceFor and ValidateAudioSource and given back by DisposeAudioSample, with IsUsed in its
 * wrapper as the mark. Until _isInitialized is set, requests for playables return null.
 */
#include "audio/locations/AudioLocation.h"

#include <algorithm>

#include "audio/AudioLog.h"
#include "audio/assets/AudioSampleAsset.h"
#include "audio/locations/AudioLocationConfig.h"
#include "audio/locations/AudioManager.h"
#include "audio/playables/AudioPlayableFactory.h"
#include "audio/playables/AudioSample.h"
#include "core/reflection/ToStringObject.h"
#include "platform/content/Scenes.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

namespace {

constexpr const char* LocationsObjectName = "AudioLocations";
constexpr const char* ConfigsObjectName = "AudioLocationConfigs";

std::string_view NameOrNothing(const Object* object) { return object ? object->Name() : std::string_view(); }

}  // namespace

void AudioLocation::Describe(TypeBuilder<AudioLocation>& type) {
  type.Base<Component>();
  type.Field("OnDestroyed", &AudioLocation::OnDestroyed);
  type.Field("_audioLocationConfig", &AudioLocation::_audioLocationConfig);
  type.Field("_preferredAudioSourceIndex", &AudioLocation::PreferredAudioSourceIndex);
  type.Operation("SetAudioLocationConfig", &AudioLocation::SetAudioLocationConfig);
}

std::vector<Handle<AudioLocation>> AudioLocation::CreateAudioLocations(
    const std::vector<Audio::AudioLocationConfig*>& configs, SceneObject* parent) {
  Log::Audio.LogFormat(LogLevelMedium, "AudioLocation.CreateAudioLocations()");
  SceneObject* holder = AudioManager::CreateSceneObjectSafe(LocationsObjectName, parent);
  std::vector<Handle<AudioLocation>> locations;
  for (Audio::AudioLocationConfig* config : configs) locations.emplace_back(CreateAudioLocation(config, holder));
  return locations;
}

AudioLocation* AudioLocation::CreateAudioLocation(Audio::AudioLocationConfig* config, SceneObject* parent) {
  const std::string name = Format("CreatedAudioLocation_{0}", NameOrNothing(config));
  auto* location = AudioManager::CreateSceneObjectSafe(name, parent)->AddComponent<AudioLocation>();
  // Waking may come before or after this call. Before it there is no config yet, and Initialize
  // returns without marking anything; after it, the second call finds the pool built.
  location->Initialize(config, false);
  return location;
}

AudioLocation* AudioLocation::CreateTempAudioLocationObject(Audio::AudioLocationConfig* config, const Vector3& position,
                                                            float lifeSpanInSeconds, SceneObject* parent) {
  AudioLocation* location = CreateAudioLocation(config, parent);
  location->Owner()->SetPosition(position);
  location->StartRoutine(location->DestroyAfter(lifeSpanInSeconds));
  return location;
}

// Destroys the owner and not just this component, because the sources hang on objects below the
// owner.
Task<> AudioLocation::DestroyAfter(float seconds) {
  co_await Seconds(seconds);
  AudioManager::DestroySafe(Owner());
}

void AudioLocation::DestroyAudioLocationsObjects(SceneObject* parent) {
  // Children are known by name alone, so another object called AudioLocations or
  // AudioLocationConfigs under `parent` goes too. A handle may be empty, hence the test before the
  // name is read.
  for (SceneObject* child : parent->ChildHandles())
    if (child && (child->Name() == ConfigsObjectName || child->Name() == LocationsObjectName))
      AudioManager::DestroySafe(child);
}

void AudioLocation::HandleWake() {
  OnChanged();
  Initialize(_audioLocationConfig, true);
}

void AudioLocation::HandleEnable() { Scenes::OnLoaded().Add(this, &AudioLocation::HandleSceneLoaded); }

void AudioLocation::HandleSceneLoaded() {
  // A missing config is tolerated at wake, but not once a scene has loaded while the location is
  // enabled.
  if (!_audioLocationConfig) throw ArgumentNullError(Format("{0}._audioLocationConfig", Owner()));
}

void AudioLocation::HandleDisable() {
  Scenes::OnLoaded().Remove(this, &AudioLocation::HandleSceneLoaded);
  Log::Audio.LogFormat(LogLevelRare, "AudioLocation.OnDisable() AudioLocationConfig={0}, go={1}",
                       NameOrNothing(_audioLocationConfig), Name());
  // Frees the whole pool at once. A sample that returns its source afterwards finds IsUsed already
  // false, which FreeAvailableAudioSource logs but still answers with true.
  for (AudioSourceWrapper& wrapper : _audioSourceWrappers) wrapper.IsUsed = false;
}

void AudioLocation::ReleaseOnDestroy() {
  Log::Audio.LogWarningFormat(LogLevelRare, "AudioLocation.OnDestroy() AudioLocationConfig={0}, go={1}",
                              NameOrNothing(_audioLocationConfig), Name());
  OnDestroyed.Raise();
}

void AudioLocation::Initialize(Audio::AudioLocationConfig* config, bool isRuntimeOnly) {
  // A null config leaves the location open for another try; after a success further calls are
  // ignored, and another config goes through SetAudioLocationConfig.
  if (!config || _isInitialized) return;
  if (AudioManager* manager = AudioManager::Instance()) manager->RegisterAudioLocation(this);
  _isRuntimeOnly = isRuntimeOnly;
  _isInitialized = true;
  // Must come before RebuildChildren, which reads MaxConcurrentAudio from the stored config. The
  // Refresh inside finds no wrappers yet.
  SetAudioLocationConfig(config);
  Log::Audio.LogFormat(LogLevelCommon, "{0}.Initialize!()", ClassOf(*this));
  RebuildChildren();
  if (_audioSourceWrappers.empty())
    Log::Audio.LogErrorFormat("AudioLocation.Initialize() FAILED, AudioLocationConfig={0}, go={1}", config, Name());
}

AudioLocationConfig* AudioLocation::AudioLocationConfig() const { return _audioLocationConfig; }

void AudioLocation::SetAudioLocationConfig(Handle<Audio::AudioLocationConfig> config) {
  // Leaves the old config first, so its changes no longer reach these sources, and setting the
  // same config twice does not subscribe twice.
  if (_audioLocationConfig) _audioLocationConfig->OnValidated().Remove(this, &AudioLocation::Refresh);
  _audioLocationConfig = config;
  if (!config) return;
  config->OnValidated().Add(this, &AudioLocation::Refresh);
  Refresh();
}

// Builds AudioLocations, below it AudioLocation_ with the config's name, and there one object per
// source: a MaxConcurrentAudio of 3 gives AudioSource_0 to AudioSource_2. Needs a config. Sources
// taken before are no longer in the pool, so giving one back afterwards returns false.
void AudioLocation::RebuildChildren() {
  DestroyAudioLocationsObjects(Owner());
  _audioSourceWrappers.clear();
  SceneObject* pool = AudioManager::CreateSceneObjectSafe(
      Format("AudioLocation_{0}", LocationName()), AudioManager::CreateSceneObjectSafe(LocationsObjectName, Owner()));
  for (int index = 0; index < _audioLocationConfig->MaxConcurrentAudio; ++index) {
    SceneObject* holder = AudioManager::CreateSceneObjectSafe(Format("AudioSource_{0}", index), pool);
    _audioLocationConfig->Apply(_audioSourceWrappers.emplace_back(holder->AddComponent<AudioSource>()));
  }
}

void AudioLocation::Refresh() {
  for (AudioSourceWrapper& wrapper : _audioSourceWrappers) _audioLocationConfig->Apply(wrapper);
}

// A negative index such as -2 becomes 0. The upper end is left to GetAudioSourceByIndex, because
// the pool may not exist yet.
void AudioLocation::OnChanged() { PreferredAudioSourceIndex.SetValue(std::max(PreferredAudioSourceIndex.Value(), 0)); }

std::string AudioLocation::LocationName() const {
  return _audioLocationConfig ? _audioLocationConfig->Name() : Name() + " [AudioLocationConfig=null]";
}

std::string AudioLocation::ToString() const {
  return Utilities::ToStringObject(*this)
      .AddMember("AudioLocationConfig", NameOrNothing(_audioLocationConfig))
      .AddMember("ID", IsMissing() ? std::nullopt : std::optional(Owner()->Id()))
      .ToString();
}

int AudioLocation::AvailableAudioSourceCount() const {
  return _isInitialized ? static_cast<int>(_audioSourceWrappers.size()) - AudioSourcesTakenCurrent() : -1;
}

int AudioLocation::AudioSourcesTakenCurrent() const {
  return static_cast<int>(std::ranges::count(_audioSourceWrappers, true, &AudioSourceWrapper::IsUsed));
}

AudioSource* AudioLocation::TakeAvailableAudioSource() {
  if (!_isInitialized) return nullptr;
  for (AudioSourceWrapper& wrapper : _audioSourceWrappers) {
    // Marks and tests in one step: a taken wrapper stays taken, and the first free one is marked
    // before the log line counts. With the first of three taken, the second is returned and one
    // remains.
    if (std::exchange(wrapper.IsUsed, true)) continue;
    Log::Audio.LogFormat(LogLevelCommon,
                         "{0}.TAKE AvailableAudioSource() audioSource={1}. So AFTER we have Available={2}",
                         LocationName(), wrapper.AudioSource(), AvailableAudioSourceCount());
    return wrapper.AudioSource();
  }
  ++_audioSourcesTakenErrorCount;
  Log::Audio.LogErrorFormat("{0}.TakeAvailableAudioSource() Fail. ", LocationName());
  return nullptr;
}

bool AudioLocation::FreeAvailableAudioSource(AudioSource* audioSource) {
  if (!_isInitialized) return false;
  Log::Audio.LogFormat(LogLevelCommon,
                       "{0}.FREE AvailableAudioSource() audioSource={1}. So BEFORE we have Available={2}",
                       LocationName(), audioSource, AvailableAudioSourceCount());
  AudioSourceWrapper* wrapper = GetAudioSourceWrapper(audioSource);
  if (!wrapper) return false;
  // Only the flag is cleared, and a second return of the same source still gives true: the result
  // tells about membership, not about use.
  if (!std::exchange(wrapper->IsUsed, false))
    Log::Audio.LogWarningFormat(LogLevelCommon,
                                "{0}.FreeAvailableAudioSource() Fail. Found {1} but it was marked IsUsed={2}. Why?",
                                LocationName(), audioSource, false);
  return true;
}

void AudioLocation::DisposeAudioSample(const AudioSample& audioSample) {
  // The next sample on this source must not be heard through the group of this one.
  AudioSourceWrapper* wrapper = GetAudioSourceWrapper(audioSample.AudioSourceCurrent());
  // Has to run before the source is freed, because it tests IsUsed. The lock comes last in the
  // test, so it is only cleared when there is a config to apply.
  if (wrapper && wrapper->IsUsed && _audioLocationConfig && std::exchange(wrapper->AudioMixerGroupIsLocked, false))
    _audioLocationConfig->Apply(*wrapper);
  FreeAvailableAudioSource(audioSample.AudioSourceCurrent());
}

AudioSource* AudioLocation::GetAudioSourceByIndex(int index, bool showErrors) {
  if (!_isInitialized) return nullptr;
  if (index >= 0 && index < std::ssize(_audioSourceWrappers)) return _audioSourceWrappers[index].AudioSource();
  // Counts even when showErrors is off, so a failed HasAudioSourceByIndex raises the error count
  // too. In a pool of 4, index 4 is already out of range.
  ++_audioSourcesTakenErrorCount;
  if (showErrors)
    Log::Audio.LogErrorFormat("{0}.GetAudioSourceByIndex() failed for index={1}. Call HasAudioSourceByIndex() first. ",
                              LocationName(), index);
  return nullptr;
}

int AudioLocation::GetAudioSourceIndex(const AudioSource* audioSource) const {
  const auto found = std::ranges::find(_audioSourceWrappers, audioSource, &AudioSourceWrapper::AudioSource);
  // The null test matters when a wrapper's own source is null: asking for null must still give -1.
  return audioSource && found != _audioSourceWrappers.end() ? static_cast<int>(found - _audioSourceWrappers.begin())
                                                            : -1;
}

AudioSourceWrapper* AudioLocation::GetAudioSourceWrapper(const AudioSource* audioSource) {
  const int index = GetAudioSourceIndex(audioSource);
  // Points into the vector, so it must not be kept across RebuildChildren.
  return index >= 0 ? &_audioSourceWrappers[index] : nullptr;
}

AudioSource* AudioLocation::ValidateAudioSource(AudioSource* audioSource) {
  if (audioSource) return audioSource;
  // The preferred source is handed out without being marked, so sharing it does not lower the
  // available count; still, one source must be free to get it. A given source is returned before
  // these tests, whatever pool it is from.
  if (HasAvailableAudioSource())
    return PreferredAudioSourceIndex.IsEnabled ? GetAudioSourceByIndex(PreferredAudioSourceIndex.Value(), true)
                                               : TakeAvailableAudioSource();
  Log::Audio.LogErrorFormat(Owner(), "{0}.MaxConcurrentAudio={1}. Raise via inspector, or request less.",
                            LocationName(), _audioSourceWrappers.size());
  return nullptr;
}

// Only a sample gives its source back, so none is taken for a container: its children take their own.
AudioSource* AudioLocation::SourceFor(const AudioAsset* audioAsset, AudioSource* given) {
  // For a container even a given source is dropped. A null asset fails the cast as well and takes
  // none.
  return dynamic_cast<const AudioSampleAsset*>(audioAsset) ? ValidateAudioSource(given) : nullptr;
}

std::shared_ptr<AudioPlayable> AudioLocation::CreateNewAudioPlayable(AudioAsset* audioAsset, AudioSource* audioSource,
                                                                     AudioMixerGroup* audioMixerGroup,
                                                                     const PlayAudioSettings* playAudioSettings) {
  if (!_isInitialized) return nullptr;
  return AudioPlayableFactory::CreateNewAudioPlayable(audioAsset, this, SourceFor(audioAsset, audioSource), true,
                                                      audioMixerGroup, playAudioSettings);
}

std::shared_ptr<AudioPlayable> AudioLocation::FindOrCreateNewAudioPlayable(AudioAsset* audioAsset,
                                                                           AudioSource* audioSource,
                                                                           AudioMixerGroup* audioMixerGroup,
                                                                           const PlayAudioSettings* playAudioSettings) {
  if (!_isInitialized) return nullptr;
  // Asked before a source is taken: no playable could be found on one that was free until now.
  const bool anyWillDo =
      !audioSource && AudioManager::Instance()->HasRegisteredAudioPlayable(audioAsset, this, nullptr);
  // With a playable already registered, null goes in and the pool stays untouched. A given source
  // switches this shortcut off.
  return AudioPlayableFactory::FindOrCreateNewAudioPlayable(audioAsset, this,
                                                            anyWillDo ? nullptr : SourceFor(audioAsset, audioSource),
                                                            true, audioMixerGroup, playAudioSettings);
}

}  // namespace Tevo::Components::Audio
