#pragma once

#include <string_view>

namespace Tevo {

/// Brings the game up in an engine that has just been made, and loads its first scene: "Loader", unless another
/// is named. Throws when the content cannot be opened or has no such scene.
void StartGame(std::string_view scene = {});

}  // namespace Tevo
