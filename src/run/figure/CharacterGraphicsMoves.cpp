/*
 * Turns the motor's moves and the runner's mishaps into triggers, parameters and effects.
 * `_rolling` joins a dive and the roll that follows it into one animation, and stays set until the
 * RollEnded channel clears it. A death may start a delayed blend of the guard's layer, kept in
 * `_guardCatch` so that a reset or a revival can cancel it.
 */
#include <cmath>

#include "platform/animation/Animator.h"
#include "platform/console/Console.h"
#include "platform/tasks/Task.h"
#include "run/character/CharacterStumble.h"
#include "run/figure/CharacterAnimationConfig.h"
#include "run/figure/CharacterGraphicsController.h"
#include "runner/character/CharacterMotor.h"
#include "runner/character/CharacterMotorConfig.h"
#include "visuals/animation/SmoothLayerWeightSetter.h"
#include "visuals/effects/CharacterEffectsController.h"
#include "world/entities/EntityType.h"

namespace Tevo::Vaskor {

// Moves

void CharacterGraphicsController::OnLaneChanged(int direction) {
  // In a jump or a fall a lane change keeps the air animation; only on the ground or with the
  // jetpack is it shown.
  if (!_animator || StopLaneChangingAnimation || !(_motor->Grounded() || _jetpack)) return;
  // A direction of 0 sets no trigger but still ends the grind.
  if (direction != 0) SetTrigger(direction < 0 ? "LaneChangeLeft" : "LaneChangeRight");
  SetGrind(false);
}

void CharacterGraphicsController::OnJump() {
  HideLandEffects();
  // On a board or a pogostick a jump in the air is shown as an ordinary one.
  const bool isDoubleJump = !_motor->Grounded() && _motor->IsAirJumping() && !_hoverboard && !_pogostick;
  SetTrigger(isDoubleJump ? "DoubleJump" : "Jump");
  SetBool("Jumping", true);
  SetBool("Falling", false);
}

void CharacterGraphicsController::OnFallStarted() {
  HideLandEffects();
  SetBool("Falling", true);
  if (!_hoverboard) SetBool("SkipFall", false);
  if (_pogostick) _effectsController->ShowPogostickEffects(false);
}

void CharacterGraphicsController::OnLand() {
  _effectsController->ShowShadow();
  if (_rolling && !_hoverboard && LandedOnGround()) _effectsController->ShowRollDirt();
  // Sneakers and board run at a fixed multiplier of 1, which a landing must not replace.
  if (!_superSneakers && !_hoverboard) SetRunSpeed(_motor->SpeedModifier());
  const float landSpeed = _motor->LastImpactVelocity().y;
  if (_animator) _animator->SetFloat("LandSpeed", landSpeed);
  SetBool("Jumping", false);
  SetBool("Falling", false);
  // With a threshold of 20, an impact of -25 starts the grind for a board on a train and ends it
  // elsewhere, while one of -10 leaves it as it is.
  if (std::abs(landSpeed) > _grindEffectSpeedThreshold) SetGrind(_hoverboard && LandedOnTrain());
}

void CharacterGraphicsController::OnDive() {
  // Sets the trigger only if he was not rolling yet. When the dive turns into a roll, OnRoll finds
  // the flag set and does not start the animation again.
  if (!std::exchange(_rolling, true)) SetTrigger("Roll");
}

void CharacterGraphicsController::OnRoll() {
  if (std::exchange(_rolling, true)) return;
  SetTrigger("Roll");
  SetGrind(false);
}

void CharacterGraphicsController::HandleRollingEnded() {
  _rolling = false;
  // A motor that does not end rolls by itself is told here, so its roll lasts as long as the
  // animation.
  if (!_motor->Config()->EndRollAutomatically()) _motor->CancelRolling();
  _effectsController->HideRollDirt();
}

// Mishaps

void CharacterGraphicsController::SetStumbleParameters(const DeathCause& cause) const {
  // Uses the animator without a test; the callers have to make sure that there is one.
  _animator->SetInteger("StumbleType", static_cast<int>(_stumble->GetStumbleType(cause)));
  _animator->SetInteger("StumbleHorizontalHit", static_cast<int>(cause.HorizontalImpact));
  _animator->SetInteger("StumbleVerticalHit", static_cast<int>(cause.VerticalImpact));
}

void CharacterGraphicsController::OnStumble(const DeathCause& cause) {
  Console::WriteInfo("Stumble {0}", cause.ToString());
  if (cause.WasStumbling || !_animator) return;

  const StumbleType type = _stumble->GetStumbleType(cause);
  // A minor stumble throws up leaves. Otherwise stars appear, except for a frontal hit that was
  // not at the legs, which shows neither.
  if (type == StumbleType::Minor)
    _effectsController->ShowBushLeaves();
  else if (cause.HorizontalImpact != HorizontalImpactType::Frontal || cause.VerticalImpact == VerticalImpactType::Legs)
    _effectsController->ShowDizzyStars();

  // On a board, hitting the boundary may show stars but does not play the stumble.
  if (type == StumbleType::Boundary && _hoverboard) return;
  SetStumbleParameters(cause);
  SetTrigger("Stumble");
}

void CharacterGraphicsController::PlayDeath(const DeathCause& cause) const {
  SetStumbleParameters(cause);
  SetTrigger(cause.WasStumbling ? "StumbleDeath" : "Die");
}

void CharacterGraphicsController::OnDeath(const DeathCause& cause) {
  if (!_animator) return;
  _effectsController->HideDizzyStars();
  // This death has a trigger of its own, and no guard catches him.
  if (cause.IsFrontalHitBy(_movingTrainType)) return SetTrigger("HitByMovingTrain");

  PlayDeath(cause);
  if (!cause.DeathAnimation) return;
  SetTrigger(cause.DeathAnimation->Trigger());
  _guardCatch = StartRoutine(BlendInGuardCatch(cause.DeathAnimation->CatchupTime()));
}

Task<> CharacterGraphicsController::BlendInGuardCatch(float delay) {
  co_await Seconds(delay);
  SetGuardCatchWeight(1, _animationConfig->CatchLayerWeightSmoothTime);
}

// Cancels a blend that is still waiting for its delay, and takes the layer to 0 at once.
void CharacterGraphicsController::InterruptGuardCatch() {
  _guardCatch.Cancel();
  SetGuardCatchWeight(0, 0);
}

void CharacterGraphicsController::SetGuardCatchWeight(float weight, float duration) const {
  if (!_animator) return;
  const int layer = _animationConfig->GuardCatchLayer;
  auto* setter = _animator->GetComponent<SmoothLayerWeightSetter>();
  if (setter) setter->SetWeight(layer, weight, duration);
  // The weight is written directly when it must change at once, or when there is no setter to
  // smooth it.
  if (!setter || duration <= 0) _animator->SetLayerWeight(layer, weight);
}

void CharacterGraphicsController::OnRevive() {
  InterruptGuardCatch();
  SetTrigger("RunStart");
  SetTrigger("Roll");
  _effectsController->ShowReviveEffect();
  _stumble->Revive();
}

void CharacterGraphicsController::ShowFakeTutorialDeath(const DeathCause& cause, float fakeReviveDelay) {
  if (!_animator) return;
  PlayDeath(cause);
  // Only the animation is played: the guard stays away and the stumble component is not involved.
  StartRoutine(ForceRunAfter(fakeReviveDelay));
}

Task<> CharacterGraphicsController::ForceRunAfter(float delay) {
  co_await Seconds(delay);
  SetTrigger("ForceRun");
}

}  // namespace Tevo::Vaskor
