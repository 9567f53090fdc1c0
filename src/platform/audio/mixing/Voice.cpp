/*
 * Renders a source block by block on the mix's clock. Render splits the block where a new cue
 * falls, fills both parts from the clip, runs the filters over the whole, slides the gains and
 * smooths the joins. Filters get the silent frames too, so that echoes ring out, and smoothing
 * comes last because it continues from what was finally written. Between blocks the voice keeps
 * its clip position, its remaining delay and ringing, and its last frame and slope.
 */
#include "platform/audio/mixing/Voice.h"

#include <utility>

#include "platform/audio/mixing/FilterProcessor.h"
#include "platform/audio/mixing/SampleBuffer.h"

namespace Platform {
namespace {

constexpr float Inaudible = 1e-5f;
/// How long a voice goes on after it was last heard: longer than the longest echo, or else a bridged jump.
constexpr std::int64_t FilteredRingingFrames = 6 * MixRate;
constexpr std::int64_t PlainRingingFrames = MixRate / 50;
/// Keeps a fading filter out of the denormal numbers, with which processors are very slow.
constexpr StereoFrame Dust{1e-15f, 1e-15f};

/// Reads a clip between its frames.
class ClipReader {
 public:
  ClipReader(const SampleBuffer& samples, bool loops)
      : _samples(samples),
        _count(samples.Format().FrameCount),
        _loopStart(samples.Format().LoopStart),
        _ready(samples.ReadyFrames()),
        _loops(loops) {}

  // The cubic looks two frames ahead: at 9.5 it reads frames 8 to 11, so 12 must be ready. Once
  // the whole clip is ready, Frame settles what lies past the end.
  bool IsReadyAt(double position) const { return _ready == _count || position + 2 < _ready; }

  /// A cubic through the four nearest frames.
  StereoFrame At(double position) const {
    const auto index = static_cast<std::int64_t>(position);
    const auto t = static_cast<float>(position - index);
    if (t == 0) return Frame(index);
    const StereoFrame a = Frame(index - 1), b = Frame(index), c = Frame(index + 1), d = Frame(index + 2);
    const StereoFrame cubic = (b - c) * 3 + d - a;
    const StereoFrame square = a * 2 - b * 5 + c * 4 - d;
    return b + ((cubic * t + square) * t + c - a) * (t / 2);
  }

 private:
  StereoFrame Frame(std::int64_t index) const {
    // With 100 frames and a loop from 40, index 101 becomes 40 + 1 % 60 = 41; without a loop the
    // last frame is held.
    if (index >= _count) index = _loops ? _loopStart + (index - _count) % (_count - _loopStart) : _count - 1;
    if (index < 0) index = _loops && _loopStart == 0 ? index + _count : 0;
    return index < _ready ? _samples.At(index) : StereoFrame();
  }

  const SampleBuffer& _samples;
  std::int64_t _count;
  std::int64_t _loopStart;
  std::int64_t _ready;
  bool _loops;
};

StereoFrame LastStepOf(std::span<const StereoFrame> frames) {
  return frames.size() > 1 ? frames.back() - frames.rbegin()[1] : StereoFrame();
}

bool IsAudible(std::span<const StereoFrame> block) {
  return std::any_of(block.begin(), block.end(), [](StereoFrame frame) { return frame.Peak() > Inaudible; });
}

}  // namespace

bool Voice::Render(const VoiceOrder& order, std::span<const FilterOrder> filters, WhenNotReady whenNotReady,
                   std::int64_t now, std::span<StereoFrame> block) {
  const bool hasNewFilters = TakeFilters(filters);
  const bool wasSilent = !_isInClip && _ringingFrames <= 0;
  const std::size_t cueAt = FramesBeforeCue(order, now, block.size());
  if (wasSilent && cueAt == block.size()) return false;

  std::fill(block.begin(), block.end(), StereoFrame());
  const std::span<StereoFrame> before = block.first(cueAt), after = block.subspan(cueAt);
  bool wasInClip = _isInClip;
  if (_isInClip && !before.empty()) ReadClip(order, whenNotReady, before);
  if (!after.empty()) TakeCue(order, now + std::ssize(before));
  // Noted before ReadClip, which may finish the clip, so that one shorter than the block still
  // gets its ringing time.
  wasInClip |= _isInClip;
  if (_isInClip) ReadClip(order, whenNotReady, after);
  for (const FilterOrder& filter : filters) {
    block.front() += Dust;
    filter.Processor->Process(filter.Settings, block);
  }
  // Judged before the gains, so a source turned down to zero still counts. Without filters, in
  // blocks of 512, 882 falls to 370 and then to -142: one more block follows the last heard one.
  if (wasInClip || IsAudible(block)) _ringingFrames = filters.empty() ? PlainRingingFrames : FilteredRingingFrames;
  _ringingFrames -= std::ssize(block);
  ApplyGains(order.Gains, block);

  // A leader means that this carries on what another voice has played up to here, and must start without smoothing.
  if (wasSilent && order.Moment.Leader) {
    _declicker.Forget();
  } else {
    if (hasNewFilters || _end != now || before.empty())
      Join(LastFrameBefore(now), _end == now ? _lastStep : StereoFrame(), block.front());
    SmoothAcross(before, after);
  }
  _end = now + std::ssize(block);
  _lastFrame = block.back();
  _lastStep = LastStepOf(block);
  return true;
}

// Without a leader a new cue falls on the first frame, and ReadClip waits out its delay.
std::size_t Voice::FramesBeforeCue(const VoiceOrder& order, std::int64_t now, std::size_t count) {
  if (!order.Samples) return _isInClip ? 0 : count;
  if (order.Cue == _cue) return count;
  const Voice* leader = order.Moment.Leader.get();
  if (!leader) return 0;
  // The leader may itself have gone on by the time of the moment.
  if (std::exchange(_nextCue, order.Cue) != order.Cue)
    _nextStart = leader->_cue == order.Moment.LeadersCue ? leader->_start + order.Moment.FramesAfterLeader
                                                         : now + std::llround(order.Delay * MixRate);
  // For a start at 1300 and blocks of 512, now = 700 gives all 512, and the next block, at 1212,
  // gives 88. A start already past gives 0.
  return std::clamp<std::int64_t>(_nextStart - now, 0, count);
}

void Voice::TakeCue(const VoiceOrder& order, std::int64_t now) {
  _cue = order.Cue;
  _isInClip = false;
  if (!order.Samples) return;
  const AudioFormat& format = order.Samples->Format();
  _position = order.From * format.Rate;
  _isInClip = _position < format.FrameCount;
  // FramesBeforeCue has already placed a start that follows a leader, so a delay here would come
  // on top.
  _delayFrames = order.Moment.Leader ? 0 : std::llround(order.Delay * MixRate);
  _start = now + _delayFrames;
  _gains = order.Gains;
}

bool Voice::TakeFilters(std::span<const FilterOrder> filters) {
  std::uintptr_t signature = 0;
  for (const FilterOrder& filter : filters)
    signature = signature * 31 + reinterpret_cast<std::uintptr_t>(filter.Processor.get());
  return std::exchange(_filtersSignature, signature) != signature;
}

void Voice::ReadClip(const VoiceOrder& order, WhenNotReady whenNotReady, std::span<StereoFrame> block) {
  const std::int64_t waited = std::min<std::int64_t>(_delayFrames, std::ssize(block));
  _delayFrames -= waited;
  if (order.Pitch <= 0) return;

  const AudioFormat& format = order.Samples->Format();
  const double step = double(order.Pitch) * format.Rate / MixRate;
  // A 22050 Hz clip at pitch 1 steps by 0.5, so 512 frames from position 0 ask for 256 + 4. This
  // must precede the reader, which notes the ready count only once.
  if (whenNotReady == WhenNotReady::MakeThem) order.Samples->FillUpTo(_position + step * block.size() + 4);
  const ClipReader reader(*order.Samples, order.Loops);
  for (StereoFrame& frame : block.subspan(waited)) {
    // The rest of the block stays silent and the position stands, so the next block goes on from
    // the same place.
    if (!reader.IsReadyAt(_position)) return;
    frame = reader.At(_position);
    _position += step;
    if (_position < format.FrameCount) continue;
    _position = format.Looped(_position);
    _isInClip = order.Loops;
    if (!_isInClip) return;
  }
}

void Voice::SmoothAcross(std::span<StereoFrame> before, std::span<StereoFrame> after) {
  // This must come before the join, which starts from the finished last frame and drops any
  // correction still under way.
  _declicker.Process(before);
  if (!before.empty() && !after.empty()) Join(before.back(), LastStepOf(before), after.front());
  _declicker.Process(after);
}

// The sound would have stayed where it was or kept its slope, whichever is nearer to what comes.
void Voice::Join(StereoFrame last, StereoFrame lastStep, StereoFrame next) {
  // After 0.5, rising by 0.1, a next frame of 0.9 is 0.4 off the level but 0.3 off the slope, so
  // the slope is taken; for 0.4 the level is.
  const StereoFrame level = last - next, sloping = level + lastStep;
  _declicker.Forget();
  _declicker.Bridge(sloping.Peak() < level.Peak() ? sloping : level);
}

// Slides to the new gains over the block: a step would be heard.
void Voice::ApplyGains(StereoFrame gains, std::span<StereoFrame> block) {
  const StereoFrame step = (gains - _gains) * (1.f / block.size());
  for (StereoFrame& frame : block) {
    _gains += step;
    frame = frame * _gains;
  }
  _gains = gains;
}

}  // namespace Platform
