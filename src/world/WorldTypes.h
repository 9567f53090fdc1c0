#pragma once

namespace Tevo {

void RegisterWorldTypes();

}  // namespace Tevo
