#pragma once

#include <cstdint>
#include <memory>

namespace Platform {

class Voice;

/// A moment that lies so far after the start of a sound. The mix keeps to it on the sample, however late it has started
/// that sound itself.
struct MixMoment {
  MixMoment Later(double seconds) const;

  /// By the clock of the sources.
  double Time = 0;
  /// Null for a moment that only the clock tells.
  std::shared_ptr<Voice> Leader;
  /// What the leader has to be playing when the mix learns of the moment. If it is not, the clock tells.
  std::uint32_t LeadersCue = 0;
  std::int64_t FramesAfterLeader = 0;
};

}  // namespace Platform
