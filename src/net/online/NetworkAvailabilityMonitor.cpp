/*
 * Polls an address in an endless loop and raises an event when the result differs from the one
 * before. A forced update runs the same PollOnce beside the loop, so two polls can overlap, and
 * the one that ends last sets the state.
 */
#include "net/online/NetworkAvailabilityMonitor.h"

#include <utility>

#include "net/online/BackendPoll.h"
#include "platform/network/HttpClient.h"
#include "platform/network/Network.h"
#include "platform/objects/SceneObject.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Utilities {

void NetworkAvailabilityMonitor::Describe(TypeBuilder<NetworkAvailabilityMonitor>& type) {
  type.Base<SingletonComponent>();
  type.Field("_pollSite", &NetworkAvailabilityMonitor::_pollSite);
  type.Field("_pollTimeDelayMilliseconds", &NetworkAvailabilityMonitor::_pollTimeDelayMilliseconds);
  type.Field("OnNetworkReachabilityChanged", &NetworkAvailabilityMonitor::OnNetworkReachabilityChanged);
}

void NetworkAvailabilityMonitor::ForceNetworkAvailabilityUpdate(Action<> onUpdated) {
  Start(this, PollOnce(std::move(onUpdated)));
}

void NetworkAvailabilityMonitor::SubclassInitialize() {
  // BackendPoll::Send caps this at ten seconds: a delay of 5000 gives a time-out of five seconds,
  // a delay of 20000 one of ten.
  _httpClient = std::make_shared<HttpClient>(TimeSpan::FromMilliseconds(_pollTimeDelayMilliseconds));
  Start(this, PollNetworkReachability());
}

Task<> NetworkAvailabilityMonitor::PollNetworkReachability() {
  const Action<> nobody;
  while (true) {
    co_await PollOnce(nobody);
    co_await RealSeconds(_pollTimeDelayMilliseconds / 1000.0);
  }
}

Task<> NetworkAvailabilityMonitor::PollOnce(Action<> onUpdated) {
  // The default counts as unavailable, so a device without a network goes offline without sending
  // anything.
  Common::BackendPoll poll;
  if (Network::CurrentReachability() != Reachability::NotReachable)
    poll = co_await Common::BackendPoll::Send(_httpClient, _pollSite);
  // The new state is stored before the event, so listeners already read it. As the state starts as
  // false, a first poll that fails raises nothing.
  if (std::exchange(_isNetworkAvailable, poll.IsAvailable) != poll.IsAvailable) OnNetworkReachabilityChanged.Raise();
  onUpdated();
}

}  // namespace Tevo::Components::Utilities
