/*
 * Lends the runner a lane change and a collision ability and ties them to the hoverboard he rides.
 * Apply registers the abilities at once, while a routine waits for the board's controller and
 * initializes it. A pause withdraws the abilities and a resume restores them; the board's effects
 * follow only once the controller is found.
 */
#include "run/powers/TeleportPowerEffect.h"

#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/boards/RunHoverboardController.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {

void TeleportPowerEffect::Describe(TypeBuilder<TeleportPowerEffect>& type) {
  type.Base<GroundPowerEffect>();
  type.Field("_characterSystem", &TeleportPowerEffect::_characterSystem);
  type.Field("_laneChangeAbility", &TeleportPowerEffect::_laneChangeAbility);
  type.Field("_collisionAbility", &TeleportPowerEffect::_collisionAbility);
}

void TeleportPowerEffect::Apply() {
  const auto& abilities = _characterSystem->Motor()->Abilities();
  abilities->AddAbility(_laneChangeAbility, true);
  abilities->AddAbility(_collisionAbility, true);
  _waitForHoverboardRoutine = StartRoutine(WaitForHoverboardAndInitialize());
  GroundPowerEffect::Apply();
  UseAbilities(true);
}

void TeleportPowerEffect::Undo() {
  GroundPowerEffect::Undo();
  UseAbilities(false);
  // Cancelled before the controller is taken, so that the routine cannot set it again afterwards.
  _waitForHoverboardRoutine.Cancel();
  // Emptying the field lets a later Apply start without the old board.
  if (const auto board = std::exchange(_hoverboardController, nullptr)) board->Cleanup();
}

void TeleportPowerEffect::PauseEffect() {
  UseAbilities(false);
  if (_hoverboardController) _hoverboardController->PauseEffects();
}

void TeleportPowerEffect::ResumeEffect() {
  UseAbilities(true);
  if (_hoverboardController) _hoverboardController->StartEffects(_characterSystem->MainCharacter());
}

void TeleportPowerEffect::UseAbilities(bool areUsed) {
  using RunnerCore::Character::ACharacterAbility;
  // One choice serves both abilities, so they change together.
  const auto change = areUsed ? &ACharacterAbility::RegisterUser : &ACharacterAbility::UnregisterUser;
  std::invoke(change, *_laneChangeAbility, this);
  std::invoke(change, *_collisionAbility, this);
}

Task<> TeleportPowerEffect::WaitForHoverboardAndInitialize() {
  // A free board replaces the player's own only after its power has started.
  do {
    co_await NextFrame();
    // Looks again in each frame without a limit; if no board comes, only the cancellation in Undo
    // ends the wait.
    _hoverboardController = RunHoverboardController::Of(*_characterSystem);
  } while (!_hoverboardController);
  _hoverboardController->Initialize(_characterSystem->MainCharacter());
}

}  // namespace Tevo::Vaskor
