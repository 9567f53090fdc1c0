#include "art/effects/PickupSpin.h"

#include <cmath>

#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/rendering/Shader.h"

namespace Tevo::Art {

// It wraps after whole turns, so that it stays precise however long the game is open.
void PickupSpin::HandleFrame() {
  Shader::SetGlobalFloat("_RotationTime", static_cast<float>(std::fmod(Time::Now(), 2.0 * Pi)));
}

}  // namespace Tevo::Art
