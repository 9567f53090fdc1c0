/*
 * Drives two separate visuals of pickups: a burst that scales along a curve, and a glow that stops
 * during a pause. The burst is controlled by its evaluation time alone, which StartAnimation sets
 * to 0 and HandleFrame counts up to 1. The glow follows the pause variable through a listener that
 * is held while the component is enabled.
 */
#include "run/pickups/PickupVisuals.h"

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "platform/animation/Animator.h"
#include "platform/loop/Time.h"
#include "platform/maths/Random.h"
#include "platform/maths/Rotation.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void PickupAnimation::Describe(TypeBuilder<PickupAnimation>& type) {
  type.Base<Component>();
  type.Field("_curvEvaluationSpeed", &PickupAnimation::_curvEvaluationSpeed);
  type.Field("_curve", &PickupAnimation::_curve);
  type.Field("_graphics", &PickupAnimation::_graphics);
  type.Field("_coinPickupEvent", &PickupAnimation::_coinPickupEvent);
}

void PickupAnimation::HandleEnable() { _coinPickupEvent->AddListener(this, &PickupAnimation::StartAnimation); }

void PickupAnimation::HandleDisable() {
  if (_coinPickupEvent) _coinPickupEvent->RemoveListener(this, &PickupAnimation::StartAnimation);
}

// Setting the time back to 0 is what starts a burst, so a raise during a running one begins it
// again from zero size at a new angle.
void PickupAnimation::StartAnimation() {
  _evalTime = 0;
  _graphics->SetLocalScale({});
  _graphics->SetRotation(FromEuler(0, 0, Random::Range(0.f, 359.f)));
}

void PickupAnimation::HandleFrame() {
  const bool isPlaying = _evalTime < 1;
  // The curve is read before time moves on, so a burst's first frame shows its value at 0. At a
  // speed of 2 the burst lasts half a second. From 1 on, the scale is 0 and the graphics are
  // switched off.
  const Vector3 scale(isPlaying ? _curve.Evaluate(_evalTime) : 0);
  if (isPlaying) _evalTime += _curvEvaluationSpeed * Time::DeltaTime();
  // Between bursts the scale stays at 0, and the comparison spares a write in those frames.
  if (scale != _graphics->LocalScale()) _graphics->SetLocalScale(scale);
  _graphics->SetActive(isPlaying);
}

void PickupGlow::Describe(TypeBuilder<PickupGlow>& type) {
  type.Base<Component>();
  type.Field("_animator", &PickupGlow::_animator);
  type.Field("_runPaused", &PickupGlow::_runPaused);
}

void PickupGlow::HandleEnable() {
  _runPaused->OnChanged.Add(this, &PickupGlow::OnPause);
  // It may have gone back to its pool during a pause.
  OnPause(_runPaused->Value());
}

void PickupGlow::HandleDisable() {
  if (_runPaused) _runPaused->OnChanged.Remove(this, &PickupGlow::OnPause);
}

void PickupGlow::OnPause(bool isPaused) {
  if (_animator) _animator->SetEnabled(!isPaused);
}

}  // namespace Tevo::Vaskor
