/*
 * Keeps one reading of the clock for all callers, and renews it once the tick count has moved on
 * by more than a second.
 */
#include "core/time/DateTimeCache.h"

#include <mutex>

#include "platform/loop/Module.h"
#include "platform/text/Clock.h"

namespace Tevo::Vaskor::DateTimeCache {
namespace {

constexpr std::int64_t RefreshMilliseconds = 1000;

struct Cache : Module {
  std::mutex Lock;
  std::int64_t ReadAt = Clock::TickCount();
  DateTime Reading = Clock::Now();
};

}  // namespace

DateTime Now() {
  Cache& cache = ModuleOf<Cache>();
  // Held until the result has been copied, so no other thread can replace the reading halfway.
  const std::lock_guard lock(cache.Lock);
  const std::int64_t tick = Clock::TickCount();
  // The count goes back only when another clock has taken over.
  if (tick - cache.ReadAt > RefreshMilliseconds || tick < cache.ReadAt) {
    cache.ReadAt = tick;
    cache.Reading = Clock::Now();
  }
  return cache.Reading;
}

// Negative once `end` has passed.
TimeSpan TimeUntil(DateTime end) { return end.ToUniversalTime() - Now().ToUniversalTime(); }

}  // namespace Tevo::Vaskor::DateTimeCache
