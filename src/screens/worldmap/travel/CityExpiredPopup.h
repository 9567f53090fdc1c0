#pragma once

#include "screens/worldmap/config/MapPanelPart.h"

namespace Tevo::Vaskor {

/// Tells the player at the end of a run that its city is no longer his.
class CityExpiredPopup : public MapPanelPart {
 public:
  static void Describe(TypeBuilder<CityExpiredPopup>& type);

 private:
  void HandlePrepareShow() override;

  Handle<Label> _label;
};

}  // namespace Tevo::Vaskor
