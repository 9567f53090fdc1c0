/*
 * Declares a component that subscribes to one character trigger on waking and reports each entry
 * as a frontal hit, with the cause type and entity taken from its fields.
 */
#pragma once

#include "platform/objects/Component.h"
#include "run/character/DeathCause.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Trips the runner when he enters a trigger.
class StumbleTrigger : public Component {
 public:
  static void Describe(TypeBuilder<StumbleTrigger>& type);

 private:
  void HandleWake() override;
  void Trip(CharacterMotor* motor);

  Handle<RunnerCore::Character::CharacterTrigger> _trigger;
  DeathCauseType _deathCauseType = DeathCauseType::Unknown;
  Handle<RunnerCore::Entities::EntityType> _entityType;
};

}  // namespace Tevo::Vaskor
