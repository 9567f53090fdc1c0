/*
 * Dresses the runner's model and keeps its animator, props and effects in step with the run. On
 * waking it finds its motor, events and stumble component and subscribes to them and to the event
 * channels; the handlers for moves and powers are in CharacterGraphicsMoves.cpp and
 * CharacterGraphicsPowers.cpp. Loading an outfit supplies the animator, PrepareForRun records its
 * default controller, and OnStartRun sets it running. Triggers, bools and the run speed go through
 * small setters that do nothing while `_animator` is null, which is how DisableGraphics silences
 * them.
 */
#include "run/figure/CharacterGraphicsController.h"

#include "assets/configs/CharacterSelectionSystem.h"
#include "core/channels/EventChannel.h"
#include "core/random/TevoRandomContainer.h"
#include "core/variables/Variables.h"
#include "platform/animation/Animator.h"
#include "platform/console/Console.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "run/character/CharacterStumble.h"
#include "run/figure/CharacterAnimationConfig.h"
#include "run/powers/ActivePowerups.h"
#include "runner/character/CharacterMotor.h"
#include "visuals/animation/BaseAnimatorRandomizer.h"
#include "visuals/animation/ConstrainedAnimationSelector.h"
#include "visuals/effects/CharacterEffectsController.h"
#include "visuals/model/CharacterGraphics.h"
#include "visuals/props/CharacterPropsController.h"
#include "world/blocks/Block.h"
#include "world/entities/EntityType.h"

namespace Tevo::Vaskor {

void CharacterGraphicsController::Describe(TypeBuilder<CharacterGraphicsController>& type) {
  type.Base<Component>();
  type.Field("_modelGraphics", &CharacterGraphicsController::_modelGraphics);
  type.Field("_events", &CharacterGraphicsController::_events);
  type.Field("_motor", &CharacterGraphicsController::_motor);
  type.Field("_stumble", &CharacterGraphicsController::_stumble);
  type.Field("_activePowerups", &CharacterGraphicsController::_activePowerups);
  type.Field("_reviveEventChannel", &CharacterGraphicsController::_reviveEventChannel);
  type.Field("_headstartIncreasedEventChannel", &CharacterGraphicsController::_headstartIncreasedEventChannel);
  type.Field("_isInPlayState", &CharacterGraphicsController::_isInPlayState);
  type.Field("_animationConfig", &CharacterGraphicsController::_animationConfig);
  type.Field("_propsController", &CharacterGraphicsController::_propsController);
  type.Field("_effectsController", &CharacterGraphicsController::_effectsController);
  type.Field("_charactersSystem", &CharacterGraphicsController::_charactersSystem);
  type.Field("_trainType", &CharacterGraphicsController::_trainType);
  type.Field("_movingTrainType", &CharacterGraphicsController::_movingTrainType);
  type.Field("_groundEntityType", &CharacterGraphicsController::_groundEntityType);
  type.Field("_eyeFocusPoint", &CharacterGraphicsController::_eyeFocusPoint);
  type.Field("_grindEffectSpeedThreshold", &CharacterGraphicsController::_grindEffectSpeedThreshold);
  type.Operation("DisableGraphics", &CharacterGraphicsController::DisableGraphics);
  type.Operation("EnableGraphics", &CharacterGraphicsController::EnableGraphics);
  type.Operation("CleanupCharacterGraphics", &CharacterGraphicsController::CleanupCharacterGraphics);
}

// The start-up holds the main scene back until the catalogue and the profile are there.
void CharacterGraphicsController::HandleWake() {
  // The motor comes first, because the events are taken from it when none were assigned.
  if (!_motor) _motor = Owner()->GetComponentInParent<CharacterMotor>();
  if (!_events) _events = _motor->Events();
  if (!_stumble) _stumble = Owner()->GetComponentInParent<CharacterStumble>();
  _charactersSystem->Initialize();
  SubscribeToRunner();
  SubscribeToPowers();
}

void CharacterGraphicsController::SubscribeToRunner() {
  _events->OnLaneChangeStarted.Add(this, &CharacterGraphicsController::OnLaneChanged);
  _events->OnJumpStarted.Add(this, &CharacterGraphicsController::OnJump);
  _events->OnDiveStarted.Add(this, &CharacterGraphicsController::OnDive);
  _events->OnRollStarted.Add(this, &CharacterGraphicsController::OnRoll);
  _events->OnFallStarted.Add(this, &CharacterGraphicsController::OnFallStarted);
  _events->OnLand.Add(this, &CharacterGraphicsController::OnLand);
  // Both ends of a flight go to one setter, which ignores an end without a start.
  _events->OnFlightStarted.Add(this, [this] { SetJetpackState(true); });
  _events->OnFlightFinished.Add(this, [this] { SetJetpackState(false); });
  _stumble->OnStumble.Add(this, &CharacterGraphicsController::OnStumble);
  _stumble->OnStumbleRecovered.Add(this, [this] { _effectsController->HideDizzyStars(); });
  _stumble->OnKilled.Add(this, &CharacterGraphicsController::OnDeath);
  _reviveEventChannel->AddListener(this, &CharacterGraphicsController::OnRevive);
  // The end of a roll arrives through a channel of the config, while its start comes from the
  // motor's events.
  _animationConfig->RollEnded->AddListener(this, &CharacterGraphicsController::HandleRollingEnded);
}

void CharacterGraphicsController::SubscribeToPowers() {
  using Channel = Handle<Common::EventChannel>;
  // Joins a pair of channels to one setter, called with true for the first and false for the
  // second. The member pointer is captured by value, since the listeners outlive this call and its
  // parameters.
  const auto follow = [this](const Channel& on, const Channel& off,
                             void (CharacterGraphicsController::*setState)(bool)) {
    on->AddListener(this, [this, setState] { (this->*setState)(true); });
    off->AddListener(this, [this, setState] { (this->*setState)(false); });
  };
  const CharacterAnimationConfig& config = *_animationConfig;
  _headstartIncreasedEventChannel->AddListener(this, &CharacterGraphicsController::OnHeadstartIncreased);
  follow(config.MagnetEnabled, config.MagnetDisabled, &CharacterGraphicsController::SetMagnetState);
  follow(config.PogostickEnabled, config.PogostickDisabled, &CharacterGraphicsController::SetPogostickState);
  follow(config.SuperSneakersEnabled, config.SuperSneakersDisabled,
         &CharacterGraphicsController::SetSuperSneakersState);
  follow(config.HoverboardEnabled, config.HoverboardDisabled, &CharacterGraphicsController::SetHoverboardState);
}

// The outfit

void CharacterGraphicsController::LoadSelectedCharacter() {
  LoadCharacterOutfit(_charactersSystem->SelectedRunOutfit());
}

// Applies the outfit, then binds what depends on the new model: the eye focus, the parent, the
// animator and the attach points. With a null outfit the model keeps its looks, but without an
// animator the later parameter writes are skipped.
void CharacterGraphicsController::LoadCharacterOutfit(const Handle<ICharacterOutfitConfig>& outfit) {
  if (!outfit) {
    _animator = nullptr;
    _currentOutfitConfig = nullptr;  // So that the same outfit binds the animator again when it is next loaded.
    return Console::WriteWarning("CharacterGraphicsController: No character outfit specified. Aborting");
  }
  // Leaves before OnReset, so loading the worn outfit again does not disturb the current
  // animation.
  if (outfit == _currentOutfitConfig) return;

  _currentOutfitConfig = outfit;
  outfit->ApplyToCharacter(*_modelGraphics, true);
  if (_eyeFocusPoint) _modelGraphics->AssignEyeFocusPoint(_eyeFocusPoint);
  ReparentGraphics();
  // Fetched only after the outfit has been applied, and before OnReset below, whose parameters
  // must reach this animator.
  _animator = _modelGraphics->Animator();
  _modelGraphics->UseRunAnimations();
  // Props and effects hang on the same points of the new model. OnReset tests the props' copy
  // before it shows the spray can, so this has to come first.
  _propsController->CharacterAttachPoints = _effectsController->CharacterAttachPoints = _modelGraphics->AttachPoints();
  _effectsController->HideAll();
  OnReset();
}

// Position and rotation are cleared after the change of parent, so the model sits exactly on this
// object. The scale is left alone; the teleport effect, which changes it, sets it back by itself.
void CharacterGraphicsController::ReparentGraphics() {
  SceneObject& model = *_modelGraphics->Owner();
  model.SetParent(Owner(), Keep::Local);
  model.SetLocalPosition({});
  model.SetLocalRotation({});
}

// The run's states

void CharacterGraphicsController::SetTheme(ThemeConfig* themeConfig) { _effectsController->SetTheme(themeConfig); }

void CharacterGraphicsController::OnReset() {
  // A guard blend may still be waiting from the last death and would otherwise raise the layer
  // after the reset.
  InterruptGuardCatch();
  // A run that is quit in the air has neither landed nor finished its flight.
  if (_jetpack) SetJetpackState(false);
  SetBool("Jumping", false);
  SetBool("Falling", false);

  // There are no attach points before the first outfit is loaded.
  if (_propsController->CharacterAttachPoints) _propsController->ShowSprayCan(true);
  _modelGraphics->EnableEyeAnimations();
  _effectsController->HideDizzyStars();
  _effectsController->ShowShadow();
  SetGrind(false);
  SetTrigger("Reset");
}

// Call it after an outfit is loaded and before a power is shown. The controller recorded here is
// the base that the powers' override sets are applied to and removed from, and the selectors are
// what a board's animation data constrains.
void CharacterGraphicsController::PrepareForRun(std::shared_ptr<Hoverboard> selectedHoverboard) {
  _mainHoverboard = std::move(selectedHoverboard);
  if (_animator) {
    _defaultAnimatorController = _animator->Controller();
    _hoverboardAnimationSelectors = _animator->GetBehaviours<ConstrainedAnimationSelector>();
    ShareRandom(*_animator, _animationConfig->RandomContainer->Random());
  }
  _effectsController->PrepareForRun();
}

// Undoes the waiting look that OnReset set up: the spray can goes away and the eye animations
// stop.
void CharacterGraphicsController::OnStartRun() {
  SetRunSpeed(1);  // The last run may have ended at a sprint.
  SetTrigger("RunStart");
  _effectsController->ShowShadow();
  _propsController->ShowSprayCan(false);
  _modelGraphics->DisableEyeAnimations();
}

// Stops the animator component alone; props and effects are not touched.
void CharacterGraphicsController::PauseAnimator() {
  if (_animator) _animator->SetEnabled(false);
}

void CharacterGraphicsController::UnpauseAnimator() {
  if (_animator) _animator->SetEnabled(true);
}

bool CharacterGraphicsController::LandedOnTrain() const {
  // The null test matters: without it a missing entity type would equal a train type that was left
  // unset, and the landing would count as one on a train.
  if (const Handle entity = _motor->LastGroundEntityType();
      entity && (entity == _movingTrainType || entity == _trainType))
    return true;
  // Second way to recognise a train: by the config of the block he landed on, when the entity type
  // did not settle it.
  const auto* block = _motor->LastGroundBlock();
  return block && _animationConfig->TrainConfig && _animationConfig->TrainConfig == block->Config();
}

bool CharacterGraphicsController::LandedOnGround() const { return _groundEntityType == _motor->LastGroundEntityType(); }

// Switching the model

bool CharacterGraphicsController::CanSwitchGraphics(const Animator* animator, std::string_view operation) const {
  // The caller passes the animator it needs: the live one to disable, the parked one to enable. If
  // it or the model is missing, the switch is refused with a warning.
  if (animator && _modelGraphics) return true;
  Console::Write(
      MessageType::Warning,
      Format("{0} was called at a time where no animator or graphics were present, won't do anything", operation),
      Owner());
  return false;
}

void CharacterGraphicsController::DisableGraphics() {
  if (!CanSwitchGraphics(_animator, "DisableGraphics")) return;
  // Parks the animator, so that the setters do nothing while the model is inactive. A second call
  // finds `_animator` null and is refused above, so it cannot overwrite the parked one with null.
  _animatorWhenDisabled = std::exchange(_animator, nullptr);
  _modelGraphics->Owner()->SetActive(false);
}

void CharacterGraphicsController::EnableGraphics() {
  if (!CanSwitchGraphics(_animatorWhenDisabled, "EnableGraphics")) return;
  _modelGraphics->Owner()->SetActive(true);
  // From here on the setters reach the model again. Parameters set in the meantime were dropped
  // and are not replayed.
  _animator = _animatorWhenDisabled;
}

void CharacterGraphicsController::CleanupCharacterGraphics() {
  // Cleared before the model is destroyed, so that later events do not write to its animator.
  _animator = nullptr;
  if (_modelGraphics) Destroy(_modelGraphics->Owner());
}

// Writing to the animator

void CharacterGraphicsController::SetTrigger(AnimatorName name) const {
  // This test, repeated in the setters below, lets event handlers call them without asking whether
  // an outfit is loaded.
  if (_animator) _animator->SetTrigger(name);
}

void CharacterGraphicsController::SetBool(AnimatorName name, bool value) const {
  if (_animator) _animator->SetBool(name, value);
}

// The powers hold this at 1 while they are shown; otherwise it follows the motor's speed modifier.
void CharacterGraphicsController::SetRunSpeed(float speed) const {
  if (_animator) _animator->SetFloat("RunSpeedMultiplier", speed);
}

// Changes the animation and the sparks together, so that neither goes on without the other.
void CharacterGraphicsController::SetGrind(bool isOn) const {
  SetBool("Grinding", isOn);
  isOn ? _effectsController->ShowGrind() : _effectsController->HideGrind();
}

// For leaving the ground. Only the effects are hidden; the animator's "Grinding" stays as it was,
// unlike after SetGrind(false).
void CharacterGraphicsController::HideLandEffects() const {
  _effectsController->HideShadow();
  _effectsController->HideGrind();
}

}  // namespace Tevo::Vaskor
