/*
 * Switches the stripes' renderers and their animation on and off together; they start switched
 * off.
 */
#include "run/hud/SpeedStripesEffectController.h"

#include "platform/animation/Animator.h"
#include "platform/rendering/Renderer.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void SpeedStripesEffectController::Describe(TypeBuilder<SpeedStripesEffectController>& type) {
  type.Base<Component>();
  type.Field("_animator", &SpeedStripesEffectController::_animator);
}

void SpeedStripesEffectController::HandleWake() {
  // Inactive children are included so that they are switched too. The list is taken only once, so
  // renderers added later are not reached.
  _renderers = Owner()->GetComponentsInChildren<Renderer>(Inactive::Include);
  for (const auto& renderer : _renderers) renderer->SetEnabled(false);
}

void SpeedStripesEffectController::Activate(bool isActive) {
  _animator->SetBool("Active", isActive);
  for (const auto& renderer : _renderers) renderer->SetEnabled(isActive);
}

}  // namespace Tevo::Vaskor
