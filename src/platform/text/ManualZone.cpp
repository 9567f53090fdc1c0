/*
 * Keeps one process-wide list of the living ManualZone objects behind a mutex; the last entry
 * wins, and erasing by address lets them end in any order.
 */
#include "platform/text/ManualZone.h"

#include <mutex>
#include <vector>

namespace Platform {
namespace {

std::mutex manualZonesMutex;
std::vector<const ManualZone*> manualZones;

}  // namespace

ManualZone::ManualZone(TimeZone zone) : _zone(std::move(zone)) {
  const std::scoped_lock lock(manualZonesMutex);
  manualZones.push_back(this);
}

ManualZone::~ManualZone() {
  const std::scoped_lock lock(manualZonesMutex);
  std::erase(manualZones, this);
}

std::optional<TimeZone> ManualZone::Current() {
  const std::scoped_lock lock(manualZonesMutex);
  // Copied under the lock, as the owner may be destroyed right after.
  return manualZones.empty() ? std::nullopt : std::optional(manualZones.back()->_zone);
}

}  // namespace Platform
