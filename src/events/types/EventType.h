#pragma once

#include "core/scene/SceneObjectUtil.h"
#include "events/invokers/EventInvoker.h"
#include "platform/objects/Asset.h"

namespace Tevo::Components::Events {

/// An asset that stands for one kind of happening on any object, such as "its animation has looped". It knows the
/// invoker that watches for it, and adds that to the object when it is first listened to.
class EventType : public Asset {
 public:
  static constexpr bool WillForceHideInInspector = true;

  static void Describe(TypeBuilder<EventType>& type);
  static std::string GetFieldNameFromEvent(std::string_view eventName) { return "_" + std::string(eventName); }
  /// Null without an invoker, and, with an error line, when it has no event of that name.
  static BaseInvokerEvent* GetInvokerEvent(EventInvoker* invoker, std::string_view eventName);

  /// Whoever is bound to this type also runs at once, without waiting for the event.
  bool WillExecuteImmediately() const { return _willExecuteImmediately; }
  bool OnlyExecuteIfTargetActiveInHierarchy() const { return _onlyExecuteIfTargetActiveInHierarchy; }

  virtual void AddListener(SceneObject* target, const InvokerListener& listener);
  virtual void RemoveListener(SceneObject* target, const InvokerListener& listener);

 protected:
  EventType() = default;

  /// The event that this type stands for on a target; null for a type that nothing raises.
  virtual BaseInvokerEvent* EventOn(SceneObject* /*target*/) const { return nullptr; }
  template <class T>
  static T* GetEventInvoker(SceneObject* target) {
    return Utilities::SceneObjectUtil::GetOrAddComponent<T>(target, WillForceHideInInspector);
  }

 private:
  bool _willExecuteImmediately = false;
  bool _onlyExecuteIfTargetActiveInHierarchy = true;
};

}  // namespace Tevo::Components::Events
