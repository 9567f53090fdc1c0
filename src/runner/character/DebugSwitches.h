#pragma once

#include "meta/IGameState.h"

/// What the debug menu has switched on for the runner. All are off while there is no game state.
namespace Tevo::RunnerCore::Character::DebugSwitches {

inline bool NoCollision() {
  const auto state = Vaskor::IGameState::Current();
  return state && state->DebugCharacterNoCollision();
}

inline bool NoAcceleration() {
  const auto state = Vaskor::IGameState::Current();
  return state && state->DebugCharacterNoAcceleration();
}

}  // namespace Tevo::RunnerCore::Character::DebugSwitches
