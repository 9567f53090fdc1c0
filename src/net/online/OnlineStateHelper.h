#pragma once

#include <memory>
#include <string>

#include "core/singletons/SingletonComponent.h"
#include "net/online/ServerTimeHelper.h"
#include "platform/events/Event.h"
#include "platform/network/fwd.h"

namespace Tevo::Common {

/// The online state for the frame-stepped start-up: it polls by itself, with its own HTTP client, and has events.
class OnlineStateHelper : public Components::Utilities::SingletonComponent<OnlineStateHelper> {
 public:
  static void Describe(TypeBuilder<OnlineStateHelper>& type);

  /// Without an address nothing is sent, and the backend is never available.
  void SetPollSite(std::string url) { _pollSite = std::move(url); }
  bool IsNetworkAvailable() const { return _isNetworkAvailable; }
  DateTime CurrentServerTime() const { return _serverTimeHelper.CurrentServerTime(); }
  void ForceNetworkAvailabilityUpdate(Action<> onUpdated);

  /// After every poll that was answered.
  Event<> OnPolledServer;
  Event<> OnNetworkAvailabilityChanged;

 private:
  void SubclassInitialize() override;
  void HandleFrame() override { _serverTimeHelper.UpdateHelper(); }
  Task<> PollNetworkReachability();
  Task<> PollOnce(Action<> onUpdated);

  std::string _pollSite;
  int _pollTimeDelayMilliseconds = 5000;
  int _timeoutMilliseconds = 1000;

  std::shared_ptr<HttpClient> _httpClient;
  ServerTimeHelper _serverTimeHelper;
  bool _isNetworkAvailable = false;
};

}  // namespace Tevo::Common
