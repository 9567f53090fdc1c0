#pragma once

#include "platform/events/DesignerEvent.h"
#include "runner/pads/LaunchPad.h"

// The pads that act once, when the runner enters their trigger.
namespace Tevo::RunnerCore::BuildingBlocks {

/// Throws him from the middle of its cell. It needs a CharacterTrigger on its object.
class JumpPad : public LaunchPad {
 public:
  static void Describe(TypeBuilder<JumpPad>& type);

 private:
  void HandleWake() override;
  void HandleCharacterEnter(Character::CharacterMotor* motor);

  DesignerEvent<> _onLaunched;
};

/// Sets his speed. It needs a CharacterTrigger on its object.
class SpeedPad : public Component {
 public:
  static void Describe(TypeBuilder<SpeedPad>& type);

  float Additive() const { return _speed; }

 private:
  void HandleWake() override;
  void HandleCharacterEnter(Character::CharacterMotor* motor);

  float _speed = 50;
};

/// Marks a treadmill, and writes a line when he reaches it.
class TreadmillPad : public Component {
 public:
  static void Describe(TypeBuilder<TreadmillPad>& type);

 private:
  void HandleWake() override;
  void HandleCharacterEnter();

  Handle<Character::CharacterTrigger> _trigger;
  float _exitSpeed = 40;
  Vector3 _treadmillCenter{0, 0, 5.625f};
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
