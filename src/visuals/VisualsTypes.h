#pragma once

namespace Tevo {

void RegisterVisualsTypes();

}  // namespace Tevo
