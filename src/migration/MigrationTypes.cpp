/*
 * Registers the start-up types first, then those of the migration: the old save, the messages
 * exchanged with the old backend, and the settings with the bootstrap item.
 */
#include "migration/MigrationTypes.h"

#include "migration/PelmoSettings.h"
#include "migration/ProfileMigrationBootstrapItemAsync.h"
#include "migration/backend/PelmoRecords.h"
#include "migration/save/PelmoCloudSave.h"
#include "platform/types/TypeBuilder.h"
#include "startup/StartupTypes.h"

namespace Tevo {

void RegisterMigrationTypes() {
  using namespace Vaskor;
  RegisterStartupTypes();
  // AwardProgress is registered beside PelmoCloudSave, whose awardsProgress holds values of that
  // type.
  RegisterAll<BoardThemeLevel, AwardProgress, ManagerData, PelmoCloudSave>();
  RegisterAll<PelmoGoogleAuthRequestContent, PelmoGoogleAuthRequest, PelmoGameCenterAuthRequestContent,
              PelmoGameCenterAuthRequest, PelmoError, PelmoAccessTokenResult, PelmoAuthResponse, PelmoCloudSaveItem,
              PelmoCloudSaveResult, PelmoCloudSaveResponse>();
  RegisterAll<PelmoSettings, ProfileMigrationBootstrapItemAsync>();
}

}  // namespace Tevo
