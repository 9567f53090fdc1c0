/*
 * Keeps the game data current in the background, while the start-up decides when the game switches
 * to it. CallQuarn loads the manifest and starts RefreshBackground, which loops over LoadDataset
 * and StageData; these leave the newest usable set in _dataset and raise _pendingApply.
 * DeserialiseAndApplyAsync later has that set parsed on a worker, installs the catalogue and
 * lowers the flag. Initialize has to come first, because the loads use the identity, the settings
 * and the HTTP client that it stores.
 */
#include "startup/data/QuarnHelperAsync.h"

#include "account/client/MetaServiceHelper.h"
#include "analytics/AnalyticsWrapper.h"
#include "core/text/GameVersion.h"
#include "device/DebugGameSettings.h"
#include "log/Log.h"
#include "meta/GameDataManager.h"
#include "meta/offline/DummyData.h"
#include "net/ServerSettings.h"
#include "net/gamedata/API.h"
#include "net/gamedata/APIProvider.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/console/Console.h"
#include "platform/loop/Application.h"
#include "platform/tasks/Wait.h"
#include "platform/tasks/Workers.h"

namespace Tevo::Vaskor {

void QuarnHelperAsync::Initialize(std::shared_ptr<HttpClient> httpClient, Handle<DebugGameSettings> gameSettings,
                                  Handle<Common::GameVersion> gameVersion) {
  // Running loads are cancelled first, so that the old loop cannot write into the state that is
  // reset below.
  Shutdown();
  _bootstrapped = _pendingApply = false;
  _dataset = nullptr;
  Log::Quarn.LogFormat(1, "Providing quarn api");
  _gameSettings = gameSettings;
  _gameVersion = gameVersion;
  _identity = GameDataClient::Identity(*gameVersion, ServerSettings::Read());
  _httpClient = std::move(httpClient);
  _trial.ReadNote();
  // Quitting passes the trial unless the last judged start has failed. A player who leaves in the
  // middle of the first start-up thus does not count against the dataset.
  Application::Current().OnQuit.Add([] {
    if (!Instance()._hasStartFailed) Instance()._trial.Pass();
  });
}

void QuarnHelperAsync::JudgeStart(bool hasSucceeded) {
  _hasStartFailed = !hasSucceeded;
  if (hasSucceeded) Start(PassTrialAtHome());
}

Task<> QuarnHelperAsync::PassTrialAtHome() {
  constexpr double secondsAtHome = 5;
  // A set that brings the game down during this wait has not passed yet. An ordinary quit in the
  // same seconds still passes it, through the handler that Initialize adds.
  co_await RealSeconds(secondsAtHome);
  const auto passing = RunOnWorker([trial = _trial] { trial.Pass(); });
  co_await passing;
}

Task<> QuarnHelperAsync::CallQuarn() {
  // The old loop stops before _quarnApi is replaced, so that two loops do not stage data side by
  // side.
  Shutdown();
  // Anew for each start, because it never reads the package's manifest again, even when that has failed.
  _quarnApi = Quarn::APIProvider(ServerSettings::Read()).ProvideAPI(&Log::Quarn, _httpClient, nullptr, false);
  const Quarn::LoadManifestResult manifest = co_await _quarnApi->LoadLocalManifest(_identity);
  _manifest = manifest.Value();
  if (_manifest && !_dataset) Analytics::AnalyticsWrapper::SetGameDataVersion(_manifest->Version);
  _refreshing = Start(RefreshBackground());
}

bool QuarnHelperAsync::IsOnlineUser() const {
  return Common::OnlineState::IsAvailable() && !_gameSettings->ForceQuarnToOfflineMode;
}

Task<> QuarnHelperAsync::RefreshBackground() {
  // The wait grows with the cycle: 60 seconds after the first load, 120 after the second, 180
  // after the third. A cycle that threw counts as well.
  for (int cycle = 1;; ++cycle) {
    try {
      _isLoadingDataset = true;
      const Quarn::SharedDataset dataset = co_await LoadDataset();
      _isLoadingDataset = false;
      if (dataset) {
        co_await StageData(dataset);
      }
    } catch (const std::exception&) {
      // The flag has to fall after a failure too. The synchronization item waits for a dataset or
      // for the end of the load, and would otherwise go on waiting.
      _isLoadingDataset = false;
      Console::WriteWarning("[QuarnHelper] Refresh task cancelled.");
    }
    co_await RealSeconds(cycle * IntervalSeconds);
  }
}

Task<Quarn::SharedDataset> QuarnHelperAsync::LoadDataset() {
  Quarn::LoadDatasetResult loaded;
  // Until a catalogue is installed, the stored set comes first, then the shipped one if the stored
  // set is absent, has no objects or may not be used. After that `loaded` stays empty here, and
  // only the service is asked.
  if (!_bootstrapped) {
    loaded = co_await _quarnApi->LoadLocalDataset(_identity);
    if (!loaded.Value() || !loaded.Value()->GamedataObjects || !MayUse(*loaded.Value())) {
      loaded = co_await _quarnApi->LoadShippedDataset(_identity);
    }
  }
  if (loaded.Value() || !IsOnlineUser()) co_return loaded.Value();
  const Quarn::SharedDataset remote = co_await LoadRemoteDataset();
  co_return remote;
}

bool QuarnHelperAsync::MayUse(const Quarn::Dataset& dataset) {
  return !dataset.GamedataIdentifier || _trial.MayUse(dataset.GamedataIdentifier->Key);
}

Task<Quarn::SharedDataset> QuarnHelperAsync::LoadRemoteDataset() {
  const Quarn::LoadDatasetResult loaded = co_await _quarnApi->LoadRemoteDataset(_identity);
  const Quarn::SharedDataset dataset = loaded.Value();
  // A set equal to the current one goes straight back; StageData then renews the manifest and
  // stops.
  if (!dataset || (_dataset && *dataset == *_dataset)) co_return dataset;
  // A set that was refused before is dropped without a second test, so it does not repeat the
  // warning in every cycle.
  if (_refusedDataset && *dataset == *_refusedDataset) co_return nullptr;
  const bool isPlayable = co_await GameDataClient::IsPlayable(dataset);
  if (isPlayable && MayUse(*dataset)) co_return dataset;
  Console::WriteWarning("[QuarnHelper] The game data that was published last is not used.");
  _refusedDataset = dataset;
  co_return nullptr;
}

Task<> QuarnHelperAsync::StageData(Quarn::SharedDataset dataset) {
  // This pointer shares ownership of the whole dataset, so the manifest inside it stays valid
  // after _dataset has moved on.
  _manifest = {dataset, &dataset->ClientManifest};
  if (_dataset && *_dataset == *dataset) co_return;
  // Flag and dataset are set before the store is awaited, so the start-up can go on without
  // waiting for it.
  _pendingApply = true;
  _dataset = dataset;
  MetaServiceHelper::Instance().SetMetaServiceUrl(MetaServiceUrl());
  GameDataClient::ReportVersion(*dataset);
  if (!_bootstrapped && _trial.HasPassedOver()) co_return;  // The set on the device stays, for its second chance.
  co_await _quarnApi->StoreDatasetLocally(dataset);
}

Task<QuarnHelperAsync::Catalogue> QuarnHelperAsync::DeserialiseAndApplyAsync(bool notify) {
  Meta::GameDataManager& manager = Meta::GameDataManager::Instance();
  if (_gameSettings->GameDataType == GameDataType::Dummy) {
    const Catalogue dummy = std::make_shared<Meta::Data::DummyData>();
    manager.SetDataObject(dummy, GameDataClient::DummyHash, false, notify);
    _pendingApply = false;
    co_return dummy;
  }

  // The background loop may replace _dataset during the parse. If B arrives while A is being
  // parsed, A is installed, the pointers differ, and the flag stays up for B.
  const Quarn::SharedDataset dataset = _dataset;
  Catalogue catalogue = co_await ParseAndInstall(dataset, notify);
  if (catalogue) {
    _pendingApply = _dataset != dataset;  // Another may have come meanwhile.
    co_return catalogue;
  }
  Console::WriteWarning("[QuarnHelper] Unable to parse downloaded game data");
  if (manager.HasData()) co_return nullptr;
  const Quarn::LoadDatasetResult shipped = co_await _quarnApi->LoadShippedDataset(_identity);
  catalogue = co_await ParseAndInstall(shipped.Value(), notify);
  co_return catalogue;
}

Task<QuarnHelperAsync::Catalogue> QuarnHelperAsync::ParseAndInstall(Quarn::SharedDataset dataset, bool notify) {
  if (!dataset) co_return nullptr;
  const auto parsing = RunOnWorker([dataset, trial = _trial, isStart = !_bootstrapped] {
    // The trial begins before the parse, so that a parse which ends the process already counts
    // against this set. Sets that are applied after the first catalogue begin no trial.
    if (isStart && dataset->GamedataIdentifier) trial.Begin(dataset->GamedataIdentifier->Key);
    return GameDataClient::Parse(*dataset);
  });
  const Catalogue catalogue = co_await parsing;
  if (!catalogue) co_return nullptr;
  _bootstrapped = true;
  Meta::GameDataManager::Instance().SetDataObject(catalogue, dataset->GamedataIdentifier->Key,
                                                  !MetaServiceUrl().empty(), notify);
  Console::WriteInfo("[QuarnHelper] Applying new dataset");
  co_return catalogue;
}

std::string QuarnHelperAsync::MetaServiceUrl() const {
  // Before Initialize there are no settings, and the address is empty.
  return _gameSettings ? GameDataClient::MetaServiceUrl(*_gameSettings, _manifest.get()) : "";
}

GamedataReferenceIdentifier QuarnHelperAsync::GetGamedataReferenceIdentifier() const {
  if (_dataset && _dataset->GamedataManifest)
    return {_dataset->ClientManifest.Gamedata, _dataset->GamedataManifest->Version};
  Console::WriteError(
      " You are trying to retrieve the gamedata reference from a NULL Dataset. Data has not yet been loaded");
  return GamedataReferenceIdentifier::Empty();
}

}  // namespace Tevo::Vaskor
