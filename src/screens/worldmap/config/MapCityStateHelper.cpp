/*
 * Registers the states by name and the two fields of the helper, so that described objects can
 * pair a scene element with a state.
 */
#include "screens/worldmap/config/MapCityStateHelper.h"

#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void MapCityStateHelper::Describe(TypeBuilder<MapCityStateHelper>& type) {
  // The names are tied to the enumerators themselves, not to their positions.
  RegisterEnum<CityState>({{"None", CityState::None},
                           {"PermanentlyOwned", CityState::PermanentlyOwned},
                           {"TemporaryOwnedFlavor", CityState::TemporaryOwnedFlavor},
                           {"Downloading", CityState::Downloading},
                           {"Featured", CityState::Featured},
                           {"FeaturedFlavor", CityState::FeaturedFlavor},
                           {"Selected", CityState::Selected},
                           {"Locked", CityState::Locked}});
  // Unlike Element, State carries no required mark: left alone, it stays at None.
  type.Field("Element", &MapCityStateHelper::Element, UI::Required());
  type.Field("State", &MapCityStateHelper::State);
}

}  // namespace Tevo::Vaskor
