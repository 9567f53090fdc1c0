#pragma once

#include "platform/maths/Vector.h"
#include "runner/states/MotorState.h"

// The states in which a piece of the track holds him.
namespace Tevo::RunnerCore::Character {

/// He clings to a climbable block until a lane change knocks him off.
class WallClimpingState : public MotorState {
 public:
  void OnEnter(MotorState* prevState) override;
  void OnBeforeMovement() override;
};

/// Carried straight to an exit pad, which may throw him on; else he goes on with what he was doing.
class TeleportingState : public MotorState {
 public:
  /// Set before the switch.
  Handle<BuildingBlocks::TeleportExitPad> ExitPad;

  void OnEnter(MotorState* prevState) override;
  void OnExit(MotorState* nextState) override;
  void OnBeforeMovement() override;
  bool ProcessInput(GestureInputType) override { return false; }
  void OnWorldRepositioned(float amount) override;

 private:
  static constexpr float TeleportDuration = 0.4f;

  void LeaveExitPad();

  Vector3 _velocityOnEntry;
  Vector3 _entryPosition;
  float _timer = 0;
  std::shared_ptr<MotorState> _prevState;
};

/// Drawn to a spot and held there until a jump or roll lets him go.
class TreadmillingState : public MotorState {
 public:
  /// Both are set before the switch.
  Vector3 TargetPosition;
  float ExitSpeed = 0;

  void OnEnter(MotorState* prevState) override;
  void OnExit(MotorState* nextState) override;
  void OnBeforeMovement() override;
  bool ProcessInput(GestureInputType input) override;
  void OnWorldRepositioned(float amount) override { TargetPosition.z -= amount; }

 private:
  static constexpr float MinDuration = 0.4f;

  float _timer = 0;
};

}  // namespace Tevo::RunnerCore::Character
