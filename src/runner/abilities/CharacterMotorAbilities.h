#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "runner/abilities/Abilities.h"
#include "runner/fwd.h"

namespace Tevo::RunnerCore::Character {

/// The runner's abilities, and the motor's values as those in use make them. Of several overrides the strongest wins;
/// multipliers add up.
class CharacterMotorAbilities : public Component {
 public:
  static void Describe(TypeBuilder<CharacterMotorAbilities>& type);

  /// Only an ability that has been added has any effect. Null and one that he has already are ignored.
  void AddAbility(ACharacterAbility* ability, bool process);
  void ProcessAbilities(CharacterMotorConfig* config);

  /// The capsule of a roll.
  CollisionAbility* ShrinkAbility() const { return _shrinkAbility; }
  RollAbility* FastDiveAbility() const { return _fastDiveAbility; }

  float MinSpeed() const;
  float MaxSpeed() const;
  float Gravity() const;
  float JumpHeight() const;
  float AirJumpHeight() const;
  int JumpLimit() const;
  /// Null for a plain jump.
  const Curve* JumpCurveOverride() const;
  float LaneChangeDuration() const;
  float ColliderHeight() const;
  bool NoLowerCollision() const;
  bool NoCornerCollision() const;
  float DiveSpeed() const;
  float RollDuration() const;

 private:
  void HandleWake() override;
  void HandleStart() override;
  void AbilityUserCountChanged(int userCount);

  Handle<CollisionAbility> _shrinkAbility;
  Handle<RollAbility> _fastDiveAbility;
  std::vector<Handle<ACharacterAbility>> _abilities;
  Handle<CharacterMotorConfig> _config;

  // Those in use.
  std::vector<Handle<IMovementAbility>> _movementAbilities;
  std::vector<Handle<IJumpAbility>> _jumpAbilities;
  std::vector<Handle<ILaneChangeAbility>> _laneChangeAbilities;
  std::vector<Handle<ICollisionAbility>> _collisionAbilities;
  std::vector<Handle<IRollAbility>> _rollAbilities;
};

}  // namespace Tevo::RunnerCore::Character
