#pragma once

#include <memory>
#include <string>

#include "core/collections/AssetCollection.h"
#include "meta/data/PromotionData.h"
#include "meta/data/ShopData.h"
#include "offers/fwd.h"
#include "platform/events/Action.h"
#include "platform/rendering/fwd.h"
#include "ui/lists/UIRecycleScrollingElement.h"

namespace Tevo::Vaskor {

/// Base of all that stands in a slot of the shop's layout. Its const operations are also asked of the template.
class ShopWidget : public UI::UIRecycleScrollingElement {
 public:
  using Slot = Meta::Data::ShopWidgetData;
  using Promotion = std::shared_ptr<Meta::Data::PromotionData>;

  static void Describe(TypeBuilder<ShopWidget>& type);

  void BuildElement(int index, std::shared_ptr<Slot> data, Action<ShopWidget*> onTryPurchaseProduct);
  void Refresh() { RefreshWidget(); }
  void HandleOnClickPurchaseButton() { _onTryPurchaseProduct(this); }

  virtual bool ShouldShowWidget(const Slot&) const { return true; }
  /// Pictures on a `ModelStage` do without these.
  virtual void SetRenderElements(Camera* /*camera*/, SceneObject* /*modelRoot*/) {}
  virtual void SetPurchaseFlowController(PurchaseFlowController*) {}
  /// Where the marker stands that leads to this slot; empty for none.
  virtual std::string GetBreadcrumbNotificationPath(const Slot& data) const;
  virtual void RefreshWidget() = 0;
  /// Null when none is running.
  virtual Promotion FindValidPromotionData(const Slot& data) const;

  /// Its place in the list.
  int Index = 0;
  std::shared_ptr<Slot> ShopWidgetData;
  /// What it sells now, which a promotion may decide.
  std::shared_ptr<Meta::Data::ProductData> ProductData;

 private:
  Action<ShopWidget*> _onTryPurchaseProduct;
};

/// The templates that the layout's slots name.
class ShopWidgetCollection : public Components::AssetCollections::AssetCollection<ShopWidget> {
 public:
  /// Missing, with a warning, for an unknown kind.
  Handle<ShopWidget> TemplateFor(const ShopWidget::Slot& slot) const;
};

/// The templates that the layout's entries name.
class ShopLayoutGroupCollection : public Components::AssetCollections::AssetCollection<SceneObject> {};

}  // namespace Tevo::Vaskor
