#include "reporting/ReportingTypes.h"

#include "ads/AdsTypes.h"
#include "reporting/events/FTUEStepEvent.h"

namespace Tevo {

void RegisterReportingTypes() {
  RegisterAdsTypes();
  Vaskor::Analytics::RegisterFTUEStepTypes();
}

}  // namespace Tevo
