/*
 * Turns a pad's speed, height and position into a forced jump of the runner's motor, and into a
 * preview that adds gravity and the end offset. A pad calls the launch from its own trigger or tap
 * handling and says how far ahead of its object the arc begins.
 */
#include "runner/pads/LaunchPad.h"

#include "platform/types/TypeBuilder.h"
#include "runner/RunnerCoreManager.h"
#include "runner/character/CharacterMotor.h"
#include "world/JumpUtils.h"
#include "world/WorldConstants.h"

namespace Tevo::RunnerCore::BuildingBlocks {

void IJumpCurve::DrawGizmo(Vector3 padPosition, const Common::DebugUtils::LineDrawFunc& drawLine) const {
  if (!RunnerCoreManager::IsInstantiated()) return;
  const JumpUtils::JumpCurve arc{RunnerCoreManager::Instance()->Gravity(), Height(), EndOffsetY()};
  arc.DrawGizmo(padPosition + Axis::Forward * WorldConstants::HalfCellDepth, Speed(), drawLine);
}

void LaunchPad::Describe(TypeBuilder<LaunchPad>& type) {
  type.Base<Component>();
  type.Field("_targetSpeed", &LaunchPad::_targetSpeed);
  type.Field("_endOffsetY", &LaunchPad::_endOffsetY);
  type.Field("_height", &LaunchPad::_height);
}

void LaunchPad::Launch(Character::CharacterMotor& motor, float offsetZ) const {
  const Vector3 position = Owner()->Position();
  // The motor gets the pad's z and y, not the runner's, so the arc does not depend on where in the
  // trigger he was caught.
  motor.ForceJumpTo(position.z + offsetZ, position.y, _height, _targetSpeed);
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
