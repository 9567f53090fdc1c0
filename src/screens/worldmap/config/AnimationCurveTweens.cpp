/*
 * Plays curves over frames. DoSteps is the shared clock, and the other routines hand it a function
 * that applies a curve to an image, a canvas group, a scale or a caller's step. Since frames
 * seldom land exactly on the duration, the routines that must end on an exact value set it once
 * more after the loop.
 */
#include "screens/worldmap/config/AnimationCurveTweens.h"

#include <algorithm>

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/Image.h"

namespace Tevo::Vaskor {

void AnimationCurveSet::Describe(TypeBuilder<AnimationCurveSet>& type) {
  type.Field("ScaleX", &AnimationCurveSet::ScaleX);
  type.Field("ScaleY", &AnimationCurveSet::ScaleY);
}

float AnimationCurveSet::Duration() const { return std::max(ScaleX.LastKey().Time, ScaleY.LastKey().Time); }

namespace AnimationCurveTweens {

Task<> DoSteps(float duration, std::function<void(float)> step) {
  // With a duration of .1 and frames of .04 seconds the step gets 0, .04 and .08; .12 is beyond
  // the end, so the final value is not reached here.
  for (float elapsed = 0; elapsed <= duration; elapsed += Time::DeltaTime()) {
    step(elapsed);
    co_await NextFrame();
  }
}

Task<> DoBlend(Curve easing, std::function<void(float)> step) {
  const float duration = easing.LastKey().Time;
  // Capturing by reference works because this coroutine's frame, which holds the curve and the
  // step, outlives the awaited loop.
  const std::function<void(float)> ease = [&](float elapsed) { step(easing.Evaluate(elapsed / duration)); };
  // A curve that ends at 0 would make the first step divide 0 by 0, so it goes straight to the
  // final 1.
  if (duration > 0) co_await DoSteps(duration, ease);
  step(1);
}

Task<> DoImageFade(Handle<Image> image, Curve curve) {
  const Color start = image->Color();
  // This is a plain function that returns before the fade is over, so the lambda must own copies
  // of the handle, the colour and the curve.
  return DoSteps(curve.LastKey().Time,
                 [=](float elapsed) { image->SetColor(start.WithAlpha(curve.Evaluate(elapsed))); });
}

Task<> DoCanvasGroupFade(Handle<CanvasGroup> group, Curve curve) {
  return DoSteps(curve.LastKey().Time, [=](float elapsed) { group->Alpha = curve.Evaluate(elapsed); });
}

Task<> DoScale(Handle<SceneObject> target, AnimationCurveSet curves) {
  target->SetActive(true);
  co_await DoScaleAndHold(target, curves);
  target->SetLocalScale({1, 1, 1});
}

Task<> DoScaleAndHold(Handle<SceneObject> target, AnimationCurveSet curves) {
  const float duration = curves.Duration();
  const std::function<void(float)> scale = [&](float elapsed) { target->SetLocalScale(curves.ScaleAt(elapsed)); };
  co_await DoSteps(duration, scale);
  // Sets the end of the curves, which the loop usually stops just short of.
  scale(duration);
}

}  // namespace AnimationCurveTweens
}  // namespace Tevo::Vaskor
