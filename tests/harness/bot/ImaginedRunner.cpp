/*
 * Moves a copy of the runner through the sighted boxes and keeps a score of what he collects,
 * spends and strikes. Try only changes the aimed lane, the climbing speed or the roll; Advance
 * then moves him by one step, finds the floor and meets each thing in turn. The floor comes first,
 * so that a roof he has just landed on is not taken for a wall.
 */
#include "harness/bot/ImaginedRunner.h"

#include "platform/maths/Scalar.h"
#include "runner/character/CharacterMotor.h"
#include "world/JumpUtils.h"
#include "world/WorldConstants.h"

namespace Tevo::Vaskor {
namespace {

using Kind = Sighting::Kind;
using RunnerCore::JumpUtils::InitialJumpVelocity;
using RunnerCore::WorldConstants::CellWidth;

constexpr float RollingHeight = 5.4f;
/// How far the floor may rise or drop under his feet in one step.
constexpr float Stride = 2.5f;
constexpr float Sole = 0.5f;

constexpr float CoinWorth = 1, GiftWorth = 8;
constexpr float GestureCost = 0.6f;
// These two are paid for every step.
constexpr float CloseShaveCost = 4;
constexpr float CrashCost = 1000;
/// How much earlier or later than he means to a gesture may take effect.
constexpr float DoubtSeconds = 0.07f;

bool CanBeRunOn(const Sighting& thing) {
  constexpr float ShortestRoof = 20;
  return thing.What == Kind::Ramp || (thing.What == Kind::Block && thing.Max.z - thing.Min.z > ShortestRoof);
}

float LaneAimedAt(const CharacterMotor& motor) {
  const float lanes = motor.WorldPlacerPosition().x / CellWidth;
  if (!motor.IsChangingLane()) return Round(lanes);
  // Almost half a lane in the direction of movement picks the lane ahead: 0.1 going right gives
  // 0.59 and so lane 1, while 0.98 gives 1.47 and is still lane 1.
  return Clamp(Round(lanes + 0.49f * Sign(motor.Velocity.x)), -1.f, 1.f);
}

}  // namespace

// Members are set in the order of their declaration, so _speed can fall back on _runSpeed and the
// roll can read _config. _speed must not be zero, as ChangeLane divides by it. Being in the air
// counts as a jump, unless a lane change explains it.
ImaginedRunner::ImaginedRunner(const CharacterMotor& motor, float rolledSeconds)
    : _config(motor.Config()),
      _radius(motor.CapsuleRadius()),
      _runSpeed(motor.ForwardSpeedTarget()),
      _feet(motor.WorldPlacerPosition()),
      _laneX(LaneAimedAt(motor) * CellWidth),
      _speed(motor.Velocity.z > 0 ? motor.Velocity.z : _runSpeed),
      _climbSpeed(motor.Grounded() ? 0 : motor.Velocity.y),
      _isGrounded(motor.Grounded()),
      _hasJumped(motor.IsAirJumping() || !(motor.Grounded() || motor.IsChangingLane())),
      _rollSecondsLeft(rolledSeconds > 0 ? _config->RollDuration - rolledSeconds : 0) {
  _feet.z = 0;
  // IsChangingLane compares x exactly, so a small offset from the lane's middle would pass for a
  // change under way.
  if (!motor.IsChangingLane()) _feet.x = _laneX;
}

bool ImaginedRunner::IsLike(const ImaginedRunner& other) const {
  return _laneX == other._laneX && _isGrounded == other._isGrounded && std::abs(_feet.x - other._feet.x) < 3 &&
         std::abs(_feet.y - other._feet.y) < 2 && std::abs(_climbSpeed - other._climbSpeed) < 15 &&
         std::abs(_rollSecondsLeft - other._rollSecondsLeft) < 0.2f;
}

// Gestures

bool ImaginedRunner::Try(GestureInputType gesture) {
  if (gesture == GestureInputType::None) return true;
  // The price is taken even if the gesture then fails. Branch drops such a way, and in Decide it
  // falls on the one way that all others come from.
  _score -= GestureCost;
  if (IsSideways(gesture)) return ChangeLane(gesture == GestureInputType::Left ? -1 : 1);

  if (gesture == GestureInputType::Down) {
    if (_rollSecondsLeft > 0) return false;
    _rollSecondsLeft = _config->RollDuration;
    if (!_isGrounded) _climbSpeed = _config->JumpDiveVelocityY;
    return true;
  }
  if (_hasJumped || !(_isGrounded || IsChangingLane())) return false;
  _climbSpeed = InitialJumpVelocity(_config->JumpHeight, _config->Gravity);
  _isGrounded = false;
  _hasJumped = true;
  _rollSecondsLeft = 0;
  return true;
}

bool ImaginedRunner::ChangeLane(int direction) {
  if (IsChangingLane() || _laneX * direction > 0) return false;
  _laneX += direction * CellWidth;
  if (!_isGrounded) return true;
  const float seconds = _config->LaneChangeDuration * _config->InitialTargetSpeed / _speed;
  // This speed brings him back to his former height just as he reaches the lane. With a gravity of
  // -200 and 0.3 s it is 30, and 30 * 0.3 - 100 * 0.09 = 0.
  _climbSpeed = -_config->Gravity * seconds / 2;
  _isGrounded = false;
  _rollSecondsLeft = 0;
  return true;
}

// Motion

float ImaginedRunner::Height() const {
  return _isGrounded && _rollSecondsLeft > 0 ? RollingHeight : _config->ColliderHeight;
}

bool ImaginedRunner::IsAlong(const Sighting& thing, float reach) const {
  return _feet.x > thing.Min.x - _radius && _feet.x < thing.Max.x + _radius && _feet.z > thing.Min.z - reach &&
         _feet.z < thing.Max.z + reach;
}

void ImaginedRunner::Advance(float seconds, std::span<const Sighting> sightings) {
  const float formerY = _feet.y;
  Move(seconds);

  float floor = 0;
  for (const Sighting& thing : sightings) {
    if (!CanBeRunOn(thing) || !IsAlong(thing, _radius)) continue;
    const float top = thing.TopAt(_feet.z);
    // Measured from his height before the move, so that a roof he sinks through within the step
    // still catches him. Coming down from 28, he lands on a roof at 28.4 but not on one at 28.6.
    if (top <= formerY + (_isGrounded || thing.What == Kind::Ramp ? Stride : Sole)) floor = std::max(floor, top);
  }
  StandOn(floor);
  for (const Sighting& thing : sightings) Meet(thing, seconds);
}

void ImaginedRunner::Move(float seconds) {
  const float laneChangeDistance = _config->LaneChangeDuration * _config->InitialTargetSpeed;
  _feet.x = MoveTowards(_feet.x, _laneX, CellWidth * _speed * seconds / laneChangeDistance);
  _feet.z += _speed * seconds;
  _rollSecondsLeft = std::max(0.f, _rollSecondsLeft - seconds);
  if (_isGrounded) return;
  _climbSpeed += _config->Gravity * seconds;
  _feet.y += _climbSpeed * seconds;
}

void ImaginedRunner::StandOn(float floor) {
  // On the ground he sticks to a floor up to 2.5 lower and so follows a ramp down. In the air that
  // would pull him back at the start of a jump.
  _isGrounded = _feet.y <= floor + (_isGrounded ? Stride : 0);
  if (!_isGrounded) return;
  _feet.y = floor;
  _climbSpeed = 0;
  _speed = _runSpeed;
  _hasJumped = false;
}

void ImaginedRunner::Meet(const Sighting& thing, float seconds) {
  if (thing.What == Kind::Block || thing.What == Kind::Ramp) return MeetObstacle(thing);
  if (!IsAlong(thing, _radius) || _feet.y > thing.Max.y || _feet.y + Height() < thing.Min.y) return;

  if (thing.What == Kind::Coin || thing.What == Kind::Gift) {
    // Each step pays for the part passed in it, so the sum is about the full worth: a coin 2 long
    // and a radius of 1 make 4 units, and steps of 2 units earn half each.
    _score += (thing.What == Kind::Coin ? CoinWorth : GiftWorth) * _speed * seconds /
              (thing.Max.z - thing.Min.z + 2 * _radius);
  } else if (_feet.z < (thing.Min.z + thing.Max.z) / 2) {
    _feet.y = thing.Min.y;
    _climbSpeed = InitialJumpVelocity(thing.ThrowHeight, _config->Gravity);
    _speed = thing.ThrowSpeed;
    _isGrounded = false;
    _hasJumped = true;
    _rollSecondsLeft = 0;
  }
}

void ImaginedRunner::MeetObstacle(const Sighting& obstacle) {
  constexpr float SpareHeight = 3;
  // The longer reach allows for bad timing: at a speed of 100 it adds 7 units before and behind.
  // There a step costs 4, and within his own radius 1000.
  if (!IsAlong(obstacle, _radius + _speed * DoubtSeconds) || _feet.y + Height() <= obstacle.Min.y) return;

  const float above = _feet.y - obstacle.TopAt(_feet.z);
  if (above < -Sole) {
    _score -= IsAlong(obstacle, _radius) ? CrashCost : CloseShaveCost;
  } else if (IsChangingLane()) {
    // A ramp flings him about when he crosses it, and the edge of a roof trips him.
    if (obstacle.What == Kind::Ramp || (_hasJumped && above < SpareHeight)) _score -= CloseShaveCost;
  }
}

}  // namespace Tevo::Vaskor
