/*
 * Checks the solids from which models are built against figures worked out by hand. Volumes show
 * that a surface is closed and faces outwards, painted areas show where paint was cut, and vertex
 * counts show which corners the finishing step shares.
 */
#include <gtest/gtest.h>

#include "art/kit/Finish.h"
#include "art/kit/Solids.h"
#include "platform/maths/Scalar.h"

namespace Tevo::Art {
namespace {

/// Right only for a closed shape whose faces all look outwards. Measured from off-centre, so that holes show.
float VolumeOf(const Shape& shape) {
  // Adds up signed pyramids from one point to each triangle. The normal's length is twice the
  // triangle's area, so a third of height times area becomes a sixth.
  float volume = 0;
  for (const Triangle& triangle : shape.Triangles)
    volume += glm::dot(triangle.Centre() - Vector3(7, -5, 9), triangle.AreaNormal()) / 6;
  return volume;
}

// Looks at the first corner only, so the result holds only when no triangle carries two paints.
float AreaPainted(const Shape& shape, Rgb paint) {
  float area = 0;
  for (const Triangle& triangle : shape.Triangles)
    if (Rgb(triangle.Corners[0].Paint) == paint) area += glm::length(triangle.AreaNormal()) / 2;
  return area;
}

TEST(Kit, SolidsAreClosedAndFaceOutwards) {
  const Outline letterL{{0, 0}, {0, 3}, {1, 3}, {1, 1}, {3, 1}, {3, 0}};
  // The rounded box is a core of 2 x 2 x 2 = 8, six slabs of 4, twelve quarter cylinders making 6
  // Pi, and eight corners making one ball. The tolerance of 3% leaves room for flat facets.
  const struct {
    const char* Name;
    Shape Solid;
    float Volume;
  } rows[] = {
      {"box", Box({2, 3, 4}), 24},
      {"rounded box", RoundedBox({4, 4, 4}, 1, 3), 8 + 24 + 6 * Pi + 4 * Pi / 3},
      {"slab", ClosedSlab({4, 2, 4}, .1f), 32},
      {"ball", Ball({1, 2, 3}, 40), 8 * Pi},
      {"capsule", Capsule({1, 1, 1}, {1, 4, 5}, 1, 40), 5 * Pi + 4 * Pi / 3},
      {"concave clockwise outline", Extrude(letterL, 2), 10},
      {"bevelled outline", Extrude(Rectangle(4, 4), 2, .1f), 32},
      {"tube", Tube({{0, 0, 0}, {20, 0, 0}}, 1, {.Segments = 40, .Flatness = 2}), 42 * Pi},
      {"ring", Ring(5, 1, 60, 40), 10 * Pi * Pi},
      {"plank", Plank({2, 2, 2}, 10, 1, .1f), 36},
      {"mirrored", Box({1, 1, 1}).Move(3, 0, 0).Mirror(), 2},
      {"dipped and sliced", Box({2, 3, 40}).Dip(.2f, Paints::Ink, {.3f, .1f}).Slice(7), 240},
  };
  for (const auto& row : rows) EXPECT_NEAR(VolumeOf(row.Solid), row.Volume, row.Volume * .03f) << row.Name;
}

TEST(Kit, PaintLinesCutThroughTriangles) {
  const Shape cube = Box({2, 2, 2});
  // The cube reaches from -1 to 1, so a dip up to -0.5 paints the bottom, 4, and a strip 0.5 high
  // around a girth of 8.
  EXPECT_NEAR(AreaPainted(Shape(cube).Dip(-.5f, Paints::Coral), Paints::Coral), 4 + 8 * .5f, 1e-4);
  EXPECT_NEAR(AreaPainted(Shape(cube).Band(X, -.25f, .5f, Paints::Mint), Paints::Mint), 8 * .75f, 1e-4);
  EXPECT_NEAR(AreaPainted(Shape(cube).Carve([](Vector3 point) { return point.z; }), Rgb(1)), 12, 1e-4);
}

TEST(Kit, FinishingKeepsCreasesAndSmoothsCurves) {
  // Six faces with four corners each: a corner is not shared across a crease, since it needs three
  // normals.
  EXPECT_EQ(Finish(Box({1, 2, 3})).Vertices.size(), 24u);
  const Geometry ball = Finish(Ball(2, 16));
  // Seven rings of 16 vertices and the two poles.
  EXPECT_EQ(ball.Vertices.size(), 7u * 16 + 2);
  for (const Vertex& vertex : ball.Vertices) EXPECT_GT(glm::dot(vertex.Normal, vertex.Position / 2.f), .99f);
}

TEST(Kit, PartsThatTouchKeepTheirOwnBones) {
  // The boxes meet at a face, yet all 2 x 24 vertices must remain, because merged ones could
  // follow only one part. Each box has 12 triangles, so the first 36 indices belong to bone 2.
  const Geometry limb = FinishRigged(Box({1, 1, 1}).Follow(2).Add(Box({1, 1, 1}).Move(0, 1, 0).Follow(5)));
  ASSERT_EQ(limb.Skin.size(), 48u);
  for (std::size_t i = 0; i < limb.Indices.size(); ++i) EXPECT_EQ(limb.Skin[limb.Indices[i]].Bones[0], i < 36 ? 2 : 5);
}

}  // namespace
}  // namespace Tevo::Art
