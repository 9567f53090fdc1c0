/*
 * Adds a small turn to its object's local rotation each frame, in proportion to the frame's
 * length.
 */
#include "visuals/effects/RotationEffect.h"

#include "platform/loop/Time.h"
#include "platform/maths/Rotation.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void RotationEffect::Describe(TypeBuilder<RotationEffect>& type) {
  type.Base<Component>();
  type.Field("_axis", &RotationEffect::_axis);
  type.Field("_speed", &RotationEffect::_speed);
}

void RotationEffect::HandleFrame() {
  // Normalizing keeps rounding errors from building up over many products.
  Owner()->SetLocalRotation(glm::normalize(Owner()->LocalRotation() * AngleAxis(_speed * Time::DeltaTime(), _axis)));
}

}  // namespace Tevo::Vaskor
