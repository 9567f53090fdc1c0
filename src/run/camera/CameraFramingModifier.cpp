#include "run/camera/CameraFramingModifier.h"

#include <array>

#include "core/scene/Layers.h"
#include "platform/physics/Collider.h"
#include "platform/physics/Queries.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "world/WorldConstants.h"

namespace Tevo::Vaskor {
namespace {

/// The height of the tallest obstacle that stands between two places on the ground plan, or within `margin` of them.
float TallestObstacleBetween(Vector3 one, Vector3 other, float margin) {
  constexpr float AnyHeight = 500;
  const Vector3 reach = glm::abs(other - one) / 2.f + margin;
  std::array<Handle<Collider>, 8> found;  // The track never has more than four there.
  const int count =
      Physics::OverlapBox((one + other) / 2.f, {reach.x, AnyHeight, reach.z}, {}, found, Layers::Environment.Mask());
  float tallest = 0;
  for (int i = 0; i < count; ++i) tallest = std::max(tallest, found[i]->WorldBounds().Max().y);
  return tallest;
}

}  // namespace

void CameraFramingModifier::Describe(TypeBuilder<CameraFramingModifier>& type) {
  type.Base<CameraRunnerModifier>();
  type.Field("_jumpFollow", &CameraFramingModifier::_jumpFollow);
  type.Field("_mostLag", &CameraFramingModifier::_mostLag);
  type.Field("_foresight", &CameraFramingModifier::_foresight);
  type.Field("_headroom", &CameraFramingModifier::_headroom);
  type.Field("_clearance", &CameraFramingModifier::_clearance);
  type.Field("_lowestFeet", &CameraFramingModifier::_lowestFeet);
}

bool CameraFramingModifier::Apply(CameraContext& context) {
  // How far he will have moved by the time that the camera has caught up with him.
  const Vector3 ahead = Motor().IsActive() ? Motor().Velocity * _foresight : Vector3();
  const Vector3 feet = Motor().WorldPlacerPosition();
  context.Position.y = std::max({context.Position.y, HeightToFollow(feet.y, ahead.y),
                                 HeightOverObstacles(context, {feet.x + ahead.x, feet.y, feet.z})});
  // As it lags behind him, a falling runner is further below the camera than it wants.
  ShowFeet(context, {feet.x, feet.y + std::min(ahead.y, 0.f), feet.z});
  return true;
}

float CameraFramingModifier::HeightToFollow(float feetY, float rise) const {
  const float shareOfJump = Lerp(std::min(Motor().LastGroundedY(), feetY), feetY, _jumpFollow);
  const float leastForHim = feetY + std::max(rise, 0.f) - _mostLag;
  return std::max(shareOfJump, leastForHim) + Config->Offset().y;
}

float CameraFramingModifier::HeightOverObstacles(const CameraContext& context, Vector3 feet) const {
  constexpr float OuterLane = RunnerCore::WorldConstants::CellWidth;
  const Vector3 behindHim(Clamp(feet.x, -OuterLane, OuterLane), feet.y, feet.z - 2 * _clearance);
  // The camera lags behind the place that it aims for, and may still be beside a train that this place is past.
  constexpr float LongestLag = 15;
  Vector3 camera = context.Position;
  camera.z = Clamp(context.PresentZ, camera.z - LongestLag, camera.z);
  return TallestObstacleBetween(camera, behindHim, _clearance) + _headroom;
}

void CameraFramingModifier::ShowFeet(CameraContext& context, Vector3 feet) const {
  const Vector3 down = context.Position - feet;
  const float lowestAngle = _lowestFeet * Config->FieldOfView() / 2 * DegreesToRadians;
  const float pitch = std::atan2(down.y, -down.z) - lowestAngle;
  context.FocusOffset.y = std::min(context.FocusOffset.y, -std::tan(pitch) * context.Focus.z - context.Focus.y);
}

}  // namespace Tevo::Vaskor
