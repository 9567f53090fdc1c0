/*
 * Makes a stumble out of entering a trigger, by filling in a cause by hand and passing it to the
 * character's stumble component.
 */
#include "run/character/StumbleTrigger.h"

#include "platform/types/TypeBuilder.h"
#include "run/character/CharacterInfo.h"
#include "run/character/CharacterStumble.h"
#include "runner/character/CharacterMotor.h"
#include "runner/triggers/CharacterTrigger.h"
#include "world/entities/EntityType.h"

namespace Tevo::Vaskor {

void StumbleTrigger::Describe(TypeBuilder<StumbleTrigger>& type) {
  type.Base<Component>();
  type.Field("_trigger", &StumbleTrigger::_trigger);
  type.Field("_deathCauseType", &StumbleTrigger::_deathCauseType);
  type.Field("_entityType", &StumbleTrigger::_entityType);
}

void StumbleTrigger::HandleWake() { _trigger->OnCharacterEnter.Add(this, &StumbleTrigger::Trip); }

void StumbleTrigger::Trip(CharacterMotor* motor) {
  DeathCause cause;
  cause.Type = _deathCauseType;
  cause.EntityType = _entityType;
  // Frontal and Center satisfy IsFrontalHitBy, so it answers true for the configured entity type.
  cause.HorizontalImpact = HorizontalImpactType::Frontal;
  cause.VerticalImpact = VerticalImpactType::Center;
  // A motor without a CharacterInfo beside it is ignored.
  if (const auto* character = motor->GetComponent<CharacterInfo>()) character->Stumble()->Stumble(cause);
}

}  // namespace Tevo::Vaskor
