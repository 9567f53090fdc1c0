/*
 * Keeps the one installed IGameState in a module, from which Current and CurrentProfile read it.
 */
#include "meta/IGameState.h"

#include "platform/loop/Module.h"

namespace Tevo::Vaskor {
namespace {

struct InstalledGameState : Module {
  std::shared_ptr<IGameState> State;
};

}  // namespace

std::shared_ptr<IGameState> IGameState::Current() { return ModuleOf<InstalledGameState>().State; }

// Replaces the former state; installing null leaves none.
void IGameState::Install(std::shared_ptr<IGameState> state) { ModuleOf<InstalledGameState>().State = std::move(state); }

std::shared_ptr<ProfileState> IGameState::CurrentProfile() {
  // Held locally, so the state outlives the call to Profile.
  const std::shared_ptr<IGameState> state = Current();
  return state ? state->Profile() : nullptr;
}

}  // namespace Tevo::Vaskor
