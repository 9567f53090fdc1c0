#pragma once

#include <functional>

#include "platform/tasks/Task.h"

namespace Tevo {

/// A job for the worker queue that passes on the steps of another, and drops it as soon as it is no longer wanted.
inline Task<> RunWhile(std::function<bool()> isWanted, Task<> job) {
  SteppedRoutine routine(std::move(job));
  while (isWanted() && routine.Step()) {
    co_await Yield();
  }
}

}  // namespace Tevo
