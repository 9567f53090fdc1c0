#pragma once

#include "screens/menus/shop/widgets/ShopWidget.h"

namespace Tevo::Vaskor {

/// Sells the upgrade that doubles every coin, until the player has it.
class CoinDoublerShopWidget : public ShopWidget {
 public:
  static void Describe(TypeBuilder<CoinDoublerShopWidget>& type);

  bool ShouldShowWidget(const Slot& data) const override;
  void RefreshWidget() override;

 private:
  Handle<ProductWidget> _productWidget;
};

/// The heading of a part of the page.
class BannerShopWidget : public ShopWidget {
 public:
  static void Describe(TypeBuilder<BannerShopWidget>& type);

  void RefreshWidget() override;

 private:
  Handle<Label> _bannerText;
};

}  // namespace Tevo::Vaskor
