#include "meta/data/ShopData.h"

#include "meta/Describing.h"
#include "meta/Lookup.h"
#include "meta/data/LootData.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor::Meta::Data {

bool ProductGroupData::ContainsProduct(const ProductData& product) const {
  return std::any_of(Products.begin(), Products.end(), [&](const auto& listed) { return listed.get() == &product; });
}

void ProductGroupData::Describe(TypeBuilder<ProductGroupData>& type) {
  type.Field("id", &ProductGroupData::Id, JsonKey{});
  type.Field("name", &ProductGroupData::Name);
  type.Field("subtitle", &ProductGroupData::Subtitle);
  type.Field("products", &ProductGroupData::Products, Required{}, JsonSerializeKeyOnly{});
}

void ShopWidgetData::Describe(TypeBuilder<ShopWidgetData>& type) {
  type.Field("widget", &ShopWidgetData::Widget, Required{});
  type.Field("text", &ShopWidgetData::Text);
  type.Field("product", &ShopWidgetData::Product, JsonSerializeKeyOnly{});
  type.Field("promotion", &ShopWidgetData::Promotion);
}

void ShopLayoutData::Describe(TypeBuilder<ShopLayoutData>& type) {
  type.Field("layout", &ShopLayoutData::Layout);
  type.Field("identifier", &ShopLayoutData::Identifier);
  type.Field("widgets", &ShopLayoutData::Widgets, Required{});
}

void BoostsData::Describe(TypeBuilder<BoostsData>& type) {
  type.Field("singleUseGroup", &BoostsData::SingleUseGroup, Required{}, JsonSerializeKeyOnly{});
  type.Field("upgrades", &BoostsData::Upgrades, Required{}, ByPosition{}, JsonSerializeKeyOnly{});
}

void FreeStuffMiniOfferData::Describe(TypeBuilder<FreeStuffMiniOfferData>& type) {
  type.Field("reward", &FreeStuffMiniOfferData::Reward, Required{});
  type.Field("maxNumberOfViews", &FreeStuffMiniOfferData::MaxNumberOfViews, Required{}, MinimumValue{0});
}

const FreeStuffMiniOfferData* FreeStuffData::GetMiniOfferData(std::string_view rewardId) const {
  for (const FreeStuffMiniOfferData& offer : MiniOffers)
    if (offer.Reward.ID == rewardId) return &offer;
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
  type.Field("additionalfacebookConnectRewards", &FreeStuffData::AdditionalFacebookConnectRewards, Required{});
}

std::shared_ptr<ProductGroupData> ShopData::GetProductGroup(std::string_view id) const {
  return FindBy(Groups, &ProductGroupData::Id, id);
}

std::shared_ptr<ShopLayoutData> ShopData::FindShopLayoutData(std::string_view identifier) const {
  return FindBy(ShopLayout, &ShopLayoutData::Identifier, identifier);
}

void ShopData::Describe(TypeBuilder<ShopData>& type) {
  type.Attributes(ValidatableData{});
  type.Field("valuePacksGroupId", &ShopData::ValuePacksGroupId, Required{}, TypedKeyReference::To<ProductGroupData>());
  type.Field("groups", &ShopData::Groups, Required{});
  type.Field("shopLayout", &ShopData::ShopLayout, Required{});
  type.Field("boosts", &ShopData::Boosts, Required{});
  type.Field("freeStuff", &ShopData::FreeStuff, Required{});
}

}  // namespace Tevo::Vaskor::Meta::Data
