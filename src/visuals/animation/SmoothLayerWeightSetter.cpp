/*
 * Moves animator layer weights towards their targets over several frames. SetWeight only records a
 * target; HandleFrame does the moving and drops each entry that has arrived, so an idle layer
 * costs nothing.
 */
#include "visuals/animation/SmoothLayerWeightSetter.h"

#include <cmath>

#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void SmoothLayerWeightSetter::Describe(TypeBuilder<SmoothLayerWeightSetter>& type) {
  type.Base<Component>();
  type.Field("_smoothTime", &SmoothLayerWeightSetter::_smoothTime);
  type.Field("_snappingThreshold", &SmoothLayerWeightSetter::_snappingThreshold);
}

void SmoothLayerWeightSetter::HandleWake() { _animator = GetComponent<Animator>(); }

void SmoothLayerWeightSetter::SetWeight(int layerIndex, float weight, float duration) {
  auto moving = std::find_if(_weights.begin(), _weights.end(),
                             [&](const MovingWeight& known) { return known.Layer == layerIndex; });
  // One entry per layer: a second request changes target and duration but leaves the rest of the
  // smoothing state alone.
  if (moving == _weights.end()) moving = _weights.insert(moving, {layerIndex, {}});
  moving->Weight.Target = weight;
  moving->Weight.Duration = duration;
}

void SmoothLayerWeightSetter::HandleFrame() {
  // Erasing returns the next entry, so the loop must not step again after a removal.
  for (auto moving = _weights.begin(); moving != _weights.end();)
    moving = Move(*moving) ? _weights.erase(moving) : moving + 1;
}

bool SmoothLayerWeightSetter::Move(MovingWeight& moving) {
  Common::SmoothFloat& weight = moving.Weight;
  weight.Value = _animator->LayerWeight(moving.Layer);  // Somebody else may have changed it.
  // With a threshold of 0.1, a weight of 0.93 aiming for 1 is 0.07 away, so exactly 1 is written
  // and the entry ends.
  const bool snaps = std::abs(weight.Value - weight.Target) < _snappingThreshold;
  if (!snaps) weight.Update();
  _animator->SetLayerWeight(moving.Layer, snaps ? weight.Target : weight.Value);
  return snaps;
}

}  // namespace Tevo::Vaskor
