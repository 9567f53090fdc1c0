#include "startup/runner/WaitFor.h"

#include <algorithm>

#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {

Task<> WaitFor(std::function<bool()> condition, const char* failure) {
  constexpr double longestWaitSeconds = 30;
  // A long frame counts little: the window may have been minimised, and nothing could go on meanwhile.
  constexpr float longestFrameSeconds = 0.25f;
  for (double waited = 0; !condition(); waited += std::min(Time::UnscaledDeltaTime(), longestFrameSeconds)) {
    if (waited >= longestWaitSeconds) throw InvalidOperationError(failure);
    co_await NextFrame();
  }
}

}  // namespace Tevo::Vaskor
