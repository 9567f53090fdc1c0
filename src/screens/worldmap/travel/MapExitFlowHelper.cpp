/*
 * Decides where the player goes on leaving the map. The close button and the back key both ask for
 * the selected city; a city that is not accessible gives way to the current fallback, and the
 * loading screen is used only if the result differs from the selection.
 */
#include "screens/worldmap/travel/MapExitFlowHelper.h"

#include "core/channels/EventChannel.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "screens/worldmap/config/MapCities.h"
#include "screens/worldmap/travel/CityLoading.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/widgets/TevoButton.h"

namespace Tevo::Vaskor {

void MapExitFlowHelper::Describe(TypeBuilder<MapExitFlowHelper>& type) {
  type.Base<MapPanelPart>();
  type.Field("_closeButton", &MapExitFlowHelper::_closeButton, UI::Required());
  type.Field("_backHandlingEvent", &MapExitFlowHelper::_backHandlingEvent, UI::Required());
  type.Field("_mainMenuView", &MapExitFlowHelper::_mainMenuView, UI::Required());
  type.Field("_cityLoadingView", &MapExitFlowHelper::_cityLoadingView, UI::Required());
}

void MapExitFlowHelper::HandleInitialize() { _closeButton->OnClick.Add(this, &MapExitFlowHelper::Close); }

void MapExitFlowHelper::HandlePrepareShow() {
  // Bound for each showing, unlike the button, which is bound once.
  _backHandlingEvent->AddListener(_slice->WhileShown(), this, &MapExitFlowHelper::HandleBackKey);
}

void MapExitFlowHelper::HandleBackKey() {
  // The listener stays active while something covers the map, so the key must be ignored then.
  if (UI::IsInFront(*_slice)) Close();
}

void MapExitFlowHelper::Close() { SelectCityAndExitScreen(Hub::Cities().CurrentSelectedCity()); }

void MapExitFlowHelper::SelectCityAndExitScreen(std::shared_ptr<MapCity> requestedCity) {
  const std::shared_ptr<MapCity> fallback = Hub::Cities().GetCurrentFallbackCity();
  // A city counts as accessible if it is owned or featured; a null request does not. When there is
  // no fallback, the request stands as it is.
  if (fallback && !(requestedCity && (requestedCity->IsOwned() || MapCities::IsFeatured(*requestedCity)))) {
    Console::WriteInfo("Requested city, ID: {0} is inaccessible! Will attempt to load {1} as a fallback.",
                       requestedCity ? requestedCity->ID() : "", fallback->ID());
    requestedCity = fallback;
  }
  // A null city here means that neither a request nor a fallback exists. For the selected city
  // there is no theme to change, so both cases go straight to the main menu.
  if (!requestedCity || MapCities::IsSelected(*requestedCity)) return _mainMenuView->NavigateToHere();
  const auto journey = std::make_shared<CityLoadingStateInfo>();
  journey->CityData = requestedCity->MapCityData;
  _cityLoadingView->NavigateToHere(journey);
}

}  // namespace Tevo::Vaskor
