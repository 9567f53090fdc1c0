#include "screens/menus/shop/FreeTokenBox.h"

#include <utility>

#include "controllers/Hub.h"
#include "meta/profile/ProfileState.h"
#include "offers/rewards/RewardViewSystem.h"
#include "screens/menus/shop/ShopCatalogue.h"

namespace Tevo::Vaskor {

// Showing the box holds it in the profile, so one save has both the box and the claim.
void GiveFreeTokenBoxOnce(const RewardViewSystem& rewardViews) {
  bool& isClaimed = Hub::Profile()->FreeStuffInfo.FreeTokenBoxClaimed;
  if (std::exchange(isClaimed, true)) return;
  isClaimed =
      rewardViews.ShowRewardView({Meta::Data::RewardType::LootBox, TokenBoxId}, RewardPlacement::Store) != nullptr;
}

}  // namespace Tevo::Vaskor
