/*
 * Describes the rewards handed out for videos, social links and waiting, with the limits on each,
 * and finds a mini offer by its reward. Rewards are nested in the data, while loot tables are
 * referred to by key.
 */
#include "meta/data/FreeStuffData.h"

#include "meta/Describing.h"
#include "meta/data/LootData.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor::Meta::Data {

void FreeStuffMiniOfferData::Describe(TypeBuilder<FreeStuffMiniOfferData>& type) {
  type.Field("reward", &FreeStuffMiniOfferData::Reward, Required{});
  // Zero views is a valid limit here, whereas the daily uses of free coins start at 1.
  type.Field("maxNumberOfViews", &FreeStuffMiniOfferData::MaxNumberOfViews, Required{}, MinimumValue{0});
}

const FreeStuffMiniOfferData* FreeStuffData::GetMiniOfferData(std::string_view rewardId) const {
  // Offers have no ID of their own, so the reward's ID stands in for it. If two offers share a
  // reward ID, the first one wins. The pointer leads into MiniOffers and lasts only while that
  // vector is unchanged.
  for (const FreeStuffMiniOfferData& offer : MiniOffers)
    if (offer.Reward.ID == rewardId) return &offer;
  // A miss is logged as well as returned as null, so probing for offers that may not exist fills
  // the log.
  Console::WriteWarning("Cannot find mini offer data for ${0}", rewardId);
  return nullptr;
}

void FreeStuffData::Describe(TypeBuilder<FreeStuffData>& type) {
  type.Field("dailyVideoFirst", &FreeStuffData::DailyVideoFirstReward, Required{});
  type.Field("dailyVideoSecond", &FreeStuffData::DailyVideoSecond, Required{});
  type.Field("dailyVideoThirdPlus", &FreeStuffData::DailyVideoThirdPlusLootTable, Required{}, JsonSerializeKeyOnly{});
  type.Field("freeCoins", &FreeStuffData::FreeCoinsLootTable, Required{}, JsonSerializeKeyOnly{});
  type.Field("freeCoinsMaxDailyUses", &FreeStuffData::FreeCoinsMaxDailyUses, Required{}, MinimumValue{1});
  type.Field("miniOffers", &FreeStuffData::MiniOffers, Required{}, ArrayMaxItems{3});
  type.Field("socialMediaLinks", &FreeStuffData::SocialMediaLinks, Required{}, ArrayMaxItems{3});
  type.Field("socialMediaReward", &FreeStuffData::SocialMediaReward, Required{});
  type.Field("freeLootBoxTime", &FreeStuffData::FreeLootBoxTime, Required{}, MinimumValue{0});
  type.Field("freeLootBoxReward", &FreeStuffData::FreeLootBoxReward, Required{});
  // The stored name has a lower-case f, unlike the member; change it only together with the data.
  type.Field("additionalfacebookConnectRewards", &FreeStuffData::AdditionalFacebookConnectRewards, Required{});
}

}  // namespace Tevo::Vaskor::Meta::Data
