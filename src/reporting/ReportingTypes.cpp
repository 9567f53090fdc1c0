/*
 * Gathers the registration of the advert, analytics event and new-player step types into one call.
 */
#include "reporting/ReportingTypes.h"

#include "ads/AdsTypes.h"
#include "reporting/events/EventTypes.h"
#include "reporting/events/FTUEStepEvent.h"

namespace Tevo {

void RegisterReportingTypes() {
  RegisterAdsTypes();
  Vaskor::Analytics::RegisterEventTypes();
  Vaskor::Analytics::RegisterFTUEStepTypes();
}

}  // namespace Tevo
