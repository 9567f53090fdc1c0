#pragma once

#include <ctime>

namespace Harness {

/// This thread's own time: on a busy machine the longest frame by the wall clock is only the longest interruption.
inline double ThreadMilliseconds() {
  timespec time;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
}

template <class Work>
double MillisecondsOf(Work work) {
  const double start = ThreadMilliseconds();
  work();
  return ThreadMilliseconds() - start;
}

}  // namespace Harness
