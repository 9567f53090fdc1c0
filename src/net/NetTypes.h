#pragma once

namespace Tevo {

void RegisterNetTypes();

}  // namespace Tevo
