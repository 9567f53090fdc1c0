#pragma once

#include "platform/maths/Curve.h"
#include "platform/maths/Vector.h"
#include "platform/objects/Asset.h"

// Apart from the game's namespace, where it would hide the platform's curve.
namespace Tevo::Vaskor::Spawning {

/// A height profile along the track. t runs from 0 to 1, and 0.5 lies over the spawn point.
class Curve : public Asset {
 public:
  static void Describe(TypeBuilder<Curve>& type);

  float Width() const { return _zScale; }
  float GetHeighAt(float t) const { return _heightCurve.Evaluate(t) * _yScale; }
  float GetZAt(float t) const { return (t - 0.5f) * _zScale; }
  Vector3 GetRelativePositionAt(float t) const;
  Vector3 StartPosition(float scaleT) const;
  /// Stretched along the track about the point at `scaleT`; heights stay.
  Vector3 SpeedScaledPosition(float t, float scaleT, float speedModifier) const;

  /// Warns of values that make no sense.
  void CheckValues() const;
  void DrawGizmos(Vector3 basePosition) const;

 private:
  void HandleLoad() override { CheckValues(); }

  Platform::Curve _heightCurve;
  float _zScale = 1;
  float _yScale = 1;
};

}  // namespace Tevo::Vaskor::Spawning
