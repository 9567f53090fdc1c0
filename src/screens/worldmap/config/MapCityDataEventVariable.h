#pragma once

#include <memory>

#include "core/variables/Variables.h"
#include "meta/data/CityData.h"

namespace Tevo::Vaskor {

/// The focused city, through which the globe, the list, the popup and the automatic turn talk to each other.
class MapCityDataEventVariable : public Common::EventVariable {
 public:
  using City = std::shared_ptr<Meta::Data::CityData>;

  static void Describe(TypeBuilder<MapCityDataEventVariable>& type);

  /// Null until a city is focused.
  const City& Value() const { return _value; }
  operator City() const { return _value; }
  void SetValue(City value);

  /// For every assignment, also of the city that is focused already; then, for another city, OnChanged.
  DesignerEvent<City> OnAssigned, OnChanged;

 private:
  City _value;
};

}  // namespace Tevo::Vaskor
