#pragma once

#include "screens/worldmap/config/MapPanelPart.h"

namespace Tevo::Vaskor {

/// The map's countdown of the featured city, and its count of the owned ones.
class MapInformationDisplays : public MapPanelPart {
 public:
  static void Describe(TypeBuilder<MapInformationDisplays>& type);

 private:
  void HandlePrepareShow() override;
  void HandleUpdateSlice() override;
  void UpdateFeaturedCityEndTime();

  Handle<Common::EventChannel> _updateCityMultiplierEvent;
  Handle<SceneObject> _featuredCityElements;
  Handle<UITimeIndicator> _timeIndicator;
  Handle<MapCityMultiplier> _cityMultiplierWidget;
};

}  // namespace Tevo::Vaskor
