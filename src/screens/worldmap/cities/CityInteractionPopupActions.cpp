/*
 * Carries out what the card's buttons ask for: travel, explanations, purchases, trials for an
 * advert, and the theme downloads behind them. Purchases, adverts and downloads end in callbacks,
 * so each stores beforehand what its end needs, as the card may by then be closed or on another
 * city. Hide keeps the last button, and Reopen brings the card back from it.
 */
#include <algorithm>

#include "controllers/Hub.h"
#include "core/variables/Variables.h"
#include "meta/profile/ProfileState.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "platform/console/Console.h"
#include "run/flow/ShowView.h"
#include "screens/common/dialogs/Dialogs.h"
#include "screens/worldmap/cities/CityInteractionPopup.h"
#include "screens/worldmap/config/MapCities.h"
#include "screens/worldmap/config/MapCityDataEventVariable.h"
#include "screens/worldmap/globe/MapCityButton.h"
#include "screens/worldmap/reveal/MapCityRevealPopup.h"
#include "screens/worldmap/travel/MapExitFlowHelper.h"
#include "track/themes/ThemeSystem.h"

namespace Tevo::Vaskor {

// Its buttons can still be hit while the card shrinks, when there is no current city.
void CityInteractionPopup::SelectCity() {
  if (const City city = CurrentCity()) _exitFlowHelper->SelectCityAndExitScreen(city);
}

void CityInteractionPopup::ExplainLock() { ShowInformation(UnlockHeaderKey, UnlockMessageKey); }

void CityInteractionPopup::ExplainDownload() { ShowInformation(DownloadHeaderKey, DownloadMessageKey); }

void CityInteractionPopup::ShowInformation(const char* headerKey, const char* messageKey) const {
  ShowView(_dialoguePopupView, Dialogs::Message(headerKey, messageKey));
}

// Buying

void CityInteractionPopup::Purchase() {
  const City city = CurrentCity();
  if (!city || !city->MapCityData->UnlockProduct) return;
  const Currency cost = city->MapCityData->UnlockProduct->Cost;
  const Wallet& wallet = Hub::Profile()->Wallet;
  if (!wallet.CanAfford(cost)) {
    return _notEnoughCoinsOrKeysSystem->Show(cost.CurrencyType, wallet.GetMissingCurrency(cost).Value,
                                             {_notEnoughCoinsOrKeysSystem, &NotEnoughCoinsOrKeysSystem::Dismiss});
  }
  // Kept because Hide clears the current city before the result is handled. With the card hidden,
  // a change of ownership finds nothing open to refresh, and Reopen shows the new state once the
  // reveal closes.
  _currentCityToUnlock = city;
  Hide();
  Hub::Cities().TryPurchaseCity(city->ID(), {this, &CityInteractionPopup::HandlePurchaseConcluded});
}

void CityInteractionPopup::HandlePurchaseConcluded(const PurchaseEventData& result) {
  if (result.Status == PurchaseStatus::Error) return Console::WriteInfo("Purchase error: {0}", result.Error);
  if (result.Status != PurchaseStatus::Success) return;
  const auto reveal = std::make_shared<CityRevealContext>();
  reveal->CityID = _currentCityToUnlock->ID();
  reveal->OnPopupClosing = {this, &CityInteractionPopup::Reopen};
  ShowView(_cityRevealPopupView, reveal);
  _isCityListShown->SetValue(false);
}

// Trying

// The advert may have to load first, and the player may look at other cities meanwhile.
void CityInteractionPopup::HandleAdAskedFor() {
  // On a card that is already shrinking, the previous button is the one whose advert was pressed.
  _cityButtonToTry = _currentFocusedMapButton ? _currentFocusedMapButton : _previouslyFocusedMapButton;
}

void CityInteractionPopup::HandleAdStarted() {
  // Read before Hide, which clears the current button.
  _wasOpenBeforeAd = _currentFocusedMapButton != nullptr;
  Hide();
}

void CityInteractionPopup::HandleAdWatched() {
  const City city = _cityButtonToTry->MapCity;
  Hub::Cities().SetCityTemporarilyOwned(MapCities::Latest(city));
  // If the player asked on city A but had B open when the advert began, Hide left B in the
  // previous slot, so A is focused again instead of a card being reopened.
  if (!_wasOpenBeforeAd || _previouslyFocusedMapButton != _cityButtonToTry)
    return _mapCityFocused->SetValue(city->MapCityData);  // The globe turns back to it.
  // Set by hand, because Show would refresh at once without animation and leave DoOpenAndRefresh
  // no change to animate.
  _currentFocusedMapButton = _cityButtonToTry;
  RunOnRoot(DoOpenAndRefresh());
}

void CityInteractionPopup::HandleAdFailed() {
  Console::WriteInfo("Ad watch failed");
  if (_wasOpenBeforeAd) Reopen();
}

// Downloading

bool CityInteractionPopup::EnsureThemeDownload(const MapCity& city, bool isAccessible) {
  const std::string bundleId = city.MapCityData->AssetBundle;
  if (std::ranges::count(_requestedCityBundleIds, bundleId) > 0) return true;
  // It also joins a download that an earlier visit to the map has begun, or it would never hear of its end.
  const bool isUnderWay = _themeSystem->IsBeingDownloaded(bundleId);
  // A locked city joins a download that is under way but starts none. An accessible one starts it
  // only if the theme still has to be fetched.
  if (!isUnderWay && !(isAccessible && _themeSystem->RequiresDownload(bundleId))) return false;
  // Listed before the call: if CacheTheme answered at once, an id added afterwards would never be
  // erased, and the city would go on showing as Downloading.
  _requestedCityBundleIds.push_back(bundleId);
  _themeSystem->CacheTheme(bundleId, {this, [this, bundleId] { HandleThemeCached(bundleId); }},
                           {this, [this, bundleId] { HandleThemeCacheFailed(bundleId); }});
  return true;
}

void CityInteractionPopup::HandleThemeCached(const std::string& bundleId) {
  // The id must go first, or the refresh would find it in the list and show Downloading again.
  ConcludeBundleRequest(bundleId, true);
  if (const City city = CurrentCity(); city && city->MapCityData->AssetBundle == bundleId)
    RefreshFeedbackAndInteractions(true);
}

void CityInteractionPopup::HandleThemeCacheFailed(const std::string& bundleId) {
  ShowInformation(DownloadFailedHeaderKey, DownloadFailedMessageKey);
  // No refresh follows here. With the id gone, a later one can request the theme again.
  ConcludeBundleRequest(bundleId, false);
}

void CityInteractionPopup::ConcludeBundleRequest(const std::string& bundleId, bool hasSucceeded) {
  std::erase(_requestedCityBundleIds, bundleId);
  // The exchange empties the stored time, so the next report cannot reuse it.
  MapCities::ReportThemeRequest(_assetBundleRequestedEvent, bundleId, hasSucceeded,
                                std::exchange(_currentCityBundleRequestTime, {}));
}

}  // namespace Tevo::Vaskor
