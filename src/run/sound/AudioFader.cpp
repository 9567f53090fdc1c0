/*
 * Moves the volume of one audio source in a straight line to the authored upper or lower value, in
 * a routine that advances once per frame.
 */
#include "run/sound/AudioFader.h"

#include "platform/audio/AudioSource.h"
#include "platform/maths/Scalar.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void AudioFader::Describe(TypeBuilder<AudioFader>& type) {
  type.Base<Component>();
  type.Field("_source", &AudioFader::_source);
  type.Field("_minValue", &AudioFader::_minValue);
  type.Field("_maxValue", &AudioFader::_maxValue);
  type.Field("_keepsPlaying", &AudioFader::_keepsPlaying);
  type.Operation("FadeIn", &AudioFader::FadeIn);
  type.Operation("FadeOut", &AudioFader::FadeOut);
}

void AudioFader::FadeIn(float duration) { StartRoutine(Fade(duration, _maxValue)); }
void AudioFader::FadeOut(float duration) { StartRoutine(Fade(duration, _minValue)); }

Task<> AudioFader::Fade(float duration, float target) {
  // A source at rest starts at volume 0 so that it does not burst in at its old level; one that is
  // already playing fades from where it is.
  if (target > 0 && !_source->IsPlaying()) {
    _source->Volume = 0;
    _source->Play();
  }
  const float initial = _source->Volume;
  for (float time = 0; time < duration; time += Time::DeltaTime()) {
    _source->Volume = Lerp(initial, target, time / duration);
    co_await NextFrame();
  }
  // The loop ends without reaching the full ratio of 1, so the exact target is set here. A
  // duration of 0 skips the loop and jumps straight to it.
  _source->Volume = target;
  if (target <= 0 && !_keepsPlaying) _source->Stop();
}

}  // namespace Tevo::Vaskor
