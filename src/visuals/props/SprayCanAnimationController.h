#pragma once

#include "visuals/animation/AnimatorParticlesController.h"

namespace Tevo::Vaskor {

/// Sprays with the can that the animated character holds. Until he has one it looks again whenever its state begins.
class SprayCanAnimationController : public AnimatorParticlesController {
 public:
  void OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) override;

 protected:
  bool ShouldUpdate(const Animator&) const override { return HasParticlesController(); }
};

}  // namespace Tevo::Vaskor
