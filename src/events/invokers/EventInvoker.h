#pragma once

#include "events/fwd.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"

namespace Tevo::Components::Events {

/// Its argument is whatever the event is about; a listener that wants it asks with `Argument::PassAs`.
using BaseInvokerEvent = DesignerEvent<Argument>;
using InvokerListener = Action<Argument>;

/// Watches one source of happenings on its object, and raises an event for each. Event types find these events among
/// the registered fields, as "_" and the name of their subtype.
class EventInvoker : public Component {
 public:
  static void Describe(TypeBuilder<EventInvoker>& type);

  /// Runs at the start, unless somebody has called it before.
  void Initialize();

  bool IsInitialized = false;

 protected:
  void HandleStart() override { Initialize(); }
  /// The work of Initialize, done once.
  virtual void SubclassInitialize() {}

  /// Throws MissingObjectError when the object has none.
  template <class T>
  T* RequireComponent() const {
    T* component = GetComponent<T>();
    if (!component) ThrowMissing(typeid(T));
    return component;
  }
  [[noreturn]] void ThrowMissing(const std::type_info& component) const;
};

}  // namespace Tevo::Components::Events
