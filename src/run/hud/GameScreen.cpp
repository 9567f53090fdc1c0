/*
 * Keeps the HUD in step with the run, partly by polling and partly by events. In each frame the
 * score, coins, keys and multiplier are compared with what the labels last showed, and only
 * changed ones are written. Deaths, revives, token pickups and indicators that come or go are
 * handled by listeners added on wake. The indicator handlers share one list of active indicators,
 * and a single method sorts it and gives out the slots.
 */
#include "run/hud/GameScreen.h"

#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "device/environments/EnvironmentHandler.h"
#include "meta/PlayerScore.h"
#include "offers/tokens/SeasonTokenAssetSystem.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "run/hud/BoosterPanel.h"
#include "run/hud/PowerupIndicator.h"
#include "run/score/ScoreMultiplier.h"
#include "ui/kit/ModelStage.h"
#include "ui/widgets/LabelHelpers.h"

namespace Tevo::Vaskor {

void GameScreen::Describe(TypeBuilder<GameScreen>& type) {
  type.Base<Slice>();
  type.Field("_playerPausedRun", &GameScreen::_playerPausedRun);
  type.Field("_seasonTokenPickedUp", &GameScreen::_seasonTokenPickedUp);
  type.Field("_characterDiedEvent", &GameScreen::_characterDiedEvent);
  type.Field("_playerRevivedEvent", &GameScreen::_playerRevivedEvent);
  type.Field("_boosterPanel", &GameScreen::_boosterPanel);
  type.Field("_coinsText", &GameScreen::_coinsText);
  type.Field("_keysGroup", &GameScreen::_keysGroup);
  type.Field("_keysText", &GameScreen::_keysText);
  type.Field("_keysVariable", &GameScreen::_keysVariable);
  type.Field("_pauseButton", &GameScreen::_pauseButton);
  type.Field("_scoreContainer", &GameScreen::_scoreContainer);
  type.Field("_scoreText", &GameScreen::_scoreText);
  type.Field("_scoreFormat", &GameScreen::_scoreFormat);
  type.Field("_scoreMultiplier", &GameScreen::_scoreMultiplier);
  type.Field("_multiplierText", &GameScreen::_multiplierText);
  type.Field("_multiplierFormat", &GameScreen::_multiplierFormat);
  type.Field("_powerupIndicators", &GameScreen::_powerupIndicators);
  type.Field("_powerupPositions", &GameScreen::_powerupPositions);
  type.Field("_seasonTokenAssetSystem", &GameScreen::_seasonTokenAssetSystem);
  type.Field("_seasonHuntImage", &GameScreen::_seasonHuntImage);
  type.Field("_seasonHuntGroup", &GameScreen::_seasonHuntGroup);
  type.Field("_seasonHuntText", &GameScreen::_seasonHuntText);
  type.Field("_seasonHuntFormat", &GameScreen::_seasonHuntFormat);
  type.Field("_debugGroup", &GameScreen::_debugGroup);
  type.Operation("PauseButtonClicked", &GameScreen::PauseButtonClicked);
}

void GameScreen::HandleWake() {
  if (_seasonTokenPickedUp) _seasonTokenPickedUp->AddListener(this, &GameScreen::UpdateSeasonHunt);
  if (_characterDiedEvent) _characterDiedEvent->AddListener(this, [this] { _pauseButton->SetActive(false); });
  if (_playerRevivedEvent) _playerRevivedEvent->AddListener(this, [this] { _pauseButton->SetActive(true); });
  for (const auto& indicator : _powerupIndicators) {
    indicator->Shown.Add(this, &GameScreen::HandleIndicatorShown);
    indicator->Hidden.Add(this, &GameScreen::HandleIndicatorHidden);
  }
}

void GameScreen::PrepareShow() {
  Slice::PrepareShow();
  // A death may have hidden the button without a revive to bring it back, so each showing starts
  // with it visible.
  _pauseButton->SetActive(true);
  UpdateLabels();
  _boosterPanel->Prepare();
  UpdateSeasonHunt();
  // The debug group is switched only when the environment is answered. Until then it keeps the
  // state it had.
  const auto showDebugOptions = [this](const auto& client) { _debugGroup->SetActive(client.ShowDebugOptions()); };
  Components::Build::Environment::EnvironmentHandler::RequestClientEnvironment({this, showDebugOptions});
}

void GameScreen::PauseButtonClicked() { _playerPausedRun->Raise(); }

void GameScreen::UpdateLabels() {
  // Stores the new value and compares it with the old one that std::exchange returns: with 4 shown
  // and 5 coming in, 5 is kept and 4 != 5 reports a change. The stored values start at -1, so a
  // first value of 0 is written too.
  const auto changes = [](int& shown, int value) { return std::exchange(shown, value) != value; };
  const PlayerScore& score = _scoreContainer->PlayerScore;
  if (changes(_lastCoinPickup, score.CoinsPickedUp)) _coinsText->SetText(std::to_string(_lastCoinPickup));
  // The first pass without keys counts as a change from -1 to 0, and that is what hides the group.
  if (changes(_lastKeys, _keysVariable->Value())) {
    _keysGroup->SetActive(_lastKeys > 0);
    _keysText->SetText(std::to_string(_lastKeys));
  }
  if (changes(_lastPointsEarned, score.PointsEarned())) _scoreText->SetText(Format(_scoreFormat, _lastPointsEarned));
  if (changes(_lastMultiplier, _scoreMultiplier->ScoreMultiplierDisplayValue()))
    _multiplierText->SetText(Format(_multiplierFormat, _lastMultiplier));
}

void GameScreen::InitializeIndicators() {
  for (const auto& indicator : _powerupIndicators) indicator->Initialize();
}

// An indicator that reports itself again must not be listed twice, or it would take two slots. It
// is still sorted anew, because its duration may have changed.
void GameScreen::HandleIndicatorShown(const Handle<PowerupIndicator>& indicator) {
  if (std::ranges::count(_activeIndicators, indicator) == 0) _activeIndicators.push_back(indicator);
  SortActivePowerupIndicators(indicator);
}

// An indicator that was not listed leaves the slots untouched. Otherwise nullptr marks none as
// new, so the remaining ones slide up to close the gap.
void GameScreen::HandleIndicatorHidden(const Handle<PowerupIndicator>& indicator) {
  if (std::erase(_activeIndicators, indicator) > 0) SortActivePowerupIndicators(nullptr);
}

// With durations of 10 and 4 in the list, a new one of 7 goes to slot 1 and appears there, while
// the 4 slides from slot 1 to slot 2. The stable sort keeps equal durations from swapping places.
// There must be at least as many positions as active indicators, since at() throws beyond the end.
void GameScreen::SortActivePowerupIndicators(const PowerupIndicator* newIndicator) {
  std::ranges::stable_sort(_activeIndicators, std::greater(),
                           [](const auto& indicator) { return indicator->Duration(); });
  for (std::size_t i = 0; i < _activeIndicators.size(); ++i)
    _activeIndicators[i]->SetPosition(_powerupPositions.at(i), _activeIndicators[i].Get() == newIndicator);
}

// The group is hidden first and stays so without an active hunt, without a next reward, or until
// the token has arrived. A reward is asked for only while a hunt is active, so a non-null reward
// also means that ActiveSeasonHunt may be used below. With 7 tokens picked up and 10 required, the
// default format gives 7/10.
void GameScreen::UpdateSeasonHunt() {
  _seasonHuntGroup->SetActive(false);
  const auto& hunts = Hub::Hunts();
  const auto reward = hunts.ActiveSeasonHunt() ? hunts.GetNextAllowedRewardData() : nullptr;
  if (!reward) return;
  _seasonHuntText->SetText(
      Format(_seasonHuntFormat, hunts.SeasonHuntState().TokensPickedUpThisSeason, reward->TokensRequired));
  _seasonTokenAssetSystem->RequestSeasonTokenOrDefault(hunts.ActiveSeasonHunt()->SeasonTokenId,
                                                       {this, &GameScreen::ShowSeasonToken});
}

// Answers the request from UpdateSeasonHunt. The group becomes visible only here, after the count
// has been set, so count and picture appear together.
void GameScreen::ShowSeasonToken(const Handle<SeasonTokenConfiguration>& token) {
  _seasonHuntGroup->SetActive(true);
  _seasonHuntImage->Show(token->MenuToken);
}

}  // namespace Tevo::Vaskor
