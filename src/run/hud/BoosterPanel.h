#pragma once

#include "meta/wallet/Currency.h"
#include "platform/animation/fwd.h"
#include "platform/objects/Component.h"
#include "platform/tween/Tween.h"
#include "platform/ui/fwd.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

class Speedometer;

/// The parts of the HUD that belong to one booster.
struct BoosterButton {
  static void Describe(TypeBuilder<BoosterButton>& type);

  /// One of the two shows: how many the player has, or that he can get more.
  Handle<SceneObject> CountText;
  Handle<SceneObject> GetText;
  Handle<Label> CountLabel;
  Handle<Image> Glow;
  Handle<Platform::Animator> Animator;
  Handle<Vaskor::Speedometer> Speedometer;

  bool IsShowing = false;
  Tween GlowSequence;
};

/// Offers the headstart and the score booster at the start of a run, after the tutorial and after a revive.
///
/// All three happen before the HUD has come back, so the panel also listens while it is hidden.
class BoosterPanel : public Component {
 public:
  /// A run that has come further than this is no longer at its start.
  static constexpr float RunDistanceBuffer = 5;
  static void Describe(TypeBuilder<BoosterPanel>& type);

  void Prepare();
  void StartBoosterTimers();
  void RefreshActiveBoosterPanels();
  void HandleOnHeadstartButtonPressed();
  void HandleOnScoreBoosterButtonPressed();

 private:
  void HandleWake() override;
  void HandleEnable() override { Prepare(); }
  void HandleFrame() override;
  void HandlePlayStateEntered();
  void OfferBoosters();
  void HandleTierChanged();

  bool CanUseBooster() const;
  void Show(BoosterButton& button, bool isShown);
  void StartGlows();
  void StartGlow(BoosterButton& button, float delay);
  static void StopGlow(BoosterButton& button);
  void UpdateCounters();
  void UpdateSpeedometerVisibility();

  Handle<BoosterSystem> _boosterSystem;
  Handle<TutorialSystem> _tutorialSystem;
  Handle<ActivePowerups> _activePowerups;
  Handle<Common::FloatVariable> _runDistance;
  Handle<Common::BoolVariable> _runPaused;
  Handle<Common::BoolVariable> _isAlive;
  Handle<Common::BoolVariable> _countdownActive;
  BoosterButton _headstart;
  BoosterButton _scoreBooster;
  float _glowAlphaTarget = 0.6f;
  // In seconds: before the first glow, of each fade, between the two buttons, and between the double flashes.
  float _initialDelay = 1;
  float _glowTime = 0.2f;
  float _buttonInterval = 1;
  float _loopDelay = 1;
  Handle<Common::EventChannel> _headstartEndedEvent;
  Handle<Common::EventChannel> _boostersOpenWindowEvent;
  Handle<Common::EventChannel> _runPlayStateEntered;
  Handle<Common::EventChannel> _playerRevived;
};

}  // namespace Tevo::Vaskor
