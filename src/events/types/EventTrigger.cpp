#include "events/types/EventTrigger.h"

#include <utility>

#include "events/types/EventType.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Events {

void EventTrigger::Describe(TypeBuilder<EventTrigger>& type) {
  type.Base<Component>();
  type.Field("_target", &EventTrigger::_target);
  type.Field("_eventType", &EventTrigger::_eventType);
  type.Field("_onCallback", &EventTrigger::_onCallback);
  type.Operation("Execute", &EventTrigger::Execute);
}

void EventTrigger::Initialize() {
  if (std::exchange(_isInitialized, true)) return;
  if (!_target) _target = Owner();
  if (_eventType) _eventType->AddListener(_target, {this, &EventTrigger::OnEventTypeCallback});
}

bool EventTrigger::CheckIsInitialized() {
  Initialize();
  return _isInitialized;
}

void EventTrigger::HandleEnable() {
  Initialize();
  if (_eventType && _eventType->WillExecuteImmediately()) Execute();
}

}  // namespace Tevo::Components::Events
