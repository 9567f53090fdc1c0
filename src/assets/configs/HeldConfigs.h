#pragma once

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

namespace Tevo::Vaskor {

/// What callers have asked for of each bundle and not yet given back: one entry for each request.
class HeldConfigs {
 public:
  void Hold(const std::string& bundleId, const std::string& config) { _held.emplace_back(bundleId, config); }

  /// True when nobody holds anything of that bundle any more.
  bool Drop(const std::string& bundleId, const std::string& config) {
    const auto dropped = std::ranges::find(_held, std::pair(bundleId, config));
    if (dropped != _held.end()) _held.erase(dropped);
    return !HoldsAnyOf(bundleId);
  }

  bool HoldsAnyOf(const std::string& bundleId) const {
    return std::ranges::find(_held, bundleId, &Entry::first) != _held.end();
  }

  void ForgetBundle(const std::string& bundleId) {
    std::erase_if(_held, [&](const Entry& entry) { return entry.first == bundleId; });
  }

 private:
  using Entry = std::pair<std::string, std::string>;
  std::vector<Entry> _held;
};

}  // namespace Tevo::Vaskor
