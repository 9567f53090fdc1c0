#include "ads/configuration/CappingRules.h"

#include "core/variables/Variables.h"
#include "meta/GameDataManager.h"
#include "meta/data/ReviveCostsData.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void ReviveWithAdsConditional::Describe(TypeBuilder<ReviveWithAdsConditional>& type) {
  type.Base<ClientCappingConditional>();
  type.Field("_reviveWithAdsCount", &ReviveWithAdsConditional::_reviveWithAdsCount);
}

bool ReviveWithAdsConditional::IsPlacementCapped() const {
  return _reviveWithAdsCount->Value() >= Meta::GameDataManager::Instance().ReviveCosts()->ReviveWithAdsPerRunCap;
}

}  // namespace Tevo::Vaskor
