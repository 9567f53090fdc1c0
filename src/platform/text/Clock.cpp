/*
 * Answers what time it is, from the machine's clocks or from the ManualClock built last among
 * those still alive. Each ManualClock enters a shared list on construction and leaves it on
 * destruction, and the queries look at the end of that list. The mutex is not recursive, so code
 * that holds it must not call back into Clock.
 */
#include "platform/text/Clock.h"

#include <chrono>
#include <mutex>
#include <vector>

#include "platform/base/Errors.h"
#include "platform/text/Format.h"
#include "platform/text/ManualZone.h"

namespace Platform {
namespace {

std::mutex manualClocksMutex;  // Guards the list and the fields of the clocks in it.
std::vector<const ManualClock*> manualClocks;

TimeZone RequireZone(std::string_view id) {
  if (std::optional<TimeZone> zone = TimeZone::Find(id)) return *zone;
  throw ArgumentError(Format("There is no time zone named '{0}'.", id));
}

template <class SystemClock>
TimeSpan SinceStartOf() {
  using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>;
  return TimeSpan::FromTicks(std::chrono::duration_cast<Ticks>(SystemClock::now().time_since_epoch()).count());
}

}  // namespace

DateTime Clock::UtcNow() {
  const std::scoped_lock lock(manualClocksMutex);
  if (!manualClocks.empty()) return manualClocks.back()->_utcNow;
  return DateTime::UnixEpoch() + SinceStartOf<std::chrono::system_clock>();
}

// UtcNow has released the lock by the time ToLocalTime asks Clock::Zone, which takes it again.
DateTime Clock::Now() { return UtcNow().ToLocalTime(); }

TimeZone Clock::Zone() {
  // A current ManualZone wins over the zone of a ManualClock.
  if (const std::optional<TimeZone> zone = ManualZone::Current()) return *zone;
  const std::scoped_lock lock(manualClocksMutex);
  return manualClocks.empty() ? TimeZone::OfSystem() : manualClocks.back()->_zone;
}

std::int64_t Clock::TickCount() {
  const std::scoped_lock lock(manualClocksMutex);
  const TimeSpan uptime =
      manualClocks.empty() ? SinceStartOf<std::chrono::steady_clock>() : manualClocks.back()->_uptime;
  return uptime.Ticks() / TimeSpan::TicksPerMillisecond;
}

// The zone is looked up before the list is touched, so an unknown one throws with nothing
// registered.
ManualClock::ManualClock(DateTime utcNow, std::string_view zoneId)
    : _utcNow(utcNow.WithKind(DateTimeKind::Utc)), _zone(RequireZone(zoneId)) {
  const std::scoped_lock lock(manualClocksMutex);
  manualClocks.push_back(this);
}

ManualClock::~ManualClock() {
  const std::scoped_lock lock(manualClocksMutex);
  std::erase(manualClocks, this);
}

void ManualClock::Advance(TimeSpan span) {
  const std::scoped_lock lock(manualClocksMutex);
  _utcNow += span;
  // A negative span sets the calendar back but adds nothing here, so TickCount does not fall.
  _uptime += std::max(span, TimeSpan());
}

void ManualClock::SetUtcNow(DateTime utcNow) {
  const std::scoped_lock lock(manualClocksMutex);
  _utcNow = utcNow.WithKind(DateTimeKind::Utc);
}

void ManualClock::SetZone(std::string_view zoneId) {
  const std::scoped_lock lock(manualClocksMutex);
  _zone = RequireZone(zoneId);
}

}  // namespace Platform
