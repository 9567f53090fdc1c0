#pragma once

#include "screens/events/rewards/RewardItemWidgets.h"
#include "screens/menus/shop/widgets/ProductShopWidget.h"

namespace Tevo::Vaskor {

class PromotionColorReceiver;

/// A promotion of several products: each as a reward, or one picture for all.
class ThreeSeparateItemsShopWidget : public ProductShopWidget {
 public:
  static void Describe(TypeBuilder<ThreeSeparateItemsShopWidget>& type);

  void SetRenderElements(Camera* camera, SceneObject* modelRoot) override;

 protected:
  void BuildPromotion() override;

 private:
  Handle<SceneObject> _productsRoot;
  RewardItemWidgets _rewardItemWidgets;
  Handle<UIItemVisualsSystem> _uiItemVisualsSystem;
  Handle<Image> _promotedImage;
  /// May be missing.
  Handle<PromotionColorReceiver> _colorReceiver;
  Handle<UITimeIndicator> _timeIndicator;
};

}  // namespace Tevo::Vaskor
