/*
 * Builds one button per city, stands each on the globe's surface, and keeps their look in step
 * with the city data. A click writes the city into the shared focus variable. The buttons are made
 * once at initialization; showing the map then subscribes to changes, raises the displayed
 * channel, rests the main camera and starts the polling routine, and hiding it wakes the camera
 * and ends the routine.
 */
#include "screens/worldmap/globe/MapSetup.h"

#include "core/channels/EventChannel.h"
#include "platform/maths/Rotation.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/camera/CameraController.h"
#include "screens/worldmap/config/MapCities.h"
#include "screens/worldmap/config/MapCityDataEventVariable.h"
#include "screens/worldmap/config/MapConfig.h"
#include "screens/worldmap/globe/MapCityButton.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void MapSetup::Describe(TypeBuilder<MapSetup>& type) {
  type.Base<MapPanelPart>();
  type.Field("_mainCharacterSystem", &MapSetup::_mainCharacterSystem, UI::Required());
  type.Field("_mapCityFocused", &MapSetup::_mapCityFocused, UI::Required());
  type.Field("_worldMapDisplayed", &MapSetup::_worldMapDisplayed);
  type.Field("_worldMapHidden", &MapSetup::_worldMapHidden);
  type.Field("_mapConfig", &MapSetup::_mapConfig, UI::Required());
  type.Field("_cityButtonRoot", &MapSetup::_cityButtonRoot, UI::Required());
  type.Field("_mapCityButtonTemplate", &MapSetup::_mapCityButtonTemplate, UI::Required());
}

void MapSetup::HandleInitialize() {
  // The month may have turned since the last look, and the list is sorted only once.
  Hub::Cities().RefreshCityStates();
  CityButtons.clear();
  for (const std::shared_ptr<MapCity>& city : Hub::Cities().GetCities()) {
    MapCityButton& button = *Instantiate(_mapCityButtonTemplate, _cityButtonRoot);
    button.Build(city, MapCities::IsFeatured(*city), MapCities::IsSelected(*city));
    button.OnClicked = {_mapCityFocused, &MapCityDataEventVariable::SetValue};

    SceneObject& object = *button.Owner();
    const Meta::Data::AngleCoordinatesData& place = city->MapCityData->AngleCoordinates;
    object.SetName(city->ID());
    // The rotation must be set before the position, because the next line pushes the button out
    // along its own up direction. Done the other way round, the button would be placed along its
    // old direction.
    object.SetLocalRotation(FromEuler(place.X, place.Y, 0));
    object.SetLocalPosition(object.Up() * _mapConfig->GlobeRadius);
    CityButtons.push_back(&button);
  }
}

void MapSetup::HandlePrepareShow() {
  MapCities::Watch(*_slice, this, &MapSetup::RefreshButtons);
  // The watch reports later changes, so whatever changed while the map was hidden is caught up on
  // here.
  RefreshButtons();
  if (_worldMapDisplayed) _worldMapDisplayed->Raise();
  SetMainCameraEnabled(false);
  StartRoutine(KeepRefreshingCityStates());
}

void MapSetup::HandlePrepareHide() {
  if (_worldMapHidden) _worldMapHidden->Raise();
  SetMainCameraEnabled(true);
  StopAllRoutines();
}

void MapSetup::RefreshButtons() {
  for (const Handle<MapCityButton>& button : CityButtons) {
    // A button holds on to a city object, so it is given the latest one before its featured and
    // selected states are judged.
    button->MapCity = MapCities::Latest(button->MapCity);
    button->Refresh(MapCities::IsFeatured(*button->MapCity), MapCities::IsSelected(*button->MapCity));
  }
}

void MapSetup::SetMainCameraEnabled(bool isEnabled) {
  if (CameraController* camera = _mainCharacterSystem->MainCamera()) camera->SetCameraEnabled(isEnabled);
}

// Refreshes at once and then every half second. The loop has no exit of its own: StopAllRoutines
// in HandlePrepareHide ends it.
Task<> MapSetup::KeepRefreshingCityStates() {
  constexpr double IntervalSeconds = .5;
  while (true) {
    Hub::Cities().RefreshCityStates();
    co_await Seconds(IntervalSeconds);
  }
}

}  // namespace Tevo::Vaskor
