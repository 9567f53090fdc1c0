/*
 * Follows each finger from touch to lift and decides which objects get its events. RunPhase hands
 * the touches to Follow, which calls Press for a new one, then Move, and Release once it is over.
 * Press settles the targets of up, click and drag in the Finger, and later steps deliver to these,
 * while Hover looks up what lies beneath as the finger moves. The list of blockers is checked at
 * the press and again before a click.
 */
#include "platform/ui/pointers/Pointers.h"

#include "platform/rendering/Camera.h"
#include "platform/rendering/Screen.h"
#include "platform/ui/graphics/Graphic.h"
#include "platform/ui/pointers/PointerDelivery.h"

namespace Platform {

using Kind = PointerEventKind;

Pointers::Pointers() {
  Input::SetInterfaceTest([this](int fingerId) { return IsOverInterface(fingerId); });
}

float Pointers::DragThreshold() {
  // A screen of 1920 by 1080 pixels gives 1080 / 60 = 18. When the shorter side is under 360
  // pixels, the least of 6 applies.
  constexpr float Least = 6, ShareOfScreen = 1.f / 60;
  return std::max(Least, std::min(Screen::Width(), Screen::Height()) * ShareOfScreen);
}

void Pointers::RunPhase(FramePhase phase) {
  if (phase != FramePhase::Pointers) return;
  for (const Touch& touch : Input::Touches()) Follow(touch);
  if (Input::ScrollDelta() != Vector2()) TurnWheel(Input::ScrollDelta());
}

bool Pointers::IsOverInterface(int fingerId) const {
  for (const Touch& touch : Input::Touches()) {
    // With a blocker up, a touch anywhere counts as over the interface.
    if (touch.FingerId == fingerId) return !_blockers.empty() || ModuleOf<Canvases>().HitAt(touch.Position);
  }
  return false;
}

SceneObject* Pointers::ObjectUnder(const Finger& finger) const {
  // A finger that came down while blocked stays over nothing until it lifts, even when the blocker
  // has gone by then.
  if (finger.WasBlocked) return nullptr;
  const InterfaceHit hit = ModuleOf<Canvases>().HitAt(finger.Event.Position);
  return hit ? hit.Graphic->Owner() : nullptr;
}

void Pointers::Follow(const Touch& touch) {
  auto finger = std::find_if(_fingers.begin(), _fingers.end(),
                             [&](const Finger& known) { return known.Event.FingerId == touch.FingerId; });
  if (touch.Phase == TouchPhase::Began) {
    if (finger != _fingers.end()) {  // Its end fell into a pause, when no frames run.
      Release(*finger, true);
      _fingers.erase(finger);
    }
    _fingers.push_back({{.FingerId = touch.FingerId, .Position = touch.Position, .PressPosition = touch.Position}});
    return Press(_fingers.back());
  }
  if (finger == _fingers.end()) return;
  // A row of a list passes its drags on, and may be switched off or taken out of the list in the middle of one.
  const bool isHeard = finger->ToDrag && NearestListener(finger->ToDrag, Kind::BeginDrag) == finger->ToDrag;
  // The next target serves once. It gets only Drag and EndDrag from here, as IsDragging is already
  // set.
  if (finger->Event.IsDragging && finger->NextToDrag && !isHeard)
    finger->ToDrag = std::exchange(finger->NextToDrag, nullptr);
  // Moving comes first, so that Release looks for the click at the final position.
  Move(*finger, touch.Position);
  if (touch.IsOver()) {
    Release(*finger, touch.Phase == TouchPhase::Cancelled);
    _fingers.erase(finger);
  }
}

void Pointers::Press(Finger& finger) {
  finger.WasBlocked = !_blockers.empty();
  const InterfaceHit hit = finger.WasBlocked ? InterfaceHit() : ModuleOf<Canvases>().HitAt(finger.Event.Position);
  if (!hit) return;
  // A handle, because Hover below runs listeners that may destroy the object.
  const Handle<SceneObject> pressed = finger.Event.Pressed = hit.Graphic->Owner();
  finger.Event.PressCamera = hit.Camera;
  Hover(finger, pressed);

  // All targets are settled before the down goes out, so what its listeners do to the tree does
  // not change the choice.
  SceneObject* toPress = NearestListener(pressed, Kind::Down);
  finger.ToRelease = NearestListener(toPress ? toPress : pressed.Get(), Kind::Up);
  finger.ToClick = NearestListener(pressed, Kind::Click);
  finger.ToDrag = NearestListener(pressed, Kind::BeginDrag);
  finger.NextToDrag = finger.ToDrag ? NearestListener(finger.ToDrag->Parent(), Kind::BeginDrag) : nullptr;
  Deliver(toPress, Kind::Down, finger.Event);
  AnnouncePossibleDrag(pressed, finger.Event);
}

void Pointers::Move(Finger& finger, Vector2 position) {
  PointerEvent& event = finger.Event;
  // Stores the new position and subtracts the old one: from (100, 50) to (104, 50) the delta is
  // (4, 0).
  event.Delta = position - std::exchange(event.Position, position);
  if (event.Delta == Vector2()) return;
  Hover(finger, ObjectUnder(finger));
  if (!finger.ToDrag) return;
  if (!event.IsDragging) {
    if (glm::distance(position, event.PressPosition) < DragThreshold() && !WantsEveryPixel(*finger.ToDrag)) return;
    event.IsDragging = true;
    // A drag taken by another object costs the press and the click; an object that gets its own
    // drag keeps both.
    if (finger.ToDrag != finger.ToRelease) LosePress(finger);
    if (finger.ToDrag != finger.ToClick) finger.ToClick = nullptr;
    Deliver(finger.ToDrag, Kind::BeginDrag, event);
  }
  Deliver(finger.ToDrag, Kind::Drag, event);
}

void Pointers::Release(Finger& finger, bool isCancelled) {
  if (isCancelled) {  // Leaving first keeps those that act on the up from acting.
    LosePress(finger);
    Hover(finger, nullptr);
  }
  // Settled before the up, whose listeners may add a blocker or change the tree. Both sides may be
  // null, and Deliver then does nothing.
  const bool clicks =
      !isCancelled && _blockers.empty() && NearestListener(ObjectUnder(finger), Kind::Click) == finger.ToClick;
  Deliver(finger.ToRelease, Kind::Up, finger.Event);
  if (clicks) Deliver(finger.ToClick, Kind::Click, finger.Event);
  if (finger.Event.IsDragging) Deliver(finger.ToDrag, Kind::EndDrag, finger.Event);
  Hover(finger, nullptr);
}

void Pointers::Hover(Finger& finger, SceneObject* object) {
  // Enter and exit are tracked apart, because a relay may take only one of them and the nearest
  // objects can then differ.
  const Handle<SceneObject> entered = NearestListener(object, Kind::Enter),
                            toExit = NearestListener(object, Kind::Exit);
  if (finger.ToExit != toExit) Deliver(std::exchange(finger.ToExit, toExit), Kind::Exit, finger.Event);
  if (std::exchange(finger.Entered, entered) != entered) Deliver(entered, Kind::Enter, finger.Event);
}

void Pointers::LosePress(Finger& finger) {
  // The flag lets this through once for each finger, so a cancel after a drag has taken the press
  // does not announce it twice.
  if (!std::exchange(finger.HasLostPress, true)) Deliver(finger.ToRelease, Kind::PressLost, finger.Event);
}

void Pointers::TurnWheel(Vector2 notches) {
  const InterfaceHit hit = ModuleOf<Canvases>().HitAt(Input::PointerPosition());
  if (!hit || !_blockers.empty()) return;
  Deliver(NearestListener(hit.Graphic->Owner(), Kind::Wheel), Kind::Wheel,
          {.Position = Input::PointerPosition(), .Wheel = notches, .PressCamera = hit.Camera});
}

}  // namespace Platform
