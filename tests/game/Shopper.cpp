/*
 * Acts for a player between runs, using the hub's controllers and the current profile. Spend asks
 * Wishes for a sorted list and tries Buy on its entries, and starts over after each success.
 * Wishes gathers candidates from the catalogue and keeps those that IsLacked lets through. Boxes
 * from the queue, from the free offer and from purchases all go through Open, which ignores the
 * list of rewards it is handed. The class keeps no state of its own, so each call works from what
 * the hub and the profile hold at that moment.
 */
#include "game/Shopper.h"

#include <algorithm>

#include "controllers/Hub.h"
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

// The order of the tests matters. Currency is never lacked, a product sold once is judged by
// ownership, and an upgrade by its level: at level 2, the product for level 3 is lacked and the
// one for level 2 is not. Anything else depends on whether its first reward can still be given.
bool IsLacked(const ProductData& product) {
  const ProfileState& profile = *Hub::Profile();
  // Read before any test, so a product must have at least one item.
  const ProductItemData& item = product.Items.front();
  if (product.ProductType == ProductType::CurrencyPack) return false;
  if (product.CanOnlyBeBoughtOnce) return !profile.OwnsProduct(product.Id);
  if (product.ProductType == ProductType::Upgrade) return profile.UpgradeInfo.GetPowerupLevel(item.Id) < item.Value;
  return Hub::Rewards().IsRewardAvailable(Hub::Shop().GetRewardsFromProduct(product).at(0));
}

}  // namespace

void Shopper::Collect() {
  using enum RewardOrigin;
  // Comes before the queues are emptied, so boxes it adds are opened in the same call.
  Hub::Hunts().RedeemAllSeasonHuntRewards();
  for (const RewardOrigin origin : {Default, Pickup, SeasonHunt, WordHunt, Mission, CharacterEventHunt})
    while (const auto box = Hub::Rewards().DequeueNextLootBoxInQueue(origin)) Open(*box);
  Hub::Hunts().CharacterHuntState().PendingCharacterRewards.clear();
  BaseAchievementsMetaController& achievements = Hub::Achievements();
  // Walks a copy, so collecting cannot disturb the list under the loop.
  for (const auto& achievement : std::vector(achievements.AllAchievements()))
    achievements.CollectAchievement(*achievement);
}

void Shopper::TakeFreeBox() {
  if (Hub::FreeStuff().GetTimeToNextFreeLootBox() > 0) return;
  if (const auto box = Hub::FreeStuff().HandleCollectFreeLootBox()) Open(box->ID);
}

ProductList Shopper::Spend() {
  ProductList bought;
  for (bool hasBought = true; hasBought;) {
    const ProductList wishes = Wishes();
    // The search itself buys: it tries each wish in turn and stops at the first that succeeds. The
    // list is then built afresh, since a purchase changes what he lacks and can afford. When none
    // succeeds, or there are no wishes, the loop ends.
    const auto wish = std::ranges::find_if(wishes, [&](const auto& product) { return Buy(product->Id); });
    hasBought = wish != wishes.end();
    if (hasBought) bought.push_back(*wish);
  }
  return bought;
}

bool Shopper::Buy(const std::string& productId) {
  const auto product = Hub::Catalogue().Products()->GetProduct(productId);
  // Stays false unless the callback reports success before TryPurchaseProduct returns.
  bool isBought = false;
  Hub::Shop().TryPurchaseProduct(
      product, [&](const PurchaseEventData& result) { isBought = result.Status == PurchaseStatus::Success; });
  if (isBought && product->ProductType == ProductType::LootBox) Open(product->Items.front().Id);
  return isBought;
}

ProductList Shopper::Wishes() const {
  ProductList wishes = Hub::Rewards().GetPurchasablePowerupUpgrades();
  const auto add = [&](const ProductList& products, bool isOwned) {
    for (const auto& product : products) {
      wishes.push_back(product);
      if (!isOwned) break;  // The others need the first.
    }
  };
  // Refreshed first, so characters gained since the last call are seen as owned.
  Hub::Characters().ForceRefreshAvailableCharacters();
  for (const auto& character : Hub::Characters().GetAvailableCharacters()) {
    const ProductList outfits = character->Data->GetOutfitProducts();
    const bool isSold = character->Data->IsUnlockableByTokens() ||
                        Hub::Shop().IsProductInGroup(character->Data->Outfits[0]->UnlockProduct, "characters");
    if (isSold || character->IsOwned()) add(outfits, character->IsOwned());
  }
  for (const auto& board : Hub::Catalogue().Boards()->Boards) {
    const bool isOwned = !IsLacked(*board->UnlockProduct);
    if (isOwned || Hub::Shop().IsProductInGroup(board->UnlockProduct, "boards")) add(board->GetProducts(), isOwned);
  }
  for (const auto& city : Hub::Catalogue().Cities()->CityData) wishes.push_back(city->UnlockProduct);
  for (const auto& promotion : Hub::Catalogue().Promotions()->Promotions)
    if (Hub::Shop().IsValidPromotion(promotion, DisplayInfoType::Popup))
      add(promotion->GetDisplayOfType(DisplayInfoType::Popup)->Products, true);
  wishes.push_back(Hub::Catalogue().Products()->GetProduct("doubleCoins"));

  // Empty entries must go before the sort, whose comparison reads each product. The null test
  // comes first because IsLacked takes a reference.
  std::erase_if(wishes, [](const auto& product) { return !product || !IsLacked(*product); });
  // Equal prices keep the order in which they were gathered, so upgrades come before outfits, and
  // outfits before boards.
  std::stable_sort(wishes.begin(), wishes.end(),
                   [](const auto& a, const auto& b) { return a->Cost.Value < b->Cost.Value; });
  return wishes;
}

void Shopper::Open(const std::string& boxId) {
  Hub::Rewards().OpenLootBox(boxId, [](const RewardList&) {});
}

}  // namespace Tevo::Vaskor
