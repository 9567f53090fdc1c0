#pragma once

#include <functional>

#include "platform/maths/Curve.h"
#include "platform/maths/Vector.h"
#include "platform/tasks/Task.h"
#include "screens/worldmap/fwd.h"

namespace Tevo::Vaskor {

/// The width and the height of something over seconds.
struct AnimationCurveSet {
  static void Describe(TypeBuilder<AnimationCurveSet>& type);

  /// That of the longer curve.
  float Duration() const;
  Vector3 ScaleAt(float seconds) const { return {ScaleX.Evaluate(seconds), ScaleY.Evaluate(seconds), 1}; }

  Curve ScaleX, ScaleY;
};

/// Routines that follow authored curves, in scaled time. A curve lasts until its last key.
namespace AnimationCurveTweens {

/// Calls `step` with the elapsed seconds: at once with 0, then in every frame that is not beyond the duration.
Task<> DoSteps(float duration, std::function<void(float)> step);
/// Gives `step` the curve's value at the elapsed share of its duration, and at the end exactly 1.
Task<> DoBlend(Curve easing, std::function<void(float)> step);

// The fades keep the value of their last frame.
Task<> DoImageFade(Handle<Image> image, Curve curve);
Task<> DoCanvasGroupFade(Handle<CanvasGroup> group, Curve curve);

/// Shows the target, and leaves it at its full size whatever the curves end with.
Task<> DoScale(Handle<SceneObject> target, AnimationCurveSet curves);
/// Leaves the target at the curves' last values.
Task<> DoScaleAndHold(Handle<SceneObject> target, AnimationCurveSet curves);

}  // namespace AnimationCurveTweens
}  // namespace Tevo::Vaskor
