#pragma once

#include <memory>
#include <vector>

#include "audio/locations/AudioSourceWrapper.h"
#include "core/values/NumericToggle.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"

namespace Tevo::Components::Audio {

using AudioLocationEvent = DesignerEvent<>;

/// A place where sounds are heard: a fixed pool of sources below its object. A sample takes one for as long as it
/// lives. The pool never grows and never takes a source back from a sample.
class AudioLocation : public Component, public Common::IChangeable {
 public:
  static void Describe(TypeBuilder<AudioLocation>& type);

  /// Each on an object of its own, below a new child of `parent`.
  static std::vector<Handle<AudioLocation>> CreateAudioLocations(
      const std::vector<Audio::AudioLocationConfig*>& configs, SceneObject* parent);
  static AudioLocation* CreateAudioLocation(Audio::AudioLocationConfig* config, SceneObject* parent);
  /// Its object is destroyed after so many seconds of game time.
  static AudioLocation* CreateTempAudioLocationObject(Audio::AudioLocationConfig* config, const Vector3& position,
                                                      float lifeSpanInSeconds, SceneObject* parent);
  /// Destroys the children of `parent` that hold locations or their sources.
  static void DestroyAudioLocationsObjects(SceneObject* parent);

  /// Builds the pool, once. A location that content has given a config does so when it wakes.
  void Initialize(Audio::AudioLocationConfig* config, bool isRuntimeOnly);
  bool CheckIsInitialized() const { return _isInitialized; }
  bool IsRuntimeOnly() const { return _isRuntimeOnly; }
  Audio::AudioLocationConfig* AudioLocationConfig() const;
  /// Its sources sound like that from now on; there stay as many as there were.
  void SetAudioLocationConfig(Handle<Audio::AudioLocationConfig> config);
  void RebuildChildren();
  /// Gives every source the config's values again.
  void Refresh();
  void OnChanged() override;
  /// The config's name.
  std::string LocationName() const;
  std::string ToString() const override;

  // The pool
  /// -1 before the pool is built.
  int AvailableAudioSourceCount() const;
  bool HasAvailableAudioSource() const { return AvailableAudioSourceCount() > 0; }
  int AudioSourcesTakenCurrent() const;
  /// Takes and index lookups that have failed.
  int AudioSourcesTakenErrorCount() const { return _audioSourcesTakenErrorCount; }
  /// The first free one; null, with an error line, when there is none.
  AudioSource* TakeAvailableAudioSource();
  /// False for a source that is not of this pool. It is not stopped.
  bool FreeAvailableAudioSource(AudioSource* audioSource);
  void DisposeAudioSample(const AudioSample& audioSample);
  /// Does not mark it as taken.
  AudioSource* GetAudioSourceByIndex(int index, bool showErrors);
  bool HasAudioSourceByIndex(int index) { return GetAudioSourceByIndex(index, false) != nullptr; }
  /// -1 for a source that is not of this pool.
  int GetAudioSourceIndex(const AudioSource* audioSource) const;
  AudioSourceWrapper* GetAudioSourceWrapper(const AudioSource* audioSource);
  bool HasAudioSourceWrapper(const AudioSource* audioSource) const { return GetAudioSourceIndex(audioSource) >= 0; }
  /// The given source; without one, the preferred or a newly taken one. Null, with an error line, when none is free.
  AudioSource* ValidateAudioSource(AudioSource* audioSource);

  // Playables that tick by themselves; null before the pool is built. All but the asset may be left out.
  std::shared_ptr<AudioPlayable> CreateNewAudioPlayable(AudioAsset* audioAsset, AudioSource* audioSource = nullptr,
                                                        AudioMixerGroup* audioMixerGroup = nullptr,
                                                        const PlayAudioSettings* playAudioSettings = nullptr);
  std::shared_ptr<AudioPlayable> FindOrCreateNewAudioPlayable(AudioAsset* audioAsset,
                                                              AudioSource* audioSource = nullptr,
                                                              AudioMixerGroup* audioMixerGroup = nullptr,
                                                              const PlayAudioSettings* playAudioSettings = nullptr);

  AudioLocationEvent OnDestroyed;
  /// While it is switched on, whoever asks for any source gets this one, and they all share it.
  Common::NumericIntToggle PreferredAudioSourceIndex{0, false, Common::NumericToggle::DefaultMessage};

 private:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleDisable() override;
  void ReleaseOnDestroy() override;
  void HandleSceneLoaded();
  AudioSource* SourceFor(const AudioAsset* audioAsset, AudioSource* given);
  Task<> DestroyAfter(float seconds);

  Handle<Audio::AudioLocationConfig> _audioLocationConfig;

  std::vector<AudioSourceWrapper> _audioSourceWrappers;
  int _audioSourcesTakenErrorCount = 0;
  bool _isInitialized = false;
  bool _isRuntimeOnly = true;
};

}  // namespace Tevo::Components::Audio
