// The motor's life and its step. Lanes, jumps and impacts have files of their own.
#include "runner/character/CharacterMotor.h"

#include "core/scene/Layers.h"
#include "platform/loop/Time.h"
#include "platform/physics/CapsuleMover.h"
#include "platform/physics/Queries.h"
#include "platform/types/TypeBuilder.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/character/CharacterCollision.h"
#include "runner/character/DebugSwitches.h"
#include "runner/states/AirStates.h"
#include "runner/states/GroundStates.h"
#include "world/WorldConstants.h"
#include "world/blocks/Block.h"
#include "world/blocks/BlockCollider.h"

namespace Tevo::RunnerCore::Character {

void CharacterMotor::Describe(TypeBuilder<CharacterMotor>& type) {
  Register<IRunTutorial>();
  type.Base<Component>();
  type.Field("_config", &CharacterMotor::_config);
  type.Field("_events", &CharacterMotor::_events);
  type.Field("_abilities", &CharacterMotor::_abilities);
  type.Field("_collision", &CharacterMotor::_collision);
  type.Field("_controller", &CharacterMotor::_controller);
  type.Field("_tutorialSystem", &CharacterMotor::_tutorialSystem);
  type.Operation("CancelRolling", &CharacterMotor::CancelRolling);
  type.Operation("ForceRelativeJump", &CharacterMotor::ForceRelativeJump);
  type.Operation("MoveToNearestLane", &CharacterMotor::MoveToNearestLane);
  type.Operation("SetFixedSpeedBoost", &CharacterMotor::SetFixedSpeedBoost);
  type.Operation("ShrinkColliders", &CharacterMotor::ShrinkColliders);
  type.Operation("SetFastDive", &CharacterMotor::SetFastDive);
  type.Operation("UpdateCollision", &CharacterMotor::UpdateCollision);
  type.Operation("SetNormalColliderHeight", &CharacterMotor::SetNormalColliderHeight);
  type.Operation("SetLowColliderHeight", &CharacterMotor::SetLowColliderHeight);
}

void CharacterMotor::StartMotor(float elapsedRunTime) {
  _laneStateInfo.HitThisMove = false;
  _laneStateInfo.IsChangingLane = false;
  _runStateInfo.CanAccelerateForward = true;
  _runStateInfo.ElapsedRunTime = elapsedRunTime;
  _runStateInfo.ForwardSpeedTarget = _config->InitialTargetSpeed;
  _runStateInfo.JumpCount = 0;
  Velocity = {};
  _isActive = true;
  _disableBoundaryImpact = false;
  SetColliderEnable(true);
  SetFastDive(false);  // Left on by a flight that ended before he had left the ground.
  // Comes after the resets because entering the state runs its OnEnter at once, which then sees
  // the new run's values.
  SwitchState<RunningState>();
  // The lane change flag was cleared above without a change running to its end, so listeners get
  // the end from here.
  _events->OnLaneChangeFinished.Raise();
}

// A soft reset only enters the idle state; speed, speed target and the active flag stay as they
// are.
void CharacterMotor::ResetMotor(bool soft) {
  if (!soft) {
    Velocity.z = 0;
    _isActive = false;
    _runStateInfo.ForwardSpeedTarget = 0;
    _abilities->ProcessAbilities(_config);
  }
  SwitchState<IdleState>();
}

// Abilities are assets, and outlive him.
void CharacterMotor::ReleaseOnDestroy() {
  // He is registered with the abilities by pointer, so he must sign off before he is gone.
  if (!_abilities) return;
  ShrinkColliders(false);
  SetFastDive(false);
}

// During OnExit the old state is still current; during OnEnter the new one is. `previous` keeps
// the old state alive through both calls, and Motor is set first because OnEnter may already need
// it. The new state must not be null.
void CharacterMotor::SwitchState(std::shared_ptr<MotorState> newState) {
  const std::shared_ptr<MotorState> previous = _currentState;
  if (previous) previous->OnExit(newState.get());
  _currentState = newState;
  newState->Motor = this;
  newState->OnEnter(previous.get());
}

bool CharacterMotor::ProcessInput(GestureInputType input) {
  // The copy keeps the state alive if the gesture makes it switch to another.
  const std::shared_ptr<MotorState> state = _currentState;
  return state && state->ProcessInput(input);
}

// One step: the state sets the velocity, the capsule moves, and the state then sees first the raw
// contacts and later the corrected frame. The order matters, as each part reads what the one
// before it has written.
void CharacterMotor::UpdateMovement() {
  const auto state = [this] { return _currentState; };  // Any of the three calls may switch it.
  const Vector3 start = WorldBodyCenterPosition();
  if (MayAccelerate()) {
    _runStateInfo.ElapsedRunTime += Time::DeltaTime();
    UpdateSpeedTarget();
  }
  if (_currentState) {
    state()->OnBeforeMovement();
  } else {
    // The very first step may find no state. The idle state entered here skips OnBeforeMovement
    // but gets the later calls.
    SwitchState<IdleState>();
  }

  // Must come before the move, which fills the frame again contact by contact.
  _collision->ClearImpactFrame();
  _controller->Move(Velocity * Time::DeltaTime());
  // A copy, so the corrections below do not alter what the collision component reports.
  _impactFrameState = _collision->ImpactFrame();
  state()->OnCollision(_collision->ImpactFrame());

  // With time standing still the move may report no ground. Keeping the last answer avoids a false
  // take-off and a false landing afterwards.
  if (Approximately(Time::TimeScale(), 0)) _impactFrameState.Bottom = Grounded();
  if (_impactFrameState.LowerSide) {
    const Vector3 feet = WorldPlacerPosition();
    // Sets his feet on the ramp at the height where its side was hit. The move stored at the end
    // of the step includes this lift, so it is drawn as a glide.
    Teleport({feet.x, _impactFrameState.SideImpactY, feet.z});
  }
  UpdateGrounded();
  // Follows UpdateGrounded, since a landing resets the ground height that this then raises.
  LookForRamps();
  state()->OnAfterMovement(_impactFrameState);
  _lastMove = WorldBodyCenterPosition() - start;
  _lastMoveTime = Time::Now();
}

bool CharacterMotor::MayAccelerate() const {
  const bool isInTutorial = _tutorialSystem && _tutorialSystem->IsRunTutorialActive();
  return _isActive && _config->TargetSpeedAccelerationDuration > 0 && !isInTutorial && !DebugSwitches::NoAcceleration();
}

void CharacterMotor::UpdateSpeedTarget() {
  const float duration = _config->TargetSpeedAccelerationDuration;
  const float progress = duration > 0 ? ElapsedRunTime() / duration : 0;
  // With a duration of 60, speeds from 10 to 20 and 30 seconds elapsed, progress is 0.5 and the
  // target 15.
  SetForwardSpeedTarget(Lerp(_abilities->MinSpeed(), _abilities->MaxSpeed(), progress));
}

void CharacterMotor::AdjustSpeedTarget(float offset) {
  // Shifts the clock rather than the speed, so the change lasts: an offset of 0.1 with a duration
  // of 60 adds 6 seconds.
  _runStateInfo.ElapsedRunTime += _config->TargetSpeedAccelerationDuration * offset;
  UpdateSpeedTarget();
}

void CharacterMotor::SetFixedSpeedBoost(float targetSpeed) {
  // The limit is only an upper one; a target below his present speed slows him down.
  Velocity.z = std::min(_config->SpeedBoostMaxSpeed, targetSpeed);
}

float CharacterMotor::SpeedModifier() const {
  // ResetMotor leaves a target of 0, which would otherwise give a factor of 0. From an initial 10,
  // a target of 15 gives 1.5.
  return ForwardSpeedTarget() == 0 ? 1 : ForwardSpeedTarget() / _config->InitialTargetSpeed;
}

void CharacterMotor::AccelerateToTargetSpeed() {
  const BuildingBlocks::Block* block = LastGroundBlock();
  Velocity.z = (block && block->Config() ? block->Config()->SpeedModifier() : 1) * ForwardSpeedTarget();
}

// The ground

void CharacterMotor::ApplyGravity() {
  // While a jump is counted, gravity acts even if the capsule still touches the ground.
  if (_impactFrameState.Bottom && !IsAirJumping()) return;
  Velocity.y += _abilities->Gravity() * Time::DeltaTime();
}

// Takes x and y from the projection but leaves z, so a slope does not slow his run. Running at 10
// up a 45 degree rise projects to 5 up and 5 forward, and only the 5 up is used.
void CharacterMotor::AdjustVelocityToSurface(Vector3 surfaceNormal) {
  const Vector3 along = ProjectOnPlane(Velocity, surfaceNormal);
  Velocity.x = along.x;
  Velocity.y = std::min(along.y, _config->SurfaceMaxUpwardsSpeed);
}

void CharacterMotor::UpdateGrounded() {
  const bool wasGrounded = std::exchange(_runStateInfo.Grounded, _impactFrameState.Bottom);
  // Goes on only for a change from air to ground. StickToGround sets the flag itself, so ground it
  // has found raises no landing.
  if (wasGrounded || !Grounded()) return;

  _runStateInfo.LastGroundedY = WorldBodyCenterPosition().y;
  _runStateInfo.JumpCount = 0;
  SetFastDive(false);
  _events->OnLand.Raise();
  // The exchange clears the request, so it stops him at one landing only.
  if (std::exchange(_runStateInfo.StopRunningWhenGroundedNext, false)) Velocity.z = 0;
}

void CharacterMotor::LookForRamps() {
  const auto rampAt = [origin = WorldBodyCenterPosition()](Vector3 direction) {
    const auto hit = Physics::Raycast({origin, direction}, kRampRayDistance, Layers::Environment.Mask());
    // Looks only at what the ray hits; a ramp hidden behind another obstacle does not count.
    return hit && hit->Collider->Owner()->Tag() == BuildingBlocks::BlockCollider::RampTag ? hit : std::nullopt;
  };
  const std::optional<RayHit> below = rampAt(Axis::Down), ahead = rampAt(Axis::Forward);
  _runStateInfo.TouchingRamp = below || ahead;

  float& groundY = _runStateInfo.LastGroundedY;
  if (below) groundY = std::max(groundY, below->Point.y);
  if (ahead && ahead->Point.y > groundY) {
    const float nearness = 1 - ahead->Distance / kRampRayDistance;
    // Raises the ground height gradually as the ramp comes nearer. At 10 of 50 units the nearness
    // is 0.8, so a step closes 0.2 of the difference.
    groundY += (ahead->Point.y - groundY) * nearness * 0.25f;
  }
}

void CharacterMotor::StickToGround() {
  // A lane change begun off a ramp is left alone, as the pull downwards would cancel its hop.
  const bool isHopping = IsChangingLane() && !_laneStateInfo.StartedOnRamp;
  if (isHopping || !_config->StickToGround) return;

  const LayerMask solid = Layers::Environment.Mask() | Layers::Ground.Mask();
  const Vector3 middle = Owner()->Position() + _controller->Center();
  const float justBelowFeet = _controller->Height() / 2 + 0.5f;
  // Starting from the capsule's middle, with a height of 2.1 this reaches 3.1 down, about 2 below
  // his feet. The second ray, past a gap, reaches only 0.5 below foot level, so he is carried over
  // holes but not over real drops.
  std::optional<RayHit> ground = Physics::Raycast({middle, Axis::Down}, 2 * justBelowFeet, solid);
  if (!ground) {
    const Vector3 beyondGap = middle + Axis::Forward * _config->SkipHolesLookaheadDistance;
    ground = Physics::Raycast({beyondGap, Axis::Down}, justBelowFeet, solid);
  }
  if (ground) {
    constexpr float SlightlyDown = -0.01f;
    // Stays below 0 even on level ground, so that the next move presses him onto it and reports a
    // contact.
    Velocity.y = std::min(SlightlyDown, ProjectOnPlane(Velocity, ground->Normal).y);
    _runStateInfo.Grounded = true;
  }
  UpdateGroundedInfo();
}

void CharacterMotor::UpdateGroundedInfo() {
  if (Grounded()) {
    _runStateInfo.TimeSinceGroundedLast = 0;
    _runStateInfo.LastGroundedY = WorldBodyCenterPosition().y;
  } else {
    _runStateInfo.TimeSinceGroundedLast += Time::DeltaTime();
  }
}

// On true the calling state has been replaced, so it should do no more in this step.
bool CharacterMotor::CheckFalling() {
  if (Grounded() || Velocity.y >= 0) return false;
  SwitchState<FallingState>();
  return true;
}

// His place and his capsule

Vector3 CharacterMotor::WorldBodyCenterPosition() const { return _controller->Owner()->Position(); }

// The share of the last step that the frame's clock has covered. It stays at 1 once nobody steps him.
Vector3 CharacterMotor::DrawnPosition() const {
  const float share = Clamp01(static_cast<float>(Time::Now() - _lastMoveTime) / Time::FixedStep());
  // With a step of 0.02 s and a frame 0.005 s after it, the share is 0.25 and he is drawn three
  // quarters of the move back.
  return WorldBodyCenterPosition() - _lastMove * (1 - share);
}

Vector3 CharacterMotor::FeetOffset() const {
  return _controller->Center() - Axis::Up * (_controller->Height() / 2 + _controller->SkinWidth);
}

void CharacterMotor::Teleport(Vector3 rootPosition) {
  _controller->Owner()->SetPosition(rootPosition - FeetOffset());
  // Without this, DrawnPosition would show him sliding from an offset that belongs to the old
  // place.
  _lastMove = {};
}

void CharacterMotor::CarryTo(Vector3 position) {
  // Has to be measured before the position is set, or the difference would be zero.
  _lastMove = position - WorldBodyCenterPosition();
  _lastMoveTime = Time::Now();
  _controller->Owner()->SetPosition(position);
}

void CharacterMotor::MoveToNearestLane() {
  Vector3 position = WorldBodyCenterPosition();
  position.x = WorldConstants::CellWidth * WorldConstants::GetLanePosition(position.x);
  _controller->Owner()->SetPosition(position);
}

// Position comes first, so the state and the listeners already find him in the moved world. The
// last move is a difference and needs no correction.
void CharacterMotor::WorldReposition(float amount) {
  _controller->Owner()->SetPosition(WorldBodyCenterPosition() + Axis::Back * amount);
  if (_currentState) _currentState->OnWorldRepositioned(amount);
  OnWorldRepositioned.Raise(amount);
}

float CharacterMotor::CapsuleRadius() const { return _controller->Radius(); }

bool CharacterMotor::ColliderEnable() const { return _collision->ColliderEnable(); }

void CharacterMotor::SetColliderEnable(bool isEnabled) { _collision->SetColliderEnable(isEnabled); }

void CharacterMotor::ShrinkColliders(bool shrink) { UseAbility(_abilities->ShrinkAbility(), shrink); }

void CharacterMotor::SetFastDive(bool fastDive) { UseAbility(_abilities->FastDiveAbility(), fastDive); }

void CharacterMotor::UseAbility(ACharacterAbility* ability, bool isUsed) {
  if (!ability) return;
  isUsed ? ability->RegisterUser(this) : ability->UnregisterUser(this);
}

void CharacterMotor::UpdateCollision() { SetCapsuleHeight(_abilities->ColliderHeight()); }

void CharacterMotor::SetCapsuleHeight(float height) {
  height = std::max(height, 2 * CapsuleRadius());  // Any lower, and the ball that remains would reach below his feet.
  _controller->SetHeight(height);
  // The centre at half the height keeps the lower end in place: going from 2.1 to 1 lowers it from
  // 1.05 to 0.5, and only his head comes down.
  _controller->SetCenter(Axis::Up * (height / 2));
}

bool CharacterMotor::CapsuleCast(Vector3 direction, float distance, LayerMask layerMask) const {
  const Vector3 middle = WorldBodyCenterPosition() + _controller->Center();
  // The cast takes the centres of the two end balls, not the tips. With height 2.1 and radius 0.5
  // they lie 0.55 from the middle; the minimum in SetCapsuleHeight keeps this from going below 0.
  const Vector3 toEnd = Axis::Up * (_controller->Height() / 2 - CapsuleRadius());
  return Physics::CapsuleCast(middle - toEnd, middle + toEnd, CapsuleRadius(), direction, distance, layerMask)
      .has_value();
}

}  // namespace Tevo::RunnerCore::Character
