#pragma once

#include <condition_variable>
#include <deque>
#include <memory>
#include <mutex>
#include <thread>

namespace Platform {

class SampleBuffer;

/// Fills clips on a thread of its own, a piece of each in turn: a long theme holds up neither an effect nor the pool
/// of workers. A clip that nobody holds any more is dropped.
class ClipLoader {
 public:
  ClipLoader() : _thread([this] { Serve(); }) {}
  ~ClipLoader();

  void Add(std::weak_ptr<SampleBuffer> samples);

 private:
  void Serve();

  std::mutex _mutex;
  std::condition_variable _workArrived;
  std::deque<std::weak_ptr<SampleBuffer>> _queue;
  bool _isClosing = false;
  std::thread _thread;
};

}  // namespace Platform
