/*
 * Fills a shop section with one widget per product and clears it again. Initialize comes first if
 * a pool is used, then SetData, which can populate by itself, and then AssignPurchaseCallback.
 * Cleanup belongs before the section is populated again.
 */
#include "offers/products/ShopSectionWidget.h"

#include "meta/data/ShopData.h"
#include "platform/console/Console.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void ShopSectionWidget::Describe(TypeBuilder<ShopSectionWidget>& type) {
  type.Base<Component>();
  type.Field("_sectionName", &ShopSectionWidget::_sectionName);
  type.Field("_sectionSubtitle", &ShopSectionWidget::_sectionSubtitle);
  type.Field("_productsRoot", &ShopSectionWidget::_productsRoot, UI::Required());
  type.Field("_defaultProductTemplate", &ShopSectionWidget::_defaultProductTemplate);
}

// Populate and Cleanup both choose by this pointer, so it must not change while widgets exist:
// they would go back to a place they did not come from.
void ShopSectionWidget::Initialize(Components::Pooling::SpawnPool* spawnPool) { _spawnPool = spawnPool; }

void ShopSectionWidget::SetData(Group group, bool autoPopulate) {
  _sectionData = std::move(group);
  ShowTextOrHide(_sectionName, _sectionData->Name);
  ShowTextOrHide(_sectionSubtitle, _sectionData->Subtitle);
  if (autoPopulate) Populate();
}

void ShopSectionWidget::AssignPurchaseCallback(Action<ProductWidget::Product> callback) {
  if (!_products) {
    return Console::WriteError(
        "ShopSectionWidget - You should populate the section with Populate() before trying to assign a callback.");
  }
  // Reaches only the widgets that exist now, so every new Populate needs the callback assigned
  // again.
  for (const Handle<ProductWidget>& widget : *_products) widget->AssignPurchaseCallback(callback);
}

void ShopSectionWidget::Populate(const TemplateSelector& templateSelector) {
  // Starts a new list without removing the widgets of the old one.
  _products.emplace();
  for (const auto& product : _sectionData->Products) {
    // The default template does not step in when a given selector returns nothing.
    const Handle<ProductWidget> original = templateSelector ? templateSelector(*product) : _defaultProductTemplate;
    if (!original) continue;
    ProductWidget* widget =
        _spawnPool ? _spawnPool->Spawn(original, _productsRoot) : Instantiate(original, _productsRoot);
    widget->SetData(product);
    _products->emplace_back(widget);
  }
}

void ShopSectionWidget::Cleanup() {
  if (!_products) return;
  for (const Handle<ProductWidget>& widget : *_products) {
    // A widget may have been destroyed elsewhere in the meantime.
    if (!widget) continue;
    if (_spawnPool)
      _spawnPool->Despawn(widget->Owner());
    else
      Destroy(widget->Owner());
  }
  _products->clear();
}

}  // namespace Tevo::Vaskor
