#pragma once

#include "platform/ui/fwd.h"
#include "screens/fwd.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class AdsButtonWidget;
class BoatMotion;
class CityButtonColorConfig;
class CityIconAssetSystem;
class CityIconConfiguration;
class CityInteractionPopup;
class CityListButton;
class CityRevealWidget;
class EventChannelAssetBundleRequested;
class MapCameraController;
struct MapCity;
class MapCityButton;
class MapCityDataEventVariable;
class MapCityIcon;
class MapCityMultiplier;
class MapConfig;
class MapExitFlowHelper;
class MapInput;
class MapInteractable;
class MapSetup;
class StarShower;

}  // namespace Tevo::Vaskor
