/*
 * Shows the count of owned cities against all cities, and can pop its label while the count
 * changes. The numbers are read from the city controller at the moment they are displayed, so an
 * animation shows the state partway through it rather than at its start.
 */
#include "screens/worldmap/reveal/MapCityMultiplier.h"

#include <algorithm>

#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/worldmap/config/MapCities.h"
#include "screens/worldmap/config/MapConfig.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void MapCityMultiplier::Describe(TypeBuilder<MapCityMultiplier>& type) {
  type.Base<Component>();
  type.Field("_mapConfig", &MapCityMultiplier::_mapConfig, UI::Required());
  type.Field("_cityAmountLabel", &MapCityMultiplier::_cityAmountLabel, UI::Required());
}

void MapCityMultiplier::SetValue(int ownedCities, int totalCities) {
  _cityAmountLabel->SetText(Format(OwnedCitiesFormat, ownedCities, totalCities));
}

// With 5 of 12 cities owned and 1 unrevealed, this shows 4/12. The lower bound keeps the count
// from going negative when more cities are held back than are owned.
void MapCityMultiplier::ShowOwnedCities(int unrevealedCities) {
  BaseCityMetaController& cities = Hub::Cities();
  SetValue(std::max(cities.OwnedCitiesAmount() - unrevealedCities, 0), static_cast<int>(cities.GetCities().size()));
}

// An earlier pop is stopped first, otherwise two routines would write the same label's scale.
void MapCityMultiplier::StartRefreshAnimation() {
  StopAllRoutines();
  StartRoutine(DoRefreshAnimation());
}

Task<> MapCityMultiplier::DoRefreshAnimation() {
  const AnimationCurveSet& pop = _mapConfig->PopMultiplierAnimation;
  const float duration = pop.Duration();
  bool isRefreshed = false;
  const std::function<void(float)> step = [&](float elapsed) {
    // The exchange is reached only after the time test passes, so the count is refreshed once.
    // With a duration of 0.5 and a refresh time of 0.4, that is the first step after 0.2 seconds.
    if (elapsed > duration * _mapConfig->RefreshMultiplierValueTime && !std::exchange(isRefreshed, true))
      ShowOwnedCities();
    _cityAmountLabel->Owner()->SetLocalScale(pop.ScaleAt(elapsed));
  };
  co_await AnimationCurveTweens::DoSteps(duration, step);
  if (!isRefreshed) ShowOwnedCities();  // A single long frame can skip the step that refreshes it.
  // Restores the normal size whatever scale the last step left.
  _cityAmountLabel->Owner()->SetLocalScale({1, 1, 1});
}

}  // namespace Tevo::Vaskor
