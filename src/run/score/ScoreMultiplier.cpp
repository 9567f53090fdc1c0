/*
 * Computes the score multiplier on request from shared variables, so there is no stored total to
 * keep up to date. The real and the displayed value share one formula and differ just in where the
 * two run terms come from. `Reset` hooks the booster's term to its tier, and after that tier
 * changes keep it current.
 */
#include "run/score/ScoreMultiplier.h"

#include "platform/types/TypeBuilder.h"
#include "run/powers/ActivePowerups.h"
#include "run/score/ScoreIntVariable.h"

namespace Tevo::Vaskor {

void ScoreMultiplier::Describe(TypeBuilder<ScoreMultiplier>& type) {
  type.Base<Asset>();
  type.Field("_missionMultiplier", &ScoreMultiplier::_missionMultiplier);
  type.Field("_cityScoreMultiplier", &ScoreMultiplier::_cityScoreMultiplier);
  type.Field("_characterMultiplier", &ScoreMultiplier::_characterMultiplier);
  type.Field("_mysteryPowerupMultiplier", &ScoreMultiplier::_mysteryPowerupMultiplier);
  type.Field("_boosterMultiplier", &ScoreMultiplier::_boosterMultiplier);
  type.Field("_activePowerups", &ScoreMultiplier::_activePowerups);
  type.Field("_boosterTierMultiplier", &ScoreMultiplier::_boosterTierMultiplier);
}

int ScoreMultiplier::ScoreMultiplierValue() const {
  return WithRunTerms(_boosterMultiplier->Value(), _mysteryPowerupMultiplier->Value());
}

int ScoreMultiplier::ScoreMultiplierDisplayValue() const {
  return WithRunTerms(_boosterMultiplier->DisplayValue, _mysteryPowerupMultiplier->DisplayValue);
}

int ScoreMultiplier::WithRunTerms(int booster, int mystery) const {
  // Doubling applies to the whole sum: lasting terms of 13, a booster of 5 and a mystery term of 3
  // make 21, or 42 with the powerup. It isn't counted up, so the displayed value jumps when it
  // starts or ends.
  return (CoinScoreMultiplier() + booster + mystery) * (_activePowerups->DoubleScorePowerupActive->Value() ? 2 : 1);
}

int ScoreMultiplier::MissionSetMultiplier() const { return _missionMultiplier->Value(); }
int ScoreMultiplier::CitiesMultiplier() const { return _cityScoreMultiplier->Value(); }
int ScoreMultiplier::CharactersMultiplier() const { return _characterMultiplier->Value(); }

void ScoreMultiplier::Reset() {
  auto& tierChanged = _activePowerups->ScoreBoosterTier->OnChanged;
  // Removed before it is added, because `Reset` runs again for each run and the handler would
  // otherwise pile up.
  tierChanged.Remove(this, &ScoreMultiplier::HandleHeadstartTierChanged);
  tierChanged.Add(this, &ScoreMultiplier::HandleHeadstartTierChanged);
  _mysteryPowerupMultiplier->SetValue(0);
}

void ScoreMultiplier::HandleHeadstartTierChanged(int) {
  // Reads the tier from the variable and ignores the argument, so the result depends on the
  // current tier alone.
  const int tier = _activePowerups->ScoreBoosterTier->Value();
  const bool isKnown = tier >= 1 && tier <= std::ssize(_boosterTierMultiplier);
  // With the default list, tier 1 gives 5 and tier 3 gives 7. Tier 0 or 4 gives 0, which takes the
  // booster's term out of the sum.
  _boosterMultiplier->SetValue(isKnown ? _boosterTierMultiplier[tier - 1] : 0);
}

}  // namespace Tevo::Vaskor
