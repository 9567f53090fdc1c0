/*
 * Prepares a run and waits until its assets are there. Entry sets up the camera and the systems
 * and asks for the city's theme, the character and the board. The update then polls the three
 * until none is busy, places the runner and raises the event that ends the preparation. A theme
 * that fails to load is replaced by the default one, so the run can start all the same.
 */
#include "run/states/RunStateInitialize.h"

#include "assets/configs/AssetBundleRequestedEventData.h"
#include "assets/configs/CharacterSelectionSystem.h"
#include "controllers/Hub.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "meta/GameDataManager.h"
#include "meta/data/SpawnChanceData.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "run/boards/HoverboardSystem.h"
#include "run/camera/CameraController.h"
#include "run/character/CharacterInfo.h"
#include "run/powers/ActivePowerups.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/spawns/SpawnDataSystem.h"
#include "track/themes/ThemeSystem.h"

namespace Tevo::Vaskor {

void RunStateInitialize::Describe(TypeBuilder<RunStateInitialize>& type) {
  type.Base<RunStateBehaviour>();
  type.Field("_themeSystem", &RunStateInitialize::_themeSystem);
  type.Field("_routeGenerationSystem", &RunStateInitialize::_routeGenerationSystem);
  type.Field("_spawnDataSystem", &RunStateInitialize::_spawnDataSystem);
  type.Field("_charactersSystem", &RunStateInitialize::_charactersSystem);
  type.Field("_hoverboardSystem", &RunStateInitialize::_hoverboardSystem);
  type.Field("_achievementSystem", &RunStateInitialize::_achievementSystem);
  type.Field("_activePowerups", &RunStateInitialize::_activePowerups);
  type.Field("_trainAudioSystem", &RunStateInitialize::_trainAudioSystem);
  type.Field("_initializationFinishedEvent", &RunStateInitialize::_initializationFinishedEvent);
  type.Field("_assetBundleRequestedEvent", &RunStateInitialize::_assetBundleRequestedEvent);
}

void RunStateInitialize::StateEntry() {
  MainCamera().Initialize(&MainCharacter());
  // Comes before SelectCity, which asks this system for a theme.
  _themeSystem->Initialize();
  SelectCity();
  SelectCharacter();
  _hoverboardSystem->RefreshSelectedBoard();

  _routeGenerationSystem->Initialize();
  if (_achievementSystem) _achievementSystem->Initialize();
  _spawnDataSystem->Initialize();
  if (_trainAudioSystem) _trainAudioSystem->Initialize();
  _activePowerups->Initialize();
  // Has to follow the system's Initialize, which prepares the data that is overwritten here.
  _spawnDataSystem->OverwriteSpawnChances(Meta::GameDataManager::Instance().SpawnChances()->SpawnSets);

  Hub::Breadcrumbs().GatherNotifications();
  Hub::Characters().SetRefreshNeeded();
}

void RunStateInitialize::SelectCity() {
  BaseCityMetaController& cities = Hub::Cities();
  // The shared pointer keeps the city alive through the refresh, whatever that does to the list.
  std::shared_ptr<MapCity> city = cities.CurrentSelectedCity();
  cities.RefreshCityStates();
  // Even the fallback may be null; the default theme is taken then.
  if (!city || cities.IsSelectedCityExpired()) city = cities.GetCurrentFallbackCity();

  if (city && !_themeSystem->ForceDefault()) {
    // The id and the listener are in place before the request, in case it is answered at once.
    _currentCityBundleId = city->ID();
    _themeSystem->OnRequestResolved.Add(this, &RunStateInitialize::HandleThemeResolved);
    _themeSystem->SelectTheme(city->MapCityData->AssetBundle, {this, &RunStateInitialize::HandleThemeLoaded},
                              {this, &RunStateInitialize::HandleThemeError});
  } else {
    // A theme's id is its city's in lower case.
    const auto& all = cities.GetCities();
    // Looks for the city that belongs to the default theme, so that the selection can follow what
    // will be shown.
    const auto found = std::ranges::find_if(
        all, [&](const auto& one) { return EqualsIgnoringCase(one->ID(), _themeSystem->DefaultThemeID()); });
    // Without a match the city is null, and the stored selection stays as it was.
    city = found == all.end() ? nullptr : *found;
    _themeSystem->SelectDefault();
  }
  // Writes back the city in use, which may be the fallback or the default one and not the player's
  // choice.
  if (city) cities.SetCurrentSelectedCity(city->ID());
}

void RunStateInitialize::SelectCharacter() const {
  _charactersSystem->Initialize();
  const CharacterOutfitIdentifier selected = Hub::Characters().SelectedCharacter();
  // A missing name and an empty one both count as no choice.
  selected.Character.value_or("").empty() ? _charactersSystem->SelectDefault()
                                          : _charactersSystem->SelectCharacter(selected);
}

void RunStateInitialize::HandleThemeError() {
  _themeSystem->SelectDefault();
  ReportThemeRequest(false);
}

void RunStateInitialize::ReportThemeRequest(bool hasLoaded) {
  // Takes the id out even when no event is set, so that it cannot turn up in a later report.
  const std::string id = std::exchange(_currentCityBundleId, {});
  if (!_assetBundleRequestedEvent) return;
  // A request time is passed on only for a theme that has loaded.
  _assetBundleRequestedEvent->Raise({AssetBundleRequestedPlacement::Bootstrap, id, hasLoaded,
                                     hasLoaded ? _currentCityBundleRequestTime : std::nullopt});
}

void RunStateInitialize::StateUpdate() {
  // There is no time limit: the state lasts as long as one of the three is busy.
  if (_charactersSystem->IsBusy() || _hoverboardSystem->IsBusy() || _themeSystem->IsBusy()) return;
  // The start position comes from the route system, which was initialized on entry.
  MainCharacter().Initialize(_routeGenerationSystem->StartPos());
  _initializationFinishedEvent->Raise();
}

void RunStateInitialize::StateExit() {
  // Otherwise a theme requested later, outside this state, would still be answered here.
  _themeSystem->OnRequestResolved.Remove(this, &RunStateInitialize::HandleThemeResolved);
}

}  // namespace Tevo::Vaskor
