/*
 * Lets a runner on a glider board sink slowly, by replacing his gravity with one that changes
 * along a curve. Apply hooks the effect to the motor's fall and land events, adds the ability,
 * owns the jump magnet and tells the enemy system; Undo takes back the listeners, the magnet and
 * the flag. In between, a fall starts the glide on both ability and board, and a landing ends it
 * on both.
 */
#include "run/powers/GliderPowerEffect.h"

#include "platform/maths/Scalar.h"
#include "platform/tween/Ease.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/boards/RunHoverboardController.h"
#include "run/character/CharacterInfo.h"
#include "run/chaser/EnemySystem.h"
#include "run/pickups/Magnetizer.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {

void GliderAbility::Describe(TypeBuilder<GliderAbility>& type) {
  type.Base<ACharacterAbility>();
  type.Field("_glideTime", &GliderAbility::_glideTime);
  type.Field("_glidingCurve", &GliderAbility::_glidingCurve);
  type.Field("_gravity", &GliderAbility::_gravity);
}

void GliderAbility::StartGlide() {
  _elapsedTime = 0;
  // The value is set before the switch, so the new glide does not begin with the gravity that the
  // last one ended on.
  UpdateDynamicGravity(0);
  _dynamicGravity.On = true;
}

void GliderAbility::Glide(float seconds) {
  _elapsedTime += seconds;
  // The ease runs ahead of time: at half of the glide time the curve is read at 0.75. After the
  // full time it stays at the curve's end.
  UpdateDynamicGravity(Evaluate(Ease::OutQuad, Clamp01(_elapsedTime / _glideTime)));
}

void GliderAbility::UpdateDynamicGravity(float progress) {
  // The cap keeps the value below zero even where the curve reaches 0, so he goes on sinking. A
  // gravity of -50 gives -10 at a curve value of 0.2, and -0.01 at 0.
  _dynamicGravity.Value = std::min(_gravity.Value * _glidingCurve.Evaluate(progress), -0.01f);
}

void GliderPowerEffect::Describe(TypeBuilder<GliderPowerEffect>& type) {
  type.Base<GroundPowerEffect>();
  type.Field("_characterSystem", &GliderPowerEffect::_characterSystem);
  type.Field("_enemySystem", &GliderPowerEffect::_enemySystem);
  type.Field("_gliderAbility", &GliderPowerEffect::_gliderAbility);
}

void GliderPowerEffect::Apply() {
  CharacterInfo* character = _characterSystem->MainCharacter();
  character->Motor()->Events()->OnFallStarted.Add(this, &GliderPowerEffect::OnCharacterFallStarted);
  character->Motor()->Events()->OnLand.Add(this, &GliderPowerEffect::OnCharacterLand);
  character->Motor()->Abilities()->AddAbility(_gliderAbility, true);
  // The effect itself is the owner, so Undo must name the same object to let the magnet go.
  character->JumpMagnet()->AddMagnetOwner(this);
  GroundPowerEffect::Apply();
  _enemySystem->GliderBoardActive = true;
  ResumeEffect();
}

void GliderPowerEffect::Undo() {
  // The main character is looked up again here, so it must still be the one that Apply registered
  // with.
  CharacterInfo* character = _characterSystem->MainCharacter();
  character->Motor()->Events()->OnFallStarted.Remove(this, &GliderPowerEffect::OnCharacterFallStarted);
  character->Motor()->Events()->OnLand.Remove(this, &GliderPowerEffect::OnCharacterLand);
  character->JumpMagnet()->RemoveMagnetOwner(this);
  GroundPowerEffect::Undo();
  _enemySystem->GliderBoardActive = false;
  PauseEffect();
  // A ride can end in mid-air. Without this the next board would start its first jump with the old glide.
  OnCharacterLand();
}

void GliderPowerEffect::OnCharacterFallStarted() {
  _gliderAbility->StartGlide();
  // There may be no board to animate; the ability glides regardless.
  if (auto* board = RunHoverboardController::Of(*_characterSystem)) board->StartGlide();
}

void GliderPowerEffect::OnCharacterLand() {
  _gliderAbility->EndGlide();
  if (auto* board = RunHoverboardController::Of(*_characterSystem)) board->EndGlide();
}

}  // namespace Tevo::Vaskor
