#include "controllers/BaseMetaController.h"

namespace Tevo::Vaskor {

BaseMetaController::BaseMetaController(GameStateManager& manager, YelkoLocalStorage& localStorage)
    : Manager(manager), LocalStorage(localStorage) {
  manager.OnProfileLoaded.Add(this, [this] { RunWhenReady(&BaseMetaController::HandleOnProfileLoaded); });
  DataManager().OnGameDataLoaded.Add(this, [this] { RunWhenReady(&BaseMetaController::HandleOnNewGameDataLoaded); });
}

ProfileState& BaseMetaController::CurrentProfile() const {
  const std::shared_ptr<ProfileState> profile = Manager.Profile();
  if (!profile) throw InvalidOperationError("The profile was read before it was loaded.");
  return *profile;
}

// Start-up announces both once more when it has both, so an early announcement can be left out.
void BaseMetaController::RunWhenReady(void (BaseMetaController::*handler)()) {
  if (Manager.Profile() && DataManager().HasData()) (this->*handler)();
}

}  // namespace Tevo::Vaskor
