/*
 * Finds the mist of the held spray can when the state begins, through the props controller above
 * the animator.
 */
#include "visuals/props/SprayCanAnimationController.h"

#include "platform/animation/Animator.h"
#include "visuals/props/CharacterPropsController.h"
#include "visuals/props/SimpleParticleEffectsController.h"

namespace Tevo::Vaskor {

void SprayCanAnimationController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  const auto* props = animator.Owner()->GetComponentInParent<CharacterPropsController>();
  // This comes before the base call, so that the base handles this same entry with the controller
  // already assigned.
  if (!HasParticlesController() && props && props->SprayCan)
    if (auto* mist = props->SprayCan->GetComponent<SimpleParticleEffectsController>()) AssignParticlesController(*mist);
  AnimatorParticlesController::OnStateEnter(animator, state, layer);
}

}  // namespace Tevo::Vaskor
