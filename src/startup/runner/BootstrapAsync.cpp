/*
 * Runs the start-up as two routines that meet at `MainBootstraped`: one loads the main scene but
 * holds its activation, the other refreshes the items in order and then sets the flag.
 * `Initialize` has to come before the first refresh, since it makes the HTTP client and the
 * helpers. An item's error is caught inside `RunRefresh`, so the scene routine keeps waiting and a
 * later successful refresh can still release it. Errors from both routines end in `ReportFailure`,
 * which decides by the kind of refresh whether listeners hear of them.
 */
#include "startup/runner/BootstrapAsync.h"

#include "account/auth/AuthenticationHelper.h"
#include "account/client/GamedataReferenceServiceHelper.h"
#include "account/client/MetaServiceHelper.h"
#include "core/environment/MemoryUsageHelper.h"
#include "core/errors/VaskorException.h"
#include "core/text/GameVersion.h"
#include "device/DebugGameSettings.h"
#include "device/rating/DeviceRatingSystem.h"
#include "net/ServerSettings.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/base/ScopeExit.h"
#include "platform/console/Console.h"
#include "platform/console/CrashReports.h"
#include "platform/content/Scenes.h"
#include "platform/network/HttpClient.h"
#include "platform/objects/SceneObject.h"
#include "platform/tasks/MainThread.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "startup/data/QuarnHelperAsync.h"

namespace Tevo::Vaskor {

void BootstrapAsync::Describe(TypeBuilder<BootstrapAsync>& type) {
  type.Base<SingletonComponentAsync>();
  type.Field("_bootstrapItems", &BootstrapAsync::_bootstrapItems);
  type.Field("_refreshAfterInit", &BootstrapAsync::_refreshAfterInit);
  type.Field("_gameVersion", &BootstrapAsync::_gameVersion);
  type.Field("_gameSettings", &BootstrapAsync::_gameSettings);
  type.Field("_deviceRatingSystem", &BootstrapAsync::_deviceRatingSystem);
}

void BootstrapAsync::HandleStart() { StartRoutine(RunStart()); }

Task<> BootstrapAsync::RunStart() {
  try {
    if (_deviceRatingSystem) _deviceRatingSystem->Initialize();
    // Started before the refresh, so the scene's data can load while the items do their work.
    std::vector<FutureBase> work = {StartRoutine(LoadMainAsync())};
    Initialize();
    co_await NextFrame();
    work.push_back(Common::OnlineStateHelperAsync::Instance()->UpdateNetworkReachability());
    if (_refreshAfterInit) work.push_back(Refresh(true));
    co_await WaitAll(work);
  } catch (const std::exception&) {
    ReportFailure(std::current_exception(), true);
    co_return;
  }
  auto garbage = Components::Utilities::MemoryUsageHelper::AllocateGarbage();
  Components::Utilities::MemoryUsageHelper::CleanUpGarbage(garbage);
}

void BootstrapAsync::Initialize() {
  // A second call stops before it can replace the client that the helpers already hold.
  if (std::exchange(_isInitialized, true))
    return Console::WriteWarning("{0}.Initialize() Failed. Cannot call when already initialized.", Name());
  // One client is shared by all the helpers below, which is why the timeout set in `RunRefresh`
  // applies to their calls too.
  _httpClient = std::make_shared<HttpClient>();
  const ServerSettings servers = ServerSettings::Read();
  // The server settings go into `_gameSettings` before `QuarnHelperAsync` receives them.
  servers.ApplyTo(*_gameSettings);
  if (!servers.PollSite.empty()) Common::OnlineStateHelperAsync::Instance()->SetPollSite(servers.PollSite);
  Common::OnlineStateHelperAsync::Instance()->Initialize(_httpClient);
  MetaServiceHelper::CreateInstance(_httpClient);
  GamedataReferenceServiceHelper::CreateInstance(_httpClient);
  QuarnHelperAsync::Instance().Initialize(_httpClient, _gameSettings, _gameVersion);
  // Last, so that an item's own initialisation can already use the helpers.
  InitializeItems(this);
}

Task<> BootstrapAsync::LoadMainAsync() {
  const std::shared_ptr<SceneLoad> load = Scenes::LoadAsync(MainSceneName, LoadSceneMode::Additive);
  load->AllowActivation = false;
  // Polled once a frame. `RunRefresh` sets the flag at its end, but an `EndBootstrapAsync` among
  // the items sets it earlier.
  while (!MainBootstraped) {
    co_await NextFrame();
  }
  load->AllowActivation = true;
  while (!load->IsDone && load->Error.empty()) {
    co_await NextFrame();
  }
  if (!load->Error.empty()) throw InvalidOperationError(load->Error);
  _mainSceneLoaded = true;
}

Future<> BootstrapAsync::Refresh(bool isHardRefresh) {
  // A refused call starts no routine and returns a default future.
  return CanRefresh(*this) ? StartRoutine(RunRefresh(isHardRefresh)) : Future<>();
}

void BootstrapAsync::QueueSoftRefreshIfOffline() {
  // The state is judged when the posted call runs, not when it is queued; by then the runner may
  // be gone or a refresh may have begun, so both are checked there.
  MainThread::Post([] {
    const bool isOffline = QuarnHelperAsync::Instance().QuarnConnectionMode == QuarnConnectionMode::Offline;
    const bool lacksUser = Common::OnlineState::IsAvailable() && !AuthenticationHelper::Instance().IsSignedIn();
    if (Instance() && (isOffline || lacksUser) && !Instance()->IsRefreshing()) Instance()->Refresh(false);
  });
}

Task<> BootstrapAsync::RunRefresh(bool isHardRefresh) {
  // Raised from within `RefreshItems`, so `IsRefreshing` is still true for its listeners, and a
  // `Refresh` called directly from one of them is refused.
  const Action<> complete(this, [this, isHardRefresh] { BootstrapComplete.Raise(isHardRefresh); });
  // The player waits for a hard refresh, so none of its calls may take long. A later save may, on a slow line.
  const ScopeExit restoreTimeout([client = _httpClient, usual = _httpClient->Timeout()] { client->SetTimeout(usual); });
  // A soft refresh keeps the usual timeout. The guard above puts the old value back after success
  // and failure alike.
  if (isHardRefresh) _httpClient->SetTimeout(TimeSpan::FromSeconds(10));
  try {
    BootstrapStarted.Raise(isHardRefresh);
    co_await RefreshItems(isHardRefresh, complete);
    // Not reached when an item throws. Nothing here sets the flag back, so a later failed refresh
    // does not hold the scene again.
    MainBootstraped = true;
  } catch (const std::exception&) {
    ReportFailure(std::current_exception(), isHardRefresh);
  }
}

void BootstrapAsync::ReportFailure(const std::exception_ptr& error, bool isHardRefresh) {
  Console::WriteException(error, this);
  CrashReports::LogException(VaskorException(error));
  // A failed soft refresh is only logged, and the game goes on as it was. After a hard one
  // `QuarnHelperAsync` is told before the listeners are, so a retry from a listener comes after
  // that verdict.
  if (!isHardRefresh) return;
  QuarnHelperAsync::Instance().JudgeStart(false);
  BootstrapFailed.Raise(MessageOf(error));
}

}  // namespace Tevo::Vaskor
