/*
 * Drives the two booster buttons from the view timers that the booster system keeps. An offer
 * starts those timers, and a refresh turns the time left into visible buttons, glows, counts and
 * speedometers; the frame step then hides a button once its timer has run out. The timers must
 * therefore be started before a refresh, or there is nothing to show. A press only stops the glow
 * and hands over to the booster system, and changes of tier come back through listeners.
 */
#include "run/hud/BoosterPanel.h"

#include "core/channels/EventChannel.h"
#include "meta/IGameState.h"
#include "meta/profile/ProfileState.h"
#include "platform/animation/Animator.h"
#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "run/boosters/BoosterSystem.h"
#include "run/hud/Speedometer.h"
#include "run/powers/ActivePowerups.h"
#include "run/tutorial/TutorialSystem.h"

namespace Tevo::Vaskor {

void BoosterButton::Describe(TypeBuilder<BoosterButton>& type) {
  type.Field("CountText", &BoosterButton::CountText);
  type.Field("GetText", &BoosterButton::GetText);
  type.Field("CountLabel", &BoosterButton::CountLabel);
  type.Field("Glow", &BoosterButton::Glow);
  type.Field("Animator", &BoosterButton::Animator);
  type.Field("Speedometer", &BoosterButton::Speedometer);
}

void BoosterPanel::Describe(TypeBuilder<BoosterPanel>& type) {
  type.Base<Component>();
  type.Field("_boosterSystem", &BoosterPanel::_boosterSystem);
  type.Field("_tutorialSystem", &BoosterPanel::_tutorialSystem);
  type.Field("_activePowerups", &BoosterPanel::_activePowerups);
  type.Field("_runDistance", &BoosterPanel::_runDistance);
  type.Field("_runPaused", &BoosterPanel::_runPaused);
  type.Field("_isAlive", &BoosterPanel::_isAlive);
  type.Field("_countdownActive", &BoosterPanel::_countdownActive);
  type.Field("_headstart", &BoosterPanel::_headstart);
  type.Field("_scoreBooster", &BoosterPanel::_scoreBooster);
  type.Field("_glowAlphaTarget", &BoosterPanel::_glowAlphaTarget);
  type.Field("_initialDelay", &BoosterPanel::_initialDelay);
  type.Field("_glowTime", &BoosterPanel::_glowTime);
  type.Field("_buttonInterval", &BoosterPanel::_buttonInterval);
  type.Field("_loopDelay", &BoosterPanel::_loopDelay);
  type.Field("_headstartEndedEvent", &BoosterPanel::_headstartEndedEvent);
  type.Field("_boostersOpenWindowEvent", &BoosterPanel::_boostersOpenWindowEvent);
  type.Field("_runPlayStateEntered", &BoosterPanel::_runPlayStateEntered);
  type.Field("_playerRevived", &BoosterPanel::_playerRevived);
  type.Operation("HandleOnHeadstartButtonPressed", &BoosterPanel::HandleOnHeadstartButtonPressed);
  type.Operation("HandleOnScoreBoosterButtonPressed", &BoosterPanel::HandleOnScoreBoosterButtonPressed);
}

// All listeners are added before the early return: during the tutorial no offer is made here, and
// it is TutorialCompleted that makes it later.
void BoosterPanel::HandleWake() {
  _activePowerups->HeadstartTier->OnChanged.Add(this, &BoosterPanel::HandleTierChanged);
  _activePowerups->ScoreBoosterTier->OnChanged.Add(this, &BoosterPanel::HandleTierChanged);
  _tutorialSystem->TutorialCompleted.Add(this, &BoosterPanel::OfferBoosters);
  _headstartEndedEvent->AddListener(this, &BoosterPanel::UpdateSpeedometerVisibility);
  _boostersOpenWindowEvent->AddListener(this, &BoosterPanel::RefreshActiveBoosterPanels);
  _runPlayStateEntered->AddListener(this, &BoosterPanel::HandlePlayStateEntered);
  _playerRevived->AddListener(this, &BoosterPanel::OfferBoosters);

  // The HUD is created by the first run, after the event that announced its start.
  if (_tutorialSystem->IsRunTutorialActive()) return;
  // Starts the timers and glows only. The buttons themselves appear when Prepare reads these
  // timers.
  StartBoosterTimers();
  StartGlows();
}

void BoosterPanel::Prepare() {
  HandleTierChanged();
  for (const BoosterButton* button : {&_headstart, &_scoreBooster}) button->Speedometer->Redraw();
  RefreshActiveBoosterPanels();
}

// Entering the play state is not enough for an offer, the run must also be at its start. At a
// distance of 3 the boosters are offered, at exactly 5 they still are, at 40 they are not.
void BoosterPanel::HandlePlayStateEntered() {
  if (!_tutorialSystem->IsRunTutorialActive() && _runDistance->Value() <= RunDistanceBuffer) OfferBoosters();
}

// The order matters: the refresh reads the view timers. The other way round the buttons would stay
// hidden, since HandleFrame hides buttons but does not show them.
void BoosterPanel::OfferBoosters() {
  StartBoosterTimers();
  RefreshActiveBoosterPanels();
}

void BoosterPanel::StartBoosterTimers() {
  _boosterSystem->StartHeadstartTimer();
  _boosterSystem->StartScoreBoosterTimer();
}

// Glows are started only near the start of the run. After a revive at a distance of 800 the
// buttons are shown again, but no new glow begins.
void BoosterPanel::RefreshActiveBoosterPanels() {
  Show(_headstart, _boosterSystem->HeadstartViewTimer > 0);
  Show(_scoreBooster, _boosterSystem->ScoreBoosterViewTimer > 0);
  if (_runDistance->Value() <= RunDistanceBuffer) StartGlows();
  UpdateCounters();
  UpdateSpeedometerVisibility();
}

// IsShowing keeps the animator from being told again in every frame after a timer has run out.
// Only the second branch updates the speedometers, because their visibility depends on the view
// timer of the score booster but not on that of the headstart.
void BoosterPanel::HandleFrame() {
  if (_headstart.IsShowing && _boosterSystem->HeadstartViewTimer <= 0) Show(_headstart, false);
  if (_scoreBooster.IsShowing && _boosterSystem->ScoreBoosterViewTimer <= 0) {
    Show(_scoreBooster, false);
    UpdateSpeedometerVisibility();
  }
  // Read in every frame while a button shows, so a booster bought or used meanwhile changes the
  // number without an event.
  if (_headstart.IsShowing || _scoreBooster.IsShowing) UpdateCounters();
}

// Hiding also ends the glow, which would otherwise loop on without end. Showing does not start
// one; that is left to StartGlows.
void BoosterPanel::Show(BoosterButton& button, bool isShown) {
  button.IsShowing = isShown;
  button.Animator->SetBool("Visible", isShown);
  if (!isShown) StopGlow(button);
}

// With the default times and both boosters on offer, the score booster begins to glow after 1
// second and the headstart after 2. If only the headstart is offered, it begins after 1. A booster
// that is already active does not glow.
void BoosterPanel::StartGlows() {
  const bool offersScoreBooster = _boosterSystem->ScoreBoosterViewTimer > 0;
  if (offersScoreBooster && !_boosterSystem->ScoreBoosterActive()) StartGlow(_scoreBooster, _initialDelay);
  if (_boosterSystem->HeadstartViewTimer > 0 && !_boosterSystem->HeadstartActive())
    StartGlow(_headstart, _initialDelay + (offersScoreBooster ? _buttonInterval : 0));
}

// One round is four fades, to 0.6, 0, 0.6 and 0, of 0.2 seconds each, then a pause of 1 second:
// 1.8 seconds by default. In the first round the score booster flashes from 1.0 to 1.8 seconds and
// the headstart from 2.0 to 2.8, so the two take turns.
void BoosterPanel::StartGlow(BoosterButton& button, float delay) {
  // The old sequence loops forever and its handle is overwritten below. Without this, a second
  // start would leave two sequences changing the same alpha.
  StopGlow(button);
  const Sequence glow = Sequence::Create(this);
  for (const float alpha : {_glowAlphaTarget, 0.f, _glowAlphaTarget, 0.f})
    glow.Append(Tweens::Fade(button.Glow, alpha, _glowTime));
  button.GlowSequence = glow.AppendInterval(_loopDelay).SetLoops(Tween::Forever).SetDelay(delay);
}

// The sequence may be killed in the middle of a fade, so the alpha is set back by hand. This also
// runs before a first glow exists, so Kill has to accept a default Tween.
void BoosterPanel::StopGlow(BoosterButton& button) {
  button.GlowSequence.Kill();
  button.Glow->SetAlpha(0);
}

void BoosterPanel::UpdateCounters() {
  const auto profile = IGameState::CurrentProfile();
  const auto update = [&](const BoosterButton& button, CurrencyType type) {
    const int count = profile->Wallet.GetCurrency(type);
    button.CountText->SetActive(count > 0);
    button.CountLabel->SetText(std::to_string(count));
    button.GetText->SetActive(count == 0);
  };
  update(_headstart, CurrencyType::HeadStarts);
  update(_scoreBooster, CurrencyType::ScoreBoosters);
}

// Listens to both tiers and reads both anew, so it does not matter which of them changed.
void BoosterPanel::HandleTierChanged() {
  UpdateSpeedometerVisibility();
  _headstart.Speedometer->SetTier(_boosterSystem->HeadstartTier());
  _scoreBooster.Speedometer->SetTier(_boosterSystem->ScoreBoosterTier());
}

// Both speedometers share one visibility. An active headstart is enough to show them, while an
// active score booster shows them only as long as its own button is on offer.
void BoosterPanel::UpdateSpeedometerVisibility() {
  const bool areVisible = _boosterSystem->HeadstartActive() ||
                          (_boosterSystem->ScoreBoosterActive() && _boosterSystem->ScoreBoosterViewTimer > 0);
  _headstart.Speedometer->SetVisible(areVisible);
  _scoreBooster.Speedometer->SetVisible(areVisible);
}

// The view timers alone do not rule out a press during a pause, in a countdown or after a death,
// so each press is checked here.
bool BoosterPanel::CanUseBooster() const {
  return !_runPaused->Value() && !_countdownActive->Value() && _isAlive->Value();
}

// The timer is tested again because a press can arrive after the offer has run out but before
// HandleFrame has hidden the button. The number owned is not tested here: a press at zero also
// reaches the booster system.
void BoosterPanel::HandleOnHeadstartButtonPressed() {
  if (!CanUseBooster() || _boosterSystem->HeadstartViewTimer <= 0) return;
  StopGlow(_headstart);
  _boosterSystem->UseHeadstart();
}

void BoosterPanel::HandleOnScoreBoosterButtonPressed() {
  if (!CanUseBooster() || _boosterSystem->ScoreBoosterViewTimer <= 0) return;
  StopGlow(_scoreBooster);
  _boosterSystem->UseScoreBooster();
}

}  // namespace Tevo::Vaskor
