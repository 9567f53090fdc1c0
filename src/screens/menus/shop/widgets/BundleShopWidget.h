#pragma once

#include <vector>

#include "screens/menus/shop/widgets/ProductShopWidget.h"

namespace Tevo::Vaskor {

class RewardItemWidget;

/// Sells several things at once, and shows each. Value packs come one after another.
class BundleShopWidget : public ProductShopWidget {
 public:
  static constexpr int OddLayoutColumns = 3;
  static constexpr int EvenLayoutRows = 2;

  static void Describe(TypeBuilder<BundleShopWidget>& type);

  bool ShouldShowWidget(const Slot& data) const override;
  void SetRenderElements(Camera* camera, SceneObject* modelRoot) override;

 protected:
  void BuildProduct() override;

 private:
  /// Replaces the grid, and gives the columns or rows that the items are dealt to.
  std::vector<SceneObject*> BuildItemParents(bool isOdd);

  bool _isValuePack = false;
  Handle<RewardItemWidget> _bundleRewardTemplate;
  /// For the flat cells of the two rows; the other template when missing.
  Handle<RewardItemWidget> _rowRewardTemplate;
  Handle<SceneObject> _itemsRoot;
  Handle<SceneObject> _columnTemplate;
  Handle<SceneObject> _rowTemplate;

  Handle<SceneObject> _grid;
  Handle<Camera> _renderCamera;
  Handle<SceneObject> _modelRoot;
};

}  // namespace Tevo::Vaskor
