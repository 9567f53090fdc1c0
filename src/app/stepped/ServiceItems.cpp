/*
 * Carries out the start-up steps that check the network and region, prepare Quarn, sign in and set
 * up asset bundles. The steps pass results on through shared helpers: the Quarn item combines the
 * settings, the service address and the network state into a connection mode, which it stores on
 * its `QuarnHelper`. The asset bundle item reads that mode and the dataset from its own handle to
 * the helper, so it has to run after the Quarn item. The network and region checks do nothing on a
 * soft refresh, while the other steps ignore the flag.
 */
#include "app/stepped/ServiceItems.h"

#include "account/Completion.h"
#include "account/client/MetaServiceHelper.h"
#include "core/text/GameVersion.h"
#include "device/DebugGameSettings.h"
#include "net/ServerSettings.h"
#include "net/gamedata/APIProvider.h"
#include "net/online/OnlineStateHelper.h"
#include "platform/console/Console.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "startup/data/QuarnHelper.h"
#include "startup/items/BackendItems.h"
#include "startup/items/DeviceItems.h"

namespace Tevo::Vaskor {

void CheckOnlineBootstrapItem::Describe(TypeBuilder<CheckOnlineBootstrapItem>& type) {
  type.Base<VaskorBootstrapItem>();
  type.Field("_retries", &CheckOnlineBootstrapItem::_retries);
}

Task<> CheckOnlineBootstrapItem::Work(bool isHardRefresh) {
  if (!isHardRefresh) co_return;
  const Handle<Common::OnlineStateHelper> online = Common::OnlineStateHelper::Instance();
  // `attempt` counts retries, not polls. With `_retries` = 2 and no network it polls three times,
  // showing 1 and then 2 as progress, and then goes on offline.
  for (int attempt = 0;; SetItemProgress(0, Format("Internet NotReachable. Retrying...{0}", ++attempt))) {
    const Completion<> poll;
    online->ForceNetworkAvailabilityUpdate(poll.Callback());
    co_await poll;
    if (online->IsNetworkAvailable() || attempt >= _retries) break;
  }
  Console::WriteInfo("Has internet: {0}", online->IsNetworkAvailable());
}

void CheckRegionBootstrapItem::Describe(TypeBuilder<CheckRegionBootstrapItem>& type) {
  type.Base<VaskorBootstrapItem>();
  type.Field("_fallbackRegion", &CheckRegionBootstrapItem::_fallbackRegion);
}

Task<> CheckRegionBootstrapItem::Work(bool isHardRefresh) {
  // A soft refresh keeps the region found earlier. Before the first hard refresh it is empty.
  if (isHardRefresh) _region = CheckRegionBootstrapItemAsync::DeviceRegion(_fallbackRegion);
  co_return;
}

void ConfiguredBootstrapItem::Describe(TypeBuilder<ConfiguredBootstrapItem>& type) {
  type.Base<VaskorBootstrapItem>();
  type.Field("_gameSettings", &ConfiguredBootstrapItem::_gameSettings);
  type.Field("_quarnHelper", &ConfiguredBootstrapItem::_quarnHelper);
}

Task<> AnalyticsSdkBootstrapItem::Work(bool) {
  const bool isAvailable = co_await AnalyticsSdkBootstrapItemAsync::CheckAnalyticsSdk(_gameSettings);
  // Throwing is how this step fails, whereas the network check logs its result and completes.
  if (!isAvailable) throw InvalidOperationError(AnalyticsSdkBootstrapItemAsync::MissingAnalyticsSdk);
}

void QuarnBootstrapItem::Describe(TypeBuilder<QuarnBootstrapItem>& type) {
  type.Base<ConfiguredBootstrapItem>();
  type.Field("_gameVersion", &QuarnBootstrapItem::_gameVersion);
}

void QuarnBootstrapItem::Initialize(Components::Bootstraps::Bootstrap& bootstrap) {
  VaskorBootstrapItem::Initialize(bootstrap);
  const ServerSettings servers = ServerSettings::Read();
  // The server settings go into `_gameSettings` first, because the backend client is configured
  // from that object below.
  servers.ApplyTo(*_gameSettings);
  if (!servers.PollSite.empty()) Common::OnlineStateHelper::Instance()->SetPollSite(servers.PollSite);
  QuarnBootstrapItemAsync::ConfigureBackendClient(*_gameSettings, *_gameVersion);
}

Task<> QuarnBootstrapItem::Work(bool) {
  // A repeated run reuses the loaded dataset and goes on to work out the address and mode again.
  if (!_quarnHelper->IsInitialized()) {
    const Completion<> loaded;
    _quarnHelper->Initialize(loaded.Callback());
    co_await loaded;
  }
  const Quarn::SharedDataset dataset = _quarnHelper->Dataset();
  const std::string url = GameDataClient::MetaServiceUrl(*_gameSettings, dataset ? &dataset->ClientManifest : nullptr);
  if (url.empty())
    Console::WriteWarning("[QuarnBootstrap] Failed to provide '{0}' service url",
                          Quarn::APIProvider::ProductionService);
  // The address and the mode both follow from this one flag, so they cannot disagree. A valid
  // address without a network still means offline.
  const bool isOnline = !url.empty() && !_gameSettings->ForceQuarnToOfflineMode &&
                        Common::OnlineStateHelper::Instance()->IsNetworkAvailable();
  MetaServiceHelper::Instance().SetMetaServiceUrl(isOnline ? url : "");
  _quarnHelper->QuarnConnectionMode = isOnline ? QuarnConnectionMode::Online : QuarnConnectionMode::Offline;
  Console::WriteInfo("[QuarnBootstrap] Setting Quarn Connection Mode to: {0}", isOnline ? "Online" : "Offline");
}

Task<> AuthenticationBootstrapItem::Work(bool) { return AuthenticationBootstrapItemAsync::SignIn(); }

Task<> AssetBundleSystemBootstrapItem::Work(bool) {
  // Without a dataset there is no manifest to read, so even in online mode the hash stays empty.
  const bool hasHash = _quarnHelper->QuarnConnectionMode == QuarnConnectionMode::Online && _quarnHelper->Dataset();
  const std::string hash = hasHash ? _quarnHelper->Dataset()->ClientManifest.Assetbundle : "";
  co_await AssetBundleSystemBootstrapItemAsync::InitializeAssetBundles(hash);
  Console::WriteInfo("Asset bundle system initialized");
}

}  // namespace Tevo::Vaskor
