#pragma once

#include <atomic>
#include <cstdint>
#include <memory>

#include "platform/network/HttpResponse.h"
#include "platform/tasks/Wait.h"

namespace Platform {

/// What the network's thread shares with those who wait for a request.
struct HttpCallState {
  void Finish(HttpResponse response);

  std::atomic<std::int64_t> UploadedBytes = 0, BytesToUpload = 0;
  std::atomic<std::int64_t> DownloadedBytes = 0, BytesToDownload = 0;
  std::atomic<bool> IsAborted = false;
  std::atomic<bool> IsDone = false;
  HttpResponse Response;  ///< Written once, before IsDone.
};

/// A request that is under way. Copies share it, any thread may use them, and dropping them all does not stop it.
/// Poll it, await it in a task (`const HttpResponse response = co_await call;`), or block a worker on it.
class HttpCall {
 public:
  explicit HttpCall(std::shared_ptr<HttpCallState> state) : _state(std::move(state)) {}

  bool IsDone() const { return _state->IsDone; }
  /// Throws InvalidOperationError until it is done.
  const HttpResponse& Response() const;
  /// Blocks until it is done; not for the main thread.
  HttpResponse WaitForResponse() const;
  /// It ends as cancelled soon after, unless it ends otherwise first.
  void Abort() const { _state->IsAborted = true; }

  std::int64_t UploadedBytes() const { return _state->UploadedBytes; }
  std::int64_t DownloadedBytes() const { return _state->DownloadedBytes; }
  /// From 0 to 1. While the size is unknown they stay 0, until the whole answer is there.
  float UploadProgress() const { return ShareOf(UploadedBytes(), _state->BytesToUpload); }
  float DownloadProgress() const { return ShareOf(DownloadedBytes(), _state->BytesToDownload); }

  class Awaiter final : public Wait {
   public:
    explicit Awaiter(std::shared_ptr<HttpCallState> state) : _state(std::move(state)) {}
    bool IsOver() override { return _nextFrame.IsOver() && _state->IsDone; }
    HttpResponse await_resume() const { return _state->Response; }

   private:
    NextFrame _nextFrame;  // So that the order of the caller's code does not depend on the network's speed.
    std::shared_ptr<HttpCallState> _state;
  };
  Awaiter operator co_await() const { return Awaiter(_state); }

 private:
  float ShareOf(std::int64_t bytes, std::int64_t total) const;

  std::shared_ptr<HttpCallState> _state;
};

}  // namespace Platform
