#include "game/Shopper.h"

#include <algorithm>

#include "controllers/GameStateManager.h"
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/rewards/BaseFreeStuffMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "meta/data/AllSections.h"
#include "meta/profile/ProfileState.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

namespace {

GameStateManager& TheHub() { return GameStateManager::Instance(); }

bool IsLacked(const ProductData& product) {
  const ProfileState& profile = *TheHub().Profile();
  const ProductItemData& item = product.Items.front();
  if (product.ProductType == ProductType::CurrencyPack) return false;
  if (product.CanOnlyBeBoughtOnce) return !profile.OwnsProduct(product.Id);
  if (product.ProductType == ProductType::Upgrade) return profile.UpgradeInfo.GetPowerupLevel(item.Id) < item.Value;
  return TheHub().RewardsController().IsRewardAvailable(TheHub().ShopController().GetRewardsFromProduct(product).at(0));
}

}  // namespace

void Shopper::Collect() {
  using enum RewardOrigin;
  TheHub().HuntsController().RedeemAllSeasonHuntRewards();
  for (const RewardOrigin origin : {Default, Pickup, SeasonHunt, WordHunt, Mission, CharacterEventHunt})
    while (const auto box = TheHub().RewardsController().DequeueNextLootBoxInQueue(origin)) Open(*box);
  TheHub().HuntsController().CharacterHuntState().PendingCharacterRewards.clear();
  BaseAchievementsMetaController& achievements = TheHub().AchievementsController();
  for (const auto& achievement : std::vector(achievements.AllAchievements()))
    achievements.CollectAchievement(*achievement);
}

void Shopper::TakeFreeBox() {
  if (TheHub().FreeStuffController().GetTimeToNextFreeLootBox() > 0) return;
  if (const auto box = TheHub().FreeStuffController().HandleCollectFreeLootBox()) Open(box->ID);
}

ProductList Shopper::Spend() {
  ProductList bought;
  for (bool hasBought = true; hasBought;) {
    const ProductList wishes = Wishes();
    const auto wish = std::ranges::find_if(wishes, [&](const auto& product) { return Buy(product->Id); });
    hasBought = wish != wishes.end();
    if (hasBought) bought.push_back(*wish);
  }
  return bought;
}

bool Shopper::Buy(const std::string& productId) {
  const auto product = TheHub().DataManager().Products()->GetProduct(productId);
  bool isBought = false;
  TheHub().ShopController().TryPurchaseProduct(
      product, [&](const PurchaseEventData& result) { isBought = result.Status == PurchaseStatus::Success; });
  if (isBought && product->ProductType == ProductType::LootBox) Open(product->Items.front().Id);
  return isBought;
}

ProductList Shopper::Wishes() const {
  ProductList wishes = TheHub().RewardsController().GetPurchasablePowerupUpgrades();
  const auto add = [&](const ProductList& products, bool isOwned) {
    for (const auto& product : products) {
      wishes.push_back(product);
      if (!isOwned) break;  // The others need the first.
    }
  };
  TheHub().CharactersController().ForceRefreshAvailableCharacters();
  for (const auto& character : TheHub().CharactersController().GetAvailableCharacters()) {
    const ProductList outfits = character->Data->GetOutfitProducts();
    const bool isSold =
        character->Data->IsUnlockableByTokens() ||
        TheHub().ShopController().IsProductInGroup(character->Data->Outfits[0]->UnlockProduct, "characters");
    if (isSold || character->IsOwned()) add(outfits, character->IsOwned());
  }
  for (const auto& board : TheHub().DataManager().Boards()->Boards) {
    const bool isOwned = !IsLacked(*board->UnlockProduct);
    if (isOwned || TheHub().ShopController().IsProductInGroup(board->UnlockProduct, "boards"))
      add(board->GetProducts(), isOwned);
  }
  for (const auto& city : TheHub().DataManager().Cities()->CityData) wishes.push_back(city->UnlockProduct);
  for (const auto& promotion : TheHub().DataManager().Promotions()->Promotions)
    if (TheHub().ShopController().IsValidPromotion(promotion, DisplayInfoType::Popup))
      add(promotion->GetDisplayOfType(DisplayInfoType::Popup)->Products, true);
  wishes.push_back(TheHub().DataManager().Products()->GetProduct("doubleCoins"));

  std::erase_if(wishes, [](const auto& product) { return !product || !IsLacked(*product); });
  std::stable_sort(wishes.begin(), wishes.end(),
                   [](const auto& a, const auto& b) { return a->Cost.Value < b->Cost.Value; });
  return wishes;
}

void Shopper::Open(const std::string& boxId) {
  TheHub().RewardsController().OpenLootBox(boxId, [](const RewardList&) {});
}

}  // namespace Tevo::Vaskor
