/*
 * Decides when two of the game's own rules hold adverts back. One compares a run's count with the
 * game data at each question; the other compares the clock with a time that its event listener
 * moves forward.
 */
#include "ads/configuration/CappingRules.h"

#include "core/variables/Variables.h"
#include "meta/GameDataManager.h"
#include "meta/data/ReviveCostsData.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void ReviveWithAdsConditional::Describe(TypeBuilder<ReviveWithAdsConditional>& type) {
  type.Base<ClientCappingConditional>();
  type.Field("_reviveWithAdsCount", &ReviveWithAdsConditional::_reviveWithAdsCount);
}

bool ReviveWithAdsConditional::IsPlacementCapped() const {
  // Reaching the cap is enough: with a cap of 2, counts 0 and 1 pass and 2 is capped.
  return _reviveWithAdsCount->Value() >= Meta::GameDataManager::Instance().ReviveCosts()->ReviveWithAdsPerRunCap;
}

void InterstitialIntervalConditional::Describe(TypeBuilder<InterstitialIntervalConditional>& type) {
  type.Base<ClientCappingConditional>();
  type.Field("_seconds", &InterstitialIntervalConditional::_seconds);
  type.Field("_interstitialShown", &InterstitialIntervalConditional::_interstitialShown);
}

bool InterstitialIntervalConditional::IsPlacementCapped() const {
  // With 600 seconds and _lastShownAt still 0, this caps until the clock reads 600. An advert
  // shown at 700 caps until 1300.
  return Time::UnscaledNow() - _lastShownAt < _seconds;
}

void InterstitialIntervalConditional::HandleEnable() {
  if (_interstitialShown) _interstitialShown->AddListener(this, &InterstitialIntervalConditional::HandleShown);
}

void InterstitialIntervalConditional::HandleShown(const InterstitialEventData&) { _lastShownAt = Time::UnscaledNow(); }

}  // namespace Tevo::Vaskor
