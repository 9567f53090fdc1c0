#pragma once

#include "controllers/shop/BaseShopMetaController.h"
#include "meta/data/SalesData.h"

namespace Tevo::Vaskor {

/// The shop with the sales and promotions that run now.
class ShopMetaController final : public BaseShopMetaController {
 public:
  using BaseShopMetaController::BaseShopMetaController;

  /// Changes the catalogue's products in place, so a sale lasts until new game data comes.
  void ApplySales() override;
  void ApplyPromotions() override;
  std::shared_ptr<Meta::Data::PromotionData> IsPromotionProduct(std::string_view productId) const override;

 private:
  std::vector<const Meta::Data::SalesData*> RunningSales() const;
  void ApplySalesToExtraProduct(Meta::Data::ProductData& product, const Meta::Data::ProductGroupData& group) override;
  bool AddPromotedProduct(const std::shared_ptr<Meta::Data::ProductData>& product, std::string_view groupId);

  /// Ids of promotions by the ids of their products.
  Dictionary<std::string, std::string> _productPromotionMapping;
};

}  // namespace Tevo::Vaskor
