/*
 * Stores the focused city and announces assignments to two events.
 */
#include "screens/worldmap/config/MapCityDataEventVariable.h"

#include <utility>

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void MapCityDataEventVariable::Describe(TypeBuilder<MapCityDataEventVariable>& type) {
  type.Base<EventVariable>();
  type.Field("OnChanged", &MapCityDataEventVariable::OnChanged);
  type.Field("OnAssigned", &MapCityDataEventVariable::OnAssigned);
}

void MapCityDataEventVariable::SetValue(City value) {
  // Stored before the events are raised, so listeners that read Value() see the new city. Pointers
  // are compared, so another record of the same city counts as a change.
  const bool isAnother = std::exchange(_value, value) != value;
  OnAssigned.Raise(value);
  if (isAnother) OnChanged.Raise(value);
}

}  // namespace Tevo::Vaskor
