#pragma once

#include <memory>
#include <string>

#include "migration/fwd.h"
#include "platform/events/Action.h"
#include "platform/loop/Module.h"
#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {

struct MigrationResult {
  bool Success = false;
  std::string ErrorMessage;
};

/// Imports the save of the older edition into the player's profile, once. A copy of the profile is migrated and takes
/// its place only when all went well. One import runs at a time: asking for the cloud save meanwhile only replaces
/// the callback. Main thread only.
class PelmoMigrationHelper : public Module {
 public:
  using Callback = Action<MigrationResult>;

  static PelmoMigrationHelper& Instance() { return ModuleOf<PelmoMigrationHelper>(); }

  /// The save on this device. Calls back before it returns.
  bool LoadAndMigrateOfflineProfile(Callback onDoneMigrating);
  /// The save on this device if there is one, else the one in the cloud.
  void LoadAndMigrateOfflineProfileWithOnlineFallback(Callback onDoneMigrating);
  /// Signs in with Google and fetches the save from the old backend.
  void LoadAndMigrateOnlineProfile(Callback onDoneMigrating);

 private:
  /// False when this request ends here.
  bool BeginImport(Callback onDoneMigrating);
  Task<> ImportCloudSave();
  void Succeed(std::shared_ptr<ProfileState> migrated);
  void Notify(MigrationResult result);

  Callback _onDoneMigrating;
  bool _isImporting = false;
};

}  // namespace Tevo::Vaskor
