#pragma once

namespace Tevo {

void RegisterDebugTypes();

}  // namespace Tevo
