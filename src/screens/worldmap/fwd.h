/*
 * Names the world map's types without defining them, so that headers can hold handles and pointers
 * to them without including their definitions. Code that uses their members needs the full header.
 */
#pragma once

#include "meta/fwd.h"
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
class DescriptionTextPairContainer;
class EventChannelAssetBundleRequested;
class ICharacterOutfitConfig;
class MapCameraController;
// The keyword should agree with the definition, as some compilers encode struct and class
// differently in linked names.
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
class MenuCharacter;
class NotEnoughCoinsOrKeysSystem;
class PriceDisplay;
struct PurchaseEventData;
class SeasonHuntTokenLoader;
class StarShower;
class UITimeIndicator;

}  // namespace Tevo::Vaskor
