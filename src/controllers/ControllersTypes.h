#pragma once

namespace Tevo {

void RegisterControllersTypes();

}  // namespace Tevo
