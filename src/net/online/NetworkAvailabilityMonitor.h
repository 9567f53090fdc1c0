#pragma once

#include <memory>
#include <string>

#include "core/singletons/SingletonComponent.h"
#include "platform/events/DesignerEvent.h"
#include "platform/network/fwd.h"

namespace Tevo::Components::Utilities {

/// Polls an address and tells a designer's bindings when it comes into reach or goes out of it.
class NetworkAvailabilityMonitor : public SingletonComponent<NetworkAvailabilityMonitor> {
 public:
  static void Describe(TypeBuilder<NetworkAvailabilityMonitor>& type);

  void SetPollSite(std::string url) { _pollSite = std::move(url); }
  bool IsNetworkAvailable() const { return _isNetworkAvailable; }
  void ForceNetworkAvailabilityUpdate(Action<> onUpdated);

  DesignerEvent<> OnNetworkReachabilityChanged;

 private:
  void SubclassInitialize() override;
  Task<> PollNetworkReachability();
  Task<> PollOnce(Action<> onUpdated);

  std::string _pollSite;
  /// Also the time-out of a poll.
  int _pollTimeDelayMilliseconds = 5000;

  std::shared_ptr<HttpClient> _httpClient;
  bool _isNetworkAvailable = false;
};

}  // namespace Tevo::Components::Utilities
