#pragma once

#include "platform/loop/Module.h"

/// What the debug menu has switched on for the runner.
namespace Tevo::RunnerCore::Character::DebugSwitches {

struct State : Platform::Module {
  bool NoCollision = false;
  bool NoAcceleration = false;
};

inline bool NoCollision() { return Platform::ModuleOf<State>().NoCollision; }
inline bool NoAcceleration() { return Platform::ModuleOf<State>().NoAcceleration; }

}  // namespace Tevo::RunnerCore::Character::DebugSwitches
