/*
 * Measures the average frame rate and the longest frame time, both fed from HandleFrame and each
 * kept in a ring of samples. Frames of an unpaused run go into running tallies; once a tally
 * covers its time window it becomes one sample and starts again. HandleEnable sizes the rings and
 * must run before samples are added. The two measurements start and end separately, and ending one
 * discards its samples.
 */
#include "device/FramerateTracker.h"

#include <algorithm>
#include <numeric>

#include "core/singletons/ResourcePathAttribute.h"
#include "core/variables/Variables.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Utilities::Device {

void FramerateTracker::Describe(TypeBuilder<FramerateTracker>& type) {
  type.Base<SingletonComponent>();
  type.Attributes(ResourcePathAttribute("device/FramerateTracker"));
  type.Field("_fpsUpdateInterval", &FramerateTracker::_fpsUpdateInterval);
  type.Field("_maxFrameTimeSampleRange", &FramerateTracker::_maxFrameTimeSampleRange);
  type.Field("_averageFpsSamplesCapacity", &FramerateTracker::_averageFpsSamplesCapacity);
  type.Field("_maxFrameTimeSamplesCapacity", &FramerateTracker::_maxFrameTimeSamplesCapacity);
  type.Field("_logAvgFps", &FramerateTracker::_logAvgFps);
  type.Field("_logMaxFrameTime", &FramerateTracker::_logMaxFrameTime);
  type.Field("_runPaused", &FramerateTracker::_runPaused);
  type.Field("_isInRunState", &FramerateTracker::_isInRunState);
}

void FramerateTracker::Ring::Reset(int capacity) {
  // A capacity of 0 or less becomes one slot, which keeps the modulo in Add valid. The zero fill
  // matters as well: the readers go over the whole vector, so unfilled slots must not change a sum
  // or a maximum.
  Samples.assign(std::max(capacity, 1), 0);
  Next = Count = 0;
}

void FramerateTracker::Ring::Add(float sample) {
  const int capacity = static_cast<int>(Samples.size());
  Samples[Next] = sample;
  Next = (Next + 1) % capacity;
  // Stops at the capacity: in a full ring Add overwrites the oldest sample and the count stays.
  Count = std::min(Count + 1, capacity);
}

void FramerateTracker::HandleEnable() {
  _averageFpsSamples.Reset(_averageFpsSamplesCapacity);
  _maxFrameTimeSamples.Reset(_maxFrameTimeSamplesCapacity);
}

void FramerateTracker::EndFpsTracking() {
  _isFpsTrackingEnabled = false;
  _frameCount = 0;
  _fpsSeconds = 0;
  _averageFpsSamples.Reset(_averageFpsSamplesCapacity);
}

void FramerateTracker::StartMaxFrameTimeTracking() {
  // The time mark doubles as the on switch, so a second start must not move it.
  if (!_frameStart) _frameStart = Time::RealTime();
}

void FramerateTracker::EndMaxFrameTimeTracking() {
  _frameStart.reset();
  _longestFrame = _frameTimeSeconds = 0;
  _maxFrameTimeSamples.Reset(_maxFrameTimeSamplesCapacity);
}

float FramerateTracker::AverageFps() const {
  const Ring& ring = _averageFpsSamples;
  if (ring.Samples.empty()) return 0;
  // Unfilled slots add 0, so dividing by Count gives the true mean: samples 60 and 30 give 90 / 2
  // = 45.
  return std::accumulate(ring.Samples.begin(), ring.Samples.end(), 0.f) / static_cast<float>(ring.Count);
}

float FramerateTracker::MaxFrameTimeMs() const {
  if (!_frameStart || _maxFrameTimeSamples.Samples.empty()) return 0;
  // Takes in the unfinished window, so a long frame shows at once: a stored 0.02 and a current
  // 0.05 give 50.
  return std::max(std::ranges::max(_maxFrameTimeSamples.Samples), _longestFrame) * 1000;
}

void FramerateTracker::HandleFrame() {
  // Without a run state variable no frame counts as played; without a pause variable the run
  // counts as not paused.
  const bool isPlayed = _isInRunState && _isInRunState->Value() && !(_runPaused && _runPaused->Value());
  if (isPlayed && _isFpsTrackingEnabled) SampleFps();
  if (!_frameStart) return;
  // The mark moves in every frame, so a pause or a revive offer never counts as one long frame.
  const double start = *std::exchange(_frameStart, Time::RealTime());
  if (isPlayed) SampleFrameTime(static_cast<float>(*_frameStart - start));
}

void FramerateTracker::SampleFps() {
  ++_frameCount;
  _fpsSeconds += Time::UnscaledDeltaTime();
  // With the default of 2, a window closes after more than 1 / 2 = 0.5 seconds; 33 frames in 0.55
  // seconds then give 60.
  if (_fpsSeconds <= 1 / _fpsUpdateInterval) return;
  const float fps = static_cast<float>(std::exchange(_frameCount, 0)) / std::exchange(_fpsSeconds, 0.f);
  _averageFpsSamples.Add(fps);
  if (_logAvgFps) Console::WriteInfo(" _currentFps: {0} // AverageFps: {1} ", fps, AverageFps());
}

void FramerateTracker::SampleFrameTime(float seconds) {
  _longestFrame = std::max(_longestFrame, seconds);
  _frameTimeSeconds += seconds;
  // By default 2 seconds are spread over 10 slots, so a window closes once it holds 0.2 seconds.
  if (_frameTimeSeconds < _maxFrameTimeSampleRange / static_cast<float>(_maxFrameTimeSamples.Samples.size())) return;
  _maxFrameTimeSamples.Add(_longestFrame);
  if (_logMaxFrameTime)
    Console::WriteInfo(" currentSampleMaxTime: {0} // MaxFrameTimeMs: {1} ", _longestFrame, MaxFrameTimeMs());
  // Cleared after the log, which still reads the longest frame.
  _longestFrame = _frameTimeSeconds = 0;
}

}  // namespace Tevo::Components::Utilities::Device
