/*
 * Starts and steers what takes the runner off the ground: jumps, knockbacks, dives and flights.
 * Jump and Dive answer the player's gestures, while the Force methods leap without asking CanJump.
 * Most of them switch the state and then hand the numbers to the state object they get back, so
 * the switch has to come first. JumpCount limits leaps in the air, and the forward-acceleration
 * flag, cleared by a head-on hit or a knockback, is set again by most of these moves.
 */
#include "platform/console/Console.h"
#include "platform/loop/Time.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/character/CharacterMotor.h"
#include "runner/states/AirStates.h"
#include "runner/states/FlyingState.h"
#include "runner/states/GroundStates.h"
#include "runner/states/GuidedJumpStates.h"
#include "world/JumpUtils.h"

namespace Tevo::RunnerCore::Character {

bool CharacterMotor::IsInForgivingJumpTimebox() const {
  return _runStateInfo.TimeSinceGroundedLast < _config->GroundedTimeExtensionForForgivingJumps;
}

// On the ground, or just after leaving it without an air jump, he may always leap. Otherwise the
// limit decides: with a limit of 2 and one jump counted he may leap again, with a limit of 1 he
// may not.
bool CharacterMotor::CanJump() const {
  if (Grounded() || (IsInForgivingJumpTimebox() && !IsAirJumping())) return true;
  const int limit = _abilities->JumpLimit();
  return limit > 1 && _runStateInfo.JumpCount < limit;
}

// After a head-on stop the first jump only lets him run again: nothing is launched, yet the answer
// is still true. A refusal on a ramp returns early and leaves that flag as it was.
bool CharacterMotor::Jump() {
  const bool canJump = CanJump();
  if (canJump && CanAccelerateForward()) {
    const float height = IsAirJumping() ? _abilities->AirJumpHeight() : _abilities->JumpHeight();
    if (WouldNotLeaveRamp(height)) return false;  // The gesture waits for the roof.
    if (const Curve* curve = _abilities->JumpCurveOverride()) {
      // Passes false because the jump is counted below; true would count it twice.
      ForceCustomJump(height, *curve, false);
    } else {
      ForceRelativeJump(height);
    }
    ++_runStateInfo.JumpCount;
  }
  SetCanAccelerateForward(true);
  return canJump;
}

/// A fast runner is lifted by a ramp almost as quickly as he leaps, or quicker.
bool CharacterMotor::WouldNotLeaveRamp(float jumpHeight) const {
  constexpr float ShareOfLeap = 0.85f;
  // Last step's climb as a speed: 0.3 units in a step of 0.02 s is 15 per second. Against a leap
  // of 16 the threshold is 13.6, so the jump would be refused.
  const float lift = _lastMove.y / Time::FixedStep();
  return Grounded() && lift > ShareOfLeap * JumpUtils::InitialJumpVelocity(jumpHeight, _abilities->Gravity());
}

void CharacterMotor::ForceRelativeJump(float height) {
  _runStateInfo.Grounded = false;  // So that he lands, even if something keeps him down.
  SwitchState<JumpingState>();
  Velocity.y = JumpUtils::InitialJumpVelocity(std::max(height, 0.f), _abilities->Gravity());
  _events->OnJumpStarted.Raise();
}

// Leaves JumpCount alone, so such a leap does not use up one of his air jumps.
void CharacterMotor::ForceJumpTo(float startZ, float startY, float height, float speed) {
  SwitchState<DeterministicJumpingState>()->SetupJump(startZ, startY, std::max(height, 0.f), speed);
  _events->OnJumpStarted.Raise();
  SetCanAccelerateForward(true);
}

// Builds the settings from the current position and target speed. The distance is apex time
// multiplied by speed: 0.4 s at 25 units per second gives 10 units.
void CharacterMotor::ForceCustomJump(float height, const Curve& curve, bool incrementJumpCounter) {
  height = std::max(height, 0.f);
  const Vector3 feet = WorldPlacerPosition();
  ForceCustomJump(feet.z, feet.y,
                  {.HeightCurve = curve,
                   .Speed = ForwardSpeedTarget(),
                   .Height = height,
                   .Distance = JumpUtils::JumpApexTime(height, _config->Gravity) * ForwardSpeedTarget(),
                   .ApexTime = 0.5f},
                  incrementJumpCounter);
}

void CharacterMotor::ForceCustomJump(float startZ, float startY, CustomJumpSettings settings,
                                     bool incrementJumpCounter) {
  // Clamped before the settings are moved into the state, after which they must not be read here.
  settings.Height = std::max(settings.Height, 0.f);
  SwitchState<CustomJumpingState>()->SetupJump(startZ, startY, std::move(settings));
  _events->OnJumpStarted.Raise();
  if (incrementJumpCounter) ++_runStateInfo.JumpCount;
  SetCanAccelerateForward(true);
}

// Throws him back at distance over duration, 33.75 units per second by default, with an upward
// speed worked out from gravity and the same duration. It raises no jump event and asks for
// running to stop at the next landing.
void CharacterMotor::StartKnockback() {
  const float duration = _config->FrontalImpactKnocbackDuration;
  Velocity.z = -_config->FrontalImpactKnocbackDistance / duration;
  Velocity.y = JumpUtils::EvalulateInitialJumpVelocity(0, 0, _abilities->Gravity(), duration);
  _runStateInfo.StopRunningWhenGroundedNext = true;
  SetCanAccelerateForward(false);
  SwitchState<JumpingState>();
}

// On the ground there is nowhere to dive, so the same gesture becomes a roll. It is accepted in
// both cases.
bool CharacterMotor::Dive() {
  SetCanAccelerateForward(true);
  if (Grounded()) {
    SwitchState<RollingState>();
  } else {
    Velocity.y = _abilities->DiveSpeed();
    SwitchState<DivingState>();
  }
  return true;
}

void CharacterMotor::CancelRolling() {
  // The cast gives null in any other state, so calling this when he is not rolling does nothing.
  if (auto* rolling = dynamic_cast<RollingState*>(CurrentState())) rolling->CancelRoll();
}

void CharacterMotor::Fly(float targetHeight, float duration, float flightSpeed, float heightAdjustTime) {
  const auto flight = SwitchState<FlyingState>();
  const Vector3 feet = WorldPlacerPosition();
  flight->SetupFlight(feet.z, feet.y, std::max(targetHeight, 0.f), duration, flightSpeed, heightAdjustTime);
  SetCanAccelerateForward(true);
}

// Changes a flight already under way; without one it warns and leaves his state untouched.
void CharacterMotor::ExtendFlight(float targetHeight, float duration, float flightSpeed) {
  auto* flight = dynamic_cast<FlyingState*>(CurrentState());
  if (!flight) return Console::WriteWarning("Trying to extend non-existing flight");
  flight->ExtendFlight(std::max(targetHeight, 0.f), duration, flightSpeed);
}

void CharacterMotor::FlyTo(float landingZ, float targetHeight, float flightSpeed, float heightAdjustTime) {
  const auto* flight = IsFlying() ? dynamic_cast<FlyingState*>(CurrentState()) : nullptr;
  const float startZ = flight ? flight->StartZ() : WorldPlacerPosition().z;
  // Measured from where the flight began, not from where he is now. A flight begun at 100 that
  // must land at 400 at speed 50 gets 6 s, even if he has already reached 250. The speed must not
  // be zero.
  const float duration = (landingZ - startZ) / flightSpeed;
  if (flight)
    ExtendFlight(targetHeight, duration, flightSpeed);
  else
    Fly(targetHeight, duration, flightSpeed, heightAdjustTime);
}

}  // namespace Tevo::RunnerCore::Character
