#pragma once

#include <vector>

#include "core/singletons/SingletonComponent.h"
#include "platform/events/Event.h"

namespace Tevo {

/// The one owner of the time scale. The fixed step is scaled with it, so slow motion stays smooth.
class TevoTime : public Components::Utilities::SingletonComponent<TevoTime> {
 public:
  /// A factor on the time scale that eases in, holds and eases out, all in unscaled time.
  class TimeModifier {
   public:
    /// A duration too short for both eases is lengthened, with a warning.
    TimeModifier(float timeScale, float duration, float easeInDuration = 0, float easeOutDuration = 0);
    /// Advances by this frame.
    float GetTimeScale(bool& expired);

   private:
    float _timeScale;
    float _duration;
    float _easeInDuration;
    float _easeOutDuration;
    float _timer = 0;
  };

  static void Describe(TypeBuilder<TevoTime>& type);

  bool IsPaused() const { return _paused; }
  /// Resuming drops all modifiers.
  void SetIsPaused(bool isPaused);

  /// Of several at once, the slowest counts. `delay` has no effect.
  void UseBulletTime(float duration, float timeScale, float delay = 0, float easeIn = 0, float easeOut = 0);
  void ExitBulletTime() { _modifiers.clear(); }
  /// Like ExitBulletTime, but a frame sooner.
  void ResetTime();

  /// Real time by the global factor. The length of a pause is added in the frame after it.
  float ElapsedGameRealTime() const { return static_cast<float>(_elapsedGameRealTime); }
  float DeltaGameRealTime() const { return _deltaGameRealTime; }

  Event<bool> OnPause;
  /// One more factor, for others to set.
  float BulletTimeModifier = 1;

 private:
  void HandleStart() override { SetIsPaused(false); }
  void HandleFrame() override;
  float AdvanceModifiers();

  float _defaultFixedTimeScale = 0.02f;
  float _globalModifier = 1;

  std::vector<TimeModifier> _modifiers;
  float _currentTimeScale = 1;
  bool _paused = false;
  double _elapsedGameRealTime = 0;
  float _deltaGameRealTime = 0;
  double _previousFrameRealtime = 0;
};

}  // namespace Tevo
