/*
 * Lifts a profile one version at a time, taking the migrator at the index of its version. Both
 * present steps start a new profile, so nothing of the old one is kept. The profile passed in must
 * not be null.
 */
#include "meta/profile/ProfileMigrationManager.h"

#include "meta/profile/ProfileState.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor {
namespace {

std::shared_ptr<ProfileState> ResetProfile(const std::shared_ptr<ProfileState>&) {
  return std::make_shared<ProfileState>();
}

}  // namespace

ProfileMigrationManager::ProfileMigrationManager() : _migrators{ResetProfile, ResetProfile} {}

bool ProfileMigrationManager::DoesProfileNeedMigration(const ProfileState& profile) const {
  return profile.Version != ProfileState::CurrentProfileVersion;
}

std::shared_ptr<ProfileState> ProfileMigrationManager::MigrateProfile(std::shared_ptr<ProfileState> profile) const {
  while (DoesProfileNeedMigration(*profile)) {
    const int version = profile->Version;
    if (version < 0 || version >= std::ssize(_migrators)) {
      Console::WriteInfo("No Migrator found for profile version {0}", version);
      break;
    }
    profile = _migrators[version](profile);
    // A migrator may return a profile that already bears the current version, as ResetProfile
    // does. Overwriting it makes each step count: 0 becomes 1, then 2. A higher current version
    // needs another migrator in the list.
    profile->Version = version + 1;
  }
  return profile;
}

}  // namespace Tevo::Vaskor
