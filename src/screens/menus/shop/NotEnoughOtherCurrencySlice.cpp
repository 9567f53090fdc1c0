/*
 * Offers a player who has run out of a boost or of tokens a way to get more. Tokens come from a
 * box, boosts as a single item for sale and, while the day's limit allows, through an advert.
 * Showing picks one of the two layouts and stores the product that the shared purchase handler
 * will buy. Purchases and adverts set `_boughtCurrency`, which the caller receives when the slice
 * closes. An advert for some boosts also leaves a note that Hide turns into an event.
 */
#include "screens/menus/shop/NotEnoughOtherCurrencySlice.h"

#include <algorithm>
#include <utility>

#include "ads/AdsButtonWidget.h"
#include "ads/YelkoAdPlacements.h"
#include "controllers/Hub.h"
#include "controllers/rewards/BaseFreeStuffMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "meta/GameDataManager.h"
#include "meta/profile/ProfileState.h"
#include "offers/products/PriceDisplay.h"
#include "offers/rewards/RewardViewSystem.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/menus/shop/ShopCatalogue.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {
namespace {

// Ties a currency to its text keys, the product to buy, the advert placement and the reward ID
// under which the catalogue lists the free offer.
struct BoostOffer {
  CurrencyType Type;
  const char *Title, *Footer, *ProductId, *Placement, *RewardId;
};

// SetUpBoost searches this by currency. Tokens have no row because PrepareShow sends them straight
// to Sell.
constexpr BoostOffer BoostOffers[] = {
    {CurrencyType::Hoverboards, "needHoverboardsTitle", "needHoverboardsDescription", "hoverboard_single",
     YelkoAdPlacements::NeedHoverBoards, "Hoverboards"},
    {CurrencyType::HeadStarts, "needHeadstartsTitle", "needHeadstartsDescription", "headstart_single",
     YelkoAdPlacements::NeedHeadStart, "HeadStarts"},
    {CurrencyType::ScoreBoosters, "needScoreBoostersTitle", "needScoreBoostersDescription", "scoreBooster_single",
     YelkoAdPlacements::NeedScoreBooster, "ScoreBoosters"},
};

/// The day's adverts count together with those of the shop's free page.
bool IsLeftToday(std::string_view rewardId) {
  return Hub::Profile()->FreeStuffInfo.CheckIfMiniOfferAvailable(rewardId);
}

}  // namespace

void NotEnoughOtherCurrencySlice::Describe(TypeBuilder<NotEnoughOtherCurrencySlice>& type) {
  using Offer = NotEnoughOtherCurrencySlice;
  type.Base<Slice>();
  type.Field("_titleText", &Offer::_titleText, UI::Required());
  type.Field("_youHaveText", &Offer::_youHaveText, UI::Required());
  type.Field("_footerText", &Offer::_footerText, UI::Required());
  type.Field("_tokenBoxCostText", &Offer::_tokenBoxCostText, UI::Required());
  type.Field("_currencyCostButtonText", &Offer::_currencyCostButtonText, UI::Required());
  type.Field("_adWatchButtonText", &Offer::_adWatchButtonText, UI::Required());
  type.Field("_purchaseTokenBoxButton", &Offer::_purchaseTokenBoxButton, UI::Required());
  type.Field("_purchaseButton", &Offer::_purchaseButton, UI::Required());
  type.Field("_adWatchWidget", &Offer::_adWatchWidget, UI::Required());
  type.Field("_regularWidget", &Offer::_regularWidget, UI::Required());
  type.Field("_tokenBoxWidget", &Offer::_tokenBoxWidget, UI::Required());
  type.Field("_hoverboardModel", &Offer::_hoverboardModel, UI::Required());
  type.Field("_scoreBoosterModel", &Offer::_scoreBoosterModel, UI::Required());
  type.Field("_headStartModel", &Offer::_headStartModel, UI::Required());
  type.Field("_notEnoughCoinsOrKeysSystem", &Offer::_notEnoughCoinsOrKeysSystem, UI::Required());
  type.Field("_rewardViewSystem", &Offer::_rewardViewSystem, UI::Required());
  type.Field("_unpauseEvent", &Offer::_unpauseEvent, UI::Required());
  type.Field("_pauseVariable", &Offer::_pauseVariable, UI::Required());
  type.Field("_boostersOpenWindowEvent", &Offer::_boostersOpenWindowEvent, UI::Required());
  type.Field("_androidBackButtonEvent", &Offer::_androidBackButtonEvent, UI::Required());
  type.Operation("HandlePurchaseButtonClicked", &Offer::HandlePurchaseButtonClicked);
  type.Operation("HandleCloseButtonClicked", &Offer::HandleCloseButtonClicked);
}

void NotEnoughOtherCurrencySlice::PrepareShow() {
  Slice::PrepareShow();
  _androidBackButtonEvent->AddListener(WhileShown(), this, &NotEnoughOtherCurrencySlice::HandleBackKey);
  // Both flags belong to one showing; a leftover `_isClosing` would make the close and purchase
  // buttons dead the next time.
  _boughtCurrency = _isClosing = false;
  _stateInfo = NavigationContext()->TryGet<NotEnoughOtherCurrencyStateInfo>();
  if (!_stateInfo) {
    _stateInfo = std::make_shared<NotEnoughOtherCurrencyStateInfo>();
    // Without a state from the navigation the slice shows the head start offer, which has a row in
    // BoostOffers.
    _stateInfo->CurrencyType = CurrencyType::HeadStarts;
  }
  const bool isToken = Currency::IsTokenType(_stateInfo->CurrencyType);
  _regularWidget->SetActive(!isToken);
  _tokenBoxWidget->SetActive(isToken);
  if (isToken)
    Sell(TokenBoxId, *_purchaseTokenBoxButton, *_tokenBoxCostText);
  else
    SetUpBoost();
}

void NotEnoughOtherCurrencySlice::PrepareHide() {
  Slice::PrepareHide();
  _adWatchWidget->Dismiss();
}

void NotEnoughOtherCurrencySlice::Hide() {
  Slice::Hide();
  // Taking the value and clearing it in one step makes the event fire once for an advert. After a
  // head start advert the first Hide raises it and the field returns to None, so a later Hide
  // without a new advert stays silent. Hoverboards are cleared too but raise nothing.
  const CurrencyType earned = std::exchange(_freeCurrencyWithAds, CurrencyType::None);
  if (earned == CurrencyType::HeadStarts || earned == CurrencyType::ScoreBoosters) _boostersOpenWindowEvent->Raise();
}

void NotEnoughOtherCurrencySlice::HandleBackKey() {
  if (UI::IsInFront(*this)) HandleCloseButtonClicked();
}

// Runs once in a showing; further presses are ignored, so the caller hears a single answer. The
// callback is copied before closing starts, so the call at the end no longer depends on
// `_stateInfo`. The game is unpaused before the caller hears.
void NotEnoughOtherCurrencySlice::HandleCloseButtonClicked() {
  if (std::exchange(_isClosing, true)) return;
  const Action<bool> callback = _stateInfo->Callback;
  UI::CloseWhenReady(*this);
  if (_pauseVariable->Value()) _unpauseEvent->Raise();
  callback(_boughtCurrency);
}

// What is offered

void NotEnoughOtherCurrencySlice::SetUpBoost() {
  const CurrencyType currency = _stateInfo->CurrencyType;
  const BoostOffer* offer = std::ranges::find(BoostOffers, currency, &BoostOffer::Type);
  // A currency without a row leaves the texts, models and buttons as they are.
  if (offer == std::end(BoostOffers)) return;
  _titleText->SetText(LocalizationHelper::GetNotEnoughOtherCurrencyText(offer->Title));
  _footerText->SetText(LocalizationHelper::GetNotEnoughOtherCurrencyText(offer->Footer));
  _hoverboardModel->SetActive(currency == CurrencyType::Hoverboards);
  _headStartModel->SetActive(currency == CurrencyType::HeadStarts);
  _scoreBoosterModel->SetActive(currency == CurrencyType::ScoreBoosters);
  ShowAmountOf(currency);
  SetUpAdvert(offer->Placement, offer->RewardId);
  Sell(offer->ProductId, *_purchaseButton, *_currencyCostButtonText);
}

// The advert appears only if the catalogue has a mini offer with this reward ID and the profile
// still allows it today. Otherwise the widget is hidden and never initialized.
void NotEnoughOtherCurrencySlice::SetUpAdvert(const char* placement, std::string_view rewardId) {
  const auto& offers = ShopCatalogue().FreeStuff.MiniOffers;
  const auto offer = std::ranges::find_if(offers, [&](const auto& each) { return each.Reward.ID == rewardId; });
  const bool isOffered = offer != offers.end() && IsLeftToday(rewardId);
  _adWatchWidget->Owner()->SetActive(isOffered);
  if (!isOffered) return;
  // Set before the subscription below, because HandleAdWatched reads `_reward` without a check.
  _reward = offer->Reward;
  _adWatchButtonText->SetText(Format(LocalizationHelper::GetStoreText("getSomeFree"), _reward->Value));
  _adWatchWidget->OnWatchedAdSuccess.Add(WhileShown(), this, &NotEnoughOtherCurrencySlice::HandleAdWatched);
  _adWatchWidget->Initialize(placement, RewardedAdRequest::RequestType::UntilCapped);
}

// Remembers the product for HandlePurchaseButtonClicked, which serves the box and the boosts
// alike. If there is no game data or no such product, the button is hidden and the stored product
// is null, so a click does nothing.
void NotEnoughOtherCurrencySlice::Sell(std::string_view productId, UI::TevoButton& button, Label& costText) {
  const auto products = Meta::GameDataManager::Instance().Products();
  _buyableProduct = products ? products->GetProduct(productId) : nullptr;
  button.Owner()->SetActive(_buyableProduct != nullptr);
  if (!_buyableProduct) return;
  costText.SetText(std::to_string(_buyableProduct->Cost.Value));
  // The game data decides the currency too.
  if (PriceDisplay* price = button.GetComponent<PriceDisplay>()) price->SetPrice(_buyableProduct->Cost, "{0}");
}

void NotEnoughOtherCurrencySlice::ShowAmountOf(CurrencyType currency) {
  _youHaveText->SetText(
      Format(LocalizationHelper::GetUIFlowText("youHave"), Hub::Profile()->Wallet.GetCurrency(currency)));
}

// Taking an offer

void NotEnoughOtherCurrencySlice::HandlePurchaseButtonClicked() {
  if (!_buyableProduct || _isClosing) return;
  // Passes the product chosen when the slice was shown; the answer comes back to
  // HandlePurchaseResult.
  Hub::Shop().TryPurchaseProduct(_buyableProduct, {this, &NotEnoughOtherCurrencySlice::HandlePurchaseResult});
}

void NotEnoughOtherCurrencySlice::HandlePurchaseResult(const PurchaseEventData& result) {
  if (result.Status == PurchaseStatus::InsufficientFunds) {
    // The shortfall offer is only dismissed when it ends, whatever its outcome. The purchase isn't
    // taken up again, so the player presses the button once more.
    _notEnoughCoinsOrKeysSystem->Show(result.MissingCurrency.CurrencyType, result.MissingCurrency.Value,
                                      {_notEnoughCoinsOrKeysSystem, &NotEnoughCoinsOrKeysSystem::Dismiss});
  }
  if (result.Status != PurchaseStatus::Success) return;
  // Has to be set before the close below, which passes it to the caller.
  _boughtCurrency = true;
  // A boost keeps the slice open with the new amount, so another can be bought. A token box closes
  // it first and then opens the reward screen.
  if (!Currency::IsTokenType(_stateInfo->CurrencyType)) return ShowAmountOf(_stateInfo->CurrencyType);
  HandleCloseButtonClicked();
  _rewardViewSystem->ShowRewardViewForProduct(*result.Product, RewardPlacement::Store);
}

void NotEnoughOtherCurrencySlice::HandleAdWatched() {
  _freeCurrencyWithAds = _reward->GetCurrencyType();
  // The reward is handed over before the amount is shown and the daily limit is asked again, so
  // both reflect this advert. With none left, the widget disappears while the slice stays open.
  Hub::FreeStuff().HandleMiniOfferVideoWatched(*_reward);
  ShowAmountOf(_freeCurrencyWithAds);
  // A watched advert counts like a purchase in the answer to the caller.
  _boughtCurrency = true;
  _adWatchWidget->Owner()->SetActive(IsLeftToday(_reward->ID));
}

}  // namespace Tevo::Vaskor
