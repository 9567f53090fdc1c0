#pragma once

#include <memory>
#include <string>

#include "screens/worldmap/config/MapPanelPart.h"
#include "ui/navigation/NavigationContext.h"

namespace Tevo::Vaskor {

struct CityRevealContext : UI::StateInfo {
  std::string CityID;
  Action<> OnPopupClosing;
};

/// Reveals a city that was bought on the map, then waits for OK.
class MapCityRevealPopup : public MapPanelPart {
 public:
  static void Describe(TypeBuilder<MapCityRevealPopup>& type);

 private:
  void HandlePrepareShow() override;
  void HandleShow() override;
  void ShowOkButton();
  void HandleOk();
  void Close();

  Handle<CityRevealWidget> _cityRevealWidget;
  Handle<MapConfig> _mapConfig;
  Handle<UI::TevoButton> _okButton;
  /// The back key presses OK, once that is there.
  Handle<Common::EventChannel> _backHandlingEvent;

  std::shared_ptr<CityRevealContext> _cityRevealContext;
  bool _isDismissed = false;
};

}  // namespace Tevo::Vaskor
