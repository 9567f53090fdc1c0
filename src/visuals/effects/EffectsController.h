#pragma once

#include "visuals/effects/PausableEffect.h"

namespace Tevo::Vaskor {

/// Keeps the shaders' "_RotationTime" going, by which pickups spin.
class EffectsController : public PausableEffect {
 private:
  void HandleFrame() override;

  float _rotationTime = 0;
};

}  // namespace Tevo::Vaskor
