/*
 * Makes the shop's widgets, panels, slices and collections known to the type system in a single
 * call. The lists name a base before the types whose Describe refers to it: ProductShopWidget
 * comes before CurrencyShopWidget and BundleShopWidget, and StorePanel before ShopPanel.
 */
#include "screens/menus/shop/ShopTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/menus/shop/BoostsPanel.h"
#include "screens/menus/shop/FreeStuffEntry.h"
#include "screens/menus/shop/FreeStuffWidget.h"
#include "screens/menus/shop/MiniStoreSlice.h"
#include "screens/menus/shop/NotEnoughCoinsOrKeysSlice.h"
#include "screens/menus/shop/NotEnoughOtherCurrencySlice.h"
#include "screens/menus/shop/ShopPanel.h"
#include "screens/menus/shop/widgets/BundleShopWidget.h"
#include "screens/menus/shop/widgets/CurrencyShopWidget.h"
#include "screens/menus/shop/widgets/FigureShopWidgets.h"
#include "screens/menus/shop/widgets/LootBoxShopWidgets.h"
#include "screens/menus/shop/widgets/PlainShopWidgets.h"
#include "screens/menus/shop/widgets/PurchaseCue.h"
#include "screens/menus/shop/widgets/ThreeSeparateItemsShopWidget.h"

namespace Tevo::Vaskor {

void RegisterShopTypes() {
  using Components::AssetCollections::AssetCollection;
  RegisterAll<ShopWidget, ProductShopWidget, CurrencyShopWidget, CharacterShopWidget, HoverboardShopWidget>();
  RegisterAll<BundleShopWidget, ThreeSeparateItemsShopWidget, CoinDoublerShopWidget, BannerShopWidget>();
  RegisterAll<LootBoxProductShopWidget, TokenBoxShopWidget, FreeLootBoxShopWidget, PurchaseCue>();
  // The collections are registered along with the asset collection they build on; ShopPanel takes
  // its widget and group templates from them.
  RegisterDerived<ShopWidgetCollection, AssetCollection<ShopWidget>>();
  RegisterDerived<ShopLayoutGroupCollection, AssetCollection<SceneObject>>();
  // The enum UnloadBehaviour needs no entry, as StorePanel's Describe registers it.
  RegisterAll<StorePanel, ShopPanel, BoostsPanel, FreeStuffWidget, FreeStuffEntry, FreeStuffSocialMediaEntry>();
  RegisterAll<MiniStoreSlice, NotEnoughCoinsOrKeysSlice, NotEnoughOtherCurrencySlice>();
}

}  // namespace Tevo::Vaskor
