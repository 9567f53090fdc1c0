/*
 * Keeps at most one poll under way and shares its future between the loop and whoever asks for an
 * update. The request has a future of its own, so it can be cancelled without stopping the poll
 * that waits for it. Destruction drops the client, which is also the loop's condition for going
 * on. The OnlineState functions read the component if there is one and have a fallback if not.
 */
#include "net/online/OnlineStateHelperAsync.h"

#include "platform/console/Console.h"
#include "platform/loop/Application.h"
#include "platform/objects/SceneObject.h"
#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "platform/text/Clock.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void OnlineStateHelperAsync::Describe(TypeBuilder<OnlineStateHelperAsync>& type) {
  type.Base<SingletonComponentAsync>();
  type.Field("_pollSite", &OnlineStateHelperAsync::_pollSite);
  type.Field("_pollTimeDelayMilliseconds", &OnlineStateHelperAsync::_pollTimeDelayMilliseconds);
}

void OnlineStateHelperAsync::Initialize(std::shared_ptr<HttpClient> httpClient) {
  _httpClient = std::move(httpClient);
  // A second call while the loop runs swaps the client but starts no second loop; the next poll
  // uses the new client.
  if (!_polling.IsRunning()) _polling = Start(this, PollNetworkReachability());
}

Future<> OnlineStateHelperAsync::UpdateNetworkReachability() {
  if (!_networkUpdateTask.IsRunning()) _networkUpdateTask = Start(this, PollOnce());
  return _networkUpdateTask;
}

// Cancels the request but not PollOnce, which then finishes normally, marks the backend as
// unavailable and completes the future that callers await.
void OnlineStateHelperAsync::AbandonPoll() { _request.Cancel(); }

void OnlineStateHelperAsync::ReleaseOnDestroy() {
  if (_polling && !Application::IsQuitting())
    Console::WriteWarning("[OnlineStateHelperAsync] Task was cancelled. Stopping polling.");
  _httpClient = nullptr;  // The backend and game-data clients go on using it.
}

Task<> OnlineStateHelperAsync::PollNetworkReachability() {
  while (_httpClient) {
    co_await UpdateNetworkReachability();
    co_await RealSeconds(_pollTimeDelayMilliseconds / 1000.0);
  }
}

Task<> OnlineStateHelperAsync::PollOnce() {
  _request = Start(this, BackendPoll::Send(_httpClient, _pollSite));
  // Looks at the request's state once a frame, so a cancellation simply ends the wait.
  while (_request.IsRunning()) {
    co_await NextFrame();
  }
  // A cancelled request has no result to read. The default that replaces it has no server time, so
  // the clock keeps its last difference.
  const BackendPoll poll = _request.IsCancelled() ? BackendPoll() : _request.Result();
  if (poll.ServerTime) _serverTimeHelper.UpdateServerTime(*poll.ServerTime);
  _isNetworkAvailable = poll.IsAvailable;
}

bool OnlineState::IsAvailable() {
  const auto helper = OnlineStateHelperAsync::Instance();
  return helper && helper->IsNetworkAvailable();
}

bool OnlineState::IsKnownToBeDown() {
  const auto helper = OnlineStateHelperAsync::Instance();
  // While a poll is under way this is false, as its answer may still bring the backend back.
  return helper && !helper->IsNetworkAvailable() && !helper->NetworkUpdateTask().IsRunning();
}

DateTime OnlineState::ServerTime() {
  const auto helper = OnlineStateHelperAsync::Instance();
  return helper ? helper->CurrentServerTime() : Clock::Now();
}

}  // namespace Tevo::Common
