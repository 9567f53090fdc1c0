/*
 * Runs at start-up, offers the Google sign-in where it has a use, and brings the older edition's
 * local save into this game's own storage. A preference remembers a finished import, and it is
 * written only after the imported profile was stored, so an interrupted or failed import is tried
 * again at the next start.
 */
#include "migration/ProfileMigrationBootstrapItemAsync.h"

#include "account/providers/GoogleSocialProvider.h"
#include "account/social/SocialManager.h"
#include "analytics/AnalyticsWrapper.h"
#include "controllers/Hub.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "migration/PelmoMigrationHelper.h"
#include "migration/PelmoSettings.h"
#include "platform/storage/Preferences.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "reporting/events/AccountEvents.h"

namespace Tevo::Vaskor {

namespace {

/// The game has no other use for this sign-in, so it exists only where there is an old backend to restore from.
void OfferGoogleSignIn() {
  SocialManager& social = SocialManager::Instance();
  // Looking for an existing provider first keeps a repeated refresh from adding a second one.
  if (!PelmoSettings::Read().AuthenticationUrl.empty() && !social.GetSocialProvider(SocialProviderID::Google))
    social.Providers.push_back(std::make_shared<GoogleSocialProvider>());
}

}  // namespace

void ProfileMigrationBootstrapItemAsync::Describe(TypeBuilder<ProfileMigrationBootstrapItemAsync>& type) {
  type.Base<VaskorBootstrapItemAsync>();
  type.Field("_saveGameTransferEvent", &ProfileMigrationBootstrapItemAsync::_saveGameTransferEvent);
}

Task<> ProfileMigrationBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  OfferGoogleSignIn();
  if (!Preferences::HasKey(MigrationDone)) {
    co_await ImportLocalSave();
  }
  // Reached with success even when no save was found or the imported one could not be stored.
  NotifyItemFinished(true);
}

Task<> ProfileMigrationBootstrapItemAsync::ImportLocalSave() {
  // Without a migrated profile the preference stays unset, so each later start looks again.
  if (!PelmoMigrationHelper::Instance().LoadAndMigrateOfflineProfile(nullptr)) co_return;
  _saveGameTransferEvent->IsCloudTransfer = false;
  _saveGameTransferEvent->Status = Analytics::SaveGameTransferEvent::TransferStatus::Successful;
  Analytics::AnalyticsWrapper::LogEvent(*_saveGameTransferEvent);
  const Future<bool> saving = Hub::LocalStorage().Save();
  const bool isSaved = co_await saving;
  if (!isSaved) co_return;  // The next start imports it again.
  // Set before the storage had answered, this would turn a failed write into a lost import.
  Preferences::SetInt(MigrationDone, 1);
  Preferences::Save();
}

}  // namespace Tevo::Vaskor
