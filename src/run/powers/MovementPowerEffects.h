#pragma once

#include "run/powers/GroundPowerEffect.h"

namespace Tevo::Vaskor {

/// Makes the runner faster. In the air he keeps the speed; only the camera's stripes pause.
class SpeedupPowerEffect : public GroundPowerEffect {
 public:
  static void Describe(TypeBuilder<SpeedupPowerEffect>& type);

 private:
  void Apply() override;
  void Undo() override;
  void PauseEffect() override;
  void ResumeEffect() override;

  Handle<MainCharacterSystem> _mainCharacterSystem;
  Handle<RunnerCore::Character::MovementAbility> _speedAbility;
  bool _playSpeedStripes = true;
};

/// Keeps the runner as low as in a roll.
class LowriderPowerEffect : public RunPowerEffect {
 public:
  static void Describe(TypeBuilder<LowriderPowerEffect>& type);

 private:
  void Apply() override;
  void Undo() override;

  Handle<MainCharacterSystem> _characterSystem;
};

/// Higher or repeated jumps, of sneakers and of boards.
class JumpAbilityPowerEffect : public TimeTrackedPowerEffect {
 public:
  static void Describe(TypeBuilder<JumpAbilityPowerEffect>& type);

 private:
  void Apply() override;
  void Undo() override;
  void HandleJumpStarted();

  Handle<MainCharacterSystem> _characterSystem;
  Handle<RunnerCore::Character::JumpAbility> _ability;
  /// Draws in what a high jump would pass over.
  bool _enableJumpMagnet = false;
  bool _showSneakers = false;
};

}  // namespace Tevo::Vaskor
