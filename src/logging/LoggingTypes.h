#pragma once

namespace Tevo {

void RegisterLoggingTypes();

}  // namespace Tevo
