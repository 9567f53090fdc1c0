#pragma once

#include "controllers/BaseMetaController.h"
#include "controllers/shop/PurchaseEventData.h"
#include "meta/data/PromotionData.h"
#include "meta/data/ShopData.h"

namespace Tevo::Vaskor {

/// Sells the catalogue's products for the game's own currencies.
class BaseShopMetaController : public BaseMetaController {
 public:
  using BaseMetaController::BaseMetaController;

  /// Calls back before it returns. Nothing is paid for what the player has already, or what cannot be granted.
  /// A bought loot box is not queued: the caller opens it. Throws ArgumentNullError without a product.
  void TryPurchaseProduct(std::shared_ptr<Meta::Data::ProductData> product, Action<PurchaseEventData> purchaseCallback);
  /// Grants it for nothing. The caller saves.
  void AddProductToProfile(const Meta::Data::ProductData& product);
  /// The player has all that it gives, and cannot have more of it.
  bool IsOwnedAlready(const Meta::Data::ProductData& product) const;
  /// None for an upgrade.
  std::vector<Meta::Data::RewardItemData> GetRewardsFromProduct(const Meta::Data::ProductData& product) const;

  /// The group's own, then those that events and promotions have added.
  Meta::Data::ProductList GetProductsInGroup(const Meta::Data::ProductGroupData& group) const;
  bool IsProductInGroup(const std::shared_ptr<Meta::Data::ProductData>& product, std::string_view groupId) const;
  /// A product that was added before keeps its origin.
  void AddProductToGroup(std::shared_ptr<Meta::Data::ProductData> product, const Meta::Data::ProductGroupData& group,
                         Meta::Data::ProductOrigin origin);
  void ClearGroupExtraProducts(Meta::Data::ProductOrigin origin);
  /// Null when the player has them all.
  std::shared_ptr<Meta::Data::ProductData> GetNextValuePackProduct() const;

  virtual void ApplySales() {}
  virtual void ApplyPromotions() {}
  /// The running promotion that offers the product, or null.
  virtual std::shared_ptr<Meta::Data::PromotionData> IsPromotionProduct(std::string_view /*productId*/) const {
    return nullptr;
  }
  bool IsBuyOncePromotionProductOwned(std::string_view promotionId) const;
  bool IsBuyOncePromotionProductOwned(const Meta::Data::PromotionData& promotion) const;
  /// False when the player has all that it sells. A promotion that sells nothing is news.
  bool OffersSomethingNew(const Meta::Data::PromotionData& promotion) const;
  /// It runs now, and can be shown in this way.
  bool IsValidPromotion(const std::shared_ptr<Meta::Data::PromotionData>& promotion,
                        Meta::Data::DisplayInfoType displayType) const;
  std::shared_ptr<Meta::Data::PromotionData> FindValidPromotionForWidget(
      const Meta::Data::ShopWidgetData& widget) const;

  /// After the payment, before the product is granted.
  Event<std::shared_ptr<Meta::Data::ProductData>> PurchaseComplete;
  /// After it is granted and saved.
  Event<ProductAcquiredEventData> ProductAcquiredWithCurrency;
  bool DebugForceFreePurchase = false;

 protected:
  void HandleOnProfileLoaded() override { ApplySalesAndPromotions(); }
  void HandleOnNewGameDataLoaded() override { ApplySalesAndPromotions(); }

  const Meta::Data::ShopData& Shop() const { return *DataManager().Shop(); }
  const Meta::Data::PromotionDataCollection& Promotions() const { return *DataManager().Promotions(); }

 private:
  /// It comes and goes while the sales stay, and must cost the same whichever began first.
  virtual void ApplySalesToExtraProduct(Meta::Data::ProductData& /*product*/,
                                        const Meta::Data::ProductGroupData& /*group*/) {}
  void ApplySalesAndPromotions();
  PurchaseEventData PurchaseWithCurrency(const std::shared_ptr<Meta::Data::ProductData>& product);
  bool CanGrant(const Meta::Data::ProductData& product) const;

  /// By the id of the group.
  Dictionary<std::string, Meta::Data::ProductList> _groupExtraProducts;
};

}  // namespace Tevo::Vaskor
