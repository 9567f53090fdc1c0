/*
 * Turns a t into a point on a height profile laid along z, and can stretch the profile about an
 * anchor. SpeedScaledPosition builds on the other two position methods. CheckValues runs on load
 * and only warns, so odd values stay in use.
 */
#include "track/spawns/Curve.h"

#include "platform/console/Console.h"
#include "platform/maths/Scalar.h"
#include "platform/rendering/Markers.h"
#include "platform/types/TypeBuilder.h"
#include "world/DebugUtils.h"

namespace Tevo::Vaskor::Spawning {

void Curve::Describe(TypeBuilder<Curve>& type) {
  type.Base<Asset>();
  type.Field("_heightCurve", &Curve::_heightCurve);
  type.Field("_zScale", &Curve::_zScale);
  type.Field("_yScale", &Curve::_yScale);
}

// With a z-scale of 10, t = 0 gives z = -5 and t = 1 gives 5; t = 1.5 is clamped and gives 5 too.
Vector3 Curve::GetRelativePositionAt(float t) const { return {0, GetHeighAt(Clamp01(t)), GetZAt(Clamp01(t))}; }

Vector3 Curve::StartPosition(float scaleT) const { return {0, 0, GetZAt(Clamp01(scaleT))}; }

Vector3 Curve::SpeedScaledPosition(float t, float scaleT, float speedModifier) const {
  Vector3 position = GetRelativePositionAt(t);
  // A modifier above 1 has to reach past the unscaled point, hence the unclamped lerp: with the
  // anchor at z = 0, a point at 4 and a modifier of 1.5, the result is 6.
  position.z = LerpUnclamped(StartPosition(scaleT).z, position.z, speedModifier);
  return position;
}

void Curve::CheckValues() const {
  if (_heightCurve.Keys.empty()) Console::WriteWarning("Curve {0} has no animation curve set", Name());
  if (_yScale <= 0)
    Console::WriteWarning("Curve {0} has a y-scale of zero or less [{1}]. That's silly.", Name(), _yScale);
  if (_zScale <= 0)
    Console::WriteWarning("Curve {0} has a z-scale of zero or less [{1}]. That's silly.", Name(), _zScale);
}

void Curve::DrawGizmos(Vector3 basePosition) const {
  Common::DebugUtils::DrawFunction([&](float t) { return basePosition + GetRelativePositionAt(t); }, 0, 1, 21,
                                   [](Vector3 from, Vector3 to) { Markers::Line(from, to, Colors::Red); });
}

}  // namespace Tevo::Vaskor::Spawning
