#pragma once

#include <chrono>
#include <map>
#include <mutex>
#include <thread>
#include <vector>

#include "platform/loop/Module.h"
#include "platform/network/HttpCall.h"
#include "platform/network/HttpRequest.h"

namespace Platform {

class Transfer;

/// The one thread that carries every request. It starts with the first, and when the application quits it cancels
/// what is left, so that nobody waits for an answer any longer.
class Transfers : public Module {
 public:
  Transfers();
  ~Transfers() override;

  HttpCall Start(HttpRequest request);
  bool IsBusy() const { return _unfinishedCount > 0; }
  /// In the machine's time.
  double SecondsSinceLatestStart() const;

  void Trust(std::string certificate);
  void HandleQuit() override;

 private:
  void Serve();
  /// False when it is time to stop.
  bool BeginArrivals();
  void EndFinished();
  void EndCancelled(bool all);
  std::unique_ptr<Transfer> TakeOut(void* handle);

  void* _multi = nullptr;
  std::map<void*, std::unique_ptr<Transfer>> _running;  // By libcurl's handle; the thread's own.
  std::atomic<int> _unfinishedCount = 0;
  std::atomic<std::chrono::steady_clock::time_point> _latestStart{};
  std::thread _thread;

  std::mutex _mutex;
  std::vector<std::unique_ptr<Transfer>> _arrivals;
  std::string _trustedCertificates;
  bool _isClosed = false;
};

}  // namespace Platform
