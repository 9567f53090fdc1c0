/*
 * Turns run events into points. Distance, pickups and headstart awards pass through `AddScore`,
 * which applies the current multiplier and copies the container's total into `_runScore`. Coins
 * are merely counted during the run and get their points in `HandlePlayerQuitRun`. The listeners
 * live in one subscription set, from `HandleEnable` to `HandleDisable`, and `Reset` has to run
 * before a new run's distance counts.
 */
#include "run/score/PlayerScoreController.h"

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "meta/PlayerScore.h"
#include "platform/types/TypeBuilder.h"
#include "run/powers/ActivePowerups.h"
#include "run/score/ScoreMultiplier.h"

namespace Tevo::Vaskor {

void PlayerScoreController::Describe(TypeBuilder<PlayerScoreController>& type) {
  type.Base<Component>();
  type.Field("_pointsPerPickup", &PlayerScoreController::_pointsPerPickup);
  type.Field("_pointsPerCoin", &PlayerScoreController::_pointsPerCoin);
  type.Field("_pointsPerDistance", &PlayerScoreController::_pointsPerDistance);
  type.Field("_headstartTierPoints", &PlayerScoreController::_headstartTierPoints);
  type.Field("_runStarted", &PlayerScoreController::_runStarted);
  type.Field("_playerQuitRun", &PlayerScoreController::_playerQuitRun);
  type.Field("_coinPickedUp", &PlayerScoreController::_coinPickedUp);
  type.Field("_pickupEvents", &PlayerScoreController::_pickupEvents);
  type.Field("_distancePassed", &PlayerScoreController::_distancePassed);
  type.Field("_runScore", &PlayerScoreController::_runScore);
  type.Field("_scoreContainer", &PlayerScoreController::_scoreContainer);
  type.Field("_scoreMultiplier", &PlayerScoreController::_scoreMultiplier);
  type.Field("_activePowerups", &PlayerScoreController::_activePowerups);
}

void PlayerScoreController::HandleEnable() {
  // Every listener below is tied to this set, so resetting it in `HandleDisable` is enough to end
  // them together.
  Common::Subscriptions* const my = &_subscriptions.emplace();
  _headstartPoints.Duration = HeadstartAwardDuration;
  _runStarted->AddListener(my, this, &PlayerScoreController::Reset);
  _playerQuitRun->AddListener(my, this, &PlayerScoreController::HandlePlayerQuitRun);
  _coinPickedUp->AddListener(my, this, &PlayerScoreController::HandleCoinPickedUp);
  for (const auto& pickup : _pickupEvents) pickup->AddListener(my, this, &PlayerScoreController::HandlePickup);
  _distancePassed->OnChanged.Add(my, this, &PlayerScoreController::HandleDistanceChanged);
  _activePowerups->HeadstartTier->OnChanged.Add(my, this, &PlayerScoreController::HandleHeadstartTierChanged);
}

void PlayerScoreController::HandleDisable() { _subscriptions.reset(); }

void PlayerScoreController::Reset() {
  _runScore->SetValue(0);
  _scoreContainer->PlayerScore.Reset();
  // If this kept the last run's distance, say 3000, the new run would earn nothing for distance
  // until it had passed 3000.
  _lastDistanceAdded = 0;
  // Both ends go to zero, so that headstart points not yet paid out don't flow into the next run.
  _headstartPoints.Value = _headstartPoints.Target = 0;
}

void PlayerScoreController::AddScore(float points) {
  // The multiplier is read at the time of the award, so a later change doesn't touch points
  // already earned. A pickup of 30 at a multiplier of 8 adds 240.
  _scoreContainer->PlayerScore.AddPoints(points * static_cast<float>(_scoreMultiplier->ScoreMultiplierValue()));
  _runScore->SetValue(_scoreContainer->PlayerScore.PointsEarned());
}

void PlayerScoreController::HandleDistanceChanged(float distance) {
  const float gain = distance - _lastDistanceAdded;
  // A fall in distance is ignored and the mark stays where it was, so the same stretch isn't paid
  // twice. From 100 to 112.5 the gain is 12.5.
  if (gain <= 0) return;
  _lastDistanceAdded = distance;
  AddScore(gain * _pointsPerDistance);
  // The headstart award is advanced here alone, so it flows in only while the distance grows. It
  // passes through `AddScore` and is multiplied too.
  if (const int award = _headstartPoints.Update(); award >= 1) AddScore(static_cast<float>(award));
}

void PlayerScoreController::HandleCoinPickedUp() {
  // Changes the coin count but not `_runScore`.
  _scoreContainer->PlayerScore.AddCoins(_activePowerups->CoinsPerPickup());
}

void PlayerScoreController::HandleHeadstartTierChanged(int tier) {
  // With the default list, tier 2 sets a target of 650. A tier of 0, or one beyond the list,
  // leaves the target alone, so an award that is under way still finishes.
  if (tier >= 1 && tier <= std::ssize(_headstartTierPoints)) _headstartPoints.Target = _headstartTierPoints[tier - 1];
}

void PlayerScoreController::HandlePlayerQuitRun() {
  PlayerScore& score = _scoreContainer->PlayerScore;
  // Coins are paid with the lasting multiplier alone, without booster, mystery power or doubling.
  // This must come before the total is read below, or `_runScore` would lack them.
  score.SetEndGameScore(_pointsPerCoin, _scoreMultiplier->CoinScoreMultiplier());
  score.LogScores();
  _runScore->SetValue(score.PointsEarned());
}

}  // namespace Tevo::Vaskor
