#include "offers/OffersTypes.h"

#include "reporting/ReportingTypes.h"

namespace Tevo {

void RegisterOffersTypes() { RegisterReportingTypes(); }

}  // namespace Tevo
