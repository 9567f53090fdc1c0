/*
 * Lays out the rewards of a product in a grid whose shape depends on whether the number of items
 * is odd. BuildProduct makes the grid and its columns or rows first, then deals the rewards to
 * them in turn. The camera and root have to be set before that, as a reward widget gets them while
 * it is made.
 */
#include "screens/menus/shop/widgets/BundleShopWidget.h"

#include "controllers/Hub.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"
#include "screens/events/rewards/RewardItemWidget.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void BundleShopWidget::Describe(TypeBuilder<BundleShopWidget>& type) {
  type.Base<ProductShopWidget>();
  type.Field("_isValuePack", &BundleShopWidget::_isValuePack);
  type.Field("_bundleRewardTemplate", &BundleShopWidget::_bundleRewardTemplate, UI::Required());
  type.Field("_rowRewardTemplate", &BundleShopWidget::_rowRewardTemplate);
  type.Field("_itemsRoot", &BundleShopWidget::_itemsRoot, UI::Required());
  type.Field("_columnTemplate", &BundleShopWidget::_columnTemplate, UI::Required());
  type.Field("_rowTemplate", &BundleShopWidget::_rowTemplate, UI::Required());
}

bool BundleShopWidget::ShouldShowWidget(const Slot& data) const {
  if (!_isValuePack) return ProductShopWidget::ShouldShowWidget(data);
  // Only the pack whose turn it is passes; without a next pack the slot is hidden.
  const auto next = Hub::Shop().GetNextValuePackProduct();
  return next && data.Product && next->Id == data.Product->Id;
}

void BundleShopWidget::SetRenderElements(Camera* camera, SceneObject* modelRoot) {
  _renderCamera = camera;
  _modelRoot = modelRoot;
}

void BundleShopWidget::BuildProduct() {
  ProductShopWidget::BuildProduct();
  const bool isOdd = ProductData->Items.size() % 2 == 1;
  const std::vector<SceneObject*> parents = BuildItemParents(isOdd);
  const Handle<RewardItemWidget> original = isOdd || !_rowRewardTemplate ? _bundleRewardTemplate : _rowRewardTemplate;
  std::size_t place = 0;
  for (const Meta::Data::RewardItemData& reward : Hub::Shop().GetRewardsFromProduct(*ProductData)) {
    // Five rewards on three columns go to 0, 1, 2, 0, 1, which leaves 2, 2 and 1; four on two rows
    // go to 0, 1, 0, 1.
    RewardItemWidget* item = Instantiate(original, parents[place++ % parents.size()]);
    if (_renderCamera) item->SetRenderElements(_renderCamera, _modelRoot);
    item->SetData(reward, false, true);
  }
}

std::vector<SceneObject*> BundleShopWidget::BuildItemParents(bool isOdd) {
  // The instance may have shown another product, whose grid would otherwise stay beside the new
  // one.
  Destroy(_grid);
  _grid = Instantiate(isOdd ? _rowTemplate : _columnTemplate, _itemsRoot);
  std::vector<SceneObject*> parents(isOdd ? OddLayoutColumns : EvenLayoutRows);
  for (SceneObject*& parent : parents) parent = Instantiate(isOdd ? _columnTemplate : _rowTemplate, _grid);
  return parents;
}

}  // namespace Tevo::Vaskor
