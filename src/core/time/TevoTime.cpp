/*
 * Sets the time scale and the fixed step in every frame, from a global factor, a public factor and
 * the slowest running modifier. HandleFrame applies the scale worked out in the frame before, and
 * only then advances the modifiers for the next one. During a pause it holds the scale at 0, and
 * neither the modifiers nor the elapsed time move.
 */
#include "core/time/TevoTime.h"

#include <utility>

#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/rendering/Shader.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {

// Eases of 1 and 2 seconds with a duration of 2 make the duration 3, which leaves no hold between
// them.
TevoTime::TimeModifier::TimeModifier(float timeScale, float duration, float easeInDuration, float easeOutDuration)
    : _timeScale(timeScale), _duration(duration), _easeInDuration(easeInDuration), _easeOutDuration(easeOutDuration) {
  if (_duration >= easeInDuration + easeOutDuration) return;
  _duration = easeInDuration + easeOutDuration;
  Console::WriteWarning("Sum of ease in and ease out is larger than duration! Setting new duration to {0}", _duration);
}

// With a scale of 0.5, a duration of 4 and eases of 1, the factor is 0.75 at 0.5 seconds, 0.5 at 2
// and 0.75 at 3.5, and at 4 the modifier expires. An ease of 0 is never entered, so InverseLerp
// gets no empty range.
float TevoTime::TimeModifier::GetTimeScale(bool& expired) {
  _timer += Time::UnscaledDeltaTime();
  expired = _duration <= _timer;
  if (expired) return 1;
  const float easeOutStart = _duration - _easeOutDuration;
  if (_timer > easeOutStart) return Lerp(_timeScale, 1, InverseLerp(easeOutStart, _duration, _timer));
  if (_timer < _easeInDuration) return Lerp(1, _timeScale, InverseLerp(0, _easeInDuration, _timer));
  return _timeScale;
}

void TevoTime::Describe(TypeBuilder<TevoTime>& type) {
  type.Base<SingletonComponent>();
  type.Field("BulletTimeModifier", &TevoTime::BulletTimeModifier);
  type.Field("_defaultFixedTimeScale", &TevoTime::_defaultFixedTimeScale);
  type.Field("_globalModifier", &TevoTime::_globalModifier);
  type.Operation("SetIsPaused", &TevoTime::SetIsPaused);
  type.Operation("ExitBulletTime", &TevoTime::ExitBulletTime);
  type.Operation("ResetTime", &TevoTime::ResetTime);
}

void TevoTime::SetIsPaused(bool isPaused) {
  // Stands before the check for a change, so pausing again during a pause measures it from here.
  if (isPaused) _previousFrameRealtime = Time::RealTime();
  // Setting the same state again raises no event and keeps the modifiers.
  if (std::exchange(_paused, isPaused) == isPaused) return;
  if (!isPaused) ExitBulletTime();
  OnPause.Raise(isPaused);
}

void TevoTime::UseBulletTime(float duration, float timeScale, float /*delay*/, float easeIn, float easeOut) {
  _modifiers.emplace_back(timeScale, duration, easeIn, easeOut);
}

void TevoTime::ResetTime() {
  ExitBulletTime();
  // Without this the next frame would still apply the factor that AdvanceModifiers returned last.
  _currentTimeScale = 1;
}

void TevoTime::HandleFrame() {
  Shader::SetGlobalFloat("_UnscaledTime", static_cast<float>(Time::UnscaledNow()));
  if (_paused) {
    Time::SetTimeScale(0);
    _deltaGameRealTime = 0;
    // _previousFrameRealtime is left alone, so that the first frame after the pause sees its whole
    // length.
    return;
  }
  const float scale = _globalModifier * _currentTimeScale * BulletTimeModifier;
  Time::SetTimeScale(scale);
  // At a scale of 0.5 the step of 0.02 becomes 0.01, so a real second still holds as many steps.
  Time::SetFixedStep(scale * _defaultFixedTimeScale);

  const double now = Time::RealTime();
  _deltaGameRealTime = static_cast<float>(now - std::exchange(_previousFrameRealtime, now)) * _globalModifier;
  _elapsedGameRealTime += _deltaGameRealTime;
  _currentTimeScale = AdvanceModifiers();
}

float TevoTime::AdvanceModifiers() {
  // Starting at 1 would keep a lone modifier above 1 from speeding time up.
  float slowest = Infinity;
  for (auto modifier = _modifiers.begin(); modifier != _modifiers.end();) {
    bool expired = false;
    const float factor = modifier->GetTimeScale(expired);
    if (expired) {
      modifier = _modifiers.erase(modifier);
    } else {
      slowest = std::min(slowest, factor);
      ++modifier;
    }
  }
  return _modifiers.empty() ? 1 : slowest;
}

}  // namespace Tevo
