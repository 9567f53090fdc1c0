#pragma once

#include <limits>
#include <optional>

#include "core/singletons/SingletonComponent.h"
#include "platform/input/Input.h"
#include "platform/rendering/fwd.h"
#include "runner/input/GestureInputType.h"

namespace Tevo {

/// Turns the first finger into swipes and taps. The arrow keys and W, A, S, D swipe too, and the space bar taps.
class TevoInput : public Components::Utilities::SingletonComponent<TevoInput> {
 public:
  struct InputInfo {
    static void Describe(TypeBuilder<InputInfo>& type);

    /// The shortest swipe, in world units on a plane 2 in front of the camera.
    float distanceMin = 0.1f;
    float doubleTapDuration = 0.3f;
  };

  static void Describe(TypeBuilder<TevoInput>& type);

  /// Every gesture; a tap comes here after its own event.
  Event<GestureInputType> OnGestureInput;
  Event<> OnExclusiveInputChanged;
  Event<> OnDelayedSingleTap;
  Event<> OnSingleTap;
  Event<> OnDoubleTap;

  /// While it is set, no other gesture is published.
  std::optional<GestureInputType> ExclusiveInput() const { return _exclusiveInput; }
  void SetExclusiveInput(std::optional<GestureInputType> gesture);
  bool CheckInput(GestureInputType type) const { return !_exclusiveInput || type == *_exclusiveInput; }

 private:
  /// In pixels.
  struct Swipe {
    Vector2 start, end;
  };

  void HandleInput() override;
  void HandleControls();
  void FollowSwipe(const Touch& touch);
  void HandleKeys();
  GestureInputType AnalyzeSwipe(const Swipe& swipe);
  void CheckSwipeDir(GestureInputType direction);
  void HandleTap();
  void PublishTap(GestureInputType tap, const Event<>& ownEvent);

  InputInfo _swipeInfo;
  std::optional<GestureInputType> _exclusiveInput;
  Handle<Camera> _camera;
  std::optional<Swipe> _currentSwipe;
  double _lastTapTime = -std::numeric_limits<double>::infinity();
  bool _wasDoubleTapped = false;
};

}  // namespace Tevo
