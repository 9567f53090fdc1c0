#pragma once

#include "platform/maths/Curve.h"
#include "runner/states/MotorState.h"

// Jumps along a path that is laid down at take-off. In their first half second he eases onto it from his own height.
namespace Tevo::RunnerCore::Character {

/// A pad's arc, at the pad's speed.
class DeterministicJumpingState : public MotorState {
 public:
  /// Until he reaches `startZ` he runs on as he was.
  void SetupJump(float startZ, float startY, float jumpHeight, float speed);

  void OnBeforeMovement() override;
  void OnAfterMovement(const ImpactFrameState& impactState) override;
  void OnWorldRepositioned(float amount) override { _startZ -= amount; }

 private:
  float _speed = 0;
  float _jumpT = 0;
  float _startY = 0;
  float _startZ = 0;
  float _jumpHeight = 0;
  float _apexTime = 0;
  float _gravity = 0;
};

struct CustomJumpSettings {
  /// The share of the height by share of the distance.
  Curve HeightCurve;
  float Speed = 0;
  float Height = 0;
  float Distance = 0;
  /// The share of the distance from which on he counts as falling.
  float ApexTime = 0;
  bool DisableDoubleTapDuringJump = false;
  /// Until the next landing.
  bool EnableFastDive = false;
};

/// A designer's curve; past its end, gravity takes over.
class CustomJumpingState : public MotorState {
 public:
  void SetupJump(float startZ, float startY, CustomJumpSettings settings);

  float JumpHeight() const { return _settings.Height; }
  /// The share of that height which he has gained.
  float JumpDelta() const;

  void OnBeforeMovement() override;
  void OnCollision(const ImpactFrameState& impactFrame) override;
  void OnAfterMovement(const ImpactFrameState& impactState) override;
  bool ProcessInput(GestureInputType input) override;
  void OnWorldRepositioned(float amount) override { _startZ -= amount; }

 private:
  void FollowCurve(float progress);
  void BeginFalling();

  float _jumpTimer = 0;
  float _startY = 0;
  float _startZ = 0;
  bool _falling = false;
  bool _finished = false;
  CustomJumpSettings _settings;
  float _lastFrameSmoothedTargetY = 0;
};

}  // namespace Tevo::RunnerCore::Character
