/*
 * Polls the backend in an endless loop and turns each result into an availability flag, a server
 * clock and two events. The loop and forced updates share PollOnce, which brings the clock and the
 * flag up to date before it raises the events that tell of them.
 */
#include "net/online/OnlineStateHelper.h"

#include <utility>

#include "core/errors/VaskorException.h"
#include "net/online/BackendPoll.h"
#include "platform/console/CrashReports.h"
#include "platform/network/HttpClient.h"
#include "platform/network/Network.h"
#include "platform/objects/SceneObject.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void OnlineStateHelper::Describe(TypeBuilder<OnlineStateHelper>& type) {
  type.Base<SingletonComponent>();
  type.Field("_pollSite", &OnlineStateHelper::_pollSite);
  type.Field("_pollTimeDelayMilliseconds", &OnlineStateHelper::_pollTimeDelayMilliseconds);
  type.Field("_timeoutMilliseconds", &OnlineStateHelper::_timeoutMilliseconds);
}

void OnlineStateHelper::ForceNetworkAvailabilityUpdate(Action<> onUpdated) {
  Start(this, PollOnce(std::move(onUpdated)));
}

void OnlineStateHelper::SubclassInitialize() {
  // The time-out is separate from the pause between polls. With 1000 and 5000, a poll without an
  // answer ends after one second, and the next goes out about six seconds after it was sent.
  _httpClient = std::make_shared<HttpClient>(TimeSpan::FromMilliseconds(_timeoutMilliseconds));
  Start(this, PollNetworkReachability());
}

Task<> OnlineStateHelper::PollNetworkReachability() {
  const Action<> nobody;
  while (true) {
    co_await PollOnce(nobody);
    co_await RealSeconds(_pollTimeDelayMilliseconds / 1000.0);
  }
}

Task<> OnlineStateHelper::PollOnce(Action<> onUpdated) {
  BackendPoll poll;
  if (Network::CurrentReachability() != Reachability::NotReachable)
    poll = co_await BackendPoll::Send(_httpClient, _pollSite);
  // Without a network or an address no request is made and this text stays empty, so being offline
  // is not reported as an error.
  if (!poll.Failure.empty()) {
    CrashReports::LogException(Vaskor::VaskorException(IoError(poll.Failure)));
    Console::WriteError("Exception thrown when polling backend for internet connectivity.");
  }
  // This does not depend on availability: an answer with an error status can still carry a date
  // that sets the clock.
  if (poll.ServerTime) _serverTimeHelper.UpdateServerTime(*poll.ServerTime);
  if (std::exchange(_isNetworkAvailable, poll.IsAvailable) != poll.IsAvailable) OnNetworkAvailabilityChanged.Raise();
  if (poll.WasAnswered) OnPolledServer.Raise();
  // Runs after each poll, whether or not it was answered or changed something, so a caller can
  // wait for it.
  onUpdated();
}

}  // namespace Tevo::Common
