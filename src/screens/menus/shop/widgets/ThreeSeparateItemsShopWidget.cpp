/*
 * Shows a promotion's products either as one reward widget each or as a single picture for all.
 * The base builds the promotion first and fills the promotion fields; this class then chooses the
 * picture or the rewards, applies the colours and starts the time indicator. Only the promotion
 * path is overridden, so a plain product takes the base's path unchanged.
 */
#include "screens/menus/shop/widgets/ThreeSeparateItemsShopWidget.h"

#include "offers/visuals/UIItemVisualsSystem.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "screens/events/promotions/PromotionColorReceiver.h"
#include "screens/events/promotions/RunningPromotions.h"
#include "screens/events/rewards/RewardItemWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Vaskor {

void ThreeSeparateItemsShopWidget::Describe(TypeBuilder<ThreeSeparateItemsShopWidget>& type) {
  using Widget = ThreeSeparateItemsShopWidget;
  type.Base<ProductShopWidget>();
  type.Field("_productsRoot", &Widget::_productsRoot, UI::Required());
  type.Field("_rewardItemWidgets", &Widget::_rewardItemWidgets);
  type.Field("_uiItemVisualsSystem", &Widget::_uiItemVisualsSystem, UI::Required());
  type.Field("_promotedImage", &Widget::_promotedImage, UI::Required());
  type.Field("_colorReceiver", &Widget::_colorReceiver);
  type.Field("_timeIndicator", &Widget::_timeIndicator, UI::Required());
}

void ThreeSeparateItemsShopWidget::SetRenderElements(Camera* camera, SceneObject* modelRoot) {
  SetRenderElementsOf(_rewardItemWidgets, camera, modelRoot);
}

void ThreeSeparateItemsShopWidget::BuildPromotion() {
  ProductShopWidget::BuildPromotion();
  // Without a valid promotion the base leaves PromotionDisplayData null, so this test has to stand
  // before the dereference below.
  if (!PromotionData) return;
  const Meta::Data::PromotionDisplayData& display = *PromotionDisplayData;
  const bool hasImage = !display.ShopWidgetImage.empty();
  // Both are set on each build, so a widget that last showed the picture can go back to rewards.
  _promotedImage->SetEnabled(hasImage);
  _productsRoot->SetActive(!hasImage);
  // With an image the number of products does not matter. Without one it has to match the number
  // of reward widgets, say three and three, or the build ends with the warning below.
  if (hasImage) {
    _promotedImage->SetSprite(_uiItemVisualsSystem->GetPromotionWidgetImage(display.ShopWidgetImage));
  } else if (!TryShowOneRewardEach(display.Products, _rewardItemWidgets)) {
    return Console::WriteWarning(
        "Different number of reward item widgets and products for {0}. Please fix! Products: {1} Reward item widgets: "
        "{2}",
        Name(), display.Products.size(), _rewardItemWidgets.size());
  }
  if (_colorReceiver) _colorReceiver->ApplyColors(display);
  _timeIndicator->StartAutoUpdate(EndOf(*PromotionData));
}

}  // namespace Tevo::Vaskor
