#pragma once

namespace Tevo {

void RegisterUITypes();

}  // namespace Tevo
