/*
 * Imports an old save from a file on the device, or from the cloud after a Google sign-in.
 * BeginImport stores the callback and raises _isImporting; the save is then migrated into a copy
 * of the profile, and Succeed stores that copy or Notify reports the failure. Both clear the flag,
 * so a new way out of an import must end in one of them. In the cloud import an ImportFailure
 * carries its message to the caller, while other errors are logged and reported with a general
 * text.
 */
#include "migration/PelmoMigrationHelper.h"

#include "account/Completion.h"
#include "account/providers/GoogleSocialProvider.h"
#include "account/social/SocialManager.h"
#include "controllers/Hub.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "core/errors/VaskorException.h"
#include "json/JsonApi.h"
#include "meta/GameDataManager.h"
#include "meta/profile/ProfileState.h"
#include "migration/PelmoProfileMigrator.h"
#include "migration/backend/PelmoServiceHelper.h"
#include "migration/save/PelmoBsonApi.h"
#include "migration/save/PelmoPlatform.h"
#include "platform/console/CrashReports.h"
#include "platform/storage/Files.h"

namespace Tevo::Vaskor {

namespace {

/// Ends an import with the message that its caller gets.
struct ImportFailure : Error {
  using Error::Error;
};

constexpr const char* AlreadyMigrated = "Profile is already migrated";
constexpr const char* MigrationFailed = "Failed to migrate profile";

// Needs a loaded profile. Ask again after a co_await, since the Hub may hold another profile by
// then.
const ProfileState& ProfileToMigrate() { return *Hub::Profile(); }

std::shared_ptr<ProfileState> MigrateCopyOfProfile(const PelmoCloudSave& save) {
  using Components::Json::JsonApi;
  const ProfileState& current = ProfileToMigrate();
  if (current.IsMigrated) throw ImportFailure(AlreadyMigrated);  // It may have been replaced while we fetched.
  // Writing to JSON and reading it back gives a separate object, so a migration that throws
  // halfway leaves the player's profile as it was.
  const auto copy = JsonApi::Deserialize<std::shared_ptr<ProfileState>>(JsonApi::Serialize(current));
  copy->IsFreshProfile = current.IsFreshProfile;
  PelmoProfileMigrator::MigratePelmoData(save, Hub::Catalogue(), *copy);
  return copy;
}

/// Null when there is no save that can be read.
std::shared_ptr<ProfileState> LoadAndMigrateLocalSave() try {
  const std::string filename = PelmoPlatform::GetCloudsaveFilename();
  // A missing file gives null without a log entry. Errors from reading or migrating are logged
  // below and give null too, which lets the fallback go on to the cloud.
  return Files::Exists(filename) ? MigrateCopyOfProfile(PelmoBsonApi::DeserializeFile(filename)) : nullptr;
} catch (const Error& error) {
  CrashReports::LogException(VaskorException(error));
  return nullptr;
}

Task<PelmoGoogleAuthRequest> GetAuthRequestAsync() {
  const auto google = std::dynamic_pointer_cast<GoogleSocialProvider>(
      SocialManager::Instance().GetSocialProvider(SocialProviderID::Google));
  if (!google || !google->IsAllowed()) throw ImportFailure("Couldn't sign in to google");
  // Completion turns the callback of Connect into something that co_await can wait for.
  const Completion<bool> answer;
  google->Connect(answer.Callback());
  const bool isConnected = co_await answer;
  if (!isConnected) throw ImportFailure("Failed to connect to google");

  PelmoGoogleAuthRequest request;
  request.Google = {google->UserID(), google->AuthToken()};
  // The code is good for one sign-in, and the rest of the game must not take the player for connected.
  google->Disconnect(nullptr);
  co_return request;
}

// The request is taken by value, so it lives in the coroutine's own frame across the waits.
Task<PelmoCloudSave> FetchCloudSave(PelmoGoogleAuthRequest request) {
  PelmoServiceHelper& service = PelmoServiceHelper::Instance();
  const PelmoAuthResponse signIn = co_await service.Authenticate(request);
  if (signIn.StatusCode == HttpStatusCode::NotFound) throw ImportFailure("Failed to find user");
  if (!signIn.IsSuccess || !signIn.result) throw ImportFailure("Failed to authenticate");
  // Has to be in place before the cloud save is asked for.
  service.SetAuthenticationToken(signIn.result->accessToken);

  const PelmoCloudSaveResponse answer = co_await service.GetCloudSave();
  // An empty list means the same as NotFound: the user has no save. Both are tested before the
  // general failure to keep their own message, and front() below needs at least one item.
  const bool hasNone = answer.IsSuccess && answer.result && answer.result->items.empty();
  if (hasNone || answer.StatusCode == HttpStatusCode::NotFound) throw ImportFailure("Failed to find cloud save");
  if (!answer.IsSuccess || !answer.result) throw ImportFailure("Failed to fetch cloud save");
  co_return PelmoBsonApi::DeserializeBase64GZippedResponse(answer.result->items.front().data);
}

}  // namespace

bool PelmoMigrationHelper::LoadAndMigrateOfflineProfile(Callback onDoneMigrating) {
  if (_isImporting) {
    // A refresh of the start-up items must not take the callback from a restore that is under way.
    onDoneMigrating({false, "Another import is under way"});
    return false;
  }
  if (!BeginImport(std::move(onDoneMigrating))) return false;
  const auto migrated = LoadAndMigrateLocalSave();
  if (migrated)
    Succeed(migrated);
  else
    Notify({false, "No valid local save"});
  // Succeed received its own copy of the pointer, so this one still tells the outcome.
  return migrated != nullptr;
}

void PelmoMigrationHelper::LoadAndMigrateOfflineProfileWithOnlineFallback(Callback onDoneMigrating) {
  if (!BeginImport(std::move(onDoneMigrating))) return;
  if (const auto migrated = LoadAndMigrateLocalSave())
    Succeed(migrated);
  else
    Start(ImportCloudSave());
}

void PelmoMigrationHelper::LoadAndMigrateOnlineProfile(Callback onDoneMigrating) {
  if (BeginImport(std::move(onDoneMigrating))) Start(ImportCloudSave());
}

bool PelmoMigrationHelper::BeginImport(Callback onDoneMigrating) {
  _onDoneMigrating = std::move(onDoneMigrating);
  // Here the running import will answer through the callback just stored; the false further down
  // comes after the callback was already called.
  if (_isImporting) return false;
  if (ProfileToMigrate().IsMigrated) {
    Notify({false, AlreadyMigrated});
    return false;
  }
  _isImporting = true;
  return true;
}

Task<> PelmoMigrationHelper::ImportCloudSave() {
  std::shared_ptr<ProfileState> migrated;
  try {
    const PelmoGoogleAuthRequest request = co_await GetAuthRequestAsync();
    const PelmoCloudSave save = co_await FetchCloudSave(request);
    migrated = MigrateCopyOfProfile(save);
  } catch (const ImportFailure& failure) {
    // ImportFailure derives from Error, so its handler must stand first to keep the message.
    Notify({false, failure.what()});
  } catch (const Error& error) {
    CrashReports::LogException(VaskorException(error));
    Notify({false, MigrationFailed});
  }
  // Stays outside the try: an error thrown by the callback would otherwise reach the handlers and
  // call Notify again, with the callback already taken.
  if (migrated) Succeed(migrated);
}

void PelmoMigrationHelper::Succeed(std::shared_ptr<ProfileState> migrated) {
  _isImporting = false;
  Hub::ProfileController().SaveMigratedProfile(std::move(migrated));
  Notify({true, ""});
}

void PelmoMigrationHelper::Notify(MigrationResult result) {
  _isImporting = false;
  // The member is emptied before the call, so a callback may start another import without its new
  // callback being wiped afterwards.
  std::exchange(_onDoneMigrating, nullptr)(result);
}

}  // namespace Tevo::Vaskor
