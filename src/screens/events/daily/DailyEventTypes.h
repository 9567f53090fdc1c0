#pragma once

namespace Tevo::Vaskor {

void RegisterDailyEventTypes();

}  // namespace Tevo::Vaskor
