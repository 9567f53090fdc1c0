#pragma once

namespace Tevo {

/// Powers, and the pickups and boosters that start them.
void RegisterPowerTypes();

}  // namespace Tevo
