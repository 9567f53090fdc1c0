/*
 * Three powers that change how the runner moves by registering as users of abilities and
 * unregistering in Undo. The speedup and the jump power first add their own configured ability to
 * the motor, while the lowrider uses the shrink ability that the motor already offers. Each claim
 * is made and withdrawn under `this`, so Apply and Undo must stay paired. The jump power also
 * passes his jumps on to the hoverboard.
 */
#include "run/powers/MovementPowerEffects.h"

#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/boards/RunHoverboardController.h"
#include "run/camera/CameraController.h"
#include "run/camera/CameraEffectsController.h"
#include "run/character/CharacterInfo.h"
#include "run/figure/CharacterGraphicsController.h"
#include "run/pickups/Magnetizer.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/character/CharacterMotor.h"
#include "visuals/props/CharacterPropsController.h"

namespace Tevo::Vaskor {

void SpeedupPowerEffect::Describe(TypeBuilder<SpeedupPowerEffect>& type) {
  type.Base<GroundPowerEffect>();
  type.Field("_mainCharacterSystem", &SpeedupPowerEffect::_mainCharacterSystem);
  type.Field("_speedAbility", &SpeedupPowerEffect::_speedAbility);
  type.Field("_playSpeedStripes", &SpeedupPowerEffect::_playSpeedStripes);
}

void SpeedupPowerEffect::Apply() {
  _mainCharacterSystem->Motor()->Abilities()->AddAbility(_speedAbility, true);
  // Called directly to start the stripes, as no channel announces the beginning of the power.
  // PauseEffect stops them in Undo in the same way.
  ResumeEffect();
  GroundPowerEffect::Apply();
  _speedAbility->RegisterUser(this);
}

void SpeedupPowerEffect::Undo() {
  // Undo may come during a pause, so the stripes can be told to stop twice in a row.
  PauseEffect();
  GroundPowerEffect::Undo();
  _speedAbility->UnregisterUser(this);
}

void SpeedupPowerEffect::PauseEffect() {
  if (_playSpeedStripes) _mainCharacterSystem->MainCamera()->Effects()->StopSpeedStripes();
}

void SpeedupPowerEffect::ResumeEffect() {
  if (_playSpeedStripes) _mainCharacterSystem->MainCamera()->Effects()->PlaySpeedStripes();
}

void LowriderPowerEffect::Describe(TypeBuilder<LowriderPowerEffect>& type) {
  type.Base<RunPowerEffect>();
  type.Field("_characterSystem", &LowriderPowerEffect::_characterSystem);
}

void LowriderPowerEffect::Apply() {
  CharacterMotor* motor = _characterSystem->Motor();
  motor->Abilities()->ShrinkAbility()->RegisterUser(this);
  // Comes after the registration, because the collision has to be worked out with the new set of
  // users. Undo keeps the same order.
  motor->UpdateCollision();
}

void LowriderPowerEffect::Undo() {
  CharacterMotor* motor = _characterSystem->Motor();
  motor->Abilities()->ShrinkAbility()->UnregisterUser(this);
  motor->UpdateCollision();
}

void JumpAbilityPowerEffect::Describe(TypeBuilder<JumpAbilityPowerEffect>& type) {
  type.Base<TimeTrackedPowerEffect>();
  type.Field("_characterSystem", &JumpAbilityPowerEffect::_characterSystem);
  type.Field("_ability", &JumpAbilityPowerEffect::_ability);
  type.Field("_enableJumpMagnet", &JumpAbilityPowerEffect::_enableJumpMagnet);
  type.Field("_showSneakers", &JumpAbilityPowerEffect::_showSneakers);
}

void JumpAbilityPowerEffect::Apply() {
  TimeTrackedPowerEffect::Apply();
  CharacterInfo* character = _characterSystem->MainCharacter();
  character->Motor()->Abilities()->AddAbility(_ability, true);
  // Needed only for the board, which HandleJumpStarted lets jump along with him.
  character->Motor()->Events()->OnJumpStarted.Add(this, &JumpAbilityPowerEffect::HandleJumpStarted);
  _ability->RegisterUser(this);
  // Undo tests the same two flags, so they must not change while the effect is applied, or an
  // owner would stay registered.
  if (_enableJumpMagnet) character->JumpMagnet()->AddMagnetOwner(this);
  if (_showSneakers) character->Graphics()->PropsController()->AddSneakerOwner(this);
}

void JumpAbilityPowerEffect::Undo() {
  TimeTrackedPowerEffect::Undo();
  CharacterInfo* character = _characterSystem->MainCharacter();
  character->Motor()->Events()->OnJumpStarted.Remove(this, &JumpAbilityPowerEffect::HandleJumpStarted);
  _ability->UnregisterUser(this);
  if (_enableJumpMagnet) character->JumpMagnet()->RemoveMagnetOwner(this);
  if (_showSneakers) character->Graphics()->PropsController()->RemoveSneakerOwner(this);
}

void JumpAbilityPowerEffect::HandleJumpStarted() {
  // He may be running without a board, and then there is nothing to pass on.
  RunHoverboardController* board = RunHoverboardController::Of(*_characterSystem);
  if (!board) return;
  const CharacterMotor* motor = _characterSystem->Motor();
  // The `||` binds more tightly than the `?:`. A jump from the ground, or one in the air that is
  // no air jump, gives Jump; DoubleJump needs him to be both off the ground and air jumping.
  motor->Grounded() || !motor->IsAirJumping() ? board->Jump() : board->DoubleJump();
}

}  // namespace Tevo::Vaskor
