#pragma once

#include "meta/fwd.h"
#include "migration/save/PelmoCloudSave.h"

namespace Tevo::Vaskor::PelmoProfileMigrator {

/// Writes what an old save holds into a profile: amounts are added, records rise to the better of the two, and what
/// was owned is owned. An id or outfit that the catalogue lacks is skipped with a warning. Counts are kept from 0 to
/// a billion, so that play can go on from them. Migrating twice adds twice, which PelmoMigrationHelper prevents.
/// Throws InvalidOperationError when the catalogue has no achievements.
void MigratePelmoData(const PelmoCloudSave& cloudSave, const Meta::Data::IVaskorDataProvider& catalogue,
                      ProfileState& profile);

}  // namespace Tevo::Vaskor::PelmoProfileMigrator
