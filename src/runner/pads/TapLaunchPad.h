#pragma once

#include "runner/pads/LaunchPad.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// Catches the runner and holds him until the player taps.
class TapLaunchPad : public LaunchPad {
 public:
  static void Describe(TypeBuilder<TapLaunchPad>& type);

  TapLaunchPad() : LaunchPad(40) {}

  /// It takes no gesture away from the motor.
  bool ProcessInputOverride(Character::CharacterMotor* /*motor*/, GestureInputType /*direction*/) const {
    return false;
  }

 private:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleDisable() override;
  void HandleFrame() override;
  void Catch(Character::CharacterMotor* motor);
  void HandleTap();
  /// Returns the runner that it was holding, or null.
  Character::CharacterMotor* LetGo();

  Handle<Character::CharacterTrigger> _trigger;
  /// The time in which he is drawn to his place.
  float _minDuration = 0.5f;
  Vector3 _characterPlacement{0, 0, 5.625f};

  float _timer = 0;
  Handle<Character::CharacterMotor> _motor;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
