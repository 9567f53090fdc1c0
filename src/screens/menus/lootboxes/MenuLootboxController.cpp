/*
 * Turns calls from the opening screen into triggers and a playback speed on the box model's
 * animator.
 */
#include "screens/menus/lootboxes/MenuLootboxController.h"

#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void MenuLootboxController::Describe(TypeBuilder<MenuLootboxController>& type) {
  type.Base<Component>();
  type.Field("_animator", &MenuLootboxController::_animator, UI::Required());
  type.Field("_animatorBoostSpeed", &MenuLootboxController::_animatorBoostSpeed);
  type.Field("_hasStars", &MenuLootboxController::_hasStars);
}

void MenuLootboxController::SqueezeBox() { _animator->SetTrigger("Squeeze"); }

void MenuLootboxController::OpenBox() { _animator->SetTrigger("Open"); }

// Nothing here sets the speed back: `OpenLootboxSlice` calls this just before it destroys the
// model for the next box.
void MenuLootboxController::OverrideOnSpeedup() { _animator->Speed = _animatorBoostSpeed; }

}  // namespace Tevo::Vaskor
