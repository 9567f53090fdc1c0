/*
 * Tells the type registry the names of the fields that set up the turning background; it holds no
 * logic.
 */
#include "screens/common/background/DynamicBackgroundSettings.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void DynamicBackgroundSettings::Describe(TypeBuilder<DynamicBackgroundSettings>& type) {
  type.Field("ShowParticles", &DynamicBackgroundSettings::ShowParticles);
  type.Field("CylinderRotation", &DynamicBackgroundSettings::CylinderRotation);
  type.Field("ApplyRotationSpeed", &DynamicBackgroundSettings::ApplyRotationSpeed);
  type.Field("CylinderRotationSpeed", &DynamicBackgroundSettings::CylinderRotationSpeed);
  // The time and the curve are read only when this is set, and it works only together with
  // `ShowParticles`, as there must be a ring to speed up.
  type.Field("ChangeParticleSpeed", &DynamicBackgroundSettings::ChangeParticleSpeed);
  type.Field("ParticleSpeedChangeTime", &DynamicBackgroundSettings::ParticleSpeedChangeTime);
  type.Field("ParticleSpeedChangeCurve", &DynamicBackgroundSettings::ParticleSpeedChangeCurve);
}

}  // namespace Tevo::Vaskor
