#pragma once

#include <memory>
#include <string>

#include "core/singletons/Singleton.h"
#include "net/gamedata/ClientManifestOverrideHandler.h"
#include "net/gamedata/GamedataReferenceIdentifier.h"
#include "net/gamedata/StartTrial.h"
#include "platform/network/fwd.h"
#include "platform/objects/Handle.h"
#include "platform/tasks/Future.h"
#include "startup/data/GameDataClient.h"

namespace Tevo::Vaskor {

/// Owns the game-data client. It loads a dataset from the device, and from then on asks the service for newer ones,
/// ever less often. A new one is stored at once, but the game runs on it only from the next refresh of the start-up.
/// A set that the game cannot run on is refused as a whole, and one that has ended a start is passed over by the next.
/// Main thread only.
class QuarnHelperAsync final : public Components::Singletons::Singleton<QuarnHelperAsync> {
 public:
  using Catalogue = std::shared_ptr<const Meta::Data::IVaskorDataProvider>;

  /// The wait after the nth load is n times as long.
  static constexpr int IntervalSeconds = 60;

  ~QuarnHelperAsync() override { Shutdown(); }

  void Initialize(std::shared_ptr<HttpClient> httpClient, Handle<DebugGameSettings> gameSettings,
                  Handle<Common::GameVersion> gameVersion);
  /// Loads the device's client manifest, and starts the loads of datasets anew.
  Task<> CallQuarn();
  /// Parses `Dataset` and installs it. When it cannot be parsed it stays pending, and a game that has no catalogue yet
  /// gets the shipped one. Gives what was installed, or null.
  Task<Catalogue> DeserialiseAndApplyAsync(bool notify);
  void Shutdown() { _refreshing.Cancel(); }
  /// The home screen has opened, or the start-up has ended with an error.
  void JudgeStart(bool hasSucceeded);

  Vaskor::QuarnConnectionMode QuarnConnectionMode = QuarnConnectionMode::Online;

  // Both are null until they are loaded.
  const std::shared_ptr<const Quarn::ClientManifest>& Manifest() const { return _manifest; }
  const Quarn::SharedDataset& Dataset() const { return _dataset; }
  bool IsLoadingDataset() const { return _isLoadingDataset; }
  /// `Dataset` is newer than the catalogue that the game runs on.
  bool PendingApply() const { return _pendingApply; }
  /// The backend's base address; empty when there is none.
  std::string MetaServiceUrl() const;
  GamedataReferenceIdentifier GetGamedataReferenceIdentifier() const;

  Handle<Common::GameVersion> GameVersion() const { return _gameVersion; }
  Handle<DebugGameSettings> GameSettings() const { return _gameSettings; }
  Vaskor::ClientManifestOverrideHandler& ClientManifestOverrideHandler() { return _clientManifestOverrideHandler; }

 private:
  friend Singleton;
  QuarnHelperAsync() = default;
  using Singleton::Initialize;

  bool IsOnlineUser() const;
  Task<> RefreshBackground();
  Task<Quarn::SharedDataset> LoadDataset();
  /// False for one that has ended the last start.
  bool MayUse(const Quarn::Dataset& dataset);
  /// Null, with a warning, for a set that the game must not run on.
  Task<Quarn::SharedDataset> LoadRemoteDataset();
  Task<> StageData(Quarn::SharedDataset dataset);
  Task<Catalogue> ParseAndInstall(Quarn::SharedDataset dataset, bool notify);
  Task<> PassTrialAtHome();

  Handle<DebugGameSettings> _gameSettings;
  Handle<Common::GameVersion> _gameVersion;
  Quarn::ClientIdentifier _identity;
  std::shared_ptr<HttpClient> _httpClient;
  std::shared_ptr<Quarn::API> _quarnApi;
  Vaskor::ClientManifestOverrideHandler _clientManifestOverrideHandler;

  std::shared_ptr<const Quarn::ClientManifest> _manifest;
  Quarn::SharedDataset _dataset;
  /// The last one from the service that was refused.
  Quarn::SharedDataset _refusedDataset;
  bool _isLoadingDataset = false;
  bool _pendingApply = false;
  /// A catalogue has been installed.
  bool _bootstrapped = false;
  Future<> _refreshing;
  Quarn::StartTrial _trial;
  bool _hasStartFailed = false;
};

}  // namespace Tevo::Vaskor
