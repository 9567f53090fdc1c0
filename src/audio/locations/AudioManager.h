#pragma once

#include <memory>
#include <vector>

#include "audio/fwd.h"
#include "core/time/TickableScheduler.h"

namespace Tevo::Components::Audio {

class AudioLibrary;
class AudioManager;
using AudioManagerEvent = DesignerEvent<AudioManager*>;

/// The hub of the audio engine, made from the resource "AudioManager". It has the default location, keeps every
/// playable alive until that is disposed, and pauses them all together.
class AudioManager : public Utilities::SingletonComponent<AudioManager> {
 public:
  using ITickable = Utilities::Tickable::ITickable;
  static void Describe(TypeBuilder<AudioManager>& type);

  static SceneObject* CreateSceneObjectSafe(std::string name, SceneObject* parent = nullptr);
  static void DestroySafe(Object* object);

  /// Builds the default location, once. Throws MissingObjectError when the library names no config for it.
  void Initialize();
  bool CheckIsInitialized();
  void SetIsSavedInHierarchy(bool) override { SingletonComponent::SetIsSavedInHierarchy(true); }

  // Only the manager's own location is found, not those that content has placed.
  AudioLocation* GetAudioLocationByType(const AudioLocationConfig* config);
  bool HasAudioLocationByType(const AudioLocationConfig* config) { return GetAudioLocationByType(config) != nullptr; }
  AudioLocation* GetDefaultAudioLocation();
  bool HasDefaultAudioLocation() { return GetDefaultAudioLocation() != nullptr; }

  bool IsPaused() const { return _isPaused; }
  /// Pauses or resumes what is sounding at the locations that ask for it. What is played later is not paused.
  void SetIsPaused(bool isPaused);

  // Playables
  void RegisterAudioPlayable(std::shared_ptr<AudioPlayable> audioPlayable);
  void UnregisterAudioPlayable(AudioPlayable* audioPlayable);
  /// Disposes them.
  void UnregisterAllAudioPlayables();
  /// The first of that asset at that location, and on that source if one is given; null when there is none.
  std::shared_ptr<AudioPlayable> GetRegisteredAudioPlayable(const AudioAsset* audioAsset,
                                                            const AudioLocation* audioLocation,
                                                            const AudioSource* audioSource) const;
  bool HasRegisteredAudioPlayable(const AudioAsset* audioAsset, const AudioLocation* audioLocation,
                                  const AudioSource* audioSource) const;
  /// Throws OutOfRangeError.
  const std::shared_ptr<AudioPlayable>& GetRegisteredAudioPlayable(int index) const;
  bool HasRegisteredAudioPlayable(int index) const { return index >= 0 && index < RegisteredAudioPlayablesCount(); }
  int RegisteredAudioPlayablesCount() const { return static_cast<int>(_registeredAudioPlayables.size()); }
  bool IsPlayingAnyRegisteredAudioPlayable() const;

  // Locations. One that is destroyed keeps its entry.
  void RegisterAudioLocation(AudioLocation* audioLocation);
  void UnregisterAudioLocation(const AudioLocation* audioLocation);
  void UnregisterAllAudioLocations();
  bool HasRegisteredAudioLocation(const AudioLocation* audioLocation) const;
  bool HasRegisteredAudioLocation(int index) const;
  /// Throws OutOfRangeError.
  AudioLocation* GetRegisteredAudioLocation(int index) const;
  int RegisteredAudioLocationCount() const { return static_cast<int>(_registeredAudioLocations.size()); }

  // What the scheduler ticks on the engine's behalf
  void RegisterTickable(ITickable* tickable);
  void UnregisterTickable(ITickable* tickable);
  void UnregisterAllTickables();
  int RegisteredTickablesCount() const { return static_cast<int>(_registeredTickables.size()); }

  /// With the playable, or with null when all were disposed.
  DesignerEvent<AudioPlayable*> OnRegisteredAudioPlayablesChanged;
  Utilities::Tickable::TickableEvent OnRegisteredTickablesChanged;

 private:
  void SubclassInitialize() override { Initialize(); }
  void HandleEnable() override { UnregisterAllAudioPlayables(); }
  void HandleDisable() override;
  void HandleLateFrame() override { _unregisteredThisFrame.clear(); }
  void ReleaseOnDestroy() override;

  Handle<AudioLibrary> _audioLibrary;

  std::vector<std::shared_ptr<AudioPlayable>> _registeredAudioPlayables;
  /// A playable may be disposed inside one of its own events, so it has to outlive that call.
  std::vector<std::shared_ptr<AudioPlayable>> _unregisteredThisFrame;
  std::vector<Handle<AudioLocation>> _registeredAudioLocations;
  std::vector<Handle<AudioLocation>> _audioLocations2D;
  std::vector<ITickable*> _registeredTickables;
  Handle<Utilities::Tickable::TickableScheduler> _relayedScheduler;
  bool _isSubclassInitialized = false;
  bool _isPaused = false;
};

}  // namespace Tevo::Components::Audio
