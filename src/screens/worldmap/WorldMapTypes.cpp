#include "screens/worldmap/WorldMapTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/worldmap/config/MapConfig.h"
#include "screens/worldmap/reveal/CityRevealWidget.h"
#include "screens/worldmap/reveal/MapCityIcon.h"
#include "screens/worldmap/reveal/MapCityMultiplier.h"
#include "screens/worldmap/reveal/StarShower.h"

namespace Tevo::Vaskor {

void RegisterWorldMapTypes() {
  RegisterAll<MapConfig, CityButtonColorConfig>();
  RegisterAll<MapCityIcon, MapCityMultiplier, StarShower, CityRevealWidget>();
}

}  // namespace Tevo::Vaskor
