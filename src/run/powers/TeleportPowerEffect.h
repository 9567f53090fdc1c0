#pragma once

#include "platform/tasks/Future.h"
#include "run/powers/GroundPowerEffect.h"

namespace Tevo::Vaskor {

/// Changes lanes in an instant, past every corner.
class TeleportPowerEffect : public GroundPowerEffect {
 public:
  static void Describe(TypeBuilder<TeleportPowerEffect>& type);

 private:
  void Apply() override;
  void Undo() override;
  void PauseEffect() override;
  void ResumeEffect() override;
  void UseAbilities(bool areUsed);
  Task<> WaitForHoverboardAndInitialize();

  Handle<MainCharacterSystem> _characterSystem;
  Handle<RunnerCore::Character::LaneChangeAbility> _laneChangeAbility;
  Handle<RunnerCore::Character::CollisionAbility> _collisionAbility;

  /// The board that shows the effect, once there is one.
  Handle<RunHoverboardController> _hoverboardController;
  Routine _waitForHoverboardRoutine;
};

}  // namespace Tevo::Vaskor
