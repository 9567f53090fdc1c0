/*
 * Describes the ability assets to the type system. Each Describe names ACharacterAbility as the
 * base and then lists the toggles that the asset's getters return.
 */
#include "runner/abilities/Abilities.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore::Character {

void MovementAbility::Describe(TypeBuilder<MovementAbility>& type) {
  type.Base<ACharacterAbility>();
  // The name is a plain string, so renaming the member does not change it; the two have to be kept
  // in step by hand.
  type.Field("_minSpeed", &MovementAbility::_minSpeed);
  type.Field("_maxSpeed", &MovementAbility::_maxSpeed);
  type.Field("_gravity", &MovementAbility::_gravity);
  type.Field("_gravityMultiplier", &MovementAbility::_gravityMultiplier);
}

void JumpAbility::Describe(TypeBuilder<JumpAbility>& type) {
  type.Base<ACharacterAbility>();
  type.Field("_jumpLimit", &JumpAbility::_jumpLimit);
  type.Field("_jumpHeight", &JumpAbility::_jumpHeight);
  // Scales the ground jump and the air jump alike; there is no separate field for the latter.
  type.Field("_jumpHeightMultiplier", &JumpAbility::_jumpHeightMultiplier);
  type.Field("_airJumpHeight", &JumpAbility::_airJumpHeight);
  type.Field("_jumpCurveOverride", &JumpAbility::_jumpCurveOverride);
}

void LaneChangeAbility::Describe(TypeBuilder<LaneChangeAbility>& type) {
  type.Base<ACharacterAbility>();
  // This is the field behind LaneChangeDuration, despite the slightly different name.
  type.Field("_laneChangingDuration", &LaneChangeAbility::_laneChangingDuration);
}

void CollisionAbility::Describe(TypeBuilder<CollisionAbility>& type) {
  type.Base<ACharacterAbility>();
  type.Field("_colliderHeight", &CollisionAbility::_colliderHeight);
  type.Field("_colliderHeightMultiplier", &CollisionAbility::_colliderHeightMultiplier);
  type.Field("_noLowerCollision", &CollisionAbility::_noLowerCollision);
  type.Field("_noCornerCollision", &CollisionAbility::_noCornerCollision);
}

void RollAbility::Describe(TypeBuilder<RollAbility>& type) {
  type.Base<ACharacterAbility>();
  type.Field("_diveSpeed", &RollAbility::_diveSpeed);
}

}  // namespace Tevo::RunnerCore::Character
