#pragma once

#include <memory>
#include <string>

#include "audio/fwd.h"
#include "events/fwd.h"
#include "platform/events/DesignerEvent.h"

namespace Tevo::Components::Audio {

enum class ActionType { Play = 0, Pause = 2, Unpause = 3, Stop = 1 };

class AudioPlayableTriggerObject;
using AudioPlayableTriggerEvent = DesignerEvent<AudioPlayableTriggerObject*>;

/// A rule: when this happens on that object, play, stop, pause or resume this sound. Rules that name the same asset and
/// location share one playable.
class AudioPlayableTriggerObject : public Listener {
 public:
  static void Describe(TypeBuilder<AudioPlayableTriggerObject>& type);
  virtual ~AudioPlayableTriggerObject() = default;

  /// Does nothing without a target or an event type. Throws ArgumentNullError without an asset, a location or a
  /// playable.
  virtual void Initialize();
  void Reinitialize();
  bool CheckIsInitialized();
  bool IsInitialized() const { return _isInitialized; }
  void Dispose();

  /// Unless the rule is switched off, or its event type wants an active target and has none.
  void Execute();
  void ExecuteUnsafe();
  bool CanPerformAction();

  /// Initializes the rule when that is still to do. Null when that has failed.
  Audio::AudioPlayable* AudioPlayable();
  /// Null without a settings asset; also, with a warning, when that is of the other kind.
  std::shared_ptr<PlayAudioSettings> GetAudioPlayablePlaySettings() const;
  std::shared_ptr<StopAudioSettings> GetAudioPlayableStopSettings() const;
  Audio::AudioLocation* AudioLocation() const;
  /// Disposes the playable and makes one there.
  void SetAudioLocation(Audio::AudioLocation* audioLocation);
  virtual std::string ToString() const;

  /// Raised whenever it has got a playable.
  AudioPlayableTriggerEvent OnInitialized;
  Handle<Events::EventType> EventType;
  Handle<Audio::AudioAsset> AudioAsset;
  Handle<SceneObject> Target;
  Audio::ActionType ActionType = Audio::ActionType::Play;
  /// May be missing.
  Handle<Audio::AudioSettingsAsset> AudioSettingsAsset;
  bool IsEnabled = true;

 protected:
  virtual void AudioPlayable_OnStateChanged(Audio::AudioPlayable*) {}

 private:
  Action<Argument> ExecuteCallback() { return {this, &AudioPlayableTriggerObject::Execute}; }
  void FindOrCreatePlayable();
  void DisposePlayable();

  /// The manager's default when content names none.
  Handle<Audio::AudioLocation> _audioLocation;

  std::shared_ptr<Audio::AudioPlayable> _audioPlayable;
  bool _isInitialized = false;
};

}  // namespace Tevo::Components::Audio
