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
  std::array<Handle<Collider>, 8> found;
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
  constexpr float OuterLane = RunnerCore::WorldConstants::CellWidth;
  const Vector3 feet = Motor().WorldPlacerPosition();
  const Vector3 coming = Motor().IsActive() ? Motor().Velocity * _foresight : Vector3();
  Vector3& eye = context.Position;

  const float ground = std::min(Motor().LastGroundedY(), feet.y);
  const float followed = std::max(Lerp(ground, feet.y, _jumpFollow), feet.y + std::max(coming.y, 0.f) - _mostLag);
  const Vector3 heels{Clamp(feet.x + coming.x, -OuterLane, OuterLane), feet.y, feet.z - 2 * _clearance};
  // The camera lags behind the place that it aims for, and may still be beside a train that this place is past.
  constexpr float LongestLag = 15;
  const Vector3 rearmost(eye.x, eye.y, Clamp(context.PresentZ, eye.z - LongestLag, eye.z));
  eye.y =
      std::max({eye.y, followed + Config->Offset().y, TallestObstacleBetween(rearmost, heels, _clearance) + _headroom});

  // A falling runner is further below the camera than it wants, as it lags behind him.
  const float drop = eye.y - feet.y - std::min(coming.y, 0.f);
  const float mostDown = _lowestFeet * Config->FieldOfView() / 2 * DegreesToRadians;
  const float pitch = std::atan2(drop, feet.z - eye.z) - mostDown;
  context.FocusOffset.y = std::min(context.FocusOffset.y, -std::tan(pitch) * context.Focus.z - context.Focus.y);
  return true;
}

}  // namespace Tevo::Vaskor
