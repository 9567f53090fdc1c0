#include "startup/StartupTypes.h"

#include "reporting/ReportingTypes.h"

namespace Tevo {

void RegisterStartupTypes() { RegisterReportingTypes(); }

}  // namespace Tevo
