#pragma once

#include <ctime>

namespace Harness {

/// The main thread's own time: on a busy machine the longest frame by the wall clock is only the longest interruption.
template <class Work>
double MillisecondsOf(Work work) {
  timespec start, end;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &start);
  work();
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &end);
  return (end.tv_sec - start.tv_sec) * 1e3 + (end.tv_nsec - start.tv_nsec) / 1e6;
}

}  // namespace Harness
