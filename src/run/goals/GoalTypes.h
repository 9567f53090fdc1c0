#pragma once

namespace Tevo {

void RegisterGoalTypes();

}  // namespace Tevo
