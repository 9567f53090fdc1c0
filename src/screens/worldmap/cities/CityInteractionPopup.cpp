/*
 * Drives the card over the focused city: opens and closes it, keeps it on its city each frame, and
 * picks the elements that fit the city's state. Show stores the map button and the current city is
 * read through it, so Hide closes the card for the other handlers just by moving that button to
 * the previous slot. The button must be stored before the opening animation and the refresh, which
 * both read it. Opening and closing replace each other through RunOnRoot, while a refresh animates
 * its elements in a routine of its own.
 */
#include "screens/worldmap/cities/CityInteractionPopup.h"

#include "ads/AdsButtonWidget.h"
#include "ads/YelkoAdPlacements.h"
#include "assets/configs/AssetBundleRequestedEventData.h"
#include "core/time/DateTimeCache.h"
#include "offers/products/PriceDisplay.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "platform/console/Console.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/layout/Rectangle.h"
#include "screens/worldmap/cities/TrialTexts.h"
#include "screens/worldmap/config/MapCities.h"
#include "screens/worldmap/config/MapCityDataEventVariable.h"
#include "screens/worldmap/config/MapConfig.h"
#include "screens/worldmap/globe/MapCityButton.h"
#include "screens/worldmap/input/MapCameraController.h"
#include "screens/worldmap/input/MapInput.h"
#include "screens/worldmap/reveal/MapCityIcon.h"
#include "screens/worldmap/travel/MapExitFlowHelper.h"
#include "track/themes/ThemeSystem.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void CityInteractionPopup::Describe(TypeBuilder<CityInteractionPopup>& type) {
  type.Base<MapPanelPart>();
  type.Field("_mapCityFocused", &CityInteractionPopup::_mapCityFocused, UI::Required());
  type.Field("_isCityListShown", &CityInteractionPopup::_isCityListShown, UI::Required());
  type.Field("_assetBundleRequestedEvent", &CityInteractionPopup::_assetBundleRequestedEvent);
  type.Field("_colorConfig", &CityInteractionPopup::_colorConfig, UI::Required());
  type.Field("_mapConfig", &CityInteractionPopup::_mapConfig, UI::Required());
  type.Field("_mapInput", &CityInteractionPopup::_mapInput, UI::Required());
  type.Field("_mapCameraController", &CityInteractionPopup::_mapCameraController, UI::Required());
  type.Field("_exitFlowHelper", &CityInteractionPopup::_exitFlowHelper, UI::Required());
  type.Field("_themeSystem", &CityInteractionPopup::_themeSystem, UI::Required());
  type.Field("_foregroundCanvasRect", &CityInteractionPopup::_foregroundCanvasRect, UI::Required());
  type.Field("_citySelectionPopupRoot", &CityInteractionPopup::_citySelectionPopupRoot, UI::Required());
  type.Field("_cityIconWidget", &CityInteractionPopup::_cityIconWidget, UI::Required());
  type.Field("_cityNameLabel", &CityInteractionPopup::_cityNameLabel, UI::Required());
  type.Field("_temporaryTimeLabel", &CityInteractionPopup::_temporaryTimeLabel, UI::Required());
  type.Field("_timeLeftLabel", &CityInteractionPopup::_timeLeftLabel, UI::Required());
  type.Field("_tryForAdButton", &CityInteractionPopup::_tryForAdButton, UI::Required());
  type.Field("_purchaseButton", &CityInteractionPopup::_purchaseButton, UI::Required());
  type.Field("_purchaseButtonPriceDisplay", &CityInteractionPopup::_purchaseButtonPriceDisplay, UI::Required());
  type.Field("_availableCityButtons", &CityInteractionPopup::_availableCityButtons);
  type.Field("_selectedCityButton", &CityInteractionPopup::_selectedCityButton, UI::Required());
  type.Field("_lockedCityButton", &CityInteractionPopup::_lockedCityButton, UI::Required());
  type.Field("_downloadingCityButton", &CityInteractionPopup::_downloadingCityButton, UI::Required());
  type.Field("_stateElements", &CityInteractionPopup::_stateElements);
  type.Field("_dialoguePopupView", &CityInteractionPopup::_dialoguePopupView, UI::Required());
  type.Field("_cityRevealPopupView", &CityInteractionPopup::_cityRevealPopupView, UI::Required());
  type.Field("_notEnoughCoinsOrKeysSystem", &CityInteractionPopup::_notEnoughCoinsOrKeysSystem, UI::Required());
}

// These click handlers are added once, while those in HandlePrepareShow are tied to the shown
// period. The selected-city button shares SelectCity with the available ones, so it takes the same
// way out of the map.
void CityInteractionPopup::HandleInitialize() {
  for (const auto& button : _availableCityButtons) button->OnClick.Add(this, &CityInteractionPopup::SelectCity);
  _selectedCityButton->OnClick.Add(this, &CityInteractionPopup::SelectCity);
  _lockedCityButton->OnClick.Add(this, &CityInteractionPopup::ExplainLock);
  _downloadingCityButton->OnClick.Add(this, &CityInteractionPopup::ExplainDownload);
  _purchaseButton->OnClick.Add(this, &CityInteractionPopup::Purchase);
  _tryForAdButton->OnClick.Add(this, &CityInteractionPopup::HandleAdAskedFor);
}

void CityInteractionPopup::HandlePrepareShow() {
  Common::Subscriptions* const shown = _slice->WhileShown();
  BaseCityMetaController& cities = Hub::Cities();
  cities.OnCityOwnedStateChanged.Add(shown, this, &CityInteractionPopup::HandleOwnedStateChanged);
  cities.OnFeaturedCityChanged.Add(shown, this, &CityInteractionPopup::HandleFeaturedCityChanged);
  cities.OnCurrentSelectedCityChanged.Add(shown, this, &CityInteractionPopup::HandleSelectedCityChanged);
  _tryForAdButton->OnAdStarted.Add(shown, this, &CityInteractionPopup::HandleAdStarted);
  _tryForAdButton->OnWatchedAdSuccess.Add(shown, this, &CityInteractionPopup::HandleAdWatched);
  _tryForAdButton->OnWatchedAdFailure.Add(shown, this, &CityInteractionPopup::HandleAdFailed);
  // A new focus or a touch on the map closes the card. Hide does nothing when no card is open, so
  // both may fire freely.
  _mapCityFocused->OnAssigned.Add(shown, this, &CityInteractionPopup::Hide);
  _mapInput->OnTouchInputStarted.Add(shown, this, &CityInteractionPopup::Hide);
  _themeSystem->OnRequestResolved.Add(shown, this, &CityInteractionPopup::HandleRequestResolved);

  _tryForAdButton->Initialize(YelkoAdPlacements::WorldMapTryCity, RewardedAdRequest::RequestType::UntilCapped);
  // Zero scale and inactive keep the card out of sight until Show, whatever an earlier visit left
  // behind.
  _citySelectionPopupRoot->SetLocalScale({});
  _citySelectionPopupRoot->SetActive(false);
  _temporaryTimeLabel->SetText(TrialTexts::Duration(cities.TemporaryOwnedDuration()));
}

void CityInteractionPopup::HandlePrepareHide() {
  _tryForAdButton->Dismiss();
  Hide();
}

void CityInteractionPopup::HandleOwnedStateChanged(const City& city) {
  if (IsOpenOn(city)) RefreshFeedbackAndInteractions(true);
}

void CityInteractionPopup::HandleFeaturedCityChanged(const City& previous, const City& current) {
  // Both cities matter, as one loses the featured look and the other gains it. IsOpenOn turns a
  // null city down, so either may be absent.
  if (IsOpenOn(previous) || IsOpenOn(current)) RefreshFeedbackAndInteractions(true);
}

CityInteractionPopup::City CityInteractionPopup::CurrentCity() const {
  return _currentFocusedMapButton ? _currentFocusedMapButton->MapCity : nullptr;
}

// Ids are compared and not pointers, so an event that carries another object for the same city
// still matches.
bool CityInteractionPopup::IsOpenOn(const City& city) const {
  return city && CurrentCity() && CurrentCity()->ID() == city->ID();
}

// Opening and closing

void CityInteractionPopup::Show(Handle<MapCityButton> cityButton) {
  if (!cityButton) return Console::WriteWarning(" CityButton is NULL. It's not possible to update position");
  _currentFocusedMapButton = cityButton;
  RunOnRoot(DoOpen());
  RefreshFeedbackAndInteractions(false);
}

void CityInteractionPopup::Hide() {
  // A second Hide must stop here. It would put null in the previous slot, which Reopen, the advert
  // handlers and the late placement read, and would start the closing animation again.
  if (!_currentFocusedMapButton) return;
  _previouslyFocusedMapButton = std::exchange(_currentFocusedMapButton, nullptr);
  RunOnRoot(DoClose());
}

// Stopping the old routines first matters when the card is reopened while it shrinks: a DoClose
// left running would switch the root off after the new opening. It stops a running DoSteps too, so
// animated steps have to start after this call.
void CityInteractionPopup::RunOnRoot(Task<> animation) {
  StopAllRoutines();
  StartRoutine(std::move(animation));
}

Task<> CityInteractionPopup::DoOpen() {
  _citySelectionPopupRoot->SetActive(true);
  // Placed before it grows, or it could first appear where the last city was.
  PlaceOn(*_currentFocusedMapButton);
  co_await AnimationCurveTweens::DoScaleAndHold(_citySelectionPopupRoot, _mapConfig->PopupOpenAnimation);
}

// Opens with the elements as they were last set and animates the change afterwards, so the player
// sees the new state arrive on an open card.
Task<> CityInteractionPopup::DoOpenAndRefresh() {
  co_await DoOpen();
  RefreshFeedbackAndInteractions(true);
}

Task<> CityInteractionPopup::DoClose() {
  co_await AnimationCurveTweens::DoScaleAndHold(_citySelectionPopupRoot, _mapConfig->PopupCloseAnimation);
  _citySelectionPopupRoot->SetActive(false);
}

void CityInteractionPopup::HandleLateFrame() {
  // A closing card stays with its city.
  if (const auto button = _currentFocusedMapButton ? _currentFocusedMapButton : _previouslyFocusedMapButton)
    PlaceOn(*button);
  if (const City city = CurrentCity(); city && city->IsTemporarilyOwned())
    _timeLeftLabel->SetText(
        TrialTexts::Countdown(DateTimeCache::TimeUntil(city->State->TemporarilyOwned->ExpirationTime),
                              Hub::Cities().TemporaryOwnedDuration()));
}

void CityInteractionPopup::PlaceOn(const MapCityButton& button) {
  const Vector2 share(_mapCameraController->MapCamera()->WorldToViewportPoint(button.Owner()->Position()));
  _citySelectionPopupRoot->SetLocalPosition({(share - .5f) * _foregroundCanvasRect->Size(), 0});
}

// What it shows

void CityInteractionPopup::RefreshFeedbackAndInteractions(bool useAnimations) {
  using State = MapCityStateHelper::CityState;
  const City city = CurrentCity();
  // A closed card skips everything, the theme request included. The next Show refreshes it.
  if (!city) return;
  const bool isFeatured = MapCities::IsFeatured(*city), isSelected = MapCities::IsSelected(*city);
  const bool isOwned = city->IsOwned(), isAccessible = isOwned || isFeatured;

  // The first match wins, and the download check comes first on each refresh because it may also
  // start a request. A city that is both featured and selected gives Downloading with
  // FeaturedFlavor while its theme is on the way, and Selected with FeaturedFlavor afterwards.
  const State main = EnsureThemeDownload(*city, isAccessible) ? State::Downloading
                     : isSelected && isAccessible             ? State::Selected
                     : isFeatured                             ? State::Featured
                     : isOwned                                ? State::PermanentlyOwned
                                                              : State::Locked;
  const State flavor = isFeatured                   ? State::FeaturedFlavor
                       : city->IsTemporarilyOwned() ? State::TemporaryOwnedFlavor
                                                    : State::None;
  // Cancelled before SwitchElements, which resets scales and compares with what is active now. A
  // routine still running would change both beneath it.
  _stepsRoutine.Cancel();
  Steps steps = SwitchElements(main, flavor, useAnimations);

  _cityIconWidget->SetCity(city->ID());
  _cityIconWidget->SetHidden();
  // Only an animated refresh of an owned city that is not featured plays the reveal. Other
  // accessible cities show the icon at once, and a locked one keeps it hidden. The flag must be
  // set before the steps are moved into DoSteps.
  steps.RevealsIcon = useAnimations && isOwned && !isFeatured;
  if (isAccessible && !steps.RevealsIcon) _cityIconWidget->SetRevealed();
  if (useAnimations) _stepsRoutine = StartRoutine(DoSteps(std::move(steps)));

  _cityNameLabel->SetText(LocalizationHelper::GetCityName(city->ID()));
  // A featured city that is not owned still gets the locked colour and a price.
  _cityNameLabel->SetColor(isOwned ? _colorConfig->TextColor(isSelected, isFeatured, true)
                                   : _colorConfig->LockedTextColor);
  if (!isOwned) ShowPrice(*city);
}

CityInteractionPopup::Steps CityInteractionPopup::SwitchElements(MapCityStateHelper::CityState main,
                                                                 MapCityStateHelper::CityState flavor,
                                                                 bool useAnimations) {
  Steps steps;
  for (const auto& [element, state] : _stateElements) {
    // None is ruled out by itself, because the flavor is None for a plain city and would otherwise
    // switch on elements marked None.
    const bool matches = state != MapCityStateHelper::CityState::None && (state == main || state == flavor);
    element->SetLocalScale({1, 1, 1});  // An interrupted animation leaves another scale behind.
    // Without animation the switch happens here and the steps stay empty. With it, only elements
    // whose state differs are queued, so one that already shows is left alone.
    if (!useAnimations)
      element->SetActive(matches);
    else if (matches != element->IsActiveSelf())
      (matches ? steps.Coming : steps.Leaving).push_back(element);
  }
  return steps;
}

// Elements move one after another, old before new. When a city goes from Locked to
// PermanentlyOwned, the Locked elements shrink away, the icon is revealed, and then the
// PermanentlyOwned ones appear. The steps are taken by value so that the lists live in the
// coroutine across its waits.
Task<> CityInteractionPopup::DoSteps(Steps steps) {
  for (const Handle<SceneObject>& element : steps.Leaving) {
    co_await AnimationCurveTweens::DoScaleAndHold(element, _mapConfig->ElementDisappearAnimation);
    co_await NextFrame();
    element->SetActive(false);
  }
  if (steps.RevealsIcon) co_await _cityIconWidget->DoRevealAndShineAnimation();
  for (const Handle<SceneObject>& element : steps.Coming) {
    co_await NextFrame();
    element->SetActive(true);
    co_await AnimationCurveTweens::DoScaleAndHold(element, _mapConfig->ElementAppearAnimation);
  }
}

// A city without an unlock product is only logged here, and Purchase turns it away too.
void CityInteractionPopup::ShowPrice(const MapCity& city) {
  if (const auto& product = city.MapCityData->UnlockProduct)
    _purchaseButtonPriceDisplay->SetPrice(product->Cost, "{0}");
  else
    Console::WriteInfo("Missing shop data for city: {0}", city.ID());
}

}  // namespace Tevo::Vaskor
