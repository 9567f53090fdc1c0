#pragma once

#include "platform/animation/fwd.h"
#include "platform/rendering/fwd.h"
#include "run/trial/TrialRun.h"

namespace Tevo::Vaskor {

/// The runner as he is seen: it carries his figure along between the motor's steps, tells its animator what he does,
/// and keeps his shadow, dust and speed lines going.
class TrialFigure : public Component {
 public:
  static void Describe(TypeBuilder<TrialFigure>& type);

 private:
  void HandleWake() override;
  void HandleLateFrame() override;

  void HandleReset();
  void HandleStarted();
  void HandleJump();
  void HandleFall();
  void HandleLand();
  void HandleRoll();
  void HandleRollFinished();
  void HandleLaneChange(int direction);
  void HandleStumble(const TrialRun::Impact& impact);
  void HandleCrash();

  /// Returns how high he is above it.
  float CastShadow();
  void UpdateEffects(float height);

  Handle<TrialRun> _run;
  Handle<Animator> _animator;
  Handle<SceneObject> _shadow;
  Handle<ParticleEffect> _dust;
  Handle<ParticleEffect> _speedLines;
};

}  // namespace Tevo::Vaskor
