#pragma once

namespace Harness {

/// Gives the engine the game's layers and their meetings, for tests that run without the packed content.
void UseGameLayers();

}  // namespace Harness
