/*
 * Turns a motor collision into a record of what the runner hit, then lets that record be tested
 * for a head-on hit by one entity type or printed as text.
 */
#include "run/character/DeathCause.h"

#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "world/blocks/Block.h"
#include "world/entities/EntityType.h"

namespace Tevo::Vaskor {

void DeathAnimationSet::Describe(TypeBuilder<DeathAnimationSet>& type) {
  type.Base<Asset>();
  type.Field("_trigger", &DeathAnimationSet::_trigger);
  type.Field("_catchupTime", &DeathAnimationSet::_catchupTime);
}

DeathCause DeathCause::FromCollisionEventData(
    const RunnerCore::Character::CharacterMotorEvents::CollisionEventData& data) {
  DeathCause cause;
  cause.HorizontalImpact = data.HorizontalImpact;
  cause.VerticalImpact = data.VerticalImpact;
  // The block wins when both are set. With neither, the type stays Unknown and only the two
  // impacts are filled in.
  if (data.Block) {
    cause.Type = DeathCauseType::Wall;
    cause.Block = data.Block;
  } else if (data.EntityType) {
    cause.Type = DeathCauseType::Entity;
    cause.EntityType = data.EntityType;
  }
  return cause;
}

bool DeathCause::IsFrontalHitBy(const RunnerCore::Entities::EntityType* type) const {
  // Only Legs is ruled out, so an Unknown height passes too. Testing the handle first keeps a null
  // type from matching a missing entity.
  return HorizontalImpact == HorizontalImpactType::Frontal && VerticalImpact != VerticalImpactType::Legs &&
         EntityType && EntityType.Get() == type;
}

std::string DeathCause::ToString() const {
  if (Type == DeathCauseType::Entity)
    return Format("[DeathCause: Entity ({0})]", EntityType ? EntityType->Name() : "NULL");
  return Format("[DeathCause: {0} {1} {2} {3}]", Type, HorizontalImpact, VerticalImpact,
                Block ? Block->ToString() : "");
}

}  // namespace Tevo::Vaskor
