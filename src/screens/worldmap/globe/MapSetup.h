#pragma once

#include <vector>

#include "platform/tasks/Task.h"
#include "screens/worldmap/config/MapPanelPart.h"

namespace Tevo::Vaskor {

/// Puts the cities on the globe and keeps their look true. The run's camera rests while the map is shown.
class MapSetup : public MapPanelPart {
 public:
  static void Describe(TypeBuilder<MapSetup>& type);

  /// In the catalogue's order.
  std::vector<Handle<MapCityButton>> CityButtons;

 private:
  void HandleInitialize() override;
  void HandlePrepareShow() override;
  void HandlePrepareHide() override;
  void RefreshButtons();
  void SetMainCameraEnabled(bool isEnabled);
  static Task<> KeepRefreshingCityStates();

  Handle<MainCharacterSystem> _mainCharacterSystem;
  Handle<MapCityDataEventVariable> _mapCityFocused;
  /// Either may be missing.
  Handle<Common::EventChannel> _worldMapDisplayed, _worldMapHidden;
  Handle<MapConfig> _mapConfig;
  Handle<SceneObject> _cityButtonRoot;
  Handle<MapCityButton> _mapCityButtonTemplate;
};

}  // namespace Tevo::Vaskor
