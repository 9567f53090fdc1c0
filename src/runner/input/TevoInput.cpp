/*
 * Reads the first touch and the keys each frame and raises gesture events from them. A touch opens
 * a swipe when it begins, and FollowSwipe extends it until it is long enough for a direction or
 * ends as a tap; keys go straight to the same publishing methods. Both CheckSwipeDir and
 * PublishTap ask CheckInput first, so an exclusive gesture silences the others from either source.
 */
#include "runner/input/TevoInput.h"

#include "platform/loop/Time.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {
namespace {

using enum GestureInputType;

struct Direction {
  GestureInputType Gesture;
  Vector2 OnScreen;
  Key Arrow, Letter;
};

/// An exact diagonal goes to the earlier one.
const Direction Directions[] = {{Up, {0, 1}, Key::Up, Key('W')},
                                {Down, {0, -1}, Key::Down, Key('S')},
                                {Left, {-1, 0}, Key::Left, Key('A')},
                                {Right, {1, 0}, Key::Right, Key('D')}};

}  // namespace

void TevoInput::InputInfo::Describe(TypeBuilder<InputInfo>& type) {
  type.Field("distanceMin", &InputInfo::distanceMin);
  type.Field("doubleTapDuration", &InputInfo::doubleTapDuration);
}

void TevoInput::Describe(TypeBuilder<TevoInput>& type) {
  RegisterEnum<GestureInputType>({{"None", None},
                                  {"Up", Up},
                                  {"Down", Down},
                                  {"Left", Left},
                                  {"Right", Right},
                                  {"SingleTap", SingleTap},
                                  {"DelayedSingleTap", DelayedSingleTap},
                                  {"DoubleTap", DoubleTap}});
  type.Base<SingletonComponent>();
  type.Field("_swipeInfo", &TevoInput::_swipeInfo);
}

void TevoInput::SetExclusiveInput(std::optional<GestureInputType> gesture) {
  // Set before the event, so that listeners read the new value. None would silence all gestures,
  // since it is never published; an empty optional lifts the limit.
  _exclusiveInput = gesture;
  OnExclusiveInputChanged.Raise();
}

void TevoInput::HandleInput() {
  HandleControls();
  HandleKeys();
}

void TevoInput::HandleControls() {
  if (Input::TouchCount() == 0) return;
  const Touch touch = Input::Touches().front();
  if (touch.Phase == TouchPhase::Stationary) return;

  const bool isOverInterface = Input::IsOverInterface(touch.FingerId);
  if (touch.Phase == TouchPhase::Began) {
    // A touch that begins over the interface opens no swipe, so the rest of it is ignored even
    // after it leaves the interface.
    _currentSwipe = isOverInterface ? std::nullopt : std::optional(Swipe{touch.Position, touch.Position});
    if (const std::optional<Touch> sequel = Input::SequelOf(touch)) FollowSwipe(*sequel);
  } else if (!isOverInterface) {
    FollowSwipe(touch);
  }
}

void TevoInput::FollowSwipe(const Touch& touch) {
  if (!_currentSwipe) return;
  _currentSwipe->end = touch.Position;
  if (const GestureInputType direction = AnalyzeSwipe(*_currentSwipe); direction != None) {
    // Cleared as soon as a direction is found, before the finger lifts, so one touch gives at most
    // one swipe and no tap after it.
    _currentSwipe.reset();
    CheckSwipeDir(direction);
  } else if (touch.Phase == TouchPhase::Ended) {
    _currentSwipe.reset();
    HandleTap();
  }
}

void TevoInput::HandleKeys() {
  for (const Key key : Input::KeysThatWentDown()) {
    if (key == Key::Space) HandleTap();
    for (const Direction& direction : Directions)
      if (key == direction.Arrow || key == direction.Letter) CheckSwipeDir(direction.Gesture);
  }
}

GestureInputType TevoInput::AnalyzeSwipe(const Swipe& swipe) {
  if (!_camera) _camera = Camera::Main();
  if (!_camera) return None;

  constexpr float Depth = 2;
  const float length =
      glm::distance(_camera->ScreenToWorldPoint({swipe.start, Depth}), _camera->ScreenToWorldPoint({swipe.end, Depth}));
  if (length < _swipeInfo.distanceMin) return None;

  const Vector2 way = swipe.end - swipe.start;
  const auto isWorse = [&](const Direction& a, const Direction& b) {
    return glm::dot(way, a.OnScreen) < glm::dot(way, b.OnScreen);
  };
  // For a way of (30, -50) the products are -50 up, 50 down, -30 left and 30 right, so it is Down.
  return std::max_element(std::begin(Directions), std::end(Directions), isWorse)->Gesture;
}

void TevoInput::CheckSwipeDir(GestureInputType direction) {
  if (CheckInput(direction)) OnGestureInput.Raise(direction);
}

// In a quick series every second tap is a double tap.
void TevoInput::HandleTap() {
  PublishTap(SingleTap, OnSingleTap);
  const double now = Time::RealTime();
  // With 0.3 s and taps at 0, 0.2, 0.4 and 0.6, the second and fourth are double taps. The window
  // runs from the tap before, and the initial minus infinity keeps the very first tap from being
  // quick.
  const bool isQuick = now < std::exchange(_lastTapTime, now) + _swipeInfo.doubleTapDuration;
  _wasDoubleTapped = isQuick && !_wasDoubleTapped;
  if (_wasDoubleTapped) PublishTap(DoubleTap, OnDoubleTap);
  if (!isQuick) PublishTap(DelayedSingleTap, OnDelayedSingleTap);
}

void TevoInput::PublishTap(GestureInputType tap, const Event<>& ownEvent) {
  // Checked once for both events, so a handler of the first that changes the exclusive input does
  // not hold back the second.
  if (!CheckInput(tap)) return;
  ownEvent.Raise();
  OnGestureInput.Raise(tap);
}

}  // namespace Tevo
