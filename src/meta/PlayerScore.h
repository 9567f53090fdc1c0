#pragma once

#include "platform/events/Event.h"
#include "platform/objects/Asset.h"

namespace Tevo::Vaskor {

/// The result of a run. It stands until the next one starts. Sums stop at the limit of 32 bits.
class PlayerScore {
 public:
  Event<> OnCoinsChanged;
  Event<> OnPointsChanged;

  /// Rounded down.
  int PointsEarned() const;
  // Adding nothing raises nothing.
  void AddCoins(int coins);
  void AddPoints(float points);

  /// Adds the coins' worth to the points, and compares the sum with the profile's high score.
  void SetEndGameScore(int pointsPerCoin, int coinScoreMultiplier);
  void Reset();
  void LogScores() const;

  int CoinsPickedUp = 0;
  int EndGamePoints = 0;
  bool IsNewHighScore = false;

 private:
  /// A float would stop counting single steps in a long run.
  double _pointsEarned = 0;
};

/// The way to the run's score. There is one: "@PlayerScoreContainer".
class PlayerScoreContainer : public Asset {
 public:
  Vaskor::PlayerScore PlayerScore;

 private:
  void HandleLoad() override { SetFlags(HideFlags::KeptWhenUnused); }
};

}  // namespace Tevo::Vaskor
