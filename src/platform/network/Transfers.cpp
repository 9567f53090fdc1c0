/*
 * One background thread drives the requests through a single curl multi handle. Start queues a
 * transfer under the mutex and wakes that thread; each round of Serve begins what has arrived,
 * ends what was cancelled, lets libcurl work, ends what has finished and then waits. The mutex
 * guards the queue, the certificates and the closed flag, while _running needs no lock because the
 * thread alone touches it. The thread must be joined before the multi handle is freed.
 */
#include "platform/network/Transfers.h"

#include <utility>

#include "platform/loop/Application.h"
#include "platform/network/Network.h"
#include "platform/network/Transfer.h"

namespace Platform {
namespace {

/// Aborting a call does not wake the thread, so it checks running transfers this often.
constexpr int BusyWaitMilliseconds = 10;
// Start and HandleQuit wake the thread, so this long wait delays neither a request nor quitting.
constexpr int IdleWaitMilliseconds = 60'000;

}  // namespace

Transfers::Transfers() {
  [[maybe_unused]] static const CURLcode once = curl_global_init(CURL_GLOBAL_DEFAULT);
  _multi = curl_multi_init();
}

Transfers::~Transfers() {
  Transfers::HandleQuit();
  curl_multi_cleanup(_multi);
}

HttpCall Transfers::Start(HttpRequest request) {
  const auto call = std::make_shared<HttpCallState>();
  auto transfer = std::make_unique<Transfer>(std::move(request), call);
  const bool isCutOff = Network::IsCutOff();

  const std::lock_guard lock(_mutex);
  if (_isClosed || Application::HasQuit() || transfer->IsCancelled()) {
    transfer->Fail(NetworkFailure::Cancelled);
  } else if (isCutOff) {
    transfer->Fail(NetworkFailure::Connect);
  } else {
    ++_unfinishedCount;
    _latestStart = std::chrono::steady_clock::now();
    _arrivals.push_back(std::move(transfer));
    if (!_thread.joinable()) _thread = std::thread([this] { Serve(); });
    curl_multi_wakeup(_multi);
  }
  return HttpCall(call);
}

double Transfers::SecondsSinceLatestStart() const {
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - _latestStart.load()).count();
}

void Transfers::Trust(std::string certificate) {
  const std::lock_guard lock(_mutex);
  _trustedCertificates += certificate + '\n';
}

void Transfers::HandleQuit() {
  {
    const std::lock_guard lock(_mutex);
    _isClosed = true;
    curl_multi_wakeup(_multi);
  }
  // Joined without the lock, which Serve needs in order to see _isClosed. A second call finds
  // nothing to join.
  if (_thread.joinable()) _thread.join();
}

void Transfers::Serve() {
  while (BeginArrivals()) {
    EndCancelled(false);
    int runningCount = 0;
    curl_multi_perform(_multi, &runningCount);
    EndFinished();
    curl_multi_poll(_multi, nullptr, 0, _running.empty() ? IdleWaitMilliseconds : BusyWaitMilliseconds, nullptr);
  }
  // The last BeginArrivals has emptied the queue and Start now refuses new requests, so this ends
  // all that is left.
  EndCancelled(true);
}

bool Transfers::BeginArrivals() {
  const std::lock_guard lock(_mutex);
  for (std::unique_ptr<Transfer>& transfer : std::exchange(_arrivals, {})) {
    CURL* handle = transfer->Begin(_trustedCertificates);
    if (handle && curl_multi_add_handle(_multi, handle) == CURLM_OK) {
      _running.emplace(handle, std::move(transfer));
      continue;
    }
    // A null handle means that Begin has already ended the transfer; only one that libcurl refuses
    // is failed here.
    if (handle) transfer->Fail(NetworkFailure::Other);
    --_unfinishedCount;
  }
  return !_isClosed;
}

void Transfers::EndFinished() {
  int waitingCount = 0;
  while (const CURLMsg* message = curl_multi_info_read(_multi, &waitingCount)) {
    const CURLcode result = message->data.result;  // The message goes with its handle.
    TakeOut(message->easy_handle)->End(result);
    --_unfinishedCount;
  }
}

void Transfers::EndCancelled(bool all) {
  for (auto next = _running.begin(); next != _running.end();) {
    // Steps on first, because TakeOut removes this entry from the map.
    const auto& [handle, transfer] = *next++;
    if (!all && !transfer->IsCancelled()) continue;
    TakeOut(handle)->Fail(NetworkFailure::Cancelled);
    --_unfinishedCount;
  }
}

std::unique_ptr<Transfer> Transfers::TakeOut(void* handle) {
  // libcurl must let go of the handle before the caller destroys the transfer.
  curl_multi_remove_handle(_multi, handle);
  return std::move(_running.extract(handle).mapped());
}

}  // namespace Platform
