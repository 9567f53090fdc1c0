/*
 * Hides the runner during a lane change and plays an animation where he left.
 * OnLaneChangingStarted enters Disappearing, HandleFrame moves on to Invisible once the animation
 * has played, and after _endTime EndEffect shows him again and returns to None. Both waits share
 * _timer, which restarts between them. The colour-changing variant follows the same path and also
 * shifts a texture offset at the start.
 */
#include "run/figure/AnimatedTeleportEffectController.h"

#include "platform/animation/Animator.h"
#include "platform/loop/Time.h"
#include "platform/maths/Random.h"
#include "platform/maths/Scalar.h"
#include "platform/rendering/Renderer.h"
#include "platform/types/TypeBuilder.h"
#include "run/character/CharacterInfo.h"
#include "run/figure/CharacterGraphicsController.h"
#include "runner/character/CharacterMotor.h"
#include "visuals/model/CharacterGraphics.h"
#include "visuals/props/CharacterPropsController.h"

namespace Tevo::Vaskor {

void AnimatedTeleportEffectController::Describe(TypeBuilder<AnimatedTeleportEffectController>& type) {
  type.Base<TeleportEffectController>();
  type.Field("_animator", &AnimatedTeleportEffectController::_animator);
  type.Field("_gameSpeedMultiplier", &AnimatedTeleportEffectController::_gameSpeedMultiplier);
  type.Field("_reparentToCharacter", &AnimatedTeleportEffectController::_reparentToCharacter);
  type.Field("_positionOffset", &AnimatedTeleportEffectController::_positionOffset);
  type.Field("_endEffect", &AnimatedTeleportEffectController::_endEffect);
  type.Field("_minAnimationWaitTime", &AnimatedTeleportEffectController::_minAnimationWaitTime);
  type.Field("_endTime", &AnimatedTeleportEffectController::_endTime);
  type.Field("_hoverboardRenderers", &AnimatedTeleportEffectController::_hoverboardRenderers);
}

void AnimatedTeleportEffectController::Initialize(CharacterInfo* character) {
  TeleportEffectController::Initialize(character);
  if (_reparentToCharacter) {
    Owner()->SetParent(character->Graphics()->Owner(), Keep::Local);
    // Keep::Local carries the old local position over to the new parent, so it is cleared to sit
    // exactly on the character.
    Owner()->SetLocalPosition({});
  }
  // Renderers assigned beforehand take precedence over those of the current board.
  if (_hoverboardRenderers.empty())
    _hoverboardRenderers = character->Graphics()->PropsController()->GetCurrentHoverboardRenderers();
  // Stays inactive until the first lane change switches it on.
  Owner()->SetActive(false);
}

void AnimatedTeleportEffectController::Cleanup() {
  TeleportEffectController::Cleanup();
  // Brings the runner back if the cleanup comes in the middle of a teleport.
  EndEffect();
}

void AnimatedTeleportEffectController::OnLaneChangingStarted(int direction) {
  const CharacterMotor& motor = *Character()->Motor();
  Owner()->SetActive(true);
  // HandleFrame switches the animator off after each vanishing, so it must be on again before it
  // is given its parameters.
  _animator->SetEnabled(true);
  _animator->SetInteger(ParamInteger_Direction, direction);
  // With the default multiplier, a speed of 20 plays as 2.
  _animator->SetFloat(ParamFloat_GameSpeed, motor.ForwardSpeedTarget() * _gameSpeedMultiplier);
  _animator->SetTrigger(ParamTrigger_LaneChangingStarted);
  ShowRunner(false);
  _startPos = motor.WorldPlacerPosition();
  // A lane change during a teleport starts the whole course again from here.
  _timer = 0;
  _teleportState = TeleportEffectState::Disappearing;
}

void AnimatedTeleportEffectController::HandleFrame() {
  if (_teleportState == TeleportEffectState::None) return;
  // The minimum wait matters right after the trigger, when the animator may still report the
  // previous state, with a time of 1 or more. Without it the vanishing could count as over at
  // once.
  _timer += Time::DeltaTime();
  if (_teleportState == TeleportEffectState::Invisible) {
    if (_timer >= _endTime) EndEffect();
  } else if (_timer >= _minAnimationWaitTime && _animator->CurrentState().NormalizedTime >= 1) {
    _animator->SetEnabled(false);
    _timer = 0;
    _teleportState = TeleportEffectState::Invisible;
  }
  // The effect stays in the lane and at the height he left, but keeps pace with him along the
  // track. If he left x 2 and is now at z 50, it is drawn at x 2, z 50, plus the offset.
  Owner()->SetPosition(Vector3(_startPos.x, _startPos.y, Character()->Motor()->DrawnPosition().z) + _positionOffset);
}

void AnimatedTeleportEffectController::HandleLateFrame() {
  if (_teleportState != TeleportEffectState::Invisible || !_endEffect) return;
  const Vector3 position = _endEffect->Position();
  // Read in the late frame and not stored, because his height may change while he is unseen.
  const float feet = Character()->Graphics()->Owner()->Position().y;
  _endEffect->SetPosition({position.x, feet + _positionOffset.y, position.z});
}

void AnimatedTeleportEffectController::ShowRunner(bool isShown) const {
  // The character may be missing, but the board's renderers are switched all the same.
  if (Character()) Character()->Graphics()->ModelGraphics()->SetRenderersEnabled(isShown);
  TeleportEffectHelper::SetEnabled(_hoverboardRenderers, isShown);
}

void AnimatedTeleportEffectController::EndEffect() {
  ShowRunner(true);
  _teleportState = TeleportEffectState::None;
}

void ColorChangingTeleportEffectController::Describe(TypeBuilder<ColorChangingTeleportEffectController>& type) {
  type.Base<AnimatedTeleportEffectController>();
  type.Field("_colorCount", &ColorChangingTeleportEffectController::_colorCount);
  type.Field("_effectRenderers", &ColorChangingTeleportEffectController::_effectRenderers);
  type.Field("_offsetInXAxis", &ColorChangingTeleportEffectController::_offsetInXAxis);
}

void ColorChangingTeleportEffectController::Initialize(CharacterInfo* character) {
  AnimatedTeleportEffectController::Initialize(character);
  // Must follow the base call, which may only then fill in the board's renderers.
  _affectedMaterials = {_hoverboardRenderers, _effectRenderers, _offsetInXAxis};
}

void ColorChangingTeleportEffectController::OnLaneChangingStarted(int direction) {
  AnimatedTeleportEffectController::OnLaneChangingStarted(direction);
  // A single colour leaves nothing to choose, and a count of 0 would divide by zero below.
  if (_colorCount < 2) return;
  // Each colour takes an equal share of the texture: four colours give cells of 0.25, and offsets
  // that are multiples of it.
  const float cell = 1.f / _colorCount;
  const float offset = cell * Random::Range(0, _colorCount);
  _affectedMaterials.SetOffset(Approximately(offset, _affectedMaterials.Offset()) ? Repeat(offset + cell, 1 - cell)
                                                                                  : offset);
}

}  // namespace Tevo::Vaskor
