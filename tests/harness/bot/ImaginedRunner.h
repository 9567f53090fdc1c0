#pragma once

#include <span>

#include "harness/bot/Outlook.h"
#include "run/fwd.h"
#include "runner/input/GestureInputType.h"

namespace Tevo::Vaskor {

/// A practised player's feeling for how the runner moves: a point that jumps, rolls and changes lane among boxes. It is
/// rougher than the motor, and makes up for that by minding how close it comes to things.
class ImaginedRunner {
 public:
  /// As he is now, at z 0. `rolledSeconds` is how long he has been seen diving or rolling.
  ImaginedRunner(const CharacterMotor& motor, float rolledSeconds);

  /// False for a gesture that would do nothing, or take him off the track.
  bool Try(GestureInputType gesture);
  void Advance(float seconds, std::span<const Sighting> sightings);

  /// Coins count for it; gestures, close shaves and above all crashes against.
  float Score() const { return _score; }
  Vector3 Feet() const { return _feet; }
  /// Whether the two have much the same ways open to them.
  bool IsLike(const ImaginedRunner& other) const;

 private:
  bool IsChangingLane() const { return _feet.x != _laneX; }
  bool ChangeLane(int direction);
  float Height() const;
  void Move(float seconds);
  /// Whether he is over or under it, given that much more reach ahead and behind.
  bool IsAlong(const Sighting& thing, float reach) const;
  void StandOn(float floor);
  void Meet(const Sighting& thing, float seconds);
  void MeetObstacle(const Sighting& obstacle);

  const RunnerCore::Character::CharacterMotorConfig* _config;
  float _radius;
  float _runSpeed;

  Vector3 _feet;
  float _laneX;
  float _speed;
  float _climbSpeed;
  bool _isGrounded;
  bool _hasJumped;
  float _rollSecondsLeft;
  float _score = 0;
};

}  // namespace Tevo::Vaskor
