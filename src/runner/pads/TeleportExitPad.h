#pragma once

#include <vector>

#include "runner/pads/LaunchPad.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// One way of leaving a teleporter, for runners who entered it at least so fast.
class TeleporterJumpCurve : public LaunchPad {
 public:
  static void Describe(TypeBuilder<TeleporterJumpCurve>& type);

  float CharacterSpeedCondition() const { return _characterSpeedCondition; }
  void ForceJump(Character::CharacterMotor* motor) const;

 private:
  float _characterSpeedCondition = 30;
};

/// Where a teleported runner comes out. It has one child for each of its curves.
class TeleportExitPad : public Component {
 public:
  static void Describe(TypeBuilder<TeleportExitPad>& type);

  /// The curve with the highest condition that the speed meets. `forceFirstEntry` lets the first take part in any case.
  TeleporterJumpCurve* GetExitCurveOrNull(float currentForwardVelocity, bool forceFirstEntry) const;

 private:
  void HandleWake() override;

  std::vector<Handle<TeleporterJumpCurve>> _exitCurves;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
