#include "visuals/effects/EffectsController.h"

#include "device/rating/FeatureControllers.h"
#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/rendering/Shader.h"

namespace Tevo::Vaskor {

void EffectsController::HandleFrame() {
  using namespace Common::DeviceRating;
  if (IsPaused() || !IsFeatureAvailable(Features::Misc_PickupRotation)) return;
  // It wraps after whole turns, so that it stays precise however long the game is open.
  _rotationTime = Repeat(_rotationTime + Time::DeltaTime(), 2 * Pi);
  Shader::SetGlobalFloat("_RotationTime", _rotationTime);
}

}  // namespace Tevo::Vaskor
