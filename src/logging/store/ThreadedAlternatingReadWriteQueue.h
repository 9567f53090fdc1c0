#pragma once

#include <atomic>
#include <deque>
#include <mutex>
#include <optional>
#include <thread>

#include "logging/fwd.h"
#include "platform/base/Errors.h"

namespace Tevo::Components::Logging {

struct ThreadedAlternateReadWriteQueueException : Error {
  explicit ThreadedAlternateReadWriteQueueException(const std::string& problem)
      : Error("ThreadedAlternatingReadWriteQueue: " + problem) {}
};

/// Any thread adds to the write side; one thread swaps the sides and then reads without holding up the writers.
template <class T>
class ThreadedAlternatingReadWriteQueue {
 public:
  explicit ThreadedAlternatingReadWriteQueue(std::size_t capacity = SIZE_MAX) : _capacity(capacity) {}

  /// False, with the item dropped, while the write side is full.
  bool Enqueue(T item) {
    const std::lock_guard lock(_lockObject);
    if (_writeQueue.size() >= _capacity) return false;
    _writeQueue.push_back(std::move(item));
    return true;
  }

  void SetReadThread(std::thread::id thread) { _readThread = thread; }

  /// The first caller becomes the read thread, unless one was set.
  void SwapQueues() {
    std::thread::id none;
    _readThread.compare_exchange_strong(none, std::this_thread::get_id());
    RequireReadThread("SwapQueues");
    if (!_readQueue.empty())
      throw ThreadedAlternateReadWriteQueueException("You can't SwapQueues until the read queue is empty.");
    const std::lock_guard lock(_lockObject);
    _readQueue.swap(_writeQueue);
  }

  std::optional<T> TryDequeue() {
    RequireReadThread("TryDequeue");
    return _readQueue.empty() ? std::nullopt : std::optional(Dequeue());
  }

  T Dequeue() {
    RequireReadThread("Dequeue");
    if (_readQueue.empty()) throw InvalidOperationError("Queue empty.");
    T item = std::move(_readQueue.front());
    _readQueue.pop_front();
    return item;
  }

  std::size_t ReadQueueCount() const {
    RequireReadThread("ReadQueueCount");
    return _readQueue.size();
  }

 private:
  void RequireReadThread(const char* operation) const {
    if (_readThread.load() != std::this_thread::get_id())
      throw ThreadedAlternateReadWriteQueueException(operation + std::string(" must be invoked from the Read Thread."));
  }

  const std::size_t _capacity;
  std::mutex _lockObject;
  std::deque<T> _readQueue;
  std::deque<T> _writeQueue;
  std::atomic<std::thread::id> _readThread;
};

}  // namespace Tevo::Components::Logging
