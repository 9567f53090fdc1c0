#pragma once

#include "screens/events/rewards/RewardItemWidgets.h"
#include "screens/menus/shop/widgets/ProductShopWidget.h"

namespace Tevo::Vaskor {

class PromotionColorReceiver;

/// Announces a sale of coins or keys above their packs.
class PromotionBannerWidget : public ShopWidget {
 public:
  static void Describe(TypeBuilder<PromotionBannerWidget>& type);

  bool ShouldShowWidget(const Slot& data) const override { return FindValidPromotionData(data) != nullptr; }
  void RefreshWidget() override;

 private:
  Handle<Label> _headerText;
  Handle<Label> _descriptionText;
  Handle<UITimeIndicator> _timeIndicator;
  Handle<PromotionColorReceiver> _colorReceiver;
};

/// When its slot's promotion is not running, it takes any that has a banner for its currency.
class SalesBannerWidget : public PromotionBannerWidget {
 public:
  static void Describe(TypeBuilder<SalesBannerWidget>& type);

  Promotion FindValidPromotionData(const Slot& data) const override;

 private:
  CurrencyType _currencyType = CurrencyType::Coins;
};

/// The bundle for new players, until they have bought it.
class WelcomePackShopWidget : public ProductShopWidget {
 public:
  static void Describe(TypeBuilder<WelcomePackShopWidget>& type);

  bool ShouldShowWidget(const Slot& data) const override;
  void SetRenderElements(Camera* camera, SceneObject* modelRoot) override;

 protected:
  void BuildProduct() override;

 private:
  Handle<UITimeIndicator> _timeIndicator;
  RewardItemWidgets _rewardItemWidgets;
  Handle<PriceDisplay> _priceDisplay;
};

}  // namespace Tevo::Vaskor
