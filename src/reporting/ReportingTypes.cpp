#include "reporting/ReportingTypes.h"

#include "ads/AdsTypes.h"

namespace Tevo {

void RegisterReportingTypes() { RegisterAdsTypes(); }

}  // namespace Tevo
