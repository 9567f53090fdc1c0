/*
 * Keeps the running points and coins of a run and turns them into a final score. Points gather as
 * a fraction and are cut to whole numbers only when read.
 */
#include "meta/PlayerScore.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "meta/IGameState.h"
#include "meta/profile/ProfileState.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor {
namespace {

// Clamping comes before the cast, because casting a double outside the range of int is undefined.
// 12.9 gives 12, and -0.5 gives -1.
int WholePoints(double points) {
  return static_cast<int>(
      std::clamp<double>(std::floor(points), std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

}  // namespace

int PlayerScore::PointsEarned() const { return WholePoints(_pointsEarned); }

void PlayerScore::AddCoins(int coins) {
  if (coins == 0) return;
  CoinsPickedUp += coins;
  OnCoinsChanged.Raise();
}

void PlayerScore::AddPoints(float points) {
  if (points == 0) return;
  _pointsEarned += points;
  OnPointsChanged.Raise();
}

void PlayerScore::SetEndGameScore(int pointsPerCoin, int coinScoreMultiplier) {
  // The cast makes the whole product a double, so it cannot overflow int. 1000.7 points and 50
  // coins at 2 points times 3 give 1300.
  EndGamePoints = WholePoints(_pointsEarned + static_cast<double>(pointsPerCoin) * coinScoreMultiplier * CoinsPickedUp);
  const auto profile = IGameState::CurrentProfile();
  // A tie is no new high score, so this must run before the profile takes over the new score.
  // Without a profile the bar is 0.
  IsNewHighScore = (profile ? profile->Highscore : 0) < EndGamePoints;
}

void PlayerScore::Reset() {
  _pointsEarned = 0;
  CoinsPickedUp = 0;
  // Both sums are cleared before either event, so no listener sees a half-reset score.
  OnCoinsChanged.Raise();
  OnPointsChanged.Raise();
}

void PlayerScore::LogScores() const {
  Console::WriteInfo("Coins picked up {0}. Points earned: {1}", CoinsPickedUp, PointsEarned());
  Console::WriteInfo("End game score {0}. End game coins: {1}", EndGamePoints, CoinsPickedUp);
}

}  // namespace Tevo::Vaskor
