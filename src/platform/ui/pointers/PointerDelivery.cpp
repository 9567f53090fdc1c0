/*
 * Finds the object that hears a kind of pointer event and calls its components. NearestListener
 * climbs the parents and asks Listens about each component; Deliver then calls the running
 * components of the one object it is given, relays as well as those with a listener interface.
 * WithOperation ties each kind to one interface method and serves both the test and the call.
 */
#include "platform/ui/pointers/PointerDelivery.h"

#include "platform/console/Console.h"
#include "platform/ui/pointers/PointerRelay.h"

namespace Platform {
namespace {

using enum PointerEventKind;

/// Calls `use(listener, operation)` when the component has the interface that this kind belongs to.
template <class Use>
void WithOperation(Component& component, PointerEventKind kind, Use use) {
  // The listener type is deduced from the member pointer, so a case below needs to name only the
  // method.
  const auto offer = [&]<class Listener>(void (Listener::*operation)(const PointerEvent&)) {
    if (auto* listener = dynamic_cast<Listener*>(&component)) use(*listener, operation);
  };
  switch (kind) {
    case Enter: return offer(&IHoverListener::HandlePointerEnter);
    case Exit: return offer(&IHoverListener::HandlePointerExit);
    case Down: return offer(&IPressListener::HandlePointerDown);
    case Up: return offer(&IPressListener::HandlePointerUp);
    case PressLost: return offer(&IPressListener::HandlePressLost);
    case Click: return offer(&IClickListener::HandlePointerClick);
    case BeginDrag: return offer(&IDragListener::HandleBeginDrag);
    case Drag: return offer(&IDragListener::HandleDrag);
    case EndDrag: return offer(&IDragListener::HandleEndDrag);
    case Wheel: return offer(&IWheelListener::HandleWheel);
  }
}

bool Listens(Component& component, PointerEventKind kind) {
  if (!component.IsRunning()) return false;
  if (const auto* relay = dynamic_cast<const PointerRelay*>(&component)) {
    // A relay with only a Drag or EndDrag entry must answer for BeginDrag too, because Pointers
    // chooses the target of a whole drag by BeginDrag.
    return relay->Takes(kind) || (kind == BeginDrag && (relay->Takes(Drag) || relay->Takes(EndDrag)));
  }
  bool listens = false;
  WithOperation(component, kind, [&](auto&, auto) { listens = true; });
  return listens;
}

template <class Call>
void ForEachRunning(const SceneObject& object, Call call) {
  for (const Handle<Component>& component : object.GetComponents<Component>()) {
    // Tested right before the call, since an earlier listener may have destroyed or stopped this
    // component. Each call has its own guard, so one that throws does not keep the event from the
    // rest.
    if (component && component->IsRunning()) Console::Guard([&] { call(*component); }, component);
  }
}

}  // namespace

SceneObject* NearestListener(SceneObject* start, PointerEventKind kind) {
  for (SceneObject* object = start; object; object = object->Parent()) {
    for (Component* component : object->Components()) {
      if (Listens(*component, kind)) return object;
    }
  }
  return nullptr;
}

void Deliver(const SceneObject* object, PointerEventKind kind, const PointerEvent& event) {
  if (!object) return;
  ForEachRunning(*object, [&](Component& component) {
    if (const auto* relay = dynamic_cast<const PointerRelay*>(&component)) relay->Relay(kind, event);
    WithOperation(component, kind, [&](auto& listener, auto operation) { (listener.*operation)(event); });
  });
}

void AnnouncePossibleDrag(const SceneObject* object, const PointerEvent& event) {
  // Held by handle: if a listener destroys the object, the walk ends there instead of reading its
  // parent.
  for (Handle<const SceneObject> above = object; above; above = above ? above->Parent() : nullptr) {
    ForEachRunning(*above, [&](Component& component) {
      if (auto* listener = dynamic_cast<IDragListener*>(&component)) listener->HandleDragPossible(event);
    });
  }
}

bool WantsEveryPixel(const SceneObject& object) {
  bool wants = false;
  ForEachRunning(object, [&](Component& component) {
    // One listener that wants it is enough. A relay is no IDragListener, so an object that hears
    // drags only through one keeps the usual threshold.
    if (const auto* listener = dynamic_cast<IDragListener*>(&component)) wants |= listener->WantsEveryPixel();
  });
  return wants;
}

}  // namespace Platform
