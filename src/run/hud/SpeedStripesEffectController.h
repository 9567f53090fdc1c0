#pragma once

#include <vector>

#include "platform/animation/fwd.h"
#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"

namespace Tevo::Vaskor {

/// The stripes that rush past the camera while a board makes the runner faster.
class SpeedStripesEffectController : public Component {
 public:
  static void Describe(TypeBuilder<SpeedStripesEffectController>& type);

  void Activate(bool isActive);

 private:
  void HandleWake() override;

  Handle<Animator> _animator;

  std::vector<Handle<Renderer>> _renderers;
};

}  // namespace Tevo::Vaskor
