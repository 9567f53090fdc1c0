#pragma once

#include <vector>

#include "platform/objects/Asset.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Adds up the run's score multiplier from its five terms. There is one: "@ScoreMultiplier".
class ScoreMultiplier : public Asset {
 public:
  static void Describe(TypeBuilder<ScoreMultiplier>& type);

  int ScoreMultiplierValue() const;
  /// The same while the booster's and the mystery power's terms count up.
  int ScoreMultiplierDisplayValue() const;
  /// Only the three terms that last beyond a run.
  int CoinScoreMultiplier() const { return MissionSetMultiplier() + CitiesMultiplier() + CharactersMultiplier(); }

  int MissionSetMultiplier() const;
  int CitiesMultiplier() const;
  int CharactersMultiplier() const;

  /// At the start of every run.
  void Reset();
  /// Makes the booster's term follow the score booster's tier.
  void HandleHeadstartTierChanged(int newValue);

 private:
  int WithRunTerms(int booster, int mystery) const;

  Handle<Common::IntVariable> _missionMultiplier;
  Handle<Common::IntVariable> _cityScoreMultiplier;
  Handle<Common::IntVariable> _characterMultiplier;
  Handle<ScoreIntVariable> _mysteryPowerupMultiplier;
  Handle<ScoreIntVariable> _boosterMultiplier;
  Handle<ActivePowerups> _activePowerups;
  /// For the tiers from 1 on.
  std::vector<int> _boosterTierMultiplier{5, 6, 7};
};

}  // namespace Tevo::Vaskor
