#pragma once

#include "platform/events/DesignerEvent.h"
#include "screens/menus/shop/widgets/ShopWidget.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

/// Only the packs of coins and then those of keys, each from small to large.
class MiniStoreSlice : public UI::Slice {
 public:
  /// The entry of the shop's layout that it reads.
  static constexpr const char* SingleCurrencyItemId = "singleCurrencyItems";

  static void Describe(TypeBuilder<MiniStoreSlice>& type);

  void PrepareShow() override;

 private:
  void BuyPackOf(ShopWidget* widget);

  Handle<SceneObject> _scrollViewContent;
  Handle<ShopWidgetCollection> _shopWidgetCollection;
  DesignerEvent<> _onTooPoor;
};

}  // namespace Tevo::Vaskor
