#pragma once

#include <memory>
#include <string>

#include "core/singletons/SingletonComponentAsync.h"
#include "net/online/BackendPoll.h"
#include "net/online/ServerTimeHelper.h"
#include "platform/network/fwd.h"
#include "platform/tasks/Future.h"

namespace Tevo::Common {

/// Tells whether the backend can be reached and what time it is there, by asking its root address every few seconds.
/// No event tells of a change. Main thread only.
class OnlineStateHelperAsync : public SingletonComponentAsync<OnlineStateHelperAsync> {
 public:
  static void Describe(TypeBuilder<OnlineStateHelperAsync>& type);

  /// Without an address nothing is sent, and the backend is never available.
  void SetPollSite(std::string url) { _pollSite = std::move(url); }
  /// Starts the polls; the first goes out at once.
  void Initialize(std::shared_ptr<HttpClient> httpClient);
  /// Polls now, unless a poll is under way: then it is that one.
  Future<> UpdateNetworkReachability();
  /// Ends a poll that is under way as if it had failed.
  void AbandonPoll();

  bool IsNetworkAvailable() const { return _isNetworkAvailable; }
  /// It `IsRunning()` while the answer to a poll is awaited.
  const Future<>& NetworkUpdateTask() const { return _networkUpdateTask; }
  DateTime CurrentServerTime() const { return _serverTimeHelper.CurrentServerTime(); }

 private:
  void HandleFrame() override { _serverTimeHelper.UpdateHelper(); }
  void ReleaseOnDestroy() override;
  Task<> PollNetworkReachability();
  Task<> PollOnce();

  std::string _pollSite;
  int _pollTimeDelayMilliseconds = 5000;

  std::shared_ptr<HttpClient> _httpClient;
  ServerTimeHelper _serverTimeHelper;
  bool _isNetworkAvailable = false;
  Future<BackendPoll> _request;
  Future<> _networkUpdateTask;
  Future<> _polling;
};

/// The same for readers that must also work where there is no such component.
namespace OnlineState {

/// False without the component.
bool IsAvailable();
/// The last poll has failed, and no other is under way. False without the component.
bool IsKnownToBeDown();
/// The device's own time without the component.
DateTime ServerTime();

}  // namespace OnlineState

}  // namespace Tevo::Common
