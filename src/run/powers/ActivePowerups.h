#pragma once

#include <vector>

#include "core/variables/Variables.h"

namespace Tevo::Vaskor {

/// The flags and tiers of the running powers, which scoring, boosters, effects and the HUD share.
class ActivePowerups : public Asset {
 public:
  static void Describe(TypeBuilder<ActivePowerups>& type);

  /// Takes the bought coin doubler from the profile.
  void Initialize();
  /// For a new run. The coin doubler and the plus-ten flag stay as they are.
  void Reset();
  /// 1, 2 or 4: the power and the bought doubler each double it.
  int CoinsPerPickup() const;

  Handle<Common::BoolVariable> DoubleScorePowerupActive;
  Handle<Common::BoolVariable> DoubleCoinsPowerupActive;
  Handle<Common::BoolVariable> DoubleCoinsBoosterActive;
  Handle<Common::BoolVariable> PlusTenScoreModifierActive;
  /// From 1 to 3; 0 while the booster is not in use.
  Handle<Common::IntVariable> HeadstartTier;
  Handle<Common::IntVariable> ScoreBoosterTier;

 private:
  /// The share of its time that each timed power has left.
  std::vector<Handle<Common::FloatVariable>> _powerupDurations;
};

}  // namespace Tevo::Vaskor
