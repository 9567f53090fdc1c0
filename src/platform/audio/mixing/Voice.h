#pragma once

#include <span>

#include "platform/audio/mixing/Declicker.h"
#include "platform/audio/mixing/MixPlan.h"

namespace Platform {

/// What a voice does when it reaches samples that have not been made yet.
enum class WhenNotReady { Wait, MakeThem };

/// The mixing thread's side of a source: where in the clip it really is.
class Voice {
 public:
  /// Writes the source's sound for the block of that number. False, with nothing written, while it is silent.
  bool Render(const VoiceOrder& order, std::span<const FilterOrder> filters, WhenNotReady whenNotReady,
              std::int64_t blockNumber, std::span<StereoFrame> block);

  /// The frame that it ended the block before this one with.
  StereoFrame LastFrameBefore(std::int64_t blockNumber) const {
    return _lastBlock + 1 == blockNumber ? _lastFrame : StereoFrame();
  }

 private:
  bool TakeCue(const VoiceOrder& order);
  bool TakeFilters(std::span<const FilterOrder> filters);
  void ReadClip(const VoiceOrder& order, WhenNotReady whenNotReady, std::span<StereoFrame> block);
  void ApplyGains(StereoFrame gains, std::span<StereoFrame> block);

  std::uint32_t _cue = 0;
  bool _isInClip = false;
  double _position = 0;  // In frames of the clip.
  std::int64_t _delayFrames = 0;
  std::int64_t _ringingFrames = 0;

  StereoFrame _gains;
  std::uintptr_t _filtersSignature = 0;
  std::int64_t _lastBlock = 0;
  StereoFrame _lastFrame;
  Declicker _declicker;
};

}  // namespace Platform
