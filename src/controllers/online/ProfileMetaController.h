#pragma once

#include "controllers/online/Turns.h"
#include "controllers/online/YelkoCloudSaveHelper.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "meta/profile/ProfileMigrationManager.h"

namespace Tevo::Vaskor {

/// Keeps the profile on the device, and at the backend too for a player who has linked a social service.
class ProfileMetaController final : public BaseProfileMetaController {
 public:
  ProfileMetaController(GameStateManager& manager, YelkoLocalStorage& localStorage);

  bool ShouldCloudSync() const;
  YelkoCloudSaveHelper& CloudSaveHelper() { return _cloudSaveHelper; }
  void SetConflictViewConfig(Handle<Components::UI::ViewConfig> conflictViewConfig) override;

  /// A profile that takes the place of another is announced whatever `notify` says.
  Task<bool> LoadOrCreateProfileAsync(bool notify, bool ignoreConflict) override;
  void SaveProfileLocally(bool updateHash) override;
  /// Saves that are asked for while one is under way go out as one, after it.
  Task<bool> SaveProfileOnlineAsync(bool updateHash = true) override;
  void SaveMigratedProfile(std::shared_ptr<ProfileState> profile) override;
  /// The high score and the number of runs, for the friends to see.
  Task<bool> PostMetricsAsync();

 private:
  /// Brings the profile up to the current version and day, and gives it an id. True when it was migrated.
  bool PrepareProfile();

  const std::string _deviceName;
  YelkoCloudSaveHelper _cloudSaveHelper;
  ProfileMigrationManager _profileMigrationManager;
  Turns _cloudTurns;
  bool _hasUnsentSave = false;
};

}  // namespace Tevo::Vaskor
