/*
 * Bends the run camera to a volume while the runner passes through it. Entering registers the
 * passage in the run camera's list of environments; Apply then turns the runner's z into a
 * progress and hands it to the subclass's Steer. Exit and disable both unregister.
 */
#include "track/furniture/CameraPassage.h"

#include "platform/maths/Scalar.h"
#include "platform/physics/Collider.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "track/IMainCharacterSystem.h"

namespace Tevo::Vaskor {

void CameraPassage::Describe(TypeBuilder<CameraPassage>& type) {
  type.Base<Component>();
  type.Field("_collider", &CameraPassage::_collider);
  type.Field("_mainCharacterSystem", &CameraPassage::_mainCharacterSystem);
  type.Operation("OnCharacterEnter", &CameraPassage::OnCharacterEnter);
  type.Operation("OnCharacterExit", &CameraPassage::OnCharacterExit);
}

void CameraPassage::OnCharacterEnter(CharacterMotor* motor) {
  _characterMotor = motor;
  _environmentModifier = _mainCharacterSystem->EnvironmentModifier();
  if (_environmentModifier) _environmentModifier->Register(this);
}

void CameraPassage::OnCharacterExit() {
  if (_environmentModifier) _environmentModifier->Unregister(this);
}

bool CameraPassage::Apply(CameraContext& context) {
  // Read every time, as the world may be reset while the runner is inside.
  const Bounds bounds = _collider->WorldBounds();
  const float progress = (_characterMotor->WorldBodyCenterPosition().z - bounds.Min().z) / bounds.Size.z;
  // Written as a negation so that NaN fails too, as 0 / 0 gives in a volume without depth. From z
  // 10 with depth 20, a runner at 15 is at 0.25.
  if (!(progress >= 0 && progress <= 1)) return false;
  Steer(context, bounds, progress);
  return true;
}

void TunnelController::Steer(CameraContext& context, const Bounds& bounds, float) const {
  context.Position.y = Clamp(context.Position.y, bounds.Min().y, bounds.Max().y);
}

void GateController::Describe(TypeBuilder<GateController>& type) {
  type.Base<CameraPassage>();
  type.Field("_cameraOffset", &GateController::_cameraOffset);
}

void GateController::Steer(CameraContext& context, const Bounds&, float progress) const {
  const float offset = _cameraOffset.Evaluate(progress);
  context.Position.y += offset;
  // Takes back what the line above added, so the sum of both heights stays as it was: an offset of
  // -2 lowers Position by 2 and raises FocusOffset by 2.
  context.FocusOffset.y -= offset;
}

}  // namespace Tevo::Vaskor
