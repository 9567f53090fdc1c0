/*
 * Loads the theme of the requested city and, if that fails, works through the fallback cities
 * before settling for the one already selected. The list of attempted ids keeps a city from being
 * tried twice, and the fallback flag records that the player will not get the city asked for.
 * Success and running out of cities both end in GoHome, which holds the screen until the run is
 * ready and then opens the main menu.
 */
#include "screens/worldmap/travel/CityLoading.h"

#include <algorithm>

#include "assets/configs/AssetBundleRequestedEventData.h"
#include "core/variables/Variables.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "run/flow/ShowView.h"
#include "screens/worldmap/config/MapCities.h"
#include "screens/worldmap/config/MapConfig.h"
#include "screens/worldmap/reveal/MapCityIcon.h"
#include "track/themes/ThemeConfig.h"
#include "track/themes/ThemeSystem.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/Slice.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void CityLoading::Describe(TypeBuilder<CityLoading>& type) {
  type.Base<MapPanelPart>();
  type.Field("_mapConfig", &CityLoading::_mapConfig, UI::Required());
  type.Field("_reloadTheme", &CityLoading::_reloadTheme, UI::Required());
  type.Field("_preparingRun", &CityLoading::_preparingRun, UI::Required());
  type.Field("_genericDropdownShow", &CityLoading::_genericDropdownShow, UI::Required());
  type.Field("_assetBundleRequestedEvent", &CityLoading::_assetBundleRequestedEvent);
  type.Field("_themeSystem", &CityLoading::_themeSystem, UI::Required());
  type.Field("_cityNameLabel", &CityLoading::_cityNameLabel, UI::Required());
  type.Field("_cityIconWidget", &CityLoading::_cityIconWidget, UI::Required());
  type.Field("_mainMenuView", &CityLoading::_mainMenuView, UI::Required());
  type.Field("_onArrived", &CityLoading::_onArrived);
}

void CityLoading::HandlePrepareShow() {
  // The same object serves several showings, so what the last one recorded must go before a load
  // starts.
  _citiesAttemptedLoaded.clear();
  _didFallback = false;
  _shownTime = 0;
  _themeSystem->OnRequestResolved.Add(_slice->WhileShown(), this, &CityLoading::HandleRequestResolved);
  const auto journey = _slice->NavigationContext()->TryGet<CityLoadingStateInfo>();
  // Without a city nothing is loaded and GoHome is not started.
  if (!journey || !journey->CityData)
    return Console::WriteError("Unable to find context for city being loaded, should never happen!");
  TryToLoadCity(journey->CityData);
}

// Counts over all attempts together, so a fallback does not begin the minimum display time again.
void CityLoading::HandleUpdateSlice() { _shownTime += Time::DeltaTime(); }

// Also called for each fallback, so the name and icon follow the city being tried. The selected
// city needs no load and is not added to the attempted list.
void CityLoading::TryToLoadCity(const City& city) {
  _requestedCity = city;
  _cityNameLabel->SetText(LocalizationHelper::GetCityName(city->ID));
  _cityIconWidget->SetCity(city->ID);
  if (const auto selected = Hub::Cities().CurrentSelectedCity(); selected && selected->ID() == city->ID)
    return KeepSelectedCity();
  _citiesAttemptedLoaded.push_back(city->ID);
  _themeSystem->SelectTheme(city->AssetBundle, {this, &CityLoading::HandleThemeSelected},
                            {this, &CityLoading::HandleThemeFailed});
}

// The selection changes only once the theme has loaded, so a failed attempt leaves the previous
// city selected.
void CityLoading::HandleThemeSelected() {
  Hub::Cities().SetCurrentSelectedCity(_requestedCity->ID);
  _reloadTheme->SetValue(true);
  // The exchange clears the request time, so a later report cannot carry the time of this request.
  MapCities::ReportThemeRequest(_assetBundleRequestedEvent, _requestedCity->ID, true,
                                std::exchange(_currentCityBundleRequestTime, {}));
  StartRoutine(GoHome());
}

void CityLoading::HandleThemeFailed() {
  _didFallback = true;
  MapCities::ReportThemeRequest(_assetBundleRequestedEvent, _requestedCity->ID, false,
                                std::exchange(_currentCityBundleRequestTime, {}));
  StartRoutine(FallBack());
}

Task<> CityLoading::FallBack() {
  // After a failure the theme system loads its default theme. That must end before another theme is selected.
  while (_themeSystem->IsBusy()) co_await NextFrame();

  BaseCityMetaController& cities = Hub::Cities();
  // If A failed, with B as the current fallback and C bundled, B is tried first and C after B
  // fails too. Missing and already attempted cities are passed over; since each failed attempt has
  // added its id, the search comes to an end.
  for (const std::shared_ptr<MapCity>& city : {cities.GetCurrentFallbackCity(), cities.FallbackBundledCity()})
    if (city && std::ranges::count(_citiesAttemptedLoaded, city->ID()) == 0) co_return TryToLoadCity(city->MapCityData);
  Console::WriteWarning("Unable to find a viable city for loading - will send user back to main");
  KeepSelectedCity();
}

void CityLoading::KeepSelectedCity() {
  // The track still shows the theme of the selected city, which stays loaded. Only the theme system has changed to its
  // default.
  if (const auto selected = Hub::Cities().CurrentSelectedCity(); selected && _didFallback)
    _themeSystem->SelectTheme(selected->MapCityData->AssetBundle);
  StartRoutine(GoHome());
}

// Waits at least one frame, then until the run is prepared and the minimum time has passed,
// whichever is later. HandleHide stops this routine, so a hidden screen does not navigate.
Task<> CityLoading::GoHome() {
  do {
    co_await NextFrame();  // The run needs one frame to notice the new theme and set `_preparingRun`.
  } while (_preparingRun->Value() || _shownTime < _mapConfig->MinimimLoadScreenShownTime);

  // The flag is set only after an attempt, so the list has a first entry here: the city originally
  // asked for. The second name is where the player ends up, or the last city tried if none is
  // selected.
  if (_didFallback) {
    const auto selected = Hub::Cities().CurrentSelectedCity();
    _genericDropdownShow->Raise(
        Format(Localization::Instance().GetString(LoadingFailedMessageKey),
               LocalizationHelper::GetCityName(_citiesAttemptedLoaded.front()),
               LocalizationHelper::GetCityName(selected ? selected->ID() : _requestedCity->ID)));
  }
  _onArrived.Raise();
  ShowView(_mainMenuView);
}

}  // namespace Tevo::Vaskor
