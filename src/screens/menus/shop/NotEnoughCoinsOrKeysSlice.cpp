/*
 * Offers a player who is short of coins or keys a way to make up the gap: up to three packs, or
 * for coins an advert and two packs. The amount still missing is kept in the state that came with
 * the navigation, and purchases and watched adverts lower it. Closing, by button, back key or a
 * covered gap, goes through one handler that tells the caller whether the need is met. The caller
 * then dismisses the slice; if there is none to tell, the slice closes itself.
 */
#include "screens/menus/shop/NotEnoughCoinsOrKeysSlice.h"

#include <algorithm>
#include <numeric>
#include <utility>

#include "ads/YelkoAdPlacements.h"
#include "controllers/Hub.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "core/channels/EventChannel.h"
#include "platform/console/Console.h"
#include "platform/objects/Instantiate.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/common/adverts/RewardedAdWatchingControl.h"
#include "screens/menus/shop/ShopCatalogue.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/panels/ThinkingOverlay.h"
#include "ui/panels/UserWarning.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void NotEnoughCoinsOrKeysSlice::Describe(TypeBuilder<NotEnoughCoinsOrKeysSlice>& type) {
  using Offer = NotEnoughCoinsOrKeysSlice;
  type.Base<Slice>();
  type.Field("_coinsHeaderIcon", &Offer::_coinsHeaderIcon, UI::Required());
  type.Field("_keysHeaderIcon", &Offer::_keysHeaderIcon, UI::Required());
  type.Field("_freeCoinsAdWathingControlTemplate", &Offer::_freeCoinsAdWathingControlTemplate, UI::Required());
  type.Field("_currencyTypeText", &Offer::_currencyTypeText, UI::Required());
  type.Field("_currencyNeededText", &Offer::_currencyNeededText, UI::Required());
  type.Field("_shopWidgetCollection", &Offer::_shopWidgetCollection, UI::Required());
  type.Field("_layoutRoot", &Offer::_layoutRoot, UI::Required());
  type.Field("_userWarningEvent", &Offer::_userWarningEvent, UI::Required());
  type.Field("_androidBackButtonEvent", &Offer::_androidBackButtonEvent, UI::Required());
  type.Field("_updateThinkingOverlayEvent", &Offer::_updateThinkingOverlayEvent, UI::Required());
  type.Operation("HandleCloseButtonClicked", &Offer::HandleCloseButtonClicked);
}

void NotEnoughCoinsOrKeysSlice::PrepareShow() {
  Slice::PrepareShow();
  _hasReported = false;
  // Added before the early return below, so the back key also works when no valid state was
  // passed.
  _androidBackButtonEvent->AddListener(WhileShown(), this, &NotEnoughCoinsOrKeysSlice::HandleBackKey);
  for (const Handle<SceneObject>& child : _layoutRoot->ChildHandles()) Destroy(child);

  _stateInfo = NavigationContext()->TryGet<NotEnoughCoinsOrKeysStateInfo>();
  if (!_stateInfo) {
    Console::WriteWarning("Not Enough Currency View did not recieve a valid stateInfo");
    // The close handler reads `_stateInfo` without a check, so an empty state stands in and the
    // slice can still be closed.
    _stateInfo = std::make_shared<NotEnoughCoinsOrKeysStateInfo>();
    return;
  }
  _currencyTypeText->SetText(Format(LocalizationHelper::GetUIFlowText("shortOf"),
                                    LocalizationHelper::GetCurrencyName(_stateInfo->CurrencyType)));
  ShowAmountNeeded();
  _coinsHeaderIcon->SetActive(_stateInfo->CurrencyType == CurrencyType::Coins);
  _keysHeaderIcon->SetActive(_stateInfo->CurrencyType != CurrencyType::Coins);
  if (const std::optional<Slots> candidates = CollectCandidates()) ShowRelevantWidgets(*candidates);
}

void NotEnoughCoinsOrKeysSlice::PrepareHide() {
  Slice::PrepareHide();
  // The control is created only when coins are short, so there may be none to dismiss.
  if (_freeCoinsAdWathingControl) _freeCoinsAdWathingControl->Dismiss();
}

void NotEnoughCoinsOrKeysSlice::HandleBackKey() {
  if (UI::IsInFront(*this)) HandleCloseButtonClicked();
}

// The first call in a showing reports to the caller and leaves the slice open for him to dismiss.
// A later call finds `_hasReported` set, gets no callback and closes the slice directly, so the
// player isn't stuck if the caller did nothing. The need counts as covered below 1, as a pack
// larger than the gap takes the amount under zero.
void NotEnoughCoinsOrKeysSlice::HandleCloseButtonClicked() {
  const Action<bool> callback = std::exchange(_hasReported, true) ? nullptr : _stateInfo->Callback;
  // The caller may have been destroyed: a rewarded advert hides its panel, and a new one is made afterwards.
  if (callback && !callback.IsDead())
    callback(_stateInfo->AmountNeeded < 1);
  else
    UI::CloseWhenReady(*this);
}

void NotEnoughCoinsOrKeysSlice::ShowAmountNeeded() {
  _currencyNeededText->SetText(Format(LocalizationHelper::GetUIFlowText("needed"), _stateInfo->AmountNeeded));
}

// What is offered

int NotEnoughCoinsOrKeysSlice::AmountOf(const Meta::Data::ShopWidgetData& pack) const {
  return PackAmountsOf(*pack.Product, _stateInfo->CurrencyType).front();
}

std::optional<NotEnoughCoinsOrKeysSlice::Slots> NotEnoughCoinsOrKeysSlice::CollectCandidates() const {
  Slots packs;
  for (const auto& entry : ShopCatalogue().GetShopLayout()) {
    if (entry->Widgets.empty()) {
      Console::WriteWarning("Not Enough Currency View was unable to fetch proper Shop Layout Data");
      return std::nullopt;
    }
    // Slots without a product, and products that aren't currency packs, are passed over. A pack of
    // the other currency has no amounts in this one and is inserted zero times.
    for (const auto& slot : entry->Widgets)
      if (slot->Product && slot->Product->ProductType == Meta::Data::ProductType::CurrencyPack)
        packs.insert(packs.end(), PackAmountsOf(*slot->Product, _stateInfo->CurrencyType).size(), slot);
  }
  // ChoosePacks searches by halving and relies on this rising order.
  std::ranges::stable_sort(packs, {}, [this](const auto& pack) { return AmountOf(*pack); });
  return packs;
}

// With amounts 100, 500, 1000 and 5000, a need of 500 and three places, the search stops at index
// 2, as 500 itself isn't more than 500. Going up gives 2 and 3, and going down adds 1. For a need
// of 9000 the search ends past the last pack, so the result is 3, 2, 1. Fewer packs than places
// simply give a shorter list.
std::vector<int> NotEnoughCoinsOrKeysSlice::ChoosePacks(const std::vector<int>& amounts, int amountNeeded, int places) {
  const int count = static_cast<int>(amounts.size());
  const int start = static_cast<int>(std::ranges::upper_bound(amounts, amountNeeded) - amounts.begin());
  std::vector<int> chosen;
  for (int index = start; index < count && std::ssize(chosen) < places; ++index) chosen.push_back(index);
  for (int index = start - 1; index >= 0 && std::ssize(chosen) < places; --index) chosen.push_back(index);
  return chosen;
}

void NotEnoughCoinsOrKeysSlice::ShowRelevantWidgets(const Slots& candidates) {
  // For keys the second half isn't evaluated, so no advert control is created. For coins it is
  // created before the packs and so becomes the first child of the layout.
  const bool hasAdvert = _stateInfo->CurrencyType == CurrencyType::Coins && TryOfferFreeCoins();
  std::vector<int> amounts;
  for (const auto& pack : candidates) amounts.push_back(AmountOf(*pack));
  for (const int index : ChoosePacks(amounts, _stateInfo->AmountNeeded, hasAdvert ? OfferCount - 1 : OfferCount)) {
    if (const Handle<ShopWidget> original = _shopWidgetCollection->TemplateFor(*candidates[index]))
      Instantiate(original, _layoutRoot)
          ->BuildElement(index, candidates[index], {this, &NotEnoughCoinsOrKeysSlice::HandleTryPurchase});
  }
}

// Initialize settles whether the control is active, so the flag is read after it. An inactive
// control stays in the layout but takes none of the three places.
bool NotEnoughCoinsOrKeysSlice::TryOfferFreeCoins() {
  _freeCoinsAdWathingControl = Instantiate(_freeCoinsAdWathingControlTemplate, _layoutRoot);
  _freeCoinsAdWathingControl->Initialize(YelkoAdPlacements::FreeCoins);
  _freeCoinsAdWathingControl->OnAdWatchedSuccess.Add(WhileShown(), this,
                                                     &NotEnoughCoinsOrKeysSlice::HandleFreeCoinsWatched);
  return _freeCoinsAdWathingControl->Owner()->IsActiveSelf();
}

// Taking an offer

void NotEnoughCoinsOrKeysSlice::HandleTryPurchase(ShopWidget* widget) {
  const auto& product = widget->ShopWidgetData->Product;
  if (!product || _hasReported) return;
  // `busy` is never read. The callback owns it, so the hold on the overlay lasts as long as the
  // callback does.
  const auto conclude = [this, busy = ThinkingOverlay::HoldOver(_updateThinkingOverlayEvent)](
                            const PurchaseEventData& result) { HandlePurchaseResult(result); };
  Hub::Shop().TryPurchaseProduct(product, {this, conclude});
}

void NotEnoughCoinsOrKeysSlice::HandlePurchaseResult(const PurchaseEventData& result) {
  if (result.Status != PurchaseStatus::Success) {
    return _userWarningEvent->Raise({.Header = LocalizationHelper::GetPurchaseFailedDropdownText(),
                                     .Description = LocalizationHelper::GetTryAgainLaterDropdownText()});
  }
  // The product came from the candidates, so it has an amount in this currency. A gap of 300 and a
  // pack of 500 leave -200, which the close handler reports as covered.
  _stateInfo->AmountNeeded -= PackAmountsOf(*result.Product, _stateInfo->CurrencyType).front();
  HandleCloseButtonClicked();
}

// An advert may cover just part of the gap: 500 missing and a reward of 200 leave 300, and the
// label is written again. A reward of 600 is held at 0 and ends the offer.
void NotEnoughCoinsOrKeysSlice::HandleFreeCoinsWatched(const Meta::Data::RewardItemData& reward) {
  Console::WriteInfo("video watched");
  _stateInfo->AmountNeeded = std::max(0, _stateInfo->AmountNeeded - reward.Value);
  if (_stateInfo->AmountNeeded == 0)
    HandleCloseButtonClicked();
  else
    ShowAmountNeeded();
}

}  // namespace Tevo::Vaskor
