#pragma once

#include <memory>

#include "platform/events/Action.h"
#include "platform/objects/Asset.h"
#include "startup/data/GameDataClient.h"

namespace Tevo::Vaskor {

/// The game data for the frame-stepped start-up. Unlike `QuarnHelperAsync` it asks the service first, and the start-up
/// waits for the answer.
class QuarnHelper : public Asset {
 public:
  static void Describe(TypeBuilder<QuarnHelper>& type);

  Vaskor::QuarnConnectionMode QuarnConnectionMode = QuarnConnectionMode::Online;

  /// It also calls back when no dataset could be loaded.
  void Initialize(Action<> onInitialized);
  bool IsInitialized() const { return _dataset != nullptr; }
  const Quarn::SharedDataset& Dataset() const { return _dataset; }
  /// Takes over a pending dataset, parses, and installs. False when there is no catalogue to be had.
  bool ApplyNewGamedata();

  /// Call it every frame to have it look for new data now and then.
  void UpdateQuarnHelper();
  /// Seconds.
  int CheckInterval() const { return IsOnline() ? _onlineInterval : _offlineInterval; }
  /// Without a network nothing happens, and there is no callback.
  void RefreshQuarn(Action<> onRefreshed = nullptr);
  bool IsReadyToGoOnline() const;
  /// Takes over the pending dataset, and has the runner refresh softly.
  void GoOnline();

 private:
  bool IsOnline() const { return QuarnConnectionMode == QuarnConnectionMode::Online; }
  Task<> LoadFirstDataset(Action<> onInitialized);
  Task<> CheckForNewDataset(Action<> onRefreshed);
  Task<Quarn::SharedDataset> TryFetchLatestDataset();
  Task<Quarn::SharedDataset> FetchDataset(bool isRemote, int retries);
  bool ShouldSaveNewDataset(const Quarn::SharedDataset& dataset) const;
  void ApplyNewDataset();

  Handle<Common::GameVersion> _gameVersion;
  Handle<DebugGameSettings> _gameSettings;
  int _onlineInterval = 600;
  int _offlineInterval = 60;

  Quarn::ClientIdentifier _identity;
  std::shared_ptr<Quarn::API> _quarnAPI;
  Quarn::SharedDataset _dataset, _pendingDataset;
  float _time = 0;
  bool _doingQuarnCheck = false;
};

}  // namespace Tevo::Vaskor
