/*
 * Carries out one rule: it listens for an event type on a target and answers with an action on a
 * playable. Initialize subscribes and gets the playable from a location; Execute applies the
 * conditions, and ExecuteUnsafe acts. Asking for the playable, or whether the action is possible,
 * first initializes a rule that is not ready yet. As a playable can be shared, another rule may
 * dispose it, and the next execution then fetches a new one.
 */
#include "audio/triggers/AudioPlayableTriggerObject.h"

#include <utility>

#include "audio/AudioLog.h"
#include "audio/assets/AudioAsset.h"
#include "audio/locations/AudioLocation.h"
#include "audio/locations/AudioManager.h"
#include "audio/playables/AudioPlayable.h"
#include "audio/settings/AudioSettingsAsset.h"
#include "core/errors/Exceptions.h"
#include "core/reflection/ToStringObject.h"
#include "events/types/EventType.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

void AudioPlayableTriggerObject::Describe(TypeBuilder<AudioPlayableTriggerObject>& type) {
  type.Field("OnInitialized", &AudioPlayableTriggerObject::OnInitialized);
  type.Field("_eventType", &AudioPlayableTriggerObject::EventType);
  type.Field("_audioAsset", &AudioPlayableTriggerObject::AudioAsset);
  type.Field("_target", &AudioPlayableTriggerObject::Target);
  type.Field("_actionType", &AudioPlayableTriggerObject::ActionType);
  type.Field("_audioLocation", &AudioPlayableTriggerObject::_audioLocation);
  type.Field("_audioSettingsAsset", &AudioPlayableTriggerObject::AudioSettingsAsset);
  type.Field("_isEnabled", &AudioPlayableTriggerObject::IsEnabled);
}

void AudioPlayableTriggerObject::Initialize() {
  if (_isInitialized || !Target || !EventType) return;
  // Comes after the quiet return: a rule that lacks a target or an event type stays uninitialized
  // and can be tried again, whatever its asset.
  if (!AudioAsset) throw ArgumentNullError("_audioAsset");
  // Removing first keeps a second pass, after Reinitialize, from leaving two listeners that would
  // run the action twice for one event.
  EventType->RemoveListener(Target, ExecuteCallback());
  EventType->AddListener(Target, ExecuteCallback());
  DisposePlayable();
  // Set before the playable is sought, because that raises OnInitialized, and a listener that asks
  // for AudioPlayable() would otherwise enter Initialize again.
  _isInitialized = true;
  FindOrCreatePlayable();
  if (EventType->WillExecuteImmediately()) Execute();
}

void AudioPlayableTriggerObject::FindOrCreatePlayable() {
  if (!_audioLocation)
    if (AudioManager* manager = AudioManager::Instance()) _audioLocation = manager->GetDefaultAudioLocation();
  if (!_audioLocation) throw ArgumentNullError("audioLocation");
  _audioLocation->Initialize(_audioLocation->AudioLocationConfig(), true);  // It may wake after this rule.

  const Common::NumericIntToggle& preferred = _audioLocation->PreferredAudioSourceIndex;
  const bool isPreferred = preferred.IsEnabled && _audioLocation->HasAudioSourceByIndex(preferred.Value());
  // A preferred index that has no source ends as null here, the same as no preference.
  AudioSource* source = isPreferred ? _audioLocation->GetAudioSourceByIndex(preferred.Value(), true) : nullptr;
  _audioPlayable = _audioLocation->FindOrCreateNewAudioPlayable(AudioAsset, source);
  if (!_audioPlayable) throw ArgumentNullError("_audioPlayable");

  _audioPlayable->OnStateChanged().Add(this, &AudioPlayableTriggerObject::AudioPlayable_OnStateChanged);
  // Called once by hand, so that an override also sees the state the playable starts in.
  // OnInitialized comes last, when its listeners can find the playable in place.
  AudioPlayable_OnStateChanged(_audioPlayable.get());
  OnInitialized.Raise(this);
}

void AudioPlayableTriggerObject::Reinitialize() {
  _isInitialized = false;
  Initialize();
}

bool AudioPlayableTriggerObject::CheckIsInitialized() {
  Initialize();
  return _isInitialized;
}

void AudioPlayableTriggerObject::DisposePlayable() {
  // The member is emptied before the call, while the local pointer keeps the playable alive until
  // it is finished.
  if (const auto playable = std::exchange(_audioPlayable, nullptr)) playable->FinishAndDispose();
}

void AudioPlayableTriggerObject::Dispose() {
  // The initialized flag is left as it was, so an initialized rule that is executed after this
  // finds no playable and does nothing, instead of making a new one.
  DisposePlayable();
  if (EventType && Target && !Target->IsBeingDestroyed()) EventType->RemoveListener(Target, ExecuteCallback());
}

AudioPlayable* AudioPlayableTriggerObject::AudioPlayable() {
  Initialize();
  return _audioPlayable.get();
}

AudioLocation* AudioPlayableTriggerObject::AudioLocation() const { return _audioLocation; }

void AudioPlayableTriggerObject::SetAudioLocation(Audio::AudioLocation* audioLocation) {
  // With null, the rule takes the manager's default location when it initializes.
  _audioLocation = audioLocation;
  Reinitialize();
}

void AudioPlayableTriggerObject::Execute() {
  if (!IsEnabled || !CheckIsInitialized()) return;
  if ((Target && Target->IsActive()) || !EventType->OnlyExecuteIfTargetActiveInHierarchy()) ExecuteUnsafe();
}

// Looks at neither IsEnabled nor the target's activity, and does not initialize the rule: without
// a playable it does nothing.
void AudioPlayableTriggerObject::ExecuteUnsafe() {
  if (!_audioPlayable) return;
  // This raises OnInitialized again, which moves followers to the new playable. The reference
  // below must be taken after it, since the member is replaced.
  if (_audioPlayable->IsDisposed()) FindOrCreatePlayable();  // Another rule that shared it has gone.
  Audio::AudioPlayable& playable = *_audioPlayable;
  if (Log::Audio.Level() >= LogLevelCommon)
    Log::Audio.LogFormat(LogLevelCommon, "ExecuteUnsafe() Calling {0} from {1}", playable.Name(),
                         Target ? Target->Name() : "");
  switch (ActionType) {
    case ActionType::Play: return playable.Play(GetAudioPlayablePlaySettings());
    case ActionType::Stop: return playable.Stop(GetAudioPlayableStopSettings());
    case ActionType::Pause: return playable.SetIsPaused(true);
    case ActionType::Unpause: return playable.SetIsPaused(false);
  }
  // The four cases return, so only a value outside the enum, such as 4, gets here.
  Utilities::Exceptions::SwitchDefaultException::Throw(ActionType);
}

bool AudioPlayableTriggerObject::CanPerformAction() {
  const Audio::AudioPlayable* playable = AudioPlayable();
  if (!playable) return false;
  switch (ActionType) {
    // A disposed playable counts as ready to play, because ExecuteUnsafe replaces it before it
    // acts.
    case ActionType::Play: return playable->CanPlay() || playable->IsDisposed();
    case ActionType::Stop: return playable->CanStop();
    case ActionType::Pause: return playable->CanPause();
    case ActionType::Unpause: return playable->CanUnpause();
  }
  Utilities::Exceptions::SwitchDefaultException::Throw(ActionType);
}

std::shared_ptr<PlayAudioSettings> AudioPlayableTriggerObject::GetAudioPlayablePlaySettings() const {
  if (const auto* asset = AudioSettingsAsset.As<PlayAudioSettingsAsset>()) return asset->PlayAudioSettings;
  // A missing asset is normal and stays silent; only the wrong kind warns. Play is still called
  // after that, with null settings.
  if (AudioSettingsAsset)
    Log::Audio.LogWarningFormat(
        "{0}.Play() FAILED: If settingsAsset are passed, they must be of type 'PlayAudioSettingsAsset' not {1}.",
        ClassOf(*this), AudioSettingsAsset);
  return nullptr;
}

std::shared_ptr<StopAudioSettings> AudioPlayableTriggerObject::GetAudioPlayableStopSettings() const {
  if (const auto* asset = AudioSettingsAsset.As<StopAudioSettingsAsset>()) return asset->StopAudioSettings;
  if (AudioSettingsAsset)
    Log::Audio.LogWarningFormat(
        "{0}.Stop() FAILED: If settingsAsset are passed, they must be of type 'StopAudioSettingsAsset' not {1}.",
        ClassOf(*this), AudioSettingsAsset);
  return nullptr;
}

std::string AudioPlayableTriggerObject::ToString() const {
  return Utilities::ToStringObject(*this)
      .AddMember("EventType", EventType ? EventType->Name() : "")
      .AddMember("Target", Target)
      .AddMember("ActionType", ActionType)
      .AddMember("AudioAsset", AudioAsset ? AudioAsset->Name() : "")
      .AddMember("Enabled", IsEnabled)
      .ToString();
}

}  // namespace Tevo::Components::Audio
