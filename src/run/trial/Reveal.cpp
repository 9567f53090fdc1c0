/*
 * Moves a progress between 0 and 1 towards the wanted state in each late frame, and derives
 * opacity and scale from it. A reversal halfway goes on from the present progress, while Pop
 * starts again from 0.
 */
#include "run/trial/Reveal.h"

#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/tween/Ease.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Canvas.h"

namespace Tevo::Vaskor {

void Reveal::Describe(TypeBuilder<Reveal>& type) {
  type.Base<Component>();
  type.Field("_group", &Reveal::_group);
  type.Field("_popped", &Reveal::_popped);
  type.Field("_inSeconds", &Reveal::_inSeconds);
  type.Field("_outSeconds", &Reveal::_outSeconds);
}

void Reveal::SetShown(bool isShown) {
  _isShown = isShown;
  _group->TakesHits = isShown;
  if (!isShown) return;
  // Without a duration it is complete at once, which also keeps HandleLateFrame from dividing by
  // zero.
  if (_inSeconds <= 0) _progress = 1;
  _group->Alpha = _progress;
  Owner()->SetActive(true);
}

void Reveal::Pop() {
  _progress = 0;
  SetShown(true);
}

void Reveal::HandleLateFrame() {
  constexpr float SmallestScale = 0.86f, LongestFrame = 0.05f;
  const float goal = _isShown ? 1 : 0;
  if (_progress != goal) {
    // A long frame counts as 0.05 seconds at most, about a fifth of the default fade in, so a
    // hitch cannot skip the animation.
    const float seconds = std::min(Time::UnscaledDeltaTime(), LongestFrame);
    _progress = MoveTowards(_progress, goal, seconds / (_isShown ? _inSeconds : _outSeconds));
    _group->Alpha = _progress;
    if (_popped) _popped->SetLocalScale(Vector3(LerpUnclamped(SmallestScale, 1, Evaluate(Ease::OutBack, _progress))));
  }
  if (!_isShown && _progress == 0) Owner()->SetActive(false);
}

}  // namespace Tevo::Vaskor
