#pragma once

#include <vector>

#include "art/assets/WorkerMesh.h"

namespace Tevo::Art {

/// In world units. The land rises to where the cities stand.
inline constexpr float SeaRadius = 2.44f, LandRadius = 2.5f;

/// The direction from the globe's centre to a longitude and latitude in degrees. Longitude 0 lies towards +z.
Vector3 OnGlobe(Vector2 place);

/// Places are longitude and latitude in degrees.
struct EarthChart {
  static void Describe(TypeBuilder<EarthChart>& type);

  /// Closed lines; one inside another is a lake. Longitudes may run on beyond 180.
  std::vector<std::vector<Vector2>> Coasts;
  /// Ovals: a place and two radii.
  std::vector<Vector4> Deserts, Jungles, Snows;
  std::vector<Vector2> Peaks, Woods;
};

/// The globe.
///
/// Its first sub-mesh is the ground: one ball, painted as land all over, whose vertices hold their distance inland in
/// `Uv.x`. The shader lays sea and beach over it from that, so coasts stay crisp at any zoom. The second holds the
/// peaks and woods.
class EarthMesh : public WorkerMesh {
 public:
  static void Describe(TypeBuilder<EarthMesh>& type);

  EarthChart Chart;

 protected:
  std::function<Geometry()> Recipe() const override;
};

}  // namespace Tevo::Art
