#include "events/types/EventType.h"

#include "log/Log.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Events {

void EventType::Describe(TypeBuilder<EventType>& type) {
  type.Base<Asset>();
  type.Field("_willExecuteImmediately", &EventType::_willExecuteImmediately);
  type.Field("_onlyExecuteIfTargetActiveInHierarchy", &EventType::_onlyExecuteIfTargetActiveInHierarchy);
}

BaseInvokerEvent* EventType::GetInvokerEvent(EventInvoker* invoker, std::string_view eventName) {
  if (!invoker) return nullptr;
  const std::string fieldName = GetFieldNameFromEvent(eventName);
  Log::Events.LogFormat(3, "Looking for fieldName {0} on {1}.", fieldName, invoker);
  const FieldInfo* field = Types::Require(typeid(*invoker)).FindField(fieldName);
  if (!field)
    Log::Events.LogErrorFormat("Failed looking for fieldName {0} on {1}. Fix immediately.", fieldName, invoker);
  if (!field || field->Value != &ValueTypeOf<BaseInvokerEvent>) return nullptr;
  return static_cast<BaseInvokerEvent*>(field->In(AddressOf(*invoker)));
}

void EventType::AddListener(SceneObject* target, const InvokerListener& listener) {
  if (BaseInvokerEvent* event = EventOn(target)) event->Add(listener);
}

void EventType::RemoveListener(SceneObject* target, const InvokerListener& listener) {
  if (BaseInvokerEvent* event = EventOn(target)) event->Remove(listener);
}

}  // namespace Tevo::Components::Events
