#pragma once

namespace Tevo {

void RegisterCoreTypes();

}  // namespace Tevo
