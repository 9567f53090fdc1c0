/*
 * Splits what an ability can change into one small interface for each part of the motion, and
 * gives each interface an asset that answers from its own toggles. CharacterMotorAbilities keeps
 * the assets as ACharacterAbility, asks each which interfaces it has, and reads the toggles
 * through those. An asset that implemented several interfaces would therefore count in each of
 * them.
 */
#pragma once

#include "core/values/ToggleValue.h"
#include "runner/abilities/ACharacterAbility.h"

// What an ability can change, and the assets that do. Only toggles that are on count.
namespace Tevo::RunnerCore::Character {

class IMovementAbility {
 public:
  virtual ~IMovementAbility() = default;
  virtual Common::ToggleFloat MinSpeed() const = 0;
  virtual Common::ToggleFloat MaxSpeed() const = 0;
  virtual Common::ToggleFloat Gravity() const = 0;
  // A factor on gravity, whether that comes from an override or from the motor's config.
  virtual Common::ToggleFloat GravityMutiplier() const = 0;
};

class IJumpAbility {
 public:
  virtual ~IJumpAbility() = default;
  virtual Common::ToggleInt JumpLimit() const = 0;
  virtual Common::ToggleFloat JumpHeight() const = 0;
  // Applies to JumpHeight and AirJumpHeight alike.
  virtual Common::ToggleFloat JumpHeightMultiplier() const = 0;
  virtual Common::ToggleFloat AirJumpHeight() const = 0;
  // Returned by reference because CharacterMotorAbilities hands out a pointer to the curve inside;
  // with a copy that pointer would dangle.
  virtual const Common::ToggleAnimationCurve& JumpCurveOverride() const = 0;
};

class ILaneChangeAbility {
 public:
  virtual ~ILaneChangeAbility() = default;
  virtual Common::ToggleFloat LaneChangeDuration() const = 0;
};

class ICollisionAbility {
 public:
  virtual ~ICollisionAbility() = default;
  virtual Common::ToggleFloat ColliderHeight() const = 0;
  virtual Common::ToggleFloat ColliderHeightMultiplier() const = 0;
  // Takes effect only if no other ability in use has this toggle on with the value false.
  virtual Common::ToggleBool NoLowerCollision() const = 0;
  virtual Common::ToggleBool NoCornerCollision() const = 0;
};

class IRollAbility {
 public:
  virtual ~IRollAbility() = default;
  // A velocity along y, so a dive downwards is negative. It stands in for the config's
  // JumpDiveVelocityY.
  virtual Common::ToggleFloat DiveSpeed() const = 0;
};

// The first base counts the users, the second exposes the values; the other assets below are built
// the same way.
class MovementAbility : public ACharacterAbility, public IMovementAbility {
 public:
  static void Describe(TypeBuilder<MovementAbility>& type);

  Common::ToggleFloat MinSpeed() const override { return _minSpeed; }
  Common::ToggleFloat MaxSpeed() const override { return _maxSpeed; }
  Common::ToggleFloat Gravity() const override { return _gravity; }
  Common::ToggleFloat GravityMutiplier() const override { return _gravityMultiplier; }

 private:
  // A value counts as soon as its toggle is on, however odd it is: -100 would then replace the
  // config's speed unless another ability in use gives a larger one.
  Common::ToggleFloat _minSpeed{.Value = -100};
  Common::ToggleFloat _maxSpeed{.Value = -100};
  Common::ToggleFloat _gravity{.Value = -100};
  // Neutral only on its own. Multipliers are summed, so two abilities that both have this toggle
  // on at 1 double the gravity.
  Common::ToggleFloat _gravityMultiplier{.Value = 1};
};

class JumpAbility : public ACharacterAbility, public IJumpAbility {
 public:
  static void Describe(TypeBuilder<JumpAbility>& type);

  Common::ToggleInt JumpLimit() const override { return _jumpLimit; }
  Common::ToggleFloat JumpHeight() const override { return _jumpHeight; }
  Common::ToggleFloat JumpHeightMultiplier() const override { return _jumpHeightMultiplier; }
  Common::ToggleFloat AirJumpHeight() const override { return _airJumpHeight; }
  const Common::ToggleAnimationCurve& JumpCurveOverride() const override { return _jumpCurveOverride; }

 private:
  // The same as the limit without any ability, so switching the toggle on changes nothing until
  // the value is raised.
  Common::ToggleInt _jumpLimit{.Value = 1};
  Common::ToggleFloat _jumpHeight{.Value = 3};
  Common::ToggleFloat _jumpHeightMultiplier{.Value = 1};
  Common::ToggleFloat _airJumpHeight{.Value = 3};
  Common::ToggleAnimationCurve _jumpCurveOverride;
};

class LaneChangeAbility : public ACharacterAbility, public ILaneChangeAbility {
 public:
  static void Describe(TypeBuilder<LaneChangeAbility>& type);

  Common::ToggleFloat LaneChangeDuration() const override { return _laneChangingDuration; }

 private:
  Common::ToggleFloat _laneChangingDuration{.Value = 0.5f};
};

class CollisionAbility : public ACharacterAbility, public ICollisionAbility {
 public:
  static void Describe(TypeBuilder<CollisionAbility>& type);

  Common::ToggleFloat ColliderHeight() const override { return _colliderHeight; }
  Common::ToggleFloat ColliderHeightMultiplier() const override { return _colliderHeightMultiplier; }
  Common::ToggleBool NoLowerCollision() const override { return _noLowerCollision; }
  Common::ToggleBool NoCornerCollision() const override { return _noCornerCollision; }

 private:
  Common::ToggleFloat _colliderHeight{.Value = 2};
  Common::ToggleFloat _colliderHeightMultiplier{.Value = 1};
  Common::ToggleBool _noLowerCollision;
  Common::ToggleBool _noCornerCollision;
};

class RollAbility : public ACharacterAbility, public IRollAbility {
 public:
  static void Describe(TypeBuilder<RollAbility>& type);

  Common::ToggleFloat DiveSpeed() const override { return _diveSpeed; }

 private:
  // Dive speeds of several abilities are added, so a second one at -90 makes the dive twice as
  // fast.
  Common::ToggleFloat _diveSpeed{.Value = -90};
};

}  // namespace Tevo::RunnerCore::Character
