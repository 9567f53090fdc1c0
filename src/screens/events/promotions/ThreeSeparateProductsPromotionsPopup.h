#pragma once

#include <vector>

#include "screens/events/promotions/PromotionPopup.h"
#include "screens/events/rewards/RewardItemWidgets.h"

namespace Tevo::Vaskor {

/// Characters or boards side by side, each with its own price.
class ThreeSeparateProductsPromotionsPopup : public PromotionPopup {
 public:
  static void Describe(TypeBuilder<ThreeSeparateProductsPromotionsPopup>& type);

  void UpdateContext() override;

 protected:
  void ApplyStateInfo() override;
  void SetTexts() override;

 private:
  void SetProductBackgrounds();
  void SetButtons();

  // One of each for a product.
  std::vector<Handle<UI::TevoButton>> _purchaseButtons, _viewButtons;
  std::vector<Handle<Image>> _backgroundImages;
  RewardItemWidgets _rewardItemWidgets;

  Handle<Image> _promotionImage;
};

}  // namespace Tevo::Vaskor
