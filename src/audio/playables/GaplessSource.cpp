/*
 * Keeps a source's start on the sample's clock. After 4 s, CueByLooping(4) turns a start of 0 into
 * -4, so a source aged 4.1 s reads 0.1 on Follow, which uses up the cue.
 */
#include "audio/playables/GaplessSource.h"

#include <utility>

namespace Tevo::Components::Audio {

void GaplessSource::Cue(const MixMoment& moment, float position) {
  _source->PlayAt(moment, position);
  _clockAtStart = position;
  _isCued = true;
}

void GaplessSource::CueByLooping(float passSeconds) {
  _clockAtStart -= passSeconds;
  _isCued = true;
}

std::optional<float> GaplessSource::Follow() {
  if (!Forget() || !_source || !_source->IsPlaying()) return std::nullopt;
  return static_cast<float>(_clockAtStart + _source->Age());
}

bool GaplessSource::Forget() { return std::exchange(_isCued, false); }

}  // namespace Tevo::Components::Audio
