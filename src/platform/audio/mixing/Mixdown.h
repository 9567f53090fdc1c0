#pragma once

#include "platform/audio/mixing/TripleBuffer.h"
#include "platform/audio/mixing/Voice.h"
#include "platform/audio/signal/Limiter.h"

namespace Platform {

/// Adds all voices up to what is heard. The main thread publishes plans; one other thread, or the same, renders.
class Mixdown {
 public:
  static constexpr double CeilingDecibels = -1;

  explicit Mixdown(WhenNotReady whenNotReady) : _whenNotReady(whenNotReady) {}

  TripleBuffer<MixPlan>& Plans() { return _plans; }
  /// The next frames, by the latest plan. Unless it has to make samples it takes no lock and no memory.
  void Render(std::span<StereoFrame> output);

 private:
  static constexpr std::size_t BlockFrames = 256;

  void RenderBlock(const MixPlan& plan, std::span<StereoFrame> sum);

  WhenNotReady _whenNotReady;
  TripleBuffer<MixPlan> _plans;
  std::array<StereoFrame, BlockFrames> _voiceBlock;
  std::int64_t _now = 0;  // In frames since the first.
  StereoFrame _lastSum;
  Declicker _declicker;
  Limiter _limiter{CeilingDecibels};
};

}  // namespace Platform
