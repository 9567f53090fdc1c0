#pragma once

#include <optional>
#include <vector>

#include "core/singletons/SingletonComponent.h"
#include "device/fwd.h"

namespace Tevo::Components::Utilities::Device {

/// Samples the frame rate and the longest frame while a run is played and not paused, for analytics.
class FramerateTracker : public SingletonComponent<FramerateTracker> {
 public:
  static void Describe(TypeBuilder<FramerateTracker>& type);

  void StartFpsTracking() { _isFpsTrackingEnabled = true; }
  /// Forgets the samples too.
  void EndFpsTracking();
  /// Goes on where it was when it runs already.
  void StartMaxFrameTimeTracking();
  void EndMaxFrameTimeTracking();
  bool FpsTrackingEnabled() const { return _isFpsTrackingEnabled; }
  bool MaxFrameTimeSamplingEnabled() const { return _frameStart.has_value(); }

  /// Over the last samples; not a number while there is none.
  float AverageFps() const;
  /// The longest frame of the last `_maxFrameTimeSampleRange` seconds; 0 while that is not tracked.
  float MaxFrameTimeMs() const;

 private:
  /// The last so many samples.
  struct Ring {
    void Reset(int capacity);
    void Add(float sample);

    std::vector<float> Samples;
    int Next = 0;
    int Count = 0;
  };

  void HandleEnable() override;
  void HandleFrame() override;
  void SampleFps();
  void SampleFrameTime(float seconds);

  /// In samples per second, despite its name.
  float _fpsUpdateInterval = 2;
  /// In seconds.
  float _maxFrameTimeSampleRange = 2;
  int _averageFpsSamplesCapacity = 100;
  int _maxFrameTimeSamplesCapacity = 10;
  bool _logAvgFps = false;
  bool _logMaxFrameTime = false;
  Handle<Common::BoolVariable> _runPaused;
  Handle<Common::BoolVariable> _isInRunState;

  bool _isFpsTrackingEnabled = false;
  Ring _averageFpsSamples;
  int _frameCount = 0;
  float _fpsSeconds = 0;

  /// Real seconds; set while frame times are tracked.
  std::optional<double> _frameStart;
  Ring _maxFrameTimeSamples;
  float _longestFrame = 0;
  float _frameTimeSeconds = 0;
};

}  // namespace Tevo::Components::Utilities::Device
