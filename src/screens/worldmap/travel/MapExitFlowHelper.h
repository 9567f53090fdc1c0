#pragma once

#include <memory>

#include "screens/worldmap/config/MapPanelPart.h"

namespace Tevo::Vaskor {

/// The one way out of the map, which decides where the player will run.
class MapExitFlowHelper : public MapPanelPart {
 public:
  static void Describe(TypeBuilder<MapExitFlowHelper>& type);

  /// A city that is neither owned nor featured is replaced by the fallback city.
  void SelectCityAndExitScreen(std::shared_ptr<MapCity> requestedCity);

 private:
  void HandleInitialize() override;
  void HandlePrepareShow() override;
  void HandleBackKey();
  void Close();

  Handle<UI::TevoButton> _closeButton;
  Handle<Common::EventChannel> _backHandlingEvent;
  Handle<UI::ViewConfig> _mainMenuView, _cityLoadingView;
};

}  // namespace Tevo::Vaskor
