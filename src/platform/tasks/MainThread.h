#pragma once

#include <cassert>
#include <functional>
#include <mutex>
#include <vector>

#include "platform/loop/Module.h"

namespace Platform {

namespace MainThread {

bool IsCurrent();
/// Makes the calling thread the main thread. Until then it is the one that started the program.
void Claim();
inline void Assert() { assert(IsCurrent() && "This belongs to the main thread."); }

/// From any thread: runs the call on the main thread in a later frame, first in, first out.
void Post(std::function<void()> call);

}  // namespace MainThread

/// The calls that wait for the main thread.
class MainQueue : public Module {
 public:
  void Add(std::function<void()> call);
  /// Adds calls that run in this very frame.
  void AddDue(std::vector<std::function<void()>> calls);
  void RunPhase(FramePhase phase) override;
  void RunDueCalls();

 private:
  std::mutex _mutex;
  std::vector<std::function<void()>> _posted;
  std::vector<std::function<void()>> _due;  // Posted before this frame began.
};

}  // namespace Platform
