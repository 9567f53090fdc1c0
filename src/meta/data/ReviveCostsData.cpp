/*
 * Binds the revive settings to the game data and sets a lower bound for each of them. The whole
 * section must be spelled out: the defaults in the struct serve objects made in code, not gaps in
 * the data.
 */
#include "meta/data/ReviveCostsData.h"

#include "meta/Describing.h"

namespace Tevo::Vaskor::Meta::Data {

void ReviveCostsData::Describe(TypeBuilder<ReviveCostsData>& type) {
  type.Attributes(ValidatableData{});
  // The bound lies above zero, so an offer that lasts no time is rejected. The struct's own
  // default of 0 would fail it as well.
  type.Field("reviveTime", &ReviveCostsData::ReviveTime, Required{}, MinimumValue{0.1});
  type.Field("minTimeToDismiss", &ReviveCostsData::MinTimeToDismiss, Required{}, MinimumValue{0});
  type.Field("baseKeyCost", &ReviveCostsData::BaseKeyCost, Required{}, MinimumValue{0});
  type.Field("keyCostMultiplier", &ReviveCostsData::KeyCostMultiplier, Required{}, MinimumValue{0});
  type.Field("keyCostCap", &ReviveCostsData::KeyCostCap, Required{}, MinimumValue{0});
  type.Field("reviveWithAdsPerRunCap", &ReviveCostsData::ReviveWithAdsPerRunCap, Required{}, MinimumValue{0});
  type.Field("firstAllowedRunForAdsRevive", &ReviveCostsData::FirstAllowedRunForAdsRevive, Required{}, MinimumValue{0});
  type.Field("firstAllowedRunForKeysRevive", &ReviveCostsData::FirstAllowedRunForKeysRevive, Required{},
             MinimumValue{0});
}

}  // namespace Tevo::Vaskor::Meta::Data
