#pragma once

#include "runner/states/MotorState.h"

namespace Tevo::RunnerCore::Character {

/// Before a run: he stands still and swallows every gesture.
class IdleState : public MotorState {
 public:
  void OnBeforeMovement() override;
  bool ProcessInput(GestureInputType) override { return true; }
};

class RunningState : public MotorState {
 public:
  void OnBeforeMovement() override;
  void OnAfterMovement(const ImpactFrameState& impactState) override;
};

/// With a low capsule, which he keeps for as long as there is something close above it.
class RollingState : public MotorState {
 public:
  static constexpr float kCeilingTraceDistance = 0.5f;

  /// Takes effect with the next step.
  void CancelRoll() { _rollCancelRequested = true; }

  void OnEnter(MotorState* prevState) override;
  void OnExit(MotorState* nextState) override;
  void OnBeforeMovement() override;
  void OnAfterMovement(const ImpactFrameState& impactState) override;
  bool ProcessInput(GestureInputType input) override;

 private:
  bool IsOver() const;

  float _rollElapsedTime = 0;
  bool _rollingUnderObstacle = false;
  bool _rollCancelled = false;
  bool _rollCancelRequested = false;
};

/// He drops to the ground, through everything else.
class DeathState : public MotorState {
 public:
  void OnEnter(MotorState* prevState) override;
  void OnBeforeMovement() override;
  bool ProcessInput(GestureInputType) override { return true; }
};

}  // namespace Tevo::RunnerCore::Character
