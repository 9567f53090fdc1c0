/*
 * Works out where the camera should be and what it looks at, each modifier changing the shared
 * CameraContext in place. The offset modifier writes position and focus offset afresh, so the
 * others build on its result and must come after it. Those that go by the runner read his motor,
 * and return true only when they have acted.
 */
#include "run/camera/CameraModifiers.h"

#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "runner/character/CharacterMotor.h"
#include "runner/states/FlyingState.h"
#include "runner/states/GuidedJumpStates.h"

namespace Tevo::Vaskor {

bool CameraOffsetModifier::Apply(CameraContext& context) {
  context.FocusOffset = {};
  // The bias is a factor for each axis, not a summand: with 0.5 on x, an anchor plus offset at x =
  // 4 puts the camera at x = 2.
  context.Position = AddBias(context.Anchor->Position() + Config->Offset(), Config->OffsetBias());
  return false;
}

void CameraRunnerModifier::Describe(TypeBuilder<CameraRunnerModifier>& type) {
  type.Base<CameraModifier>();
  type.Field("_mainCharacterSystem", &CameraRunnerModifier::_mainCharacterSystem);
}

CharacterMotor& CameraRunnerModifier::Motor() const { return *_mainCharacterSystem->Motor(); }

bool CameraGroundedModifier::Apply(CameraContext& context) {
  const float ground = Motor().LastGroundedY();
  // Once his body is below the level that he left, as in a drop from a roof, the height is left as
  // it was so that the camera can go down with him.
  if (Motor().WorldBodyCenterPosition().y < ground) return false;
  context.Position.y = ground + Config->Offset().y;
  return true;
}

void CameraCurveModifier::Describe(TypeBuilder<CameraCurveModifier>& type) {
  type.Base<CameraRunnerModifier>();
  type.Field("_yPositionOffset", &CameraCurveModifier::_yPositionOffset);
  type.Field("_zPositionOffset", &CameraCurveModifier::_zPositionOffset);
  type.Field("_yFocusOffset", &CameraCurveModifier::_yFocusOffset);
}

// The position curves add to what is there, but the focus offset is replaced, and `positionScale`
// does not touch it.
void CameraCurveModifier::ApplyCurves(CameraContext& context, float progress, float positionScale) const {
  context.Position.y += positionScale * _yPositionOffset.Evaluate(progress);
  context.Position.z += positionScale * _zPositionOffset.Evaluate(progress);
  context.FocusOffset = {0, _yFocusOffset.Evaluate(progress), 0};
}

bool CameraFlyModifier::Apply(CameraContext& context) {
  const auto* flight = dynamic_cast<const RunnerCore::Character::FlyingState*>(Motor().CurrentState());
  if (flight) ApplyCurves(context, flight->HeightDelta(), 1);
  return flight != nullptr;
}

void CameraJumpModifier::Describe(TypeBuilder<CameraJumpModifier>& type) {
  type.Base<CameraCurveModifier>();
  type.Field("_normalize", &CameraJumpModifier::_normalize);
}

bool CameraJumpModifier::Apply(CameraContext& context) {
  using RunnerCore::Character::CustomJumpingState;
  // The jump's state is held past its end, until he is grounded, so the curves still apply if he
  // goes on to another state in the air. The shared pointer keeps it alive for that time.
  if (Motor().IsIn<CustomJumpingState>())
    _jumpState = std::static_pointer_cast<CustomJumpingState>(Motor().CurrentState()->shared_from_this());
  else if (Motor().Grounded())
    _jumpState = nullptr;
  if (!_jumpState) return false;

  // The height is a divisor, so zero must fall back to a scale of 1. With a value of 20, a jump 40
  // high halves the position curves.
  const bool isScaled = _normalize.On && _jumpState->JumpHeight() > 0;
  ApplyCurves(context, _jumpState->JumpDelta(), isScaled ? _normalize.Value / _jumpState->JumpHeight() : 1);
  return true;
}

void CameraEnvironmentModifier::Register(ICameraEnvironment* environment) {
  // Registering again keeps the first place, and the order matters because Apply stops at the
  // first environment that returns true.
  if (std::ranges::find(_environments, environment) == _environments.end()) _environments.push_back(environment);
}

bool CameraEnvironmentModifier::Apply(CameraContext& context) {
  return std::ranges::any_of(_environments,
                             [&](ICameraEnvironment* environment) { return environment->Apply(context); });
}

}  // namespace Tevo::Vaskor
