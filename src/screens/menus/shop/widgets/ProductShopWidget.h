#pragma once

#include "screens/common/widgets/CountdownLabel.h"
#include "screens/menus/shop/widgets/ShopWidget.h"
#include "ui/navigation/ViewConfigLibrary.h"

namespace Tevo::Vaskor {

/// Sells its slot's product, or the first product of its slot's promotion.
class ProductShopWidget : public ShopWidget {
 public:
  static void Describe(TypeBuilder<ProductShopWidget>& type);

  bool ShouldShowWidget(const Slot& data) const override { return data.Product || FindValidPromotionData(data); }
  void SetPurchaseFlowController(PurchaseFlowController* controller) override;
  void RefreshWidget() override;

  void HandleOnClickViewButton();
  void CleanupPreviousProduct();

  Promotion PromotionData;
  std::shared_ptr<Meta::Data::PromotionDisplayData> PromotionDisplayData;

 protected:
  virtual bool IsAlreadyOwned() const { return false; }
  virtual void BuildPromotion();
  virtual void BuildProduct();
  void SetLowerPanelButtons();

  Handle<SceneObject> _purchaseButton;
  Handle<SceneObject> _alreadyOwned;

 private:
  void HandleFrame() override { _timeLeft.Tick(_timeLeftText); }

  // Each of these may be missing where the template has no use for it.
  Handle<ProductWidget> _productWidget;
  Handle<ViewConfigLibrary> _viewConfigLibrary;
  Handle<SceneObject> _viewButton;
  Handle<Label> _promotionHeader;
  Handle<Label> _promotionBodyText;
  Handle<Label> _timeLeftText;
  /// Shown only for a promotion.
  Handle<SceneObject> _timer;

  CountdownLabel _timeLeft;
  Handle<PurchaseFlowController> _purchaseFlowController;
};

}  // namespace Tevo::Vaskor
