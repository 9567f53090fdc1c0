#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "platform/audio/FilterSettings.h"
#include "platform/audio/MixMoment.h"
#include "platform/audio/signal/Signal.h"

namespace Platform {

class FilterProcessor;
class SampleBuffer;
class Voice;

struct FilterOrder {
  std::shared_ptr<FilterProcessor> Processor;
  FilterSettings Settings;
};

/// What one source is to sound like from now on.
struct VoiceOrder {
  std::shared_ptr<Voice> Player;
  /// Null while the source is stopped; its filters still ring out.
  std::shared_ptr<SampleBuffer> Samples;
  /// Changes with every play, stop and jump. Only then does the voice heed `From`, `Delay` and `Moment`.
  std::uint32_t Cue = 0;
  double From = 0;
  double Delay = 0;
  /// With a leader, it stands in for `Delay`, and what the voice is playing goes on until then.
  MixMoment Moment;
  float Pitch = 1;
  bool Loops = false;
  StereoFrame Gains;
  /// Its stretch of the plan's filters.
  std::size_t FirstFilter = 0;
  std::size_t FilterCount = 0;
};

/// All that the mixing thread knows of the game. It states how things are, not what has changed, so a plan that is
/// never seen loses nothing. It keeps alive what it names, and only the main thread rewrites it: the mixing thread
/// never frees anything.
struct MixPlan {
  std::vector<VoiceOrder> Voices;
  std::vector<FilterOrder> Filters;
};

}  // namespace Platform
