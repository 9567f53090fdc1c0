/*
 * Sends the shaders a bend that swings as a sine.
 */
#include "art/effects/BendDrift.h"

#include <cmath>

#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/rendering/Shader.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void BendDrift::Describe(TypeBuilder<BendDrift>& type) {
  type.Base<Component>();
  type.Field("Reach", &BendDrift::Reach);
  type.Field("Seconds", &BendDrift::Seconds);
}

void BendDrift::HandleFrame() {
  // At zero or less the swing stands still; wrapping at 1 doesn't show, as the sine repeats there.
  if (Seconds > 0) _swings = Repeat(_swings + Time::DeltaTime() / Seconds, 1);
  Shader::SetGlobalFloat("_BendX", Reach * std::sin(2 * Pi * _swings));
}

}  // namespace Tevo::Art
