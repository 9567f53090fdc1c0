/*
 * Builds the globe from a chart of coasts, climates and landmarks. The ground takes one vertex
 * from each crossing of a `GlobeGrid`, raised, tilted and painted by what the grids say there; the
 * scenery is two small models scattered over the land. `EarthGround` and `OnGlobe` must turn
 * longitude and latitude into the same directions, or peaks and woods would stand in the wrong
 * countries. `Recipe` packs both into sub-meshes.
 */
#include "art/globe/EarthMesh.h"

#include <algorithm>
#include <cmath>

#include "art/globe/GlobeGrid.h"
#include "art/kit/Finish.h"
#include "art/kit/Solids.h"
#include "platform/maths/Rotation.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

const Rgb MeadowPaint = Hex(0x86CC7C), JunglePaint = Hex(0x4DB47C), DesertPaint = Hex(0xF7BE72);

/// Degrees inland at which the land has its full height.
constexpr float SlopeDegrees = 3;

/// The cross-section of the land: 0 at the coast, 1 from the top of the slope on.
float RiseAt(float inland) { return SmoothStep(0, 1, inland / SlopeDegrees); }

Shape ToyPeak() {
  // Profiles are pairs of radius and height. The foot starts below 0, so that it stays buried
  // where the ground curves away.
  return Lathe({{.085f, -.02f}, {.05f, .06f}, {.018f, .125f}, {0, .135f}}, 7)
      .Paint(Paints::Cream)
      .Dip(.075f, Hex(0xB08C9C));
}

Shape ToyWood() {
  const Shape tree = Lathe({{0, -.01f}, {.034f, .012f}, {.034f, .04f}, {.016f, .075f}, {0, .082f}}, 6);
  return Shape(tree)
      .Paint(Hex(0x35A06E))
      .Add(Shape(tree).Scale(.8f).Move(.058f, 0, -.02f).Paint(Hex(0x5BBE6C)))
      .Add(Shape(tree).Scale(.7f).Move(-.045f, 0, -.04f).Paint(Hex(0x2E9480)));
}

Geometry EarthGround(const EarthChart& chart) {
  constexpr int Columns = GlobeGrid::Columns, Rows = GlobeGrid::Rows;
  // One grid step along a meridian, about .064 units. The land rises by .06.
  constexpr float StepLength = GlobeGrid::Step * DegreesToRadians * SeaRadius, Height = LandRadius - SeaRadius;
  const GlobeGrid inland = GlobeGrid::DistanceInland(chart.Coasts);
  const GlobeGrid desert = GlobeGrid::Patches(chart.Deserts), jungle = GlobeGrid::Patches(chart.Jungles);
  const GlobeGrid snow = GlobeGrid::Patches(chart.Snows);

  std::vector<Vector2> meridians;
  for (int column = 0; column < Columns; ++column) meridians.push_back(OnCircle(GlobeGrid::LongitudeOf(column)));

  Geometry ground;
  ground.Vertices.reserve(Columns * Rows);
  ground.Indices.reserve(6 * Columns * Rows);
  for (int row = 0; row < Rows; ++row) {
    const Vector2 parallel = OnCircle(GlobeGrid::LatitudeOf(row));
    for (int column = 0; column < Columns; ++column) {
      const Vector2& meridian = meridians[column];
      // The same formula as in `OnGlobe`, with the sines and cosines of each meridian worked out
      // once for all rows.
      const Vector3 up(-parallel.x * meridian.y, parallel.y, parallel.x * meridian.x);
      const float distance = inland.At(column, row);
      Vertex vertex{up * (SeaRadius + Height * RiseAt(distance)), up, {distance, 0}, {255, 255, 255, 0}};

      // The margin is two steps, because the slope below looks at neighbours one step away.
      if (distance > -2 * GlobeGrid::Step) {  // Most of the globe is open sea, which needs neither slope nor paint.
        // The rise between the two neighbours over the distance between them, two steps. If they
        // differ by half the height, that is .03 / .128, or about .23.
        const auto slope = [&](int east, int north) {
          return (RiseAt(inland.At(column + east, row + north)) - RiseAt(inland.At(column - east, row - north))) *
                 Height / (2 * StepLength);
        };
        const Vector3 east(-meridian.x, 0, -meridian.y), north = glm::cross(east, up);
        // Columns crowd together towards the poles, so the same rise is steeper from east to west:
        // twice as steep at 60 degrees. The lower bound avoids a division by zero at the poles
        // themselves.
        vertex.Normal = glm::normalize(up - east * slope(1, 0) / std::max(parallel.x, .1f) - north * slope(0, 1));
        Rgb paint = glm::mix(MeadowPaint, JunglePaint, jungle.At(column, row));
        // Later paints cover earlier ones: desert wins over jungle, and snow over both.
        paint = glm::mix(glm::mix(paint, DesertPaint, desert.At(column, row)), Paints::Cream, snow.At(column, row));
        vertex.Tint = Color(paint.x, paint.y, paint.z, 0);
      }
      ground.Vertices.push_back(vertex);

      // Each row is joined to the one after it, and the last has none.
      if (row + 1 == Rows) continue;
      // The last column joins up with the first, so the ball closes without a doubled seam.
      const int here = row * Columns + column, next = row * Columns + (column + 1) % Columns;
      // 240 x 121 gives 29040 vertices, which fit 16 bits. A grid with more than 65536 would not.
      for (const int index : {here, here + Columns, next + Columns, here, next + Columns, next})
        ground.Indices.push_back(static_cast<std::uint16_t>(index));
    }
  }
  return ground;
}

Geometry EarthScenery(const EarthChart& chart) {
  constexpr float Lean = 32;  // Northwards, so that they stand up on the screen.
  Geometry scenery;
  const auto scatter = [&](Shape shape, const std::vector<Vector2>& places) {
    const Geometry piece = Finish(shape.Rotate(X, Lean), 70);
    int count = 0;
    for (const Vector2& place : places) {
      const Vector3 up = OnGlobe(place);
      // Sizes go round .85, 1 and 1.15 in the order of the chart, so the same chart gives the same
      // globe.
      const float size = .85f + .15f * static_cast<float>(count++ % 3);
      // The look direction is the way north along the ground. It has no length at a pole, so
      // places must keep away from there.
      Matrix4 placement = glm::mat4_cast(LookRotation(Axis::Up - up * up.y, up)) * size;
      // Must come after the scaling, which also multiplies the matrix's last element; this sets it
      // back to 1. The piece is sunk by .005 to leave no gap beneath it.
      placement[3] = Vector4(up * (LandRadius - .005f), 1);
      scenery.Merge(piece, placement);
    }
  };
  scatter(ToyPeak(), chart.Peaks);
  scatter(ToyWood(), chart.Woods);
  return scenery;
}

}  // namespace

// Longitude 0 on the equator gives (0, 0, 1), and longitude 90 gives (-1, 0, 0).
Vector3 OnGlobe(Vector2 place) {
  const Vector2 around = OnCircle(place.x), up = OnCircle(place.y);
  return {-up.x * around.y, up.y, up.x * around.x};
}

void EarthChart::Describe(TypeBuilder<EarthChart>& type) {
  type.Field("Coasts", &EarthChart::Coasts);
  type.Field("Deserts", &EarthChart::Deserts);
  type.Field("Jungles", &EarthChart::Jungles);
  type.Field("Snows", &EarthChart::Snows);
  type.Field("Peaks", &EarthChart::Peaks);
  type.Field("Woods", &EarthChart::Woods);
}

void EarthMesh::Describe(TypeBuilder<EarthMesh>& type) {
  type.Base<WorkerMesh>();
  type.Field("Chart", &EarthMesh::Chart);
}

std::function<Geometry()> EarthMesh::Recipe() const {
  // The chart is copied, so the function can run later without reaching back into this mesh.
  return [chart = Chart] {
    Geometry earth;
    earth.AddSubMesh(EarthGround(chart));
    earth.AddSubMesh(EarthScenery(chart));
    return earth;
  };
}

}  // namespace Tevo::Art
