#pragma once

#include "core/channels/EventChannel.h"
#include "core/systems/SystemAsset.h"
#include "meta/MissionKinds.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Knows which conditions of missions hold at this moment of the run. Any channel may be left unset.
class MissionConditionHelper : public Common::SystemAsset {
 public:
  static void Describe(TypeBuilder<MissionConditionHelper>& type);

  /// Whether a mission with this condition counts now. Of several flags one is enough.
  bool ConditionCheck(MissionCondition condition) const;
  /// For a new run: nothing has been used yet, and no lane is known before the first change.
  void ResetConditions() { _conditionMask = AtRunStart; }
  void ToggleOn(MissionCondition condition) { _conditionMask |= static_cast<int>(condition); }
  void ToggleOff(MissionCondition condition) { _conditionMask &= ~static_cast<int>(condition); }

  void HandleCharacterJump() { ToggleOff(MissionCondition::WithoutJumps); }
  void HandleCharacterRoll() { ToggleOff(MissionCondition::WithoutRolls); }
  /// When he has arrived.
  void HandleCharacterChangedLane();

 private:
  using Channel = Handle<Common::EventChannel>;

  static constexpr int AtRunStart = static_cast<int>(
      MissionCondition::WithoutCoins | MissionCondition::WithoutJumps | MissionCondition::WithoutRolls |
      MissionCondition::WithoutPowerups | MissionCondition::WithoutScoreBooster);

  void HandleEnable() override;

  Handle<MainCharacterSystem> _mainCharacterSystem;
  Channel _scoreBoosterAdded;
  Channel _coinPickedEvent;
  Channel _doubleJumpPickedEvent;
  Channel _jetpackPickedEvent;
  Channel _magnetPickedEvent;
  Channel _pogoStickPickedEvent;
  Channel _sneakersPickedEvent;
  Channel _jetpackEnabledEvent;
  Channel _jetpackDisabledEvent;
  Channel _magnetEnabledEvent;
  Channel _magnetDisabledEvent;
  Channel _pogoStickEnabledEvent;
  Channel _pogoStickDisabledEvent;
  Channel _sneakersEnabledEvent;
  Channel _sneakersDisabledEvent;

  int _conditionMask = AtRunStart;
};

}  // namespace Tevo::Vaskor
