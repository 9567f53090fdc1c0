/*
 * Builds a short shop list of coin packs followed by key packs, and starts the purchase when one
 * is tapped. Each showing empties the scroll view, collects the matching slots from one kind of
 * layout entry, sorts them and creates a widget for each from the template that suits it. A
 * purchase that fails for lack of funds raises an event set up in the scene; other results get no
 * response here.
 */
#include "screens/menus/shop/MiniStoreSlice.h"

#include <algorithm>
#include <optional>

#include "controllers/Hub.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "platform/console/Console.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "screens/menus/shop/ShopCatalogue.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {
namespace {

using MiniStoreSlots = std::vector<std::shared_ptr<Meta::Data::ShopWidgetData>>;

/// A slot stands once for each of its packs. `nullopt` when the layout is faulty.
std::optional<MiniStoreSlots> CollectPacksOf(CurrencyType currency) {
  MiniStoreSlots packs;
  for (const auto& entry : ShopCatalogue().GetShopLayout()) {
    if (entry->Identifier != MiniStoreSlice::SingleCurrencyItemId) continue;
    if (entry->Widgets.empty()) {
      Console::WriteWarning("Mini store View was unable to fetch proper Shop Layout Data");
      return std::nullopt;
    }
    // A product without a pack of this currency yields no amounts, so it is inserted zero times
    // and drops out. One with a single such pack is inserted once.
    for (const auto& slot : entry->Widgets)
      if (slot->Product) packs.insert(packs.end(), PackAmountsOf(*slot->Product, currency).size(), slot);
  }
  // A stable sort keeps slots of equal quantity in the order of the layout.
  std::ranges::stable_sort(packs, {}, [](const auto& slot) { return slot->Product->GetMainQuantity(); });
  return packs;
}

}  // namespace

void MiniStoreSlice::Describe(TypeBuilder<MiniStoreSlice>& type) {
  type.Base<Slice>();
  type.Field("_scrollViewContent", &MiniStoreSlice::_scrollViewContent, UI::Required());
  type.Field("_shopWidgetCollection", &MiniStoreSlice::_shopWidgetCollection, UI::Required());
  type.Field("_onTooPoor", &MiniStoreSlice::_onTooPoor);
}

void MiniStoreSlice::PrepareShow() {
  Slice::PrepareShow();
  // The widgets of an earlier showing are still children here; without this step the list would
  // grow each time.
  for (const Handle<SceneObject>& child : _scrollViewContent->ChildHandles()) Destroy(child);
  if (ShopCatalogue().GetShopLayout().empty()) return Console::WriteInfo("no shop data");

  // The count runs on across both currencies: after three coin packs, numbered 0 to 2, the first
  // key pack gets 3.
  int index = 0;
  for (const CurrencyType currency : {CurrencyType::Coins, CurrencyType::Keys}) {
    const std::optional<MiniStoreSlots> packs = CollectPacksOf(currency);
    if (!packs) return;
    for (const auto& slot : *packs) {
      const Handle<ShopWidget> original = _shopWidgetCollection->TemplateFor(*slot);
      if (!original) return;
      Instantiate(original, _scrollViewContent)->BuildElement(index++, slot, {this, &MiniStoreSlice::BuyPackOf});
    }
  }
}

void MiniStoreSlice::BuyPackOf(ShopWidget* widget) {
  const auto& product = widget->ShopWidgetData->Product;
  if (!product) return;
  // The answer is tied to this slice through the pair passed below, as it is needed only while the
  // slice exists to raise the event.
  const auto answer = [this](const PurchaseEventData& result) {
    if (result.Status == PurchaseStatus::InsufficientFunds) _onTooPoor.Raise();
  };
  Hub::Shop().TryPurchaseProduct(product, {this, answer});
}

}  // namespace Tevo::Vaskor
