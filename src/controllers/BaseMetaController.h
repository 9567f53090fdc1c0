#pragma once

#include <memory>

#include "controllers/GameStateManager.h"
#include "meta/GameDataManager.h"
#include "meta/profile/ProfileState.h"

namespace Tevo::Vaskor {

/// Base of the controller of one feature. The hub owns it, and it belongs to the main thread.
/// Controllers keep nothing of the profile, which can be replaced: they ask for it each time.
class BaseMetaController : public Listener {
 public:
  BaseMetaController(GameStateManager& manager, YelkoLocalStorage& localStorage);
  BaseMetaController(const BaseMetaController&) = delete;
  virtual ~BaseMetaController() = default;

 protected:
  // Both run only once there is a profile and a catalogue.
  virtual void HandleOnProfileLoaded() {}
  virtual void HandleOnNewGameDataLoaded() {}

  Meta::GameDataManager& DataManager() const { return Manager.DataManager(); }
  BaseProfileMetaController& ProfileController() const { return Manager.ProfileController(); }
  /// Throws InvalidOperationError before one is loaded.
  ProfileState& CurrentProfile() const;
  /// The save that follows each change of the profile.
  void SaveLocally() const { Manager.SaveProfileLocally(false); }

  GameStateManager& Manager;
  YelkoLocalStorage& LocalStorage;

 private:
  void RunWhenReady(void (BaseMetaController::*handler)());
};

}  // namespace Tevo::Vaskor
