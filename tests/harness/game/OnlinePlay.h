#pragma once

#include "harness/LocalBackend.h"
#include "harness/game/GameTest.h"

namespace Harness {

/// Lets the game play against that backend. At the social services the player is "Robin", with the backend's four
/// friends; devices that give the same id share an account once they connect.
void PlayOnline(GameSetup& setup, const LocalBackend& backend, const std::string& socialId = "robin");

}  // namespace Harness
