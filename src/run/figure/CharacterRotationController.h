#pragma once

#include "platform/objects/Component.h"
#include "platform/tween/Tween.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Turns the runner's model towards the new lane and back in every lane change.
class CharacterRotationController : public Component {
 public:
  static constexpr float DefaultLaneChangeDuration = 0.23f;
  static constexpr float RotationAngle = 45;

  static void Describe(TypeBuilder<CharacterRotationController>& type);

 private:
  void HandleWake() override;

  void OnLaneChangeStarted(int laneOffset);
  /// The faster he runs, the shorter.
  float TurnDuration() const;

  /// These three are looked for on and above its object when they are missing.
  Handle<CharacterMotor> _motor;
  Handle<RunnerCore::Character::CharacterMotorEvents> _events;
  Handle<RunnerCore::Character::CharacterMotorAbilities> _abilities;
  Ease _ease = Ease::OutQuad;

  Tween _tweener;
  /// In degrees.
  float _turn = 0;
};

}  // namespace Tevo::Vaskor
