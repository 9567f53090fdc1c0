#include "analytics/AnalyticsTypes.h"

#include "meta/MetaTypes.h"
#include "track/TrackTypes.h"

namespace Tevo {

void RegisterAnalyticsTypes() {
  RegisterMetaTypes();
  RegisterTrackTypes();
}

}  // namespace Tevo
