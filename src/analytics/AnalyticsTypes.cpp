/*
 * Makes the analytics classes and their product enum known to the type registry. The folders whose
 * types they build on are registered first, and RegisterGameTypes calls some of those functions
 * too, so they must bear being called more than once.
 */
#include "analytics/AnalyticsTypes.h"

#include "analytics/AnalyticsEvent.h"
#include "analytics/AnalyticsHelper.h"
#include "device/DeviceTypes.h"
#include "meta/MetaTypes.h"
#include "platform/types/TypeBuilder.h"
#include "track/TrackTypes.h"

namespace Tevo {

void RegisterAnalyticsTypes() {
  using namespace Vaskor::Analytics;
  RegisterDeviceTypes();
  RegisterMetaTypes();
  RegisterTrackTypes();
  // The values are listed by hand: a new AnalyticsProductType needs its own pair here, or the
  // registry has no name for it.
  RegisterEnum<AnalyticsProductType>({{"None", AnalyticsProductType::None},
                                      {"Consumable", AnalyticsProductType::Consumable},
                                      {"LootBox", AnalyticsProductType::LootBox},
                                      {"Character", AnalyticsProductType::Character},
                                      {"Outfit", AnalyticsProductType::Outfit},
                                      {"Board", AnalyticsProductType::Board},
                                      {"BoardAbility", AnalyticsProductType::BoardAbility},
                                      {"City", AnalyticsProductType::City},
                                      {"Upgrade", AnalyticsProductType::Upgrade},
                                      {"Bundle", AnalyticsProductType::Bundle}});
  RegisterAll<AnalyticsHelper, AnalyticsEvent>();
}

}  // namespace Tevo
