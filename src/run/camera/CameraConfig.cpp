/*
 * Holds one camera tuning and runs its list of modifiers over a shared context.
 */
#include "run/camera/CameraConfig.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void CameraModifier::Describe(TypeBuilder<CameraModifier>& type) { type.Base<Asset>(); }

void CameraConfig::Describe(TypeBuilder<CameraConfig>& type) {
  type.Base<Asset>();
  type.Field("_priority", &CameraConfig::_priority);
  type.Field("_speed", &CameraConfig::_speed);
  type.Field("_offset", &CameraConfig::_offset);
  type.Field("_offsetBias", &CameraConfig::_offsetBias);
  type.Field("_fieldOfView", &CameraConfig::_fieldOfView);
  type.Field("_applyInstantly", &CameraConfig::_applyInstantly);
  type.Field("_modifiers", &CameraConfig::_modifiers);
}

void CameraConfig::ApplyModifiers(CameraContext& context) {
  // The order of the list matters, as each modifier works on what the earlier ones left in the
  // context. Config is set before Apply, so a modifier can read the tuning it serves.
  for (const auto& modifier : _modifiers) {
    modifier->Config = this;
    modifier->Apply(context);
  }
}

}  // namespace Tevo::Vaskor
