#pragma once

#include "platform/objects/Component.h"
#include "platform/tasks/Task.h"
#include "screens/worldmap/fwd.h"

namespace Tevo::Vaskor {

/// Counts the owned cities out of all; each adds one to the score multiplier.
class MapCityMultiplier : public Component {
 public:
  static void Describe(TypeBuilder<MapCityMultiplier>& type);

  static constexpr const char* OwnedCitiesFormat = "{0}/{1}";

  void SetValue(int ownedCities, int totalCities);
  /// Shows what the player owns now, less the cities that are yet to be revealed.
  void ShowOwnedCities(int unrevealedCities = 0);
  /// Pops, and shows what the player owns now part of the way through.
  void StartRefreshAnimation();

 private:
  Task<> DoRefreshAnimation();

  Handle<MapConfig> _mapConfig;
  Handle<Label> _cityAmountLabel;
};

}  // namespace Tevo::Vaskor
