#pragma once

#include <cstdint>
#include <vector>

#include "platform/audio/signal/Signal.h"

namespace Platform {

struct AudioFormat {
  int Channels = 1;  ///< 1 or 2.
  int Rate = MixRate;
  std::int64_t FrameCount = 0;

  double Seconds() const { return double(FrameCount) / Rate; }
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
