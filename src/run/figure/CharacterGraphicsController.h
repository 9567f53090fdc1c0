#pragma once

#include <memory>
#include <vector>

#include "platform/animation/AnimatorBehaviour.h"
#include "platform/objects/Component.h"
#include "platform/tasks/Future.h"
#include "run/fwd.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

class ActivePowerups;
class CharacterAnimationConfig;
class CharacterSelectionSystem;
class CharacterStumble;
struct DeathCause;
struct Hoverboard;

/// Makes the runner look and move: it dresses his model, and turns what happens to him into animator parameters, props
/// and effects. While there is no animator, everything else still happens.
class CharacterGraphicsController : public Component {
 public:
  static void Describe(TypeBuilder<CharacterGraphicsController>& type);

  /// Set by a teleport, which shows lane changes in its own way.
  bool StopLaneChangingAnimation = false;

  const Handle<CharacterGraphics>& ModelGraphics() const { return _modelGraphics; }
  const Handle<CharacterPropsController>& PropsController() const { return _propsController; }
  const Handle<CharacterEffectsController>& EffectsController() const { return _effectsController; }

  void LoadSelectedCharacter();
  /// Does nothing for the outfit that he wears.
  void LoadCharacterOutfit(const Handle<ICharacterOutfitConfig>& outfit);
  /// Puts the model back under this object.
  void ReparentGraphics();

  // For the run's states, in this order.
  void SetTheme(ThemeConfig* themeConfig);
  void OnReset();
  /// The board may be null.
  void PrepareForRun(std::shared_ptr<Hoverboard> selectedHoverboard);
  void OnStartRun();
  void PauseAnimator();
  void UnpauseAnimator();

  /// He falls, and runs again after the delay.
  void ShowFakeTutorialDeath(const DeathCause& cause, float fakeReviveDelay);
  /// Instead of the selected one, for this ride.
  void ShowSpecificHoverboard(std::shared_ptr<Hoverboard> hoverboard);

  bool LandedOnTrain() const;
  bool LandedOnGround() const;

  void DisableGraphics();
  void EnableGraphics();
  void CleanupCharacterGraphics();

 private:
  void HandleWake() override;
  void SubscribeToRunner();
  void SubscribeToPowers();
  bool CanSwitchGraphics(const Animator* animator, std::string_view operation) const;

  void SetTrigger(AnimatorName name) const;
  void SetBool(AnimatorName name, bool value) const;
  void SetRunSpeed(float speed) const;
  void SetGrind(bool isOn) const;
  void HideLandEffects() const;

  // In CharacterGraphicsMoves.cpp
  void OnLaneChanged(int direction);
  void OnJump();
  void OnFallStarted();
  void OnLand();
  void OnDive();
  void OnRoll();
  void HandleRollingEnded();
  void OnStumble(const DeathCause& cause);
  void OnDeath(const DeathCause& cause);
  void OnRevive();
  void SetStumbleParameters(const DeathCause& cause) const;
  void PlayDeath(const DeathCause& cause) const;
  Task<> BlendInGuardCatch(float delay);
  Task<> ForceRunAfter(float delay);
  void InterruptGuardCatch();
  void SetGuardCatchWeight(float weight, float duration) const;

  // In CharacterGraphicsPowers.cpp
  void OnHeadstartIncreased();
  void SetMagnetState(bool isOn);
  void SetSuperSneakersState(bool isOn);
  void SetPogostickState(bool isOn);
  void SetJetpackState(bool isOn);
  void SetHoverboardState(bool isOn);
  void ShowSuperSneakersAnimation() const;
  void HideSuperSneakersAnimation() const;
  void ShowHoverboard();
  void HideHoverboard() const;
  void HideGroundPowers() const;
  void RestoreGroundPowers();

  Handle<CharacterGraphics> _modelGraphics;
  /// These three are looked for on and above its object when they are missing.
  Handle<RunnerCore::Character::CharacterMotorEvents> _events;
  Handle<CharacterMotor> _motor;
  Handle<CharacterStumble> _stumble;
  Handle<ActivePowerups> _activePowerups;
  Handle<Common::EventChannel> _reviveEventChannel;
  Handle<Common::EventChannel> _headstartIncreasedEventChannel;
  Handle<Common::BoolVariable> _isInPlayState;
  Handle<CharacterAnimationConfig> _animationConfig;
  Handle<CharacterPropsController> _propsController;
  Handle<CharacterEffectsController> _effectsController;
  Handle<CharacterSelectionSystem> _charactersSystem;
  Handle<RunnerCore::Entities::EntityType> _trainType;
  Handle<RunnerCore::Entities::EntityType> _movingTrainType;
  Handle<RunnerCore::Entities::EntityType> _groundEntityType;
  /// May be missing.
  Handle<SceneObject> _eyeFocusPoint;
  /// Only a landing faster than this starts or ends a grind.
  float _grindEffectSpeedThreshold = 20;

  Handle<ICharacterOutfitConfig> _currentOutfitConfig;
  /// Missing before the first outfit, and while the graphics are disabled.
  Handle<Animator> _animator;
  Handle<Animator> _animatorWhenDisabled;
  Handle<AnimatorController> _defaultAnimatorController;
  std::vector<std::shared_ptr<ConstrainedAnimationSelector>> _hoverboardAnimationSelectors;
  Routine _guardCatch;
  std::shared_ptr<Hoverboard> _mainHoverboard;
  /// The free board of this ride, if it is one.
  std::shared_ptr<Hoverboard> _specificHoverboard;

  // A jetpack or a pogostick hides the board and the sneakers' animation, and leaves their flags set.
  bool _rolling = false;
  bool _superSneakers = false;
  bool _pogostick = false;
  bool _jetpack = false;
  bool _hoverboard = false;
};

}  // namespace Tevo::Vaskor
