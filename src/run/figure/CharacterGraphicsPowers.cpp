/*
 * Shows and hides the runner's powers through override sets, props and effects. The flags record
 * which powers he has, not what is visible: jetpack and pogostick hide the ground powers and bring
 * them back from the flags when they end. Of the ground powers the board goes before the sneakers,
 * which show again once it is gone.
 */
#include "core/variables/Variables.h"
#include "platform/animation/Animator.h"
#include "run/boards/Hoverboard.h"
#include "run/boards/HoverboardAnimationData.h"
#include "run/figure/CharacterAnimationConfig.h"
#include "run/figure/CharacterGraphicsController.h"
#include "run/powers/ActivePowerups.h"
#include "runner/character/CharacterMotor.h"
#include "visuals/effects/CharacterEffectsController.h"
#include "visuals/props/CharacterPropsController.h"

namespace Tevo::Vaskor {

void CharacterGraphicsController::OnHeadstartIncreased() {
  constexpr float BoostSeconds = 1.7f;
  constexpr int TierWithPuff = 3;
  SetTrigger("GetOnBoard");
  _effectsController->ShowJetpackBoostEffect(BoostSeconds);
  // Tier 2 gets the boost alone, tier 3 and above the puff as well.
  if (_activePowerups->HeadstartTier->Value() >= TierWithPuff) _effectsController->ShowJetpackPuffEffect();
}

void CharacterGraphicsController::SetMagnetState(bool isOn) {
  _propsController->ShowMagnet(isOn);
  isOn ? _effectsController->MoveCoinVFXToMagnet() : _effectsController->ResetCoinVFX();
  SetBool("HasMagnet", isOn);
}

// On the ground

void CharacterGraphicsController::SetSuperSneakersState(bool isOn) {
  // Recorded even while he rides a board, so that SetHoverboardState can show the sneakers when
  // the ride ends.
  _superSneakers = isOn;
  if (!isOn) HideSuperSneakersAnimation();
  if (_hoverboard) return;
  isOn ? ShowSuperSneakersAnimation() : SetRunSpeed(_motor->SpeedModifier());
}

void CharacterGraphicsController::ShowSuperSneakersAnimation() const {
  _animationConfig->SuperSneakersOverride.ApplyOverride(_animator, _defaultAnimatorController);
  SetRunSpeed(1);
}

void CharacterGraphicsController::HideSuperSneakersAnimation() const {
  _animationConfig->SuperSneakersOverride.RemoveOverride(_animator, _defaultAnimatorController);
}

void CharacterGraphicsController::ShowSpecificHoverboard(std::shared_ptr<Hoverboard> hoverboard) {
  // Must be set before the state, because ShowHoverboard picks the board from it.
  _specificHoverboard = std::move(hoverboard);
  SetHoverboardState(true);
}

void CharacterGraphicsController::SetHoverboardState(bool isOn) {
  _hoverboard = isOn;
  SetBool("HasHoverboard", isOn);
  if (isOn) return ShowHoverboard();
  // Forgotten only when the ride ends, not in HideHoverboard; so a free board that a jetpack has
  // hidden comes back after the flight.
  _specificHoverboard = nullptr;
  HideHoverboard();
  if (_superSneakers) ShowSuperSneakersAnimation();
}

void CharacterGraphicsController::ShowHoverboard() {
  const std::shared_ptr<Hoverboard>& board = _specificHoverboard ? _specificHoverboard : _mainHoverboard;
  // Without a free or a selected board there is nothing to show, and the run speed stays as it
  // was.
  if (!board) return;
  if (board->AnimationData) board->AnimationData->UpdateAnimationConstraints(_hoverboardAnimationSelectors);
  _animationConfig->HoverboardOverride.ApplyOverride(_animator, _defaultAnimatorController);
  _propsController->ShowHoverboard(board->AttachableTemplate);
  SetRunSpeed(1);
  SetTrigger("GetOnBoard");
}

void CharacterGraphicsController::HideHoverboard() const {
  _animationConfig->HoverboardOverride.RemoveOverride(_animator, _defaultAnimatorController);
  _propsController->HideHoverboard();
  SetGrind(false);  // Or the sparks would go on under his shoes.
  SetBool("SkipFall", false);
  // When a jetpack hides the board, its flag is already set and the speed is left to the flight.
  if (!_superSneakers && !_jetpack) SetRunSpeed(_motor->SpeedModifier());
}

// In the air

void CharacterGraphicsController::SetPogostickState(bool isOn) {
  _pogostick = isOn;
  _propsController->ShowPogostick(isOn);
  if (isOn) {
    _animationConfig->PogostickOverride.ApplyOverride(_animator, _defaultAnimatorController);
    HideGroundPowers();
  } else {
    // The pogostick's set comes off before a ground power puts its own on the same animator.
    _animationConfig->PogostickOverride.RemoveOverride(_animator, _defaultAnimatorController);
    _effectsController->ShowPogostickEffects(false);
    RestoreGroundPowers();
  }
}

void CharacterGraphicsController::SetJetpackState(bool isOn) {
  if (!isOn && !_jetpack) return;  // The motor reports the end of a flight in every step until he falls.
  // Set before HideGroundPowers, since HideHoverboard reads it to decide about the run speed.
  _jetpack = isOn;
  _propsController->ShowJetpack(isOn);
  if (isOn) {
    HideLandEffects();
    SetBool("Falling", false);
    SetBool("Jumping", false);
    _animationConfig->JetpackOverride.ApplyOverride(_animator, _defaultAnimatorController);
    SetRunSpeed(1);
    HideGroundPowers();
  } else {
    _animationConfig->JetpackOverride.RemoveOverride(_animator, _defaultAnimatorController);
    SetRunSpeed(_motor->SpeedModifier());
    // Outside play, as when OnReset ends a flight that was quit, board and sneakers are not
    // brought back.
    if (_isInPlayState->Value()) RestoreGroundPowers();
  }
}

void CharacterGraphicsController::HideGroundPowers() const {
  if (_hoverboard) HideHoverboard();
  if (_superSneakers) HideSuperSneakersAnimation();
}

void CharacterGraphicsController::RestoreGroundPowers() {
  // With both flags set only the board is shown.
  if (_hoverboard)
    ShowHoverboard();
  else if (_superSneakers)
    ShowSuperSneakersAnimation();
}

}  // namespace Tevo::Vaskor
