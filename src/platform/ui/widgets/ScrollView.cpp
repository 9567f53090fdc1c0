/*
 * Moves a content rectangle in answer to drags, wheel notches and positions set by code. The
 * current travel is measured anew from the rectangles' placements, and TravelTo shifts the content
 * by the difference to the travel wanted. HandleBeginDrag records where finger and content stood,
 * HandleDrag places the content from that record, and HandleLateFrame samples the drag's speed or,
 * with no drag, lets each axis glide or spring back. _velocity has the content's own directions;
 * multiplying by Onward turns it into travel's, and back.
 */
#include "platform/ui/widgets/ScrollView.h"

#include "platform/loop/Time.h"
#include "platform/maths/SmoothDamp.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/ScreenPoints.h"
#include "platform/ui/pointers/Pointers.h"

namespace Platform {
namespace {

/// The way the content moves while its travel grows.
const Vector2 Onward(-1, 1);

constexpr float SpringSeconds = 0.1f;
constexpr float RestingSpeed = 1;
constexpr float Negligible = 0.01f;
constexpr float UnitsPerNotch = 160;
constexpr float RubberStiffness = 0.55f;

/// The further past its end the content is pulled, the less it follows; never by more than the view's length.
float Stretched(float pull, float viewLength) {
  // In a view 400 long a pull of 100 moves the content 55 * 400 / (55 + 400), about 48.
  return pull * RubberStiffness * viewLength / (std::abs(pull) * RubberStiffness + viewLength);
}

// Undoes Stretched: about 48.35 in a view 400 long gives 100 again. The floor of 1 keeps the
// divisor above zero once the stretch reaches the view's length.
float PullFor(float stretch, float viewLength) {
  return stretch * viewLength / (RubberStiffness * std::max(viewLength - std::abs(stretch), 1.f));
}

}  // namespace

void ScrollView::Describe(TypeBuilder<ScrollView>& type) {
  type.Base<RectanglePart>();
  type.Field("OnValueChanged", &ScrollView::OnValueChanged);
  type.Field("_content", &ScrollView::_content);
  type.Field("_viewport", &ScrollView::_viewport);
  type.Field("_scrollsHorizontally", &ScrollView::_scrollsHorizontally);
  type.Field("_scrollsVertically", &ScrollView::_scrollsVertically);
  type.Field("_hasInertia", &ScrollView::_hasInertia);
  type.Field("_isElastic", &ScrollView::_isElastic);
  type.Field("_speedLeftAfterASecond", &ScrollView::_speedLeftAfterASecond);
  type.Operation("SetHorizontalPosition", &ScrollView::SetHorizontalPosition);
  type.Operation("SetVerticalPosition", &ScrollView::SetVerticalPosition);
}

void ScrollView::SetDirections(bool horizontal, bool vertical) {
  _scrollsHorizontally = horizontal;
  _scrollsVertically = vertical;
}

Vector2 ScrollView::NormalizedPosition() const {
  const Travel travel = MeasureTravel();
  const auto share = [&](int axis) { return travel.Most[axis] > 0 ? travel.Done[axis] / travel.Most[axis] : 0; };
  return {share(0), 1 - share(1)};
}

void ScrollView::SetNormalizedPosition(Vector2 position) {
  SetPositionAlong(0, position.x);
  SetPositionAlong(1, position.y);
}

void ScrollView::HandleBeginDrag(const PointerEvent& event) {
  if (_drag || !_content || !IsRunning()) return;
  // From where the press became a drag: on a slow machine a flick may come to its end within this frame.
  const Vector2 way = event.Position - event.PressPosition;
  // With a threshold of 10 and a way of 40 the drag starts a quarter along it. Negligible keeps a
  // way of no length from dividing by zero.
  const float untilDrag = std::min(Pointers::DragThreshold() / std::max(glm::length(way), Negligible), 1.f);
  const std::optional<Vector2> finger =
      ScreenToLocal(*View().Owner(), event.PressPosition + way * untilDrag, event.PressCamera);
  if (!finger) return;
  const Travel travel = MeasureTravel();
  // Content caught past its end shows a stretch. Turning that back into the pull behind it keeps
  // the content from jumping at the first HandleDrag.
  const Vector2 within = glm::clamp(travel.Done, Vector2(), travel.Most), past = travel.Done - within;
  const Vector2 pull(PullFor(past.x, View().Size().x), PullFor(past.y, View().Size().y));
  _drag = {event.FingerId, *finger, within + pull, travel.Done};
}

void ScrollView::HandleDrag(const PointerEvent& event) {
  if (!_drag || _drag->FingerId != event.FingerId || !_content) return;
  const std::optional<Vector2> finger = ScreenToLocal(*View().Owner(), event.Position, event.PressCamera);
  if (!finger) return;
  // Reckoned from the start of the drag, so no error adds up: a finger 30 to the left means 30
  // more travel in x.
  const Vector2 wanted = _drag->TravelStart + (*finger - _drag->FingerStart) * Onward;
  for (const int axis : {0, 1}) {
    if (!Scrolls(axis)) continue;
    const float within = Clamp(wanted[axis], 0.f, MeasureTravel().Most[axis]);
    const float pull = _isElastic ? wanted[axis] - within : 0;
    TravelTo(axis, within + (pull != 0 ? Stretched(pull, View().Size()[axis]) : 0));
  }
}

void ScrollView::HandleEndDrag(const PointerEvent& event) {
  if (!_drag || _drag->FingerId != event.FingerId) return;
  // FollowFinger needs the drag, so movement since the last sample is taken on before the reset.
  // Without any, the speed stays as it is; a sample of zero would slow a flick.
  if (_drag->TravelLastFrame != MeasureTravel().Done) FollowFinger();
  _drag.reset();
}

void ScrollView::HandleWheel(const PointerEvent& event) {
  int axis = std::abs(event.Wheel.x) > std::abs(event.Wheel.y) ? 0 : 1;
  // Worked out before the axis may change, so a view that only scrolls sideways still goes onward
  // by 160 for a Wheel.y of -1.
  const float way = -event.Wheel[axis] * Onward[axis] * UnitsPerNotch;
  if (!Scrolls(axis)) axis = 1 - axis;  // Most wheels turn only one way.
  if (!Scrolls(axis) || !_content) return;
  const Travel travel = MeasureTravel();
  TravelTo(axis, Clamp(travel.Done[axis] + way, 0.f, travel.Most[axis]));
  StopMovement();
}

void ScrollView::HandleDisable() {
  _drag.reset();
  StopMovement();
  RectanglePart::HandleDisable();
}

void ScrollView::HandleLateFrame() {
  const float seconds = Time::UnscaledDeltaTime();
  if (!_content || seconds <= 0) return;
  if (_drag) {
    FollowFinger();
  } else {
    Glide(0, seconds);
    Glide(1, seconds);
  }
  ReportChange();
}

void ScrollView::FollowFinger() {
  constexpr float FollowsWithinSeconds = 0.04f;
  const float seconds = Time::UnscaledDeltaTime();
  if (seconds <= 0) return;
  const Vector2 travel = MeasureTravel().Done;
  const Vector2 speed = (travel - std::exchange(_drag->TravelLastFrame, travel)) * Onward / seconds;
  // The older speed weighs about 61 percent after a frame of 0.02 seconds. The exponent makes the
  // smoothing the same at any frame rate.
  _velocity = glm::mix(speed, _velocity, std::exp(-seconds / FollowsWithinSeconds));
}

ScrollView::Travel ScrollView::MeasureTravel() const {
  if (!_content) return {};
  const SceneObject& viewObject = *View().Owner();
  const Rect view = View().LocalRect();
  Rect content = _content->LocalRect();
  // By local placements, which stay exact far from the origin and while the view is scaled to nothing.
  for (const SceneObject* object = _content->Owner(); object && object != &viewObject; object = object->Parent()) {
    const Vector2 position = object->LocalPosition(), scale = object->LocalScale();
    content = Rect::FromMinMax(position + content.Min() * scale, position + content.Max() * scale);
  }
  // An overhang below Negligible counts as none, so rounding does not make fitting content
  // scrollable.
  const Vector2 most = glm::max(content.Size() - view.Size(), 0.f);
  return {{view.X - content.X, content.YMax() - view.YMax()}, most * glm::step(Negligible, most)};
}

void ScrollView::TravelTo(int axis, float travel) {
  Vector2 position = _content->AnchoredPosition();
  position[axis] += (travel - MeasureTravel().Done[axis]) * Onward[axis];
  _content->SetAnchoredPosition(position);
}

void ScrollView::SetPositionAlong(int axis, float position) {
  if (!_content || !std::isfinite(position)) return;
  _velocity[axis] = 0;
  const Travel travel = MeasureTravel();
  // Code may also move an axis that the player cannot scroll, if the content is longer there. For
  // y, 0.25 of 400 is a travel of 300.
  if (Scrolls(axis) || travel.Most[axis] > 0) TravelTo(axis, travel.Most[axis] * (axis == 0 ? position : 1 - position));
  ReportChange();
}

void ScrollView::Glide(int axis, float seconds) {
  const Travel travel = MeasureTravel();
  const float done = travel.Done[axis], within = Clamp(done, 0.f, travel.Most[axis]);
  float speed = Scrolls(axis) ? _velocity[axis] * Onward[axis] : 0;
  float next = done;
  if (Scrolls(axis) && std::abs(done - within) > Negligible) {
    next = SmoothDamp(done, within, speed, SpringSeconds, seconds);
    // Ends the spring on the exact end, as the last fraction would otherwise take many frames.
    if (!_isElastic || (std::abs(next - within) < 10 * Negligible && std::abs(speed) < RestingSpeed)) next = within;
    if (next == within) speed = 0;
  } else {
    speed *= _hasInertia ? std::pow(_speedLeftAfterASecond, seconds) : 0;
    if (std::abs(speed) < RestingSpeed) speed = 0;
    next += speed * seconds;
    if (!_isElastic && speed != 0) next = Clamp(next, 0.f, travel.Most[axis]);
    // A glide held at an end of inelastic content loses its speed here. Elastic content may pass
    // the end, and the spring takes over that speed in the next frame.
    if (next == done) speed = 0;
  }
  _velocity[axis] = speed * Onward[axis];
  if (next != done) TravelTo(axis, next);
}

void ScrollView::ReportChange() {
  const Travel travel = MeasureTravel();
  // _reported starts empty, so the first call raises the event even if nothing has moved. It is
  // replaced before raising, so a listener that sets the position compares with the new travel.
  if (std::exchange(_reported, travel) != travel) OnValueChanged.Raise(NormalizedPosition());
}

}  // namespace Platform
