#pragma once

#include "startup/runner/VaskorBootstrapItemAsync.h"

namespace Tevo::Vaskor {

namespace Analytics {
class SaveGameTransferEvent;
}

/// Imports the older edition's save without asking, at the first start that finds one. It never fails the start-up.
class ProfileMigrationBootstrapItemAsync : public VaskorBootstrapItemAsync {
 public:
  /// The preference that is set once this device's save was imported.
  static constexpr const char* MigrationDone = "migration.Pelmo";

  static void Describe(TypeBuilder<ProfileMigrationBootstrapItemAsync>& type);

  Task<> Refresh(bool isHardRefresh) override;

 private:
  std::string_view AnalyticsName() const override { return "ProfileMigration"; }
  Task<> ImportLocalSave();

  Handle<Analytics::SaveGameTransferEvent> _saveGameTransferEvent;
};

}  // namespace Tevo::Vaskor
