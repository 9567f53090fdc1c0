#pragma once

#include <cmath>
#include <cstdint>
#include <vector>

#include "platform/audio/signal/Signal.h"

namespace Platform {

struct AudioFormat {
  int Channels = 1;  ///< 1 or 2.
  int Rate = MixRate;
  std::int64_t FrameCount = 0;
  /// The frame that follows the last one in a loop. What lies before it is heard once.
  std::int64_t LoopStart = 0;

  double Seconds() const { return double(FrameCount) / Rate; }
  /// Where a loop is that has played on to that frame.
  double Looped(double frame) const {
    return frame < FrameCount ? frame : LoopStart + std::fmod(frame - FrameCount, FrameCount - LoopStart);
  }
};

/// Makes or decodes the samples of a clip, piece by piece from the start. It is read on a worker, so it holds plain
/// values and no handles. Making one is cheap: the work belongs in ReadNext.
class SampleStream {
 public:
  virtual ~SampleStream() = default;

  virtual AudioFormat Format() const = 0;
  /// Some more frames, channels interleaved. Other clips wait meanwhile, so a long one comes a second or so at a time.
  virtual std::vector<float> ReadNext() = 0;
};

}  // namespace Platform
