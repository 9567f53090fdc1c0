/*
 * Keeps the current profile in step between memory, the device's storage and the backend. Loading
 * and saving online wait on the same `_cloudTurns`, so the cloud save helper runs one operation at
 * a time for them. Either can end with another profile than it began with. That one is then
 * installed, prepared, written to the storage and announced, in this order.
 */
#include "controllers/online/ProfileMetaController.h"

#include "account/auth/AuthenticationHelper.h"
#include "account/client/MetaServiceHelper.h"
#include "analytics/AnalyticsWrapper.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/console/Console.h"
#include "platform/crypto/Guid.h"
#include "platform/device/Device.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {

ProfileMetaController::ProfileMetaController(GameStateManager& manager, YelkoLocalStorage& localStorage)
    : BaseProfileMetaController(manager, localStorage),
      _deviceName(Device::Facts().Name),
      _cloudSaveHelper(localStorage) {}

bool ProfileMetaController::ShouldCloudSync() const {
  const AuthenticationHelper& account = AuthenticationHelper::Instance();
  return Common::OnlineState::IsAvailable() && account.IsSignedIn() && !account.IsUserAnonymous();
}

void ProfileMetaController::SetConflictViewConfig(Handle<Components::UI::ViewConfig> conflictViewConfig) {
  _cloudSaveHelper.SetConflictViewConfig(conflictViewConfig);
}

Task<bool> ProfileMetaController::LoadOrCreateProfileAsync(bool notify, bool ignoreConflict) {
  // Keeps the manager alive while this coroutine is suspended.
  const auto hub = Manager.shared_from_this();
  const Turns::Turn turn = co_await _cloudTurns.Wait();
  const std::shared_ptr<ProfileState> previous = Profile();
  bool isChanged = !LocalStorage.Profile;
  if (LocalStorage.Profile)
    SetProfile(LocalStorage.Profile);
  else
    CreateNewProfile();

  if (ShouldCloudSync()) {
    const std::shared_ptr<ProfileState> local = Profile();
    const std::shared_ptr<ProfileState> winner =
        co_await _cloudSaveHelper.GetProfileAndResolveAnyConflict(local, ignoreConflict);
    if (winner != local) SetProfile(winner);
    // Also when the local profile has won: the helper may have changed the stored hashes, and only
    // a save brings them to the disk.
    isChanged = true;
  }
  isChanged |= PrepareProfile();
  if (isChanged) SaveProfileLocally(false);
  if (notify || (previous && previous != Profile())) NotifyProfileLoaded();
  co_return true;
}

void ProfileMetaController::SaveProfileLocally(bool updateHash) {
  if (!Profile()) return;  // Saving nothing would wipe the stored profile.
  Profile()->LastSaved = Clock::UtcNow();
  Profile()->Device = _deviceName;
  LocalStorage.Profile = Profile();
  if (const std::optional<std::string> userId = AuthenticationHelper::Instance().UserId()) LocalStorage.UserID = userId;
  // Comes after the stamps above, so that the hash covers the profile as it is stored.
  if (updateHash) LocalStorage.UnsavedLocalHash = YelkoCloudSaveHelper::CalculateProfileHash(*Profile());
  LocalStorage.Save();
}

Task<bool> ProfileMetaController::SaveProfileOnlineAsync(bool updateHash) {
  const auto hub = Manager.shared_from_this();
  SaveProfileLocally(updateHash);
  if (!Profile() || !ShouldCloudSync()) co_return false;
  // Set before the wait, so that one request can send for several. If three come in together, the
  // first to get its turn clears the flag and sends; the other two find it cleared and give true
  // without sending.
  _hasUnsentSave = true;
  const Turns::Turn turn = co_await _cloudTurns.Wait();
  co_await EndOfFrame();  // What is sent is whole then, as it is on the disk, and further requests of this frame join.
  if (!std::exchange(_hasUnsentSave, false)) co_return true;

  // Read only now, so that changes made during the waits are sent too.
  const std::shared_ptr<ProfileState> sent = Profile();
  const std::shared_ptr<ProfileState> winner = co_await _cloudSaveHelper.SaveProfileOnline(sent, false);
  if (winner != sent) {
    SetProfile(winner);
    // The backend's profile may be of an older version, so it is migrated before it is stored.
    PrepareProfile();
  }
  SaveProfileLocally(false);  // Before any wait: the stored hashes must never describe another profile than is stored.
  if (winner != sent) NotifyProfileLoaded();
  // The result is dropped: metrics that fail do not make the save a failure.
  co_await PostMetricsAsync();
  co_return true;
}

void ProfileMetaController::SaveMigratedProfile(std::shared_ptr<ProfileState> profile) {
  SetProfile(std::move(profile));
  // True marks the migrated profile as a local change that the backend has not seen.
  SaveProfileLocally(true);
  NotifyProfileLoaded();
}

Task<bool> ProfileMetaController::PostMetricsAsync() {
  PostMetricsRequest request;
  request.AddMetric(Metric::Highscore, CurrentProfile().Highscore);
  request.AddMetric(Metric::NumOfRuns, CurrentProfile().TotalRuns);
  const MetaResponse response = co_await MetaServiceHelper::Instance().PostMetrics(request);
  co_return response.IsSuccess;
}

// Has to run before SaveProfileLocally, which sets LastSaved to now. The check of the day would
// otherwise find today's date and leave yesterday's counts standing.
bool ProfileMetaController::PrepareProfile() {
  const bool needsMigration = _profileMigrationManager.DoesProfileNeedMigration(*Profile());
  if (needsMigration) {
    Console::WriteInfo("Migrating Profile from {0} to {1}", Profile()->Version, ProfileState::CurrentProfileVersion);
    SetProfile(_profileMigrationManager.MigrateProfile(Profile()));
  }
  // The day's counts know only the day of the month, so a month later they would still stand.
  if (Profile()->LastSaved.ToLocalTime().Date() != Clock::Today()) Profile()->FreeStuffInfo.MiniOfferViewStates.Clear();
  if (IsNullOrEmpty(Profile()->ProfileID)) Profile()->ProfileID = Guid::NewRandom().ToString();
  Analytics::AnalyticsWrapper::SetUserID(*Profile()->ProfileID);
  return needsMigration;
}

}  // namespace Tevo::Vaskor
