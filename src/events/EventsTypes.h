#pragma once

namespace Tevo {

void RegisterEventsTypes();

}  // namespace Tevo
