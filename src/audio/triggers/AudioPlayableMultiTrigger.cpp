/*
 * Ties sound rules to a scene object and keeps a control in step with them. On waking, the trigger
 * checks its list and initializes the rules, which then listen for their own event types; Execute
 * is a second way in and picks rules by event type. The toggler waits for the trigger's
 * OnInitialized, then follows each rule and its playable, and works out the control's state anew
 * whenever one of them reports a change.
 */
#include "audio/triggers/AudioPlayableMultiTrigger.h"

#include <algorithm>

#include "audio/AudioLog.h"
#include "audio/playables/AudioPlayable.h"
#include "core/reflection/ToStringObject.h"
#include "events/types/EventTypes.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/widgets/Control.h"

namespace Tevo::Components::Audio {

void AudioPlayableMultiTrigger::Describe(TypeBuilder<AudioPlayableMultiTrigger>& type) {
  type.Base<Component>();
  type.Field("OnInitialized", &AudioPlayableMultiTrigger::OnInitialized);
  type.Field("_audioPlayableTriggers", &AudioPlayableMultiTrigger::AudioPlayableTriggerList);
  type.Operation("Execute", &AudioPlayableMultiTrigger::Execute);
  type.Operation("OnAnimationKeyframe", &AudioPlayableMultiTrigger::IgnoreClipEvent);
  type.Operation("Animator_OnAnimationClipEvent", &AudioPlayableMultiTrigger::IgnoreClipEvent);
}

void AudioPlayableMultiTrigger::HandleWake() {
  // Nulls go before the enabled test, because later loops, also the one at destruction,
  // dereference the entries unchecked.
  std::erase(AudioPlayableTriggerList, nullptr);
  if (!IsEnabled()) return;
  Log::Audio.LogFormat(LogLevelRare, "AudioPlayableTrigger.Awake(), _audioPlayableTriggers.Count={0}",
                       AudioPlayableTriggerList.size());
  for (const auto& rule : AudioPlayableTriggerList)
    if (!rule->Target)
      throw ArgumentError(
          Format("audioPlayableTrigger ({0}).Target cannot be null.", rule->EventType ? rule->EventType->Name() : ""));
  for (const auto& rule : AudioPlayableTriggerList) rule->Initialize();
}

void AudioPlayableMultiTrigger::Initialize() {
  // While it is not running the exchange is skipped, so a later call can still succeed. The flag
  // is set before the event goes out, so a listener that calls back in does not raise it again.
  if (IsRunning() && !std::exchange(_isInitialized, true)) OnInitialized.Raise(this);
}

void AudioPlayableMultiTrigger::Reinitialize() {
  // Clears only this component's flag; the rules keep their playables and listeners.
  _isInitialized = false;
  Initialize();
}

bool AudioPlayableMultiTrigger::CheckIsInitialized() {
  Initialize();
  return _isInitialized;
}

void AudioPlayableMultiTrigger::Execute(Handle<Events::ExecuteEventType> eventType) {
  if (!IsRunning()) return;
  for (const auto& rule : AudioPlayableTriggerList)
    if (rule->EventType == eventType) rule->Execute();
}

void AudioPlayableMultiTrigger::ReleaseOnDestroy() {
  for (const auto& rule : AudioPlayableTriggerList) rule->Dispose();
}

std::string AudioPlayableMultiTrigger::ToString() const {
  return Utilities::ToStringObject(*this)
      .AddMember("AudioPlayableTriggers.Count", AudioPlayableTriggerList.size())
      .ToString();
}

void AudioPlayableTrigger::Describe(TypeBuilder<AudioPlayableTrigger>& type) {
  type.Base<AudioPlayableMultiTrigger>();
  type.Field("_audioPlayableTrigger", &AudioPlayableTrigger::Rule);
}

void AudioPlayableTrigger::HandleWake() {
  // The default target must be in place before the base wakes, which throws for a rule without
  // one.
  if (Rule && !Rule->Target) Rule->Target = Owner();
  AudioPlayableTriggerList = {Rule};
  AudioPlayableMultiTrigger::HandleWake();
}

void AudioPlayableTriggerToggler::Describe(TypeBuilder<AudioPlayableTriggerToggler>& type) {
  type.Base<Component>();
  type.Field("_audioPlayableMultiTrigger", &AudioPlayableTriggerToggler::_audioPlayableMultiTrigger);
}

void AudioPlayableTriggerToggler::HandleStart() {
  if (!_audioPlayableMultiTrigger) _audioPlayableMultiTrigger = GetComponent<AudioPlayableMultiTrigger>();
  if (!_audioPlayableMultiTrigger) throw MissingObjectError("AudioPlayableMultiTrigger");
  if (_audioPlayableMultiTrigger->IsInitialized())
    FollowRules();
  else
    _audioPlayableMultiTrigger->OnInitialized.Add(this, &AudioPlayableTriggerToggler::FollowRules);
}

void AudioPlayableTriggerToggler::FollowRules() {
  // Unsubscribing first means that a later Reinitialize of the trigger does not make it follow the
  // rules twice.
  _audioPlayableMultiTrigger->OnInitialized.Remove(this, &AudioPlayableTriggerToggler::FollowRules);
  for (const auto& rule : _audioPlayableMultiTrigger->AudioPlayableTriggerList) {
    FollowPlayable(rule.get());
    // Raised again when the rule gets another playable, which then has to be followed too.
    rule->OnInitialized.Add(this, &AudioPlayableTriggerToggler::FollowPlayable);
  }
}

void AudioPlayableTriggerToggler::FollowPlayable(AudioPlayableTriggerObject* rule) {
  if (AudioPlayable* playable = rule->AudioPlayable()) {
    // Two rules can share a playable; removing first leaves one subscription, however often it is
    // followed.
    playable->OnStateChanged().Remove(this, &AudioPlayableTriggerToggler::Evaluate);
    playable->OnStateChanged().Add(this, &AudioPlayableTriggerToggler::Evaluate);
  }
  Evaluate();
}

void AudioPlayableTriggerToggler::Evaluate() {
  Control* control = GetComponent<Control>();
  if (!control || !_audioPlayableMultiTrigger || IsBeingDestroyed()) return;
  // Rules with another target are passed over, so a list without any for this object leaves the
  // control pressable. Of two rules that do target it, one that cannot act is enough to switch it
  // off.
  control->SetInteractable(
      std::ranges::all_of(_audioPlayableMultiTrigger->AudioPlayableTriggerList,
                          [this](const auto& rule) { return rule->Target != Owner() || rule->CanPerformAction(); }));
}

}  // namespace Tevo::Components::Audio
