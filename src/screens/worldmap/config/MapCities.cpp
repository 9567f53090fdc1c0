#include "screens/worldmap/config/MapCities.h"

#include "controllers/GameStateManager.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "core/time/DateTimeCache.h"

namespace Tevo::Vaskor::MapCities {

BaseCityMetaController& Controller() { return GameStateManager::Instance().CityController(); }

bool IsFeatured(const MapCity& city) {
  const std::shared_ptr<MapCity>& featured = Controller().FeaturedCity();
  return featured && featured->ID() == city.ID();
}

bool IsSelected(const MapCity& city) {
  const std::shared_ptr<MapCity> selected = Controller().CurrentSelectedCity();
  return selected && selected->ID() == city.ID();
}

std::shared_ptr<MapCity> Latest(const std::shared_ptr<MapCity>& city) {
  const std::shared_ptr<MapCity> latest = Controller().GetCity(city->ID());
  return latest ? latest : city;
}

DateTime FeaturedCityEndTime() {
  const TimeSlotStatus featuring =
      GameStateManager::Instance().SchedulerController().GetTimeSlotStatus(Controller().FeaturedCityTimeSlot());
  return featuring.Happening ? featuring.EndTime : DateTimeCache::Now();
}

}  // namespace Tevo::Vaskor::MapCities
