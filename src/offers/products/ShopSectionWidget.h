#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "assets/pooling/SpawnPool.h"
#include "offers/products/ProductWidget.h"

namespace Tevo::Vaskor {

/// A group of the catalogue under its title, with a widget for each product.
class ShopSectionWidget : public Component {
 public:
  using Group = std::shared_ptr<Meta::Data::ProductGroupData>;
  /// A product for which it gives no template is left out.
  using TemplateSelector = std::function<Handle<ProductWidget>(const Meta::Data::ProductData&)>;

  static void Describe(TypeBuilder<ShopSectionWidget>& type);

  const Group& SectionData() const { return _sectionData; }

  /// Without a pool, widgets are made and destroyed.
  virtual void Initialize(Components::Pooling::SpawnPool* spawnPool);
  virtual void SetData(Group group, bool autoPopulate);
  /// After Populate.
  virtual void AssignPurchaseCallback(Action<ProductWidget::Product> callback);
  virtual void Populate(const TemplateSelector& templateSelector = {});
  void Cleanup();

 private:
  // These two may be missing.
  Handle<Label> _sectionName;
  Handle<Label> _sectionSubtitle;
  Handle<SceneObject> _productsRoot;
  Handle<ProductWidget> _defaultProductTemplate;

  Handle<Components::Pooling::SpawnPool> _spawnPool;
  /// `nullopt` until the first Populate.
  std::optional<std::vector<Handle<ProductWidget>>> _products;
  Group _sectionData;
};

}  // namespace Tevo::Vaskor
