#pragma once

namespace Tevo {

/// Registers every type of the game. The game, the packer and tests of the whole content call it before any worker
/// starts.
void RegisterGameTypes();

}  // namespace Tevo
