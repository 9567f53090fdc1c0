#pragma once

#include "run/powers/RunPowerEffect.h"

namespace Tevo::Vaskor {

/// The first effect of every board: a crash breaks the board instead of ending the run.
class HoverboardPowerEffect : public TimeTrackedPowerEffect {
 public:
  static void Describe(TypeBuilder<HoverboardPowerEffect>& type);

 private:
  void Apply() override;
  void Undo() override;
  void HandleFrame() override;
  void HandleRevive();
  Task<> JumpOn();

  Handle<MainCharacterSystem> _characterSystem;
  Handle<ReviveSystem> _reviveSystem;
  Handle<Common::EventChannel> _reviveEvent;
  /// The share of the cooldown that is left. A board without a cooldown has none.
  Handle<Common::FloatVariable> _cooldownVariable;
  /// Every running board is one of its users: the player's own and a free one can run at once.
  Handle<RunnerCore::Character::ACharacterAbility> _ridingAbility;

  /// This ride has had its crash.
  bool _finished = false;
};

}  // namespace Tevo::Vaskor
