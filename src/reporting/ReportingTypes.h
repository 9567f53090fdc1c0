#pragma once

namespace Tevo {

void RegisterReportingTypes();

}  // namespace Tevo
