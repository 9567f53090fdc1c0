#pragma once

#include "platform/animation/fwd.h"
#include "platform/maths/Curve.h"
#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// A burst that grows along a curve, turned at random, each time its channel is raised.
class PickupAnimation : public Component {
 public:
  static void Describe(TypeBuilder<PickupAnimation>& type);

  void StartAnimation();

 private:
  void HandleEnable() override;
  void HandleDisable() override;
  void HandleFrame() override;

  /// Bursts a second.
  float _curvEvaluationSpeed = 1;
  Curve _curve;
  Handle<SceneObject> _graphics;
  Handle<Common::EventChannel> _coinPickupEvent;

  /// 1 and above while no burst plays.
  float _evalTime = 1;
};

/// Holds a pickup's glow still while the run is paused.
class PickupGlow : public Component {
 public:
  static void Describe(TypeBuilder<PickupGlow>& type);

 private:
  void HandleEnable() override;
  void HandleDisable() override;
  void OnPause(bool isPaused);

  /// May be missing.
  Handle<Animator> _animator;
  Handle<Common::BoolVariable> _runPaused;
};

}  // namespace Tevo::Vaskor
