#pragma once

#include <exception>
#include <memory>
#include <string>

#include "core/singletons/SingletonComponentAsync.h"
#include "platform/network/fwd.h"
#include "platform/tasks/Future.h"
#include "startup/runner/BootstrapSequence.h"

namespace Tevo::Vaskor {

/// Brings the game up. It loads the main scene, holds it back while its items are refreshed, and then lets it wake.
class BootstrapAsync : public Common::SingletonComponentAsync<BootstrapAsync>, public BootstrapSequence {
 public:
  static constexpr const char* MainSceneName = "Main";

  static void Describe(TypeBuilder<BootstrapAsync>& type);

  // Both with whether the refresh is a hard one.
  Event<bool> BootstrapStarted;
  Event<bool> BootstrapComplete;
  /// The start-up cannot go on, for that reason. A hard refresh tries again.
  Event<std::string> BootstrapFailed;

  /// Makes the service helpers, and initialises the items.
  void Initialize();
  /// Starts at once, and is refused while another runs. It never fails: an item's error is logged and reported.
  Future<> Refresh(bool isHardRefresh);
  /// For the menus: in the next frame, another try at going online, unless a refresh runs or the game is online and
  /// signed in.
  static void QueueSoftRefreshIfOffline();
  /// For what goes wrong after an item's refresh has ended.
  void ReportFailure(const std::exception_ptr& error, bool isHardRefresh);

  /// Lets the main scene wake.
  bool MainBootstraped = false;
  bool MainSceneLoaded() const { return _mainSceneLoaded; }

 private:
  void HandleStart() override;
  /// While the last saves are written tasks go on, but the parts that the start-up needs may be gone.
  void HandleQuit() override { StopAllRoutines(); }
  Task<> RunStart();
  Task<> LoadMainAsync();
  Task<> RunRefresh(bool isHardRefresh);

  Handle<Common::GameVersion> _gameVersion;
  Handle<DebugGameSettings> _gameSettings;
  Handle<DeviceRatingSystem> _deviceRatingSystem;

  std::shared_ptr<HttpClient> _httpClient;
  bool _isInitialized = false;
  bool _mainSceneLoaded = false;
};

}  // namespace Tevo::Vaskor
