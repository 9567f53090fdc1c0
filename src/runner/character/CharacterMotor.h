#pragma once

#include <memory>

#include "platform/physics/LayerTable.h"
#include "platform/physics/fwd.h"
#include "runner/character/CharacterMotorConfig.h"
#include "runner/character/CharacterMotorEvents.h"
#include "runner/character/IRunTutorial.h"
#include "runner/character/ImpactFrameState.h"

namespace Tevo::RunnerCore::Character {

/// Moves the runner through the three lanes. It has no clock of its own: the run calls UpdateMovement once in every
/// fixed step. What he does in that step is up to the current MotorState, which works through the operations below.
class CharacterMotor : public Component {
 public:
  static constexpr float kDefaultCapsuleHeight = 2.1f;
  static constexpr float kRampRayDistance = 50;

  static void Describe(TypeBuilder<CharacterMotor>& type);

  /// In units a second; the states write it.
  Vector3 Velocity;
  /// With the distance by which the world has been moved back.
  Event<float> OnWorldRepositioned;

  // The run

  /// `elapsedRunTime` carries the speed ramp on after a revive.
  void StartMotor(float elapsedRunTime);
  /// Makes him idle; unless `soft`, also ends the run's speed.
  void ResetMotor(bool soft);
  void UpdateMovement();
  void WorldReposition(float amount);
  void MoveToNearestLane();
  /// Puts his feet there.
  void Teleport(Vector3 rootPosition);
  /// In place of UpdateMovement: takes his body centre there through whatever is in the way, drawn as a step.
  void CarryTo(Vector3 position);

  /// Null before the first switch or step.
  MotorState* CurrentState() const { return _currentState.get(); }
  void SwitchState(std::shared_ptr<MotorState> newState);
  /// Returns the state once it has been entered, to be set up.
  template <class T>
  std::shared_ptr<T> SwitchState() {
    auto state = std::make_shared<T>();
    SwitchState(state);
    return state;
  }
  template <class T>
  bool IsIn() const {
    return dynamic_cast<const T*>(CurrentState()) != nullptr;
  }

  // What the player asks for. Each says whether it has used the gesture up.

  /// Offers a gesture to the current state.
  bool ProcessInput(GestureInputType input);
  bool Jump();
  /// Rolls on the ground, dives in the air.
  bool Dive();
  /// A move off the track counts as used, and as a side impact.
  bool ChangeLane(int laneOffset);
  void CancelRolling();

  bool CanJump() const;
  /// A change that is under way can only be reversed.
  bool CanChangeLane(int direction) const;
  bool IsChangingLaneTowardsBoundary(int direction) const;

  // What pads and powers do to him. Heights below 0 count as 0.

  void ForceRelativeJump(float height);
  /// An arc that is fixed in space, whatever his own speed.
  void ForceJumpTo(float startZ, float startY, float height, float speed);
  void ForceCustomJump(float height, const Curve& curve, bool incrementJumpCounter);
  void ForceCustomJump(float startZ, float startY, CustomJumpSettings settings, bool incrementJumpCounter);
  void Fly(float targetHeight, float duration, float flightSpeed, float heightAdjustTime);
  /// `duration` counts from the start of the flight.
  void ExtendFlight(float targetHeight, float duration, float flightSpeed);
  /// Extends the flight that he is on, or begins one, so that it ends there.
  void FlyTo(float landingZ, float targetHeight, float flightSpeed, float heightAdjustTime);
  void StartKnockback();

  /// A boost lasts until the state next takes the speed target.
  void AddSpeedBoost(float additive, float multiplier) { SetFixedSpeedBoost((Velocity.z + additive) * multiplier); }
  void SetFixedSpeedBoost(float targetSpeed);
  /// Moves the speed ramp on by a share of its duration.
  void AdjustSpeedTarget(float offset);

  // His capsule

  bool ColliderEnable() const;
  void SetColliderEnable(bool isEnabled);
  void ShrinkColliders(bool shrink);
  void SetFastDive(bool fastDive);
  /// Takes the capsule's height from the abilities.
  void UpdateCollision();
  void SetNormalColliderHeight() { SetCapsuleHeight(kDefaultCapsuleHeight); }
  void SetLowColliderHeight() { SetCapsuleHeight(1); }
  bool CapsuleCast(Vector3 direction, float distance, LayerMask layerMask) const;

  // The parts of a step, for the states

  void ApplyGravity();
  void AccelerateToTargetSpeed();
  void AdjustVelocityToSurface(Vector3 surfaceNormal);
  void StickToGround();
  void UpdateGroundedInfo();
  /// Switches to falling when he is in the air and on his way down.
  bool CheckFalling();

  void ApplyLaneChangeVelocity();
  void UpdateLaneChangeSpeedModifier(const BuildingBlocks::Block* block);
  /// Slides him back to the nearest lane.
  void CancelLaneChanging();
  /// Leaves him where he is.
  void AbortLaneChange();

  /// True when a head-on hit has been dealt with, and the state must leave the rest of its step.
  bool CheckFrontalImpact(const ImpactFrameState& frame);
  bool CheckSideImpact(const ImpactFrameState& frame);
  void NotifyLowerImpact(const ImpactFrameState& frame);
  void NotifySideImpact(HorizontalImpactType horizontalImpact, BuildingBlocks::Block* sideBlock,
                        Entities::EntityType* entityType);
  void ForceBoundaryImpact(int direction);

  // Views

  const Handle<CharacterMotorConfig>& Config() const { return _config; }
  const Handle<CharacterMotorEvents>& Events() const { return _events; }
  const Handle<CharacterMotorAbilities>& Abilities() const { return _abilities; }
  const Handle<CharacterCollision>& Collision() const { return _collision; }

  /// The position of the capsule's object, which is one skin above his feet.
  Vector3 WorldBodyCenterPosition() const;
  /// His feet.
  Vector3 WorldPlacerPosition() const { return WorldBodyCenterPosition() + FeetOffset(); }
  /// Where a frame shows his body centre: on its way from the step before the last to the last.
  Vector3 DrawnPosition() const;
  float CapsuleRadius() const;

  /// True from StartMotor to his death or a hard reset.
  bool IsActive() const { return _isActive; }
  void SetIsActive(bool isActive) { _isActive = isActive; }
  bool DisableBoundaryImpact() const { return _disableBoundaryImpact; }
  void SetDisableBoundaryImpact(bool isDisabled) { _disableBoundaryImpact = isDisabled; }
  bool IsChangingLane() const { return _laneStateInfo.IsChangingLane; }
  void SetIsChangingLane(bool isChanging) { _laneStateInfo.IsChangingLane = isChanging; }
  bool IsFlying() const { return _runStateInfo.IsFlying; }
  void SetIsFlying(bool isFlying) { _runStateInfo.IsFlying = isFlying; }
  /// The z at which the flight ends; 0 when he is not flying.
  float LandingPoint() const { return _runStateInfo.LandingPoint; }
  void SetLandingPoint(float z) { _runStateInfo.LandingPoint = z; }
  float ForwardSpeedTarget() const { return _runStateInfo.ForwardSpeedTarget; }
  void SetForwardSpeedTarget(float speed) { _runStateInfo.ForwardSpeedTarget = speed; }
  /// False from a crash or knockback until his next action; a jump asked for meanwhile does not happen.
  bool CanAccelerateForward() const { return _runStateInfo.CanAccelerateForward; }
  void SetCanAccelerateForward(bool can) { _runStateInfo.CanAccelerateForward = can; }

  bool Grounded() const { return _runStateInfo.Grounded; }
  float LastGroundedY() const { return _runStateInfo.LastGroundedY; }
  float ElapsedRunTime() const { return _runStateInfo.ElapsedRunTime; }
  bool IsAirJumping() const { return _runStateInfo.JumpCount > 0; }
  bool IsInForgivingJumpTimebox() const;
  /// How many times faster than at the start he is meant to run; 1 before a run.
  float SpeedModifier() const;
  Vector3 LastImpactVelocity() const { return _impactFrameState.ImpactVelocity; }
  BuildingBlocks::Block* LastGroundBlock() const { return _impactFrameState.BottomBlock; }
  Entities::EntityType* LastGroundEntityType() const { return _impactFrameState.BottomEntityType; }

 private:
  struct RunStateInfo {
    bool Grounded = false;
    float TimeSinceGroundedLast = 0;
    float LastGroundedY = 0;
    bool StopRunningWhenGroundedNext = false;
    bool CanAccelerateForward = false;
    bool TouchingRamp = false;
    float ForwardSpeedTarget = 0;
    /// Since the last landing.
    int JumpCount = 0;
    float ElapsedRunTime = 0;
    bool IsFlying = false;
    float LandingPoint = 0;
  };

  struct LaneStateInfo {
    bool IsChangingLane = false;
    float LaneChangeElapsedTime = 0;
    float LaneChangeDuration = 0;
    /// Of the block under him; 0 forbids lane changes.
    float LaneChangeSpeedModifier = 1;
    float RunDistanceWhileLaneChanging = 0;
    int TargetLane = 0;
    /// In lanes: where the change, or its latest reversal, began.
    float SourceLanePosition = 0;
    /// A corner has been reported during this change.
    bool HitThisMove = false;
    bool StartedOnRamp = false;
    bool HadBoundaryImpact = false;

    float Span() const { return TargetLane - SourceLanePosition; }
  };

  void ReleaseOnDestroy() override;

  bool MayAccelerate() const;
  void UpdateSpeedTarget();
  void UpdateGrounded();
  void LookForRamps();
  Vector3 FeetOffset() const;
  void SetCapsuleHeight(float height);
  void UseAbility(ACharacterAbility* ability, bool isUsed);
  bool WouldNotLeaveRamp(float jumpHeight) const;

  float LanePosition() const;
  float CurrentLaneChangeDuration() const;
  void BeginLaneChange(int laneOffset, float duration);
  void ReverseLaneChange(int laneOffset, float duration);

  bool HandleCornerImpact(const ImpactFrameState& frame);
  bool CanClimb(const ImpactFrameState& frame) const;
  void StepOntoLowObstacle(const ImpactFrameState& frame);

  Handle<CharacterMotorConfig> _config;
  Handle<CharacterMotorEvents> _events;
  Handle<CharacterMotorAbilities> _abilities;
  Handle<CharacterCollision> _collision;
  Handle<CapsuleMover> _controller;
  /// May be missing.
  Handle<IRunTutorial> _tutorialSystem;

  RunStateInfo _runStateInfo;
  LaneStateInfo _laneStateInfo;
  ImpactFrameState _impactFrameState;
  /// Shared, so that a state that switches to another lives to the end of its own call.
  std::shared_ptr<MotorState> _currentState;
  Vector3 _lastMove;
  double _lastMoveTime = 0;
  bool _isActive = false;
  bool _disableBoundaryImpact = false;
};

}  // namespace Tevo::RunnerCore::Character
