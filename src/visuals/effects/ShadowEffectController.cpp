/*
 * Copies the centre's local x and z each frame, with height 0.
 */
#include "visuals/effects/ShadowEffectController.h"

namespace Tevo::Vaskor {

void ShadowEffectController::HandleFrame() {
  if (CharacterCenter) Owner()->SetLocalPosition(CharacterCenter->LocalPosition() * Vector3(1, 0, 1));
}

}  // namespace Tevo::Vaskor
