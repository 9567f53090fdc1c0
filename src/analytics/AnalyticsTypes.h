#pragma once

namespace Tevo {

void RegisterAnalyticsTypes();

}  // namespace Tevo
