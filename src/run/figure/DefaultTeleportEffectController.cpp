/*
 * Shows a lane change as a teleport: the model stays behind in the old lane and changes scale, a
 * warp effect plays, and the model is put back on the runner. The state goes from None to
 * Disappearing, to Invisible once the warp has played, to Appearing when the lane change finishes,
 * and back to None. HandleFrame drives the timed steps, and a lane change that finishes early
 * skips Invisible.
 */
#include "run/figure/DefaultTeleportEffectController.h"

#include "platform/animation/Animator.h"
#include "platform/loop/Time.h"
#include "platform/rendering/Material.h"
#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "run/character/CharacterInfo.h"
#include "run/figure/CharacterGraphicsController.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/character/CharacterMotor.h"
#include "visuals/effects/CharacterEffectsController.h"
#include "visuals/model/CharacterGraphics.h"
#include "visuals/props/CharacterPropsController.h"

namespace Tevo::Vaskor {

void DefaultTeleportEffectController::Describe(TypeBuilder<DefaultTeleportEffectController>& type) {
  type.Base<TeleportEffectController>();
  type.Field("_teleportFXMaterial", &DefaultTeleportEffectController::_teleportFXMaterial);
  type.Field("_warpEffectTemplate", &DefaultTeleportEffectController::_warpEffectTemplate);
  type.Field("_warpSpeedScale", &DefaultTeleportEffectController::_warpSpeedScale);
  type.Field("_warpPlayOffset", &DefaultTeleportEffectController::_warpPlayOffset);
  type.Field("_endModelScale", &DefaultTeleportEffectController::_endModelScale);
}

void DefaultTeleportEffectController::Initialize(CharacterInfo* character) {
  TeleportEffectController::Initialize(character);
  _characterGraphics = character->Graphics();
  // Keeps the controller's own lane change triggers from playing over the effect until Cleanup.
  _characterGraphics->StopLaneChangingAnimation = true;
}

void DefaultTeleportEffectController::Cleanup() {
  TeleportEffectController::Cleanup();
  if (!_characterGraphics) return;
  _characterGraphics->StopLaneChangingAnimation = false;
  // Only an effect that is still going on has left the model's parent, scale and materials
  // changed.
  if (_teleportState == TeleportEffectState::None) return;
  _characterGraphics->ReparentGraphics();
  EndEffect();
}

SceneObject& DefaultTeleportEffectController::Model() const { return *_characterGraphics->ModelGraphics()->Owner(); }

void DefaultTeleportEffectController::OnLaneChangingStarted(int) {
  _teleportDuration = Character()->Motor()->Abilities()->LaneChangeDuration();
  _warpEffectAnimator =
      _characterGraphics->EffectsController()->PlayEffectOnCharacter(_warpEffectTemplate)->GetComponent<Animator>();
  // Holds the warp at its first frame until PlayWarp lets it run.
  _warpEffectAnimator->Speed = 0;

  // Taken off the runner at its place in the world, so it does not move to the new lane with him.
  Model().SetParent(Owner(), Keep::World);
  _characterGraphics->ModelGraphics()->SetMaterials(_teleportFXMaterial);
  // In the middle of a teleport the board wears the effect's material already.
  if (_teleportState == TeleportEffectState::None) {
    // Remembered only at the start of a fresh teleport; otherwise the effect's material would be
    // stored as the board's own and EndEffect would put it back.
    _hoverboardRenderers = _characterGraphics->PropsController()->GetCurrentHoverboardRenderers();
    _hoverboardMaterialsCache = TeleportEffectHelper::AssignMaterialToAll(_hoverboardRenderers, _teleportFXMaterial);
  }
  _scaleTween.Kill();
  _scaleTween = Tweens::LocalScale(&Model(), _endModelScale, _teleportDuration);
  SwellMaterial();
  _timer = 0;
  _teleportState = TeleportEffectState::Disappearing;
}

void DefaultTeleportEffectController::OnLaneChangingFinished() {
  if (_teleportState == TeleportEffectState::None) return;  // The motor raises this event also when it starts.
  // The change ended before HandleFrame got to the warp, so it is played now; in Invisible it has
  // been played already.
  if (_teleportState == TeleportEffectState::Disappearing) PlayWarp();
  _characterGraphics->ReparentGraphics();
  _scaleTween.Kill();
  // The model keeps this scale until EndEffect sets it to one.
  Model().SetLocalScale({});
  SwellMaterial();
  _timer = 0;
  _teleportState = TeleportEffectState::Appearing;
}

void DefaultTeleportEffectController::HandleFrame() {
  if (_teleportState == TeleportEffectState::None) return;
  _timer += Time::DeltaTime();
  // Appearing lasts as long as the lane change did, counted from its finish.
  if (_teleportState == TeleportEffectState::Appearing && _timer >= _teleportDuration) EndEffect();
  if (_teleportState != TeleportEffectState::Disappearing) return;

  const Vector3 position = Model().Position();
  // Follows the runner forwards only; x and y stay where the teleport began.
  Model().SetPosition({position.x, position.y, Character()->Motor()->DrawnPosition().z});
  // The offset moves the warp against the end of the scaling: with 0.3 s and an offset of -0.1 it
  // plays at 0.2 s.
  if (_timer < _teleportDuration + _warpPlayOffset) return;
  _teleportState = TeleportEffectState::Invisible;
  PlayWarp();
}

void DefaultTeleportEffectController::SwellMaterial() const {
  Tweens::MaterialFloat(_teleportFXMaterial, "_Offset", 0.2f, _teleportDuration);
}

void DefaultTeleportEffectController::PlayWarp() const {
  if (!_warpEffectAnimator) return;
  _warpEffectAnimator->SetFloat(ParamFloat_GameSpeed, Character()->Motor()->ForwardSpeedTarget() * _warpSpeedScale);
  _warpEffectAnimator->Speed = 1;
}

// Reached when the time is up or from Cleanup. Returning to None also lets the next teleport
// remember the board's materials afresh.
void DefaultTeleportEffectController::EndEffect() {
  _scaleTween.Kill();
  Model().SetLocalScale(Vector3(1));
  _characterGraphics->ModelGraphics()->ResetMaterials();
  TeleportEffectHelper::AssignMaterials(_hoverboardRenderers, _hoverboardMaterialsCache);
  _teleportState = TeleportEffectState::None;
}

}  // namespace Tevo::Vaskor
