#pragma once

namespace Tevo {

void RegisterStartupTypes();

}  // namespace Tevo
