#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "meta/fwd.h"

namespace Tevo::Vaskor {

/// Brings stored profiles up to the current version.
class ProfileMigrationManager {
 public:
  ProfileMigrationManager();

  bool DoesProfileNeedMigration(const ProfileState& profile) const;
  /// A version that there is no way from, such as a newer game's, is logged and stays as it is.
  std::shared_ptr<ProfileState> MigrateProfile(std::shared_ptr<ProfileState> profile) const;

 private:
  using Migrator = std::function<std::shared_ptr<ProfileState>(std::shared_ptr<ProfileState>)>;

  /// By the version that each leads away from.
  std::vector<Migrator> _migrators;
};

}  // namespace Tevo::Vaskor
