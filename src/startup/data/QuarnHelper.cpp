#include "startup/data/QuarnHelper.h"

#include "core/text/GameVersion.h"
#include "device/DebugGameSettings.h"
#include "meta/GameDataManager.h"
#include "meta/offline/DummyData.h"
#include "net/ServerSettings.h"
#include "net/gamedata/API.h"
#include "net/gamedata/APIProvider.h"
#include "net/online/OnlineStateHelper.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "startup/stepped/Bootstrap.h"

namespace Tevo::Vaskor {

void QuarnHelper::Describe(TypeBuilder<QuarnHelper>& type) {
  type.Base<Asset>();
  type.Field("_gameVersion", &QuarnHelper::_gameVersion);
  type.Field("_gameSettings", &QuarnHelper::_gameSettings);
  type.Field("_onlineInterval", &QuarnHelper::_onlineInterval);
  type.Field("_offlineInterval", &QuarnHelper::_offlineInterval);
}

void QuarnHelper::Initialize(Action<> onInitialized) {
  const ServerSettings servers = ServerSettings::Read();
  _identity = GameDataClient::Identity(*_gameVersion, servers);
  // Anew for each try, because it never reads the package's manifest again, even when that has failed.
  _quarnAPI = Quarn::APIProvider(servers).ProvideAPI(nullptr, nullptr, nullptr, false);
  Start(this, LoadFirstDataset(onInitialized));
}

Task<> QuarnHelper::LoadFirstDataset(Action<> onInitialized) {
  _dataset = co_await TryFetchLatestDataset();
  if (_dataset) GameDataClient::ReportVersion(*_dataset);
  onInitialized();
}

Task<Quarn::SharedDataset> QuarnHelper::TryFetchLatestDataset() {
  if (Common::OnlineStateHelper::Instance()->IsNetworkAvailable() && !_gameSettings->ForceQuarnToOfflineMode) {
    const Quarn::SharedDataset remote = co_await FetchDataset(true, 3);
    const bool isNew = remote && (!_dataset || *_dataset != *remote);
    bool isPlayable = remote != nullptr;
    if (isNew) {
      isPlayable = co_await GameDataClient::IsPlayable(remote);
    }
    if (isPlayable) {
      if (isNew) {
        co_await _quarnAPI->StoreDatasetLocally(remote);
      }
      Console::WriteInfo("[QuarnHelper] Loading remote Quarn Data");
      co_return remote;
    }
  }
  Quarn::SharedDataset local = co_await FetchDataset(false, 0);
  if (!local) {
    const Quarn::LoadDatasetResult shipped = co_await _quarnAPI->LoadShippedDataset(_identity);
    local = shipped.Value();
  }
  if (local)
    Console::WriteInfo("[QuarnHelper] Loading local Quarn Data");
  else
    Console::WriteError("[QuarnHelper] Failed to load any valid dataset. This should never happen");
  co_return local;
}

Task<Quarn::SharedDataset> QuarnHelper::FetchDataset(bool isRemote, int retries) {
  for (int attempt = 1; attempt <= retries + 1; ++attempt) {
    auto load = isRemote ? _quarnAPI->LoadRemoteDataset(_identity) : _quarnAPI->LoadLocalDataset(_identity);
    const Quarn::LoadDatasetResult result = co_await load;
    if (result.Resolved()) co_return result.Value();
    Console::WriteInfo("[QuarnHelper] Failed Dataset Task. Try {0}/{1}\n{2}", attempt, retries + 1, result.Message());
  }
  co_return nullptr;
}

void QuarnHelper::UpdateQuarnHelper() {
  if (_doingQuarnCheck || _pendingDataset) return;
  if (_time >= CheckInterval()) {
    _time = 0;
    RefreshQuarn();
  }
  _time += Time::DeltaTime();
}

void QuarnHelper::RefreshQuarn(Action<> onRefreshed) {
  if (_quarnAPI && Common::OnlineStateHelper::Instance()->IsNetworkAvailable())
    Start(this, CheckForNewDataset(onRefreshed));
}

Task<> QuarnHelper::CheckForNewDataset(Action<> onRefreshed) {
  _doingQuarnCheck = true;
  Console::WriteInfo("[QuarnHelper] Checking to see if there's a new Dataset");
  const Quarn::SharedDataset dataset = co_await TryFetchLatestDataset();
  if (ShouldSaveNewDataset(dataset)) {
    Console::WriteInfo("[QuarnHelper] New Dataset is available!");
    if (!IsOnline()) Console::WriteInfo("[QuarnHelper] I am ready to try and go Online!");
    _pendingDataset = dataset;
  }
  _doingQuarnCheck = false;
  onRefreshed();
}

bool QuarnHelper::ShouldSaveNewDataset(const Quarn::SharedDataset& dataset) const {
  if (!dataset || !_dataset) return dataset != nullptr;
  if (_pendingDataset) return *_pendingDataset != *dataset;
  return !IsOnline() || *_dataset != *dataset;
}

bool QuarnHelper::IsReadyToGoOnline() const {
  return !IsOnline() && _pendingDataset && Common::OnlineStateHelper::Instance()->IsNetworkAvailable();
}

void QuarnHelper::GoOnline() {
  if (IsOnline()) return;
  ApplyNewDataset();
  Components::Bootstraps::Bootstrap::Instance()->Refresh(false);
}

void QuarnHelper::ApplyNewDataset() {
  if (!_pendingDataset) return;
  Console::WriteInfo("[QuarnHelper] Applying new dataset");
  _dataset = std::exchange(_pendingDataset, nullptr);
  GameDataClient::ReportVersion(*_dataset);
}

bool QuarnHelper::ApplyNewGamedata() {
  ApplyNewDataset();
  Meta::GameDataManager& manager = Meta::GameDataManager::Instance();
  if (_gameSettings->GameDataType == GameDataType::Dummy) {
    manager.SetDataObject(std::make_shared<Meta::Data::DummyData>(), GameDataClient::DummyHash, IsOnline(), true);
    return true;
  }
  const auto catalogue = _dataset ? GameDataClient::Parse(*_dataset) : nullptr;
  if (catalogue)
    manager.SetDataObject(catalogue, _dataset->GamedataIdentifier->Key, IsOnline(), true);
  else
    Console::WriteWarning("[QuarnHelper] Unable to parse downloaded game data");
  return catalogue != nullptr;
}

}  // namespace Tevo::Vaskor
