/*
 * Wires the runner's events to the two helpers when the component wakes, and takes no part after
 * that. Jumps, rolls and lane changes go to both helpers, landings and stumbles only to the one
 * for targets.
 */
#include "run/goals/MissionReporter.h"

#include "platform/types/TypeBuilder.h"
#include "run/character/CharacterStumble.h"
#include "run/goals/MissionConditionHelper.h"
#include "run/goals/MissionTargetHelper.h"
#include "runner/character/CharacterMotorEvents.h"

namespace Tevo::Vaskor {

void MissionReporter::Describe(TypeBuilder<MissionReporter>& type) {
  type.Base<Component>();
  type.Field("_events", &MissionReporter::_events);
  type.Field("_stumble", &MissionReporter::_stumble);
  type.Field("_targets", &MissionReporter::_targets);
  type.Field("_conditions", &MissionReporter::_conditions);
}

void MissionReporter::HandleWake() {
  _events->OnJumpStarted.Add(_targets, &MissionTargetHelper::HandleCharacterJump);
  _events->OnRollStarted.Add(_targets, &MissionTargetHelper::HandleCharacterRoll);
  _events->OnLand.Add(_targets, &MissionTargetHelper::HandleCharacterLand);
  _events->OnLaneChangeStarted.Add(_targets, &MissionTargetHelper::HandleCharacterChangedLane);
  _stumble->OnStumble.Add(_targets, &MissionTargetHelper::HandleCharacterSumble);

  _events->OnJumpStarted.Add(_conditions, &MissionConditionHelper::HandleCharacterJump);
  _events->OnRollStarted.Add(_conditions, &MissionConditionHelper::HandleCharacterRoll);
  // Waits for the finish, unlike the targets above, because the lane is read from the runner's
  // position, which at the start of the change is still in the old lane.
  _events->OnLaneChangeFinished.Add(_conditions, &MissionConditionHelper::HandleCharacterChangedLane);
}

}  // namespace Tevo::Vaskor
