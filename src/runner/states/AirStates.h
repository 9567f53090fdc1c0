#pragma once

#include "runner/states/MotorState.h"

// The states in which gravity alone decides his height.
namespace Tevo::RunnerCore::Character {

/// On the way up.
class JumpingState : public MotorState {
 public:
  void OnBeforeMovement() override;
  void OnAfterMovement(const ImpactFrameState& impactState) override;
};

class FallingState : public MotorState {
 public:
  void OnEnter(MotorState* prevState) override;
  void OnBeforeMovement() override;
  void OnAfterMovement(const ImpactFrameState& impactState) override;
};

/// Thrown down from the air; he lands in a roll.
class DivingState : public MotorState {
 public:
  /// Counts towards that roll.
  float DiveElapsedTime = 0;

  void OnEnter(MotorState* prevState) override;
  void OnBeforeMovement() override;
  void OnAfterMovement(const ImpactFrameState& impactState) override;
  bool ProcessInput(GestureInputType input) override;
};

}  // namespace Tevo::RunnerCore::Character
