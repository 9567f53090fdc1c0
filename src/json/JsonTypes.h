#pragma once

namespace Tevo {

void RegisterJsonTypes();

}  // namespace Tevo
