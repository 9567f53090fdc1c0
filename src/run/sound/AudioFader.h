#pragma once

#include "platform/audio/fwd.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

/// Fades a source in and out, for designer events.
class AudioFader : public Component {
 public:
  static void Describe(TypeBuilder<AudioFader>& type);

  void FadeIn(float duration);
  /// Also stops the source when it has become silent, unless it is to keep playing.
  void FadeOut(float duration);

 private:
  Task<> Fade(float duration, float target);

  Handle<AudioSource> _source;
  float _minValue = 0;
  float _maxValue = 1;
  bool _keepsPlaying = false;
};

}  // namespace Tevo::Vaskor
