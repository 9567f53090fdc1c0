#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <limits>
#include <vector>

#include "core/random/TevoRandom.h"

namespace Tevo {

/// An entry with a chance of its weight's share, for one draw; null when no entry has any weight.
/// A negative weight counts as 0.
template <class Entry, class WeightOf>
const Entry* DrawByWeight(const std::vector<Entry>& entries, Common::TevoRandom& random, WeightOf weightOf) {
  const auto shareOf = [&](const Entry& entry) { return std::max<std::int64_t>(std::invoke(weightOf, entry), 0); };
  std::int64_t total = 0;
  for (const Entry& entry : entries) total += shareOf(entry);

  std::int64_t rest = total <= std::numeric_limits<int>::max()
                          ? random.Range(0, static_cast<int>(total))
                          : static_cast<std::int64_t>(random.NextUint() * 0x1p-32 * static_cast<double>(total));
  for (const Entry& entry : entries)
    if ((rest -= shareOf(entry)) < 0) return &entry;
  return nullptr;
}

}  // namespace Tevo
