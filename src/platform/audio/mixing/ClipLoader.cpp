/*
 * Works through a queue of clips on one thread, filling a piece of the first and putting it back
 * at the end while it is incomplete.
 */
#include "platform/audio/mixing/ClipLoader.h"

#include "platform/audio/mixing/SampleBuffer.h"

namespace Platform {

ClipLoader::~ClipLoader() {
  {
    const std::lock_guard lock(_mutex);
    _isClosing = true;
  }
  _workArrived.notify_one();
  _thread.join();
}

void ClipLoader::Add(std::weak_ptr<SampleBuffer> samples) {
  const std::lock_guard lock(_mutex);
  _queue.push_back(std::move(samples));
  _workArrived.notify_one();
}

void ClipLoader::Serve() {
  while (true) {
    std::unique_lock lock(_mutex);
    _workArrived.wait(lock, [this] { return _isClosing || !_queue.empty(); });
    if (_isClosing) return;
    const std::shared_ptr<SampleBuffer> samples = _queue.front().lock();
    _queue.pop_front();
    // Add takes the same mutex below, so keeping it would deadlock; it would also block other
    // callers during a slow decode.
    lock.unlock();

    if (!samples) continue;
    samples->FillMore();
    if (!samples->IsComplete()) Add(samples);
  }
}

}  // namespace Platform
