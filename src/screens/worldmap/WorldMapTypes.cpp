/*
 * Registers the world map's types in a single call, in groups that follow the folders of the
 * headers above: config, globe, input, cities, reveal and travel. The includes serve to make those
 * types known to the template lists.
 */
#include "screens/worldmap/WorldMapTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/worldmap/cities/CityInteractionPopup.h"
#include "screens/worldmap/cities/CityList.h"
#include "screens/worldmap/cities/CityListButton.h"
#include "screens/worldmap/config/MapCityDataEventVariable.h"
#include "screens/worldmap/config/MapConfig.h"
#include "screens/worldmap/globe/BoatManager.h"
#include "screens/worldmap/globe/BoatMotion.h"
#include "screens/worldmap/globe/MapCityButton.h"
#include "screens/worldmap/globe/MapInformationDisplays.h"
#include "screens/worldmap/globe/MapSetup.h"
#include "screens/worldmap/globe/SeaFence.h"
#include "screens/worldmap/input/MapAutomation.h"
#include "screens/worldmap/input/MapCameraController.h"
#include "screens/worldmap/input/MapInput.h"
#include "screens/worldmap/input/MapInteraction.h"
#include "screens/worldmap/reveal/CityRevealWidget.h"
#include "screens/worldmap/reveal/MapCityIcon.h"
#include "screens/worldmap/reveal/MapCityMultiplier.h"
#include "screens/worldmap/reveal/MapCityRevealPopup.h"
#include "screens/worldmap/reveal/StarShower.h"
#include "screens/worldmap/travel/CityExpiredPopup.h"
#include "screens/worldmap/travel/CityLoading.h"
#include "screens/worldmap/travel/FeaturedCityPopupSlice.h"
#include "screens/worldmap/travel/MapExitFlowHelper.h"

namespace Tevo::Vaskor {

// Registers just the types that are named here, so a new map type needs both its header above and
// its name in one of the lists; an include alone does nothing for it.
void RegisterWorldMapTypes() {
  // CityButtonColorConfig has no include of its own name, and neither do MapInteractableCollider
  // and MapClickCatcher below. They arrive through the other headers, so an include that seems to
  // match no listed type may still be needed.
  RegisterAll<MapConfig, CityButtonColorConfig, MapCityDataEventVariable>();
  RegisterAll<MapSetup, MapCityButton, MapInformationDisplays, BoatManager, BoatMotion, SeaFence>();
  RegisterAll<MapInput, MapInteraction, MapInteractableCollider, MapClickCatcher, MapCameraController, MapAutomation>();
  RegisterAll<CityInteractionPopup, CityList, CityListButton>();
  RegisterAll<MapCityIcon, MapCityMultiplier, StarShower, CityRevealWidget, MapCityRevealPopup>();
  RegisterAll<MapExitFlowHelper, CityLoading, CityExpiredPopup, FeaturedCityPopupSlice>();
}

}  // namespace Tevo::Vaskor
