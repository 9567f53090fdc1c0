#pragma once

#include "screens/events/promotions/PromotionPopup.h"
#include "screens/events/rewards/RewardItemWidgets.h"

namespace Tevo::Vaskor {

/// One product and one button.
class SingleProductPromotionPopup : public PromotionPopup {
 public:
  static void Describe(TypeBuilder<SingleProductPromotionPopup>& type);

 protected:
  void ApplyStateInfo() override;
  virtual void SetProducts(const std::shared_ptr<Meta::Data::ProductData>& product);

 private:
  /// Its `PriceDisplay` shows the price.
  Handle<UI::TevoButton> _button;
  /// May be missing.
  Handle<ProductWidget> _productWidget;
  /// Takes the button's place once a product that is sold only once has been bought.
  Handle<SceneObject> _alreadyOwned;
};

/// The bundle for new players, with each thing in it. Its texts are the template's own.
class WelcomePackPromotionPopup : public SingleProductPromotionPopup {
 public:
  static void Describe(TypeBuilder<WelcomePackPromotionPopup>& type);

 protected:
  void SetTexts() override {}
  void SetProducts(const std::shared_ptr<Meta::Data::ProductData>& product) override;

 private:
  RewardItemWidgets _rewardItemWidgets;
};

}  // namespace Tevo::Vaskor
