#pragma once

#include <string>

#include "screens/worldmap/config/MapPanelPart.h"
#include "ui/navigation/NavigationContext.h"

namespace Tevo::Vaskor {

struct CityExpirationContext : UI::StateInfo {
  /// In the player's language.
  std::string CityName;
};

/// Tells the player at the end of a run that its city is no longer his.
class CityExpiredPopup : public MapPanelPart {
 public:
  static void Describe(TypeBuilder<CityExpiredPopup>& type);

 private:
  void HandlePrepareShow() override;

  Handle<Label> _label;
};

}  // namespace Tevo::Vaskor
