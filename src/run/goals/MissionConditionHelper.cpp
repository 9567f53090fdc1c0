/*
 * Keeps one bit mask of the mission conditions that hold at present. HandleEnable turns channel
 * events into bits, the runner's jumps, rolls and lane changes alter others, and MissionSystem
 * asks ConditionCheck before it counts an amount. A condition of doing without something holds
 * from the start, ends with the first use, and returns only when MissionSystem resets the mask for
 * a new run.
 */
#include "run/goals/MissionConditionHelper.h"

#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "runner/character/CharacterMotor.h"
#include "world/WorldConstants.h"

namespace Tevo::Vaskor {

void MissionConditionHelper::Describe(TypeBuilder<MissionConditionHelper>& type) {
  type.Base<SystemAsset>();
  type.Field("_mainCharacterSystem", &MissionConditionHelper::_mainCharacterSystem);
  type.Field("_scoreBoosterAdded", &MissionConditionHelper::_scoreBoosterAdded);
  type.Field("_coinPickedEvent", &MissionConditionHelper::_coinPickedEvent);
  type.Field("_doubleJumpPickedEvent", &MissionConditionHelper::_doubleJumpPickedEvent);
  type.Field("_jetpackPickedEvent", &MissionConditionHelper::_jetpackPickedEvent);
  type.Field("_magnetPickedEvent", &MissionConditionHelper::_magnetPickedEvent);
  type.Field("_pogoStickPickedEvent", &MissionConditionHelper::_pogoStickPickedEvent);
  type.Field("_sneakersPickedEvent", &MissionConditionHelper::_sneakersPickedEvent);
  type.Field("_jetpackEnabledEvent", &MissionConditionHelper::_jetpackEnabledEvent);
  type.Field("_jetpackDisabledEvent", &MissionConditionHelper::_jetpackDisabledEvent);
  type.Field("_magnetEnabledEvent", &MissionConditionHelper::_magnetEnabledEvent);
  type.Field("_magnetDisabledEvent", &MissionConditionHelper::_magnetDisabledEvent);
  type.Field("_pogoStickEnabledEvent", &MissionConditionHelper::_pogoStickEnabledEvent);
  type.Field("_pogoStickDisabledEvent", &MissionConditionHelper::_pogoStickDisabledEvent);
  type.Field("_sneakersEnabledEvent", &MissionConditionHelper::_sneakersEnabledEvent);
  type.Field("_sneakersDisabledEvent", &MissionConditionHelper::_sneakersDisabledEvent);
}

void MissionConditionHelper::HandleEnable() {
  using enum MissionCondition;
  // When its channel is raised, a row sets one condition and clears another. None fills the side
  // that changes nothing.
  const struct {
    Channel Source;
    MissionCondition Begins;
    MissionCondition Ends;
  } changes[] = {{_scoreBoosterAdded, WithScoreBooster, WithoutScoreBooster},
                 {_coinPickedEvent, None, WithoutCoins},
                 {_doubleJumpPickedEvent, None, WithoutPowerups},
                 {_jetpackPickedEvent, None, WithoutPowerups},
                 {_magnetPickedEvent, None, WithoutPowerups},
                 {_pogoStickPickedEvent, None, WithoutPowerups},
                 {_sneakersPickedEvent, None, WithoutPowerups},
                 {_jetpackEnabledEvent, WithJetpack, None},
                 {_jetpackDisabledEvent, None, WithJetpack},
                 {_magnetEnabledEvent, WithMagnet, None},
                 {_magnetDisabledEvent, None, WithMagnet},
                 {_pogoStickEnabledEvent, WithPogoStick, None},
                 {_pogoStickDisabledEvent, None, WithPogoStick},
                 {_sneakersEnabledEvent, WithSneakers, None},
                 {_sneakersDisabledEvent, None, WithSneakers}};
  for (const auto& change : changes) {
    if (!change.Source) continue;
    // The row is captured by value, because the table is gone when the event comes.
    change.Source->AddListener(this, [this, change] {
      ToggleOn(change.Begins);
      ToggleOff(change.Ends);
    });
  }
}

bool MissionConditionHelper::ConditionCheck(MissionCondition condition) const {
  // Values up to SingleRun count at all times, whatever the mask holds. Above them one shared bit
  // is enough: WithJetpack | WithMagnet holds while only the magnet is on.
  return condition <= MissionCondition::SingleRun || (static_cast<int>(condition) & _conditionMask) != 0;
}

void MissionConditionHelper::HandleCharacterChangedLane() {
  using enum MissionCondition;
  // The middle lane is centred on 0 and reaches half a cell to each side. With a cell 20 wide, for
  // example, -12 is left, 10 is still middle and 12 is right.
  constexpr float HalfLane = RunnerCore::WorldConstants::CellWidth / 2;
  const auto* motor = _mainCharacterSystem->Motor();
  // Without a motor the last known lane stays in the mask.
  if (!motor) return;
  const float x = motor->WorldBodyCenterPosition().x;
  // All three are cleared first, so that two lanes cannot hold at once.
  ToggleOff(OnLeftLane | OnMiddleLane | OnRightLane);
  ToggleOn(x < -HalfLane ? OnLeftLane : x > HalfLane ? OnRightLane : OnMiddleLane);
}

}  // namespace Tevo::Vaskor
