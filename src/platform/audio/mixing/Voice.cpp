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
      : _samples(samples), _count(samples.Format().FrameCount), _ready(samples.ReadyFrames()), _loops(loops) {}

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
    if (index < 0 || index >= _count) index = _loops ? (index + _count) % _count : index < 0 ? 0 : _count - 1;
    return index < _ready ? _samples.At(index) : StereoFrame();
  }

  const SampleBuffer& _samples;
  std::int64_t _count;
  std::int64_t _ready;
  bool _loops;
};

bool IsAudible(std::span<const StereoFrame> block) {
  return std::any_of(block.begin(), block.end(), [](StereoFrame frame) { return frame.Peak() > Inaudible; });
}

}  // namespace

bool Voice::Render(const VoiceOrder& order, std::span<const FilterOrder> filters, WhenNotReady whenNotReady,
                   std::int64_t blockNumber, std::span<StereoFrame> block) {
  const bool hasNewCue = TakeCue(order);
  const bool hasNewFilters = TakeFilters(filters);
  if (!_isInClip && _ringingFrames <= 0) return false;
  const bool wasInClip = _isInClip;

  std::fill(block.begin(), block.end(), StereoFrame());
  if (_isInClip) ReadClip(order, whenNotReady, block);
  for (const FilterOrder& filter : filters) {
    block.front() += Dust;
    filter.Processor->Process(filter.Settings, block);
  }
  if (wasInClip || IsAudible(block)) _ringingFrames = filters.empty() ? PlainRingingFrames : FilteredRingingFrames;
  _ringingFrames -= std::ssize(block);
  ApplyGains(order.Gains, block);

  if (hasNewCue || hasNewFilters || _lastBlock + 1 != blockNumber) {
    _declicker.Forget();
    _declicker.Bridge(LastFrameBefore(blockNumber) - block.front());
  }
  _declicker.Process(block);
  _lastBlock = blockNumber;
  _lastFrame = block.back();
  return true;
}

bool Voice::TakeCue(const VoiceOrder& order) {
  const bool isNew = std::exchange(_cue, order.Cue) != order.Cue;
  if (!order.Samples) return std::exchange(_isInClip, false);
  if (!isNew) return false;
  const AudioFormat& format = order.Samples->Format();
  _position = order.From * format.Rate;
  _isInClip = _position < format.FrameCount;
  _delayFrames = std::llround(order.Delay * MixRate);
  _gains = order.Gains;
  return true;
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
  if (whenNotReady == WhenNotReady::MakeThem) order.Samples->FillUpTo(_position + step * block.size() + 4);
  const ClipReader reader(*order.Samples, order.Loops);
  for (StereoFrame& frame : block.subspan(waited)) {
    if (!reader.IsReadyAt(_position)) return;
    frame = reader.At(_position);
    _position += step;
    if (_position < format.FrameCount) continue;
    _position = std::fmod(_position, format.FrameCount);
    _isInClip = order.Loops;
    if (!_isInClip) return;
  }
}

/// Slides to the new gains over the block: a step would be heard.
void Voice::ApplyGains(StereoFrame gains, std::span<StereoFrame> block) {
  const StereoFrame step = (gains - _gains) * (1.f / block.size());
  for (StereoFrame& frame : block) {
    _gains += step;
    frame = frame * _gains;
  }
  _gains = gains;
}

}  // namespace Platform
