/*
 * Turns its object to the asked angle and then triggers the animation, so that one arrow and one
 * clip serve all directions.
 */
#include "run/tutorial/TutorialArrow.h"

#include "platform/animation/Animator.h"
#include "platform/maths/Rotation.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void TutorialArrow::Describe(TypeBuilder<TutorialArrow>& type) {
  type.Base<Component>();
  type.Field("_animator", &TutorialArrow::_animator);
}

void TutorialArrow::ShowArrow(float rotation) {
  Owner()->SetLocalRotation(FromEuler(0, 180, rotation));
  _animator->SetTrigger(PlayTrigger);
}

}  // namespace Tevo::Vaskor
