/*
 * Takes the game from its first contact with the service to an installed catalogue and opened
 * content. Each item works in its Refresh and reports with NotifyItemFinished at the end, so one
 * that throws does not report. QuarnHelperAsync is the shared state: the Quarn item starts its
 * loads and sets its connection mode, the synchronization item waits for its dataset and has it
 * applied, and the asset bundle item reads the mode and the manifest. The Quarn item therefore has
 * to refresh before the other two.
 */
#include "startup/items/BackendItems.h"

#include "account/auth/AuthenticationHelper.h"
#include "account/client/MetaServiceHelper.h"
#include "assets/bundles/AssetBundleSystem.h"
#include "controllers/Hub.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "core/text/GameVersion.h"
#include "device/DebugGameSettings.h"
#include "meta/GameDataManager.h"
#include "meta/profile/ProfileState.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/storage/Preferences.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "startup/data/QuarnHelperAsync.h"
#include "startup/runner/WaitFor.h"

namespace Tevo::Vaskor {
namespace {

bool HasProfileId() {
  const std::shared_ptr<ProfileState> profile = Hub::Profile();
  return profile && profile->ProfileID;
}

bool HasDatasetLoadEnded() {
  // Also true when a load has ended with nothing, so that a player who is offline does not wait
  // for a set that is not coming. The caller has to check for data afterwards.
  return QuarnHelperAsync::Instance().Dataset() || !QuarnHelperAsync::Instance().IsLoadingDataset();
}

}  // namespace

void QuarnBootstrapItemAsync::Describe(TypeBuilder<QuarnBootstrapItemAsync>& type) {
  type.Base<VaskorBootstrapItemAsync>();
  type.Field("_longestPollSeconds", &QuarnBootstrapItemAsync::_longestPollSeconds);
}

void QuarnBootstrapItemAsync::Initialize(BootstrapAsync* bootstrap) {
  VaskorBootstrapItemAsync::Initialize(bootstrap);
  const QuarnHelperAsync& quarn = QuarnHelperAsync::Instance();
  ConfigureBackendClient(*quarn.GameSettings(), *quarn.GameVersion());
}

Task<> QuarnBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  QuarnHelperAsync& quarn = QuarnHelperAsync::Instance();
  // A soft refresh leaves the background loop running and works with what it has staged so far.
  if (isHardRefresh) {
    co_await quarn.CallQuarn();
  }
  // The address is derived from the manifest, so it is set only after CallQuarn has loaded that.
  MetaServiceHelper::Instance().SetMetaServiceUrl(quarn.MetaServiceUrl());
  // The mode below is read after this wait, so that it does not rest on a poll that is still under
  // way.
  co_await WaitForReachability();
  const bool isOnline = Common::OnlineState::IsAvailable() && !quarn.GameSettings()->ForceQuarnToOfflineMode;
  quarn.QuarnConnectionMode = isOnline ? QuarnConnectionMode::Online : QuarnConnectionMode::Offline;
  NotifyItemFinished(true);
}

void QuarnBootstrapItemAsync::ConfigureBackendClient(const DebugGameSettings& gameSettings,
                                                     const Common::GameVersion& gameVersion) {
  MetaServiceHelper::Instance().ShowDebugLogs = gameSettings.ShowMetaDebugLogs;
  MetaServiceHelper::Instance().SetClientVersionHeader(gameVersion.GetCleanVersion());
}

Task<> QuarnBootstrapItemAsync::WaitForReachability() const {
  const auto online = Common::OnlineStateHelperAsync::Instance();
  if (!online || online->IsNetworkAvailable()) co_return;
  // The limit counts real time: with the default of 1, an unanswered poll holds the start-up for
  // about one second. A network that is already known to be there costs no wait.
  const double end = Time::RealTime() + _longestPollSeconds;
  while (online->NetworkUpdateTask().IsRunning() && Time::RealTime() < end) {
    co_await NextFrame();
  }
  // The calls of the backend client wait for a poll that is under way.
  online->AbandonPoll();
}

Task<> AuthenticationBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  co_await SignIn();
  NotifyItemFinished(true);
}

Task<> AuthenticationBootstrapItemAsync::SignIn() {
  AuthenticationHelper& authentication = AuthenticationHelper::Instance();
  if (!authentication.IsInitialized()) {
    co_await authentication.InitializeAuthenticationAsync();
  }
  if (authentication.IsSignedIn() && !Preferences::HasKey(HasUserPrefsKey)) authentication.SignOutCurrentUser();
}

Task<> AuthenticationBootstrapItemAsync::RegisterPlayer() {
  AuthenticationHelper& authentication = AuthenticationHelper::Instance();
  if (authentication.IsSignedIn()) co_return;
  co_await authentication.SignInAnonymouslyAsync();
  // The key is written once the sign-in call has returned, even if it gave no user; after an
  // exception it stays unset.
  if (!Preferences::HasKey(HasUserPrefsKey)) {  // Offline, every visit to the home screen comes here.
    Preferences::SetInt(HasUserPrefsKey, 1);
    Preferences::Save();
  }
  // The call can return without a user, so the state is asked again before a new account is
  // announced.
  if (authentication.IsSignedIn() && authentication.IsUserAnonymous()) GameStateManager::Instance().HandleNewAccount();
}

Task<> SynchronizationBootstrapItemAsync::Refresh(bool isHardRefresh) {
  constexpr const char* noGameData = "No game data could be loaded.";
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  QuarnHelperAsync& quarn = QuarnHelperAsync::Instance();
  Meta::GameDataManager& data = Meta::GameDataManager::Instance();
  // The two dummy switches are separate: this one skips the wait for the profile, GameDataType the
  // wait for the dataset.
  if (!quarn.GameSettings()->UseDummyMeta()) {
    Task<> profile = WaitFor(HasProfileId, "The player's profile could not be loaded.");
    co_await profile;
  }

  const bool usesDummyData = quarn.GameSettings()->GameDataType == GameDataType::Dummy;
  if (!usesDummyData) {
    Task<> dataset = WaitFor(HasDatasetLoadEnded, noGameData);
    co_await dataset;
  }
  // Dummy data is installed once, real data whenever a staged set is pending. A soft refresh with
  // nothing pending skips the parse and keeps the present catalogue.
  if (usesDummyData ? !data.HasData() : quarn.PendingApply()) {
    co_await quarn.DeserialiseAndApplyAsync(false);
  }
  // A failed parse ends the start only when there is no older catalogue to go on with.
  if (!data.HasData()) throw InvalidOperationError(noGameData);

  // The apply above is told not to notify, because the event is raised here, after the profile has
  // been set up and announced.
  Hub::ProfileController().InitializeFreshProfile();
  GameStateManager::Instance().OnProfileLoaded.Raise();
  data.OnGameDataLoaded.Raise();
  NotifyItemFinished(true);
}

Task<> AssetBundleSystemBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  const QuarnHelperAsync& quarn = QuarnHelperAsync::Instance();
  // Offline, or without a manifest, the hash stays empty and the system keeps the one it has.
  const bool hasHash = quarn.QuarnConnectionMode == QuarnConnectionMode::Online && quarn.Manifest();
  const std::string hash = hasHash ? quarn.Manifest()->Assetbundle : "";
  co_await InitializeAssetBundles(hash);
  NotifyItemFinished(true);
}

Task<> AssetBundleSystemBootstrapItemAsync::InitializeAssetBundles(std::string quarnHash) {
  const Handle<AssetBundleSystem> bundles = AssetBundleSystem::Instance();
  // Set before the early return, so that a later refresh also hands a new hash to a system that is
  // already running.
  if (!quarnHash.empty()) bundles->QuarnHash = quarnHash;
  if (bundles->IsInitialized()) co_return;
  // The flag is shared with the callback, which may still come after this coroutine has gone.
  const auto hasEnded = std::make_shared<bool>(false);
  bundles->InitializeAsync([hasEnded] { *hasEnded = true; });
  const std::function<bool()> isOver = [hasEnded] { return *hasEnded; };
  constexpr const char* failure = "The game's content could not be opened.";
  co_await WaitFor(isOver, failure);
  // The callback only says that the attempt is over, so success is checked separately.
  if (!bundles->IsInitialized()) throw InvalidOperationError(failure);
}

}  // namespace Tevo::Vaskor
