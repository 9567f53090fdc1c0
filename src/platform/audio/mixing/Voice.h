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
  /// Writes the source's sound from the mix's frame `now` on. False, with nothing written, while it is silent.
  bool Render(const VoiceOrder& order, std::span<const FilterOrder> filters, WhenNotReady whenNotReady,
              std::int64_t now, std::span<StereoFrame> block);

  /// What it last wrote, if that was the frame before `now`.
  StereoFrame LastFrameBefore(std::int64_t now) const { return _end == now ? _lastFrame : StereoFrame(); }

 private:
  /// All of them when nothing new begins in this block.
  std::size_t FramesBeforeCue(const VoiceOrder& order, std::int64_t now, std::size_t count);
  void TakeCue(const VoiceOrder& order, std::int64_t now);
  bool TakeFilters(std::span<const FilterOrder> filters);
  void ReadClip(const VoiceOrder& order, WhenNotReady whenNotReady, std::span<StereoFrame> block);
  void ApplyGains(StereoFrame gains, std::span<StereoFrame> block);
  /// Joins the two pieces of a block between which something new has begun.
  void SmoothAcross(std::span<StereoFrame> before, std::span<StereoFrame> after);
  void Join(StereoFrame last, StereoFrame lastStep, StereoFrame next);

  std::uint32_t _cue = 0;
  std::int64_t _start = 0;
  std::uint32_t _nextCue = 0;
  std::int64_t _nextStart = 0;
  bool _isInClip = false;
  double _position = 0;  // In frames of the clip.
  std::int64_t _delayFrames = 0;
  std::int64_t _ringingFrames = 0;

  StereoFrame _gains;
  std::uintptr_t _filtersSignature = 0;
  std::int64_t _end = 0;
  StereoFrame _lastFrame;
  StereoFrame _lastStep;
  Declicker _declicker;
};

}  // namespace Platform
