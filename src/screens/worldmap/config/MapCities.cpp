/*
 * Answers questions about cities by asking the controllers in Hub at each call and keeping no
 * state of its own. Matching goes by id, so a record that was replaced by a newer one still counts
 * as the same city.
 */
#include "screens/worldmap/config/MapCities.h"

#include "assets/configs/AssetBundleRequestedEventData.h"
#include "controllers/Hub.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "core/time/DateTimeCache.h"

namespace Tevo::Vaskor::MapCities {

bool IsFeatured(const MapCity& city) {
  // The featured city may be null, and then no city counts as featured.
  const std::shared_ptr<MapCity>& featured = Hub::Cities().FeaturedCity();
  return featured && featured->ID() == city.ID();
}

bool IsSelected(const MapCity& city) {
  const std::shared_ptr<MapCity> selected = Hub::Cities().CurrentSelectedCity();
  return selected && selected->ID() == city.ID();
}

std::shared_ptr<MapCity> Latest(const std::shared_ptr<MapCity>& city) {
  const std::shared_ptr<MapCity> latest = Hub::Cities().GetCity(city->ID());
  // Falling back to the argument means a caller that passes a city never gets null.
  return latest ? latest : city;
}

DateTime FeaturedCityEndTime() {
  const TimeSlotStatus featuring = Hub::Scheduler().GetTimeSlotStatus(Hub::Cities().FeaturedCityTimeSlot());
  // Without a running time slot the end is the present moment, so a countdown to it has nothing
  // left.
  return featuring.Happening ? featuring.EndTime : DateTimeCache::Now();
}

void ReportThemeRequest(const Handle<EventChannelAssetBundleRequested>& channel, const std::string& bundleId,
                        bool hasSucceeded, std::optional<std::int64_t> milliseconds) {
  if (!channel) return;
  // The success flag goes out as 1 or 0, and a time passed along with a failure is dropped.
  channel->Raise({AssetBundleRequestedPlacement::SwitchCity, bundleId, hasSucceeded ? 1 : 0,
                  hasSucceeded ? milliseconds : std::nullopt});
}

}  // namespace Tevo::Vaskor::MapCities
