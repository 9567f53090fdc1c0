#pragma once

#include <vector>

#include "core/values/SmoothValues.h"
#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Eases the layer weights of the animator on its object.
class SmoothLayerWeightSetter : public Component {
 public:
  static void Describe(TypeBuilder<SmoothLayerWeightSetter>& type);

  void SetWeight(int layerIndex, float weight) { SetWeight(layerIndex, weight, _smoothTime); }
  /// A layer that is on its way keeps its motion.
  void SetWeight(int layerIndex, float weight, float duration);

 private:
  struct MovingWeight {
    int Layer;
    Common::SmoothFloat Weight;
  };

  void HandleWake() override;
  void HandleFrame() override;

  /// True once it has arrived.
  bool Move(MovingWeight& moving);

  float _smoothTime = 0.1f;
  /// Nearer to its target than this, a weight jumps there.
  float _snappingThreshold = 0.1f;

  std::vector<MovingWeight> _weights;
  Handle<Animator> _animator;
};

}  // namespace Tevo::Vaskor
