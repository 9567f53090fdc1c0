/*
 * Takes a purchase from its checks through the payment to the grant, and works out what a product
 * gives and what stands in a shop group. One conversion from product to rewards feeds the check
 * that it can be granted, the check for ownership and the grant itself, so the three agree.
 * Products that events and promotions bring are kept apart from the catalogue's groups and joined
 * to them on reading. Loading a profile or new game data applies sales and then promotions.
 */
#include "controllers/shop/BaseShopMetaController.h"

#include "controllers/profile/BaseProfileMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "meta/Lookup.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

namespace {

RewardItemData GetRewardFromProduct(const ProductItemData& item) {
  switch (item.Type) {
    case ProductType::CurrencyPack: return {RewardType::Currency, item.Id, item.Value};
    case ProductType::LootBox: return {RewardType::LootBox, item.Id};
    case ProductType::Character: return {RewardType::Character, item.Id};
    case ProductType::Hoverboard: return {RewardType::Hoverboard, item.Id};
    case ProductType::City: return {RewardType::City, item.Id};
    default: return {};
  }
}

}  // namespace

// Sales go first, over what the groups hold at that moment. A product that a promotion adds
// afterwards gets its sales through ApplySalesToExtraProduct as it enters the group.
void BaseShopMetaController::ApplySalesAndPromotions() {
  ApplySales();
  ApplyPromotions();
}

void BaseShopMetaController::TryPurchaseProduct(std::shared_ptr<ProductData> product,
                                                Action<PurchaseEventData> purchaseCallback) {
  if (!product) throw ArgumentNullError("Trying to purchase null product");
  const PurchaseEventData result = PurchaseWithCurrency(product);
  if (result.Status == PurchaseStatus::Success) {
    PurchaseComplete.Raise(product);
    AddProductToProfile(*product);
    ProfileController().SaveProfileOnline();
    // Read after both the payment and the grant, so whatever the grant changes in this currency is
    // already in the reported balance.
    const int balance = CurrentProfile().Wallet.GetCurrency(product->Cost.CurrencyType);
    ProductAcquiredWithCurrency.Raise(ProductAcquiredEventData::ProductAcquiredSuccessEventData(product, balance));
  }
  purchaseCallback(result);
}

// The checks run before the wallet is touched, so an attempt that fails leaves the balance as it
// was. A product priced in no currency, or any product while the debug flag is set, skips the
// wallet and still counts as a success.
PurchaseEventData BaseShopMetaController::PurchaseWithCurrency(const std::shared_ptr<ProductData>& product) {
  if (!CanGrant(*product)) {
    Console::WriteWarning("The product {0} gives something that is not in the game data.", product->Id);
    return PurchaseEventData::BuildFailure(product, "The product cannot be granted");
  }
  if (IsOwnedAlready(*product)) return PurchaseEventData::BuildAlreadyPurchased(product);
  if (!DebugForceFreePurchase && product->Cost.CurrencyType != CurrencyType::None) {
    Wallet& wallet = CurrentProfile().Wallet;
    if (!wallet.CanAfford(product->Cost))
      return PurchaseEventData::BuildInsufficientFunds(product, wallet.GetMissingCurrency(product->Cost));
    wallet.RemoveCurrency(product->Cost);
  }
  return PurchaseEventData::BuildSuccess(product);
}

// A product without items is refused. An upgrade with items passes, since it yields no rewards and
// all_of holds for an empty list.
bool BaseShopMetaController::CanGrant(const ProductData& product) const {
  const auto exists = [this](const RewardItemData& reward) { return Manager.RewardsController().CanGrant(reward); };
  return !product.Items.empty() && std::ranges::all_of(GetRewardsFromProduct(product), exists);
}

// Tests in turn the list of buy-once products, the level of an upgrade, and the rewards. With an
// item value of 3, a power-up at level 3 or above is owned and one at level 2 is not. A bundle is
// owned when none of its rewards is available any more, so one available reward out of two keeps
// it on sale.
bool BaseShopMetaController::IsOwnedAlready(const ProductData& product) const {
  if (CurrentProfile().OwnsProduct(product.Id)) return true;
  if (product.ProductType == ProductType::Upgrade && !product.Items.empty()) {
    const UpgradeState& upgrades = CurrentProfile().UpgradeInfo;
    const ProductItemData& item = product.Items.front();
    return item.Id == UpgradesMetaHelper::DoubleCoinsUpgradeId ? upgrades.DoubleCoinsActive
                                                               : upgrades.GetPowerupLevel(item.Id) >= item.Value;
  }
  return std::ranges::none_of(GetRewardsFromProduct(product), [this](const RewardItemData& reward) {
    return Manager.RewardsController().IsRewardAvailable(reward);
  });
}

void BaseShopMetaController::AddProductToProfile(const ProductData& product) {
  BaseRewardsMetaController& rewards = Manager.RewardsController();
  // Upgrades go their own way, because GetRewardsFromProduct gives an empty list for them.
  if (product.ProductType == ProductType::Upgrade && !product.Items.empty())
    rewards.AddPurchasedUpgrade(product.Items.front());
  rewards.AddRewardsToWallet(GetRewardsFromProduct(product), RewardOrigin::Shop);

  // Products that can be bought again are not recorded. For the others, this entry is what
  // IsOwnedAlready finds at the next attempt.
  if (!product.CanOnlyBeBoughtOnce) return;
  if (CurrentProfile().OwnsProduct(product.Id))
    Console::WriteError("Trying to buy product {0}, which is already owned. This should never happen!!", product.Id);
  else
    CurrentProfile().OwnedOnlyBuyOnceProducts.push_back(product.Id);
}

RewardList BaseShopMetaController::GetRewardsFromProduct(const ProductData& product) const {
  RewardList rewards;
  if (product.ProductType == ProductType::Upgrade) return rewards;
  for (const ProductItemData& item : product.Items) {
    rewards.push_back(GetRewardFromProduct(item));
    // Outside a bundle just the first item counts: three items give three rewards in a bundle and
    // one otherwise.
    if (product.ProductType != ProductType::Bundle) break;
  }
  return rewards;
}

ProductList BaseShopMetaController::GetProductsInGroup(const ProductGroupData& group) const {
  // A copy, so adding the extras leaves the catalogue's own list unchanged.
  ProductList products = group.Products;
  if (const ProductList* extras = _groupExtraProducts.Find(group.Id))
    products.insert(products.end(), extras->begin(), extras->end());
  return products;
}

bool BaseShopMetaController::IsProductInGroup(const std::shared_ptr<ProductData>& product,
                                              std::string_view groupId) const {
  const auto group = Shop().GetProductGroup(groupId);
  // By id, because what events have added may still be of the catalogue before this one.
  return product && group && FindBy(GetProductsInGroup(*group), &ProductData::Id, product->Id);
}

void BaseShopMetaController::AddProductToGroup(std::shared_ptr<ProductData> product, const ProductGroupData& group,
                                               ProductOrigin origin) {
  ProductList& extras = _groupExtraProducts[group.Id];
  // Compared by id before the origin is set, so a repeated call changes neither the origin nor the
  // price.
  if (FindBy(extras, &ProductData::Id, product->Id)) return;
  product->Origin = origin;
  extras.push_back(product);
  ApplySalesToExtraProduct(*product, group);
}

void BaseShopMetaController::ClearGroupExtraProducts(ProductOrigin origin) {
  for (auto& [groupId, extras] : _groupExtraProducts)
    std::erase_if(extras, [origin](const auto& product) { return product->Origin == origin; });
}

std::shared_ptr<ProductData> BaseShopMetaController::GetNextValuePackProduct() const {
  if (const auto group = Shop().GetValuePacksProductsGroup())
    for (const auto& product : group->Products)
      if (!CurrentProfile().OwnsProduct(product->Id)) return product;
  return nullptr;
}

bool BaseShopMetaController::IsBuyOncePromotionProductOwned(std::string_view promotionId) const {
  const auto promotion = Promotions().GetPromotionData(promotionId);
  return promotion && IsBuyOncePromotionProductOwned(*promotion);
}

bool BaseShopMetaController::IsBuyOncePromotionProductOwned(const PromotionData& promotion) const {
  for (const auto& display : promotion.PromotionDisplays)
    for (const auto& product : display->Products)
      if (product->CanOnlyBeBoughtOnce && CurrentProfile().OwnsProduct(product->Id)) return true;
  return false;
}

// One owned buy-once product settles it as false, even if the others are new. Otherwise a single
// product not yet owned is enough for true. The flag tells a promotion whose products are all
// owned from one without products.
bool BaseShopMetaController::OffersSomethingNew(const PromotionData& promotion) const {
  if (IsBuyOncePromotionProductOwned(promotion)) return false;
  bool sellsSomething = false;
  for (const auto& display : promotion.PromotionDisplays)
    for (const auto& product : display->Products) {
      if (!IsOwnedAlready(*product)) return true;
      sellsSomething = true;
    }
  return !sellsSomething;
}

bool BaseShopMetaController::IsValidPromotion(const std::shared_ptr<PromotionData>& promotion,
                                              DisplayInfoType displayType) const {
  return promotion && promotion->GetDisplayOfType(displayType) &&
         Manager.SchedulerController().GetTimeSlotStatus(promotion->TimeSlot).Happening;
}

// The first match in the catalogue's order wins; one that is not running is passed over for a
// later one that matches too.
std::shared_ptr<PromotionData> BaseShopMetaController::FindValidPromotionForWidget(const ShopWidgetData& widget) const {
  for (const auto& promotion : Promotions().Promotions)
    if (promotion->MatchesId(widget.Promotion) && IsValidPromotion(promotion, DisplayInfoType::ShopWidget))
      return promotion;
  return nullptr;
}

}  // namespace Tevo::Vaskor
