#pragma once

#include "screens/menus/shop/widgets/ProductShopWidget.h"

namespace Tevo::Vaskor {

class PromotionColorReceiver;

/// A pack of coins or keys. During a sale it also shows the amount before it, and wears the promotion's colours.
class CurrencyShopWidget : public ProductShopWidget {
 public:
  static void Describe(TypeBuilder<CurrencyShopWidget>& type);

  std::string GetBreadcrumbNotificationPath(const Slot& data) const override;
  void RefreshWidget() override;

 protected:
  void BuildProduct() override;

 private:
  /// Null when no promotion colours packs of this currency.
  std::shared_ptr<Meta::Data::PromotionDisplayData> FindSaleDisplay() const;

  Handle<Label> _amountText;
  Handle<SceneObject> _previousProduct;
  Handle<Label> _previousAmountText;
  /// May be missing.
  Handle<PromotionColorReceiver> _colorReceiver;
  Handle<SceneObject> _bannerGroup;
  Handle<Label> _bannerText;
};

}  // namespace Tevo::Vaskor
