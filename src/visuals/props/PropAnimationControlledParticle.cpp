/*
 * Hands a prop's particles to the particle behaviours of the model's animator.
 */
#include "visuals/props/PropAnimationControlledParticle.h"

#include "platform/animation/Animator.h"
#include "visuals/animation/AnimatorParticlesController.h"
#include "visuals/model/CharacterGraphics.h"

namespace Tevo::Vaskor {

void PropAnimationControlledParticle::Refresh(CharacterGraphics& characterGraphics) {
  // Fetched anew on each call, because after a change of controller the new behaviours do not know
  // this prop yet.
  for (const auto& behaviour : characterGraphics.Animator()->GetBehaviours<AnimatorParticlesController>())
    behaviour->AssignParticlesController(*this);
}

}  // namespace Tevo::Vaskor
