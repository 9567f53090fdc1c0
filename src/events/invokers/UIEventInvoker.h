#pragma once

#include "events/invokers/EventInvoker.h"
#include "platform/ui/pointers/PointerRelay.h"

namespace Tevo::Components::Events {

/// Presses on its interface element, through a PointerRelay that it adds when there is none.
class UIEventInvoker : public EventInvoker {
 public:
  static void Describe(TypeBuilder<UIEventInvoker>& type);
  static void AddListenerForTriggerType(PointerRelay& relay, PointerEventKind kind,
                                        const Action<PointerEvent>& callback);

  void OnPointerUp(const PointerEvent& event) { _OnPointerUp.Raise(event); }
  void OnPointerDown(const PointerEvent& event) { _OnPointerDown.Raise(event); }

  BaseInvokerEvent _OnPointerUp, _OnPointerDown;

 protected:
  void SubclassInitialize() override;
};

}  // namespace Tevo::Components::Events
