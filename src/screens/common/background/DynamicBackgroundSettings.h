#pragma once

#include "core/variables/References.h"
#include "platform/maths/Curve.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// How the turning background of the menus moves behind one view.
struct DynamicBackgroundSettings {
  static void Describe(TypeBuilder<DynamicBackgroundSettings>& type);

  bool ShowParticles = false;
  /// Euler degrees. A shared variable is followed in every frame.
  Common::Vector3Reference CylinderRotation;
  bool ApplyRotationSpeed = false;
  /// Degrees a second.
  Common::Vector3Reference CylinderRotationSpeed;
  bool ChangeParticleSpeed = false;
  /// Seconds.
  float ParticleSpeedChangeTime = 0;
  /// From the share of that time which has passed to the speed of the particles.
  Curve ParticleSpeedChangeCurve;
};

}  // namespace Tevo::Vaskor
