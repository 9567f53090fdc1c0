#pragma once

namespace Tevo {

void RegisterHudTypes();

}  // namespace Tevo
