/*
 * Copies the target's position and rotation to the owner in the late frame step. A shake runs
 * beside it as a tween that only writes `_shake`, which the next late step adds to the position.
 */
#include "visuals/staging/MainCameraController.h"

#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void MainCameraController::Describe(TypeBuilder<MainCameraController>& type) {
  type.Base<Component>();
  type.Field("_shakeStrength", &MainCameraController::_shakeStrength);
  type.Field("_shakeDuration", &MainCameraController::_shakeDuration);
  type.Field("CurrentTransformTarget", &MainCameraController::CurrentTransformTarget);
  type.Operation("Shake", &MainCameraController::Shake);
}

void MainCameraController::Shake() {
  // The tween starts from zero and hands over offsets, so the target itself is not moved. With no
  // strength in z, the strength lies in x and y only.
  Tweens::Shake(
      this, [] { return Vector3(); }, [this](Vector3 offset) { _shake = offset; }, _shakeDuration,
      {.Strength = {_shakeStrength, _shakeStrength, 0}});
}

void MainCameraController::HandleLateFrame() {
  if (!CurrentTransformTarget) return;
  Owner()->SetPosition(CurrentTransformTarget->Position() + _shake);
  Owner()->SetRotation(CurrentTransformTarget->Rotation());
}

}  // namespace Tevo::Vaskor
