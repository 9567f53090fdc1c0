/*
 * Holds two cues that work beside a product widget: one raises an event when its product is
 * acquired with currency, the other keeps a button's style in step with the player's wallet. The
 * first listens between enable and disable. The second asks again every late frame, so it needs no
 * event when the wallet or the product changes.
 */
#include "screens/menus/shop/widgets/PurchaseCues.h"

#include "controllers/GameStateManager.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "meta/profile/ProfileState.h"
#include "offers/products/ProductWidget.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/kit/ButtonStyle.h"

namespace Tevo::Vaskor {

void PurchaseCue::Describe(TypeBuilder<PurchaseCue>& type) {
  type.Base<Component>();
  type.Field("_productWidget", &PurchaseCue::_productWidget);
  type.Field("_onPurchased", &PurchaseCue::_onPurchased);
}

void PurchaseCue::HandleEnable() {
  if (const GameStateManager& hub = GameStateManager::Instance(); hub.IsInitialized())
    hub.ShopController().ProductAcquiredWithCurrency.Add(this, &PurchaseCue::HandleProductAcquired);
}

void PurchaseCue::HandleDisable() {
  // Names the same object and method as the add in HandleEnable; the two have to stay alike for
  // the removal to match.
  if (const GameStateManager& hub = GameStateManager::Instance(); hub.IsInitialized())
    hub.ShopController().ProductAcquiredWithCurrency.Remove(this, &PurchaseCue::HandleProductAcquired);
}

void PurchaseCue::HandleProductAcquired(const ProductAcquiredEventData& purchase) {
  if (!_productWidget || _productWidget->ProductData() == purchase.ProductData) _onPurchased.Raise();
}

void TooPoorCue::Describe(TypeBuilder<TooPoorCue>& type) {
  type.Base<Component>();
  type.Field("_productWidget", &TooPoorCue::_productWidget, UI::Required());
  type.Field("_button", &TooPoorCue::_button, UI::Required());
  type.Field("_affordableStyle", &TooPoorCue::_affordableStyle, UI::Required());
  type.Field("_tooPoorStyle", &TooPoorCue::_tooPoorStyle, UI::Required());
}

void TooPoorCue::HandleLateFrame() {
  const auto& product = _productWidget->ProductData();
  // A widget without a product counts as affordable and gets the normal style.
  const bool isTooPoor = product && !GameStateManager::Instance().Profile()->Wallet.CanAfford(product->Cost);
  const Handle<UI::ButtonStyle>& style = isTooPoor ? _tooPoorStyle : _affordableStyle;
  // The question is asked every frame, but the button is touched only when the answer changes its
  // style.
  if (_button->Style() != style) _button->SetStyle(style);
}

}  // namespace Tevo::Vaskor
