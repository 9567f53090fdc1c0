#pragma once

#include "visuals/effects/PausableEffect.h"

namespace Tevo::Vaskor {

/// The cloud that follows the foot of the pogostick and sways.
class PogostickEffectsController : public PausableEffect {
 public:
  static void Describe(TypeBuilder<PogostickEffectsController>& type);

  void AttachToPogostick(const ModelAttachPoints& attachPoints);
  void Dettach();

 private:
  void HandleLateFrame() override;

  /// Degrees.
  float _cloudRotationIntensity = 5.5f;
  Handle<Common::SmoothFollow> _cloud;
  Handle<ModelAttachPointType> _cloudAttachPoint;
  /// Radians a second, and the phase.
  float _extraRotationSpeed = 0;
  float _extraRotationOffset = 0;
};

}  // namespace Tevo::Vaskor
