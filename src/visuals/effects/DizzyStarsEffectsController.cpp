/*
 * Follows one character in the late step of each frame and places its own object over an attach
 * point of the model. Nothing moves until AttachToCharacter has supplied both objects.
 */
#include "visuals/effects/DizzyStarsEffectsController.h"

#include "platform/types/TypeBuilder.h"
#include "visuals/model/ModelAttachPoints.h"

namespace Tevo::Vaskor {

void DizzyStarsEffectsController::Describe(TypeBuilder<DizzyStarsEffectsController>& type) {
  type.Base<Component>();
  type.Field("_heightOffset", &DizzyStarsEffectsController::_heightOffset);
  type.Field("_dizzyStarsAttachPoint", &DizzyStarsEffectsController::_dizzyStarsAttachPoint);
}

void DizzyStarsEffectsController::AttachToCharacter(SceneObject& character, const ModelAttachPoints& attachPoints) {
  _characterTransform = &character;
  _targetTransform = attachPoints.GetAttachPoint(_dizzyStarsAttachPoint);
}

void DizzyStarsEffectsController::HandleLateFrame() {
  if (!_characterTransform || !_targetTransform) return;
  const Vector3 head = _targetTransform->Position();
  // x is the character's own, so a sideways swing of the head does not move the stars. With the
  // default offset, a head at height 1.5 puts them at 4.5.
  Owner()->SetPosition({_characterTransform->Position().x, head.y + _heightOffset, head.z});
}

}  // namespace Tevo::Vaskor
