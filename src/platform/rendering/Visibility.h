#pragma once

#include <array>
#include <optional>

#include "platform/maths/Bounds.h"
#include "platform/rendering/fwd.h"

namespace Platform {

/// Tells what a view can see, allowing for the two ways in which shaders move things: by the material's
/// "_Displacement", and, times the material's "_Bend", by the bend times the square of the distance ahead in z.
class Visibility {
 public:
  /// `viewProjection` takes points measured from the eye.
  Visibility(Vector3 eye, const Matrix4& viewProjection, Vector2 bend, const RenderSettings& settings);

  /// Where the material's displacement puts a box.
  static Bounds Displaced(Bounds bounds, const Material& material);
  /// May answer yes for a box just off a corner of the view; never no for one inside.
  bool Sees(const Bounds& displaced, const Material& material) const;

 private:
  /// For a box measured from the eye, before it is bent.
  bool IsBehindTheHorizon(Vector3 min, Vector3 max, float sag) const;

  Vector3 _eye;
  Vector2 _bend;
  std::optional<float> _groundHeight;
  float _viewDistance;
  std::array<Vector4, 6> _planes;
};

}  // namespace Platform
