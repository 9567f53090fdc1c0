/*
 * Checks the maths helpers against values worked out by hand: easing and spline curves,
 * interpolation between timed waypoints, overlap tests and ray casts. Most inputs are unit axes,
 * so each component of a result shows the weight of one control point.
 */
#include <gmock/gmock.h>

#include "core/maths/MathUtils.h"

namespace Tevo::Common::MathUtils {
namespace {

// The tolerance applies to the distance between the points, not to each component.
MATCHER_P3(IsNear, x, y, z, "") { return glm::distance(arg, Vector3(x, y, z)) < 1e-4f; }

const Vector3 X(1, 0, 0), Y(0, 1, 0), Z(0, 0, 1), Origin;

TEST(MathUtils, ScalarCurves) {
  EXPECT_FALSE(BlinkState(0));
  EXPECT_TRUE(BlinkState(0.2f));
  EXPECT_TRUE(BlinkState(-0.1f));
  // Ease-in is the cube and is not clamped, so 2 gives 8. With bounds it is 10 + 8 * 0.125 = 11,
  // and ease-out mirrors it: 1 - 0.125 = 0.875.
  EXPECT_FLOAT_EQ(EaseIn(2), 8);
  EXPECT_FLOAT_EQ(EaseIn(10, 18, 0.5f), 11);
  EXPECT_FLOAT_EQ(EaseOut(0.5f), 0.875f);
  EXPECT_FLOAT_EQ(CubicSCurve(0.25f), 0.15625f);
  EXPECT_NEAR(Berp(0, 10, 0.5f), 10.5105f, 1e-3);
  EXPECT_FLOAT_EQ(Berp(0, 10, 3), 10);
  // The weights at one half are 1, 3, 3, 1 over 8: (0 + 24 + 48 + 80) / 8 = 19.
  EXPECT_FLOAT_EQ(CubicBezier(0, 8, 16, 80, 0.5f), 19);
  // The arguments are start, start tangent, end, end tangent: 0.5 * 2 + 0.125 * 8 + 0.5 * 4 -
  // 0.125 * 16 = 2. At 1 the slope is therefore the end tangent, 16.
  EXPECT_FLOAT_EQ(HermiteInterpolate(0.5f, 2, 8, 4, 16), 2);
  EXPECT_FLOAT_EQ(HermiteDerivativeInterpolate(1, 2, 8, 4, 16), 16);
  EXPECT_TRUE(InRange(5, 1, 5));
  EXPECT_FALSE(InRange(1.f, 5.f, 5.5f));
  // Anything below 1 gives 1, and a power of two stays as it is.
  for (const auto& [n, power] : {std::pair{-3, 1}, {2, 2}, {3, 4}, {1000, 1024}}) EXPECT_EQ(NextPowOfTwo(n), power);
}

TEST(MathUtils, ThreePointCurves) {
  EXPECT_THAT(QuadraticBezier(X, Y, Z, 0.5f), IsNear(0.25, 0.5, 0.25));
  EXPECT_THAT(QuadraticInterpolate(0.5f, X, Y, Z), IsNear(0, -0.25, 0));
  EXPECT_THAT(QuadraticInterpolate(7, X, Y, Z), IsNear(0, 0, 0.5));
  // The middle point is reached at 0.5, so 0.25 is halfway through the first half.
  EXPECT_THAT(ThreePointSplineInterpolate(0.25f, X, Y, Z), IsNear(0.5, 0.5625, -0.0625));
  EXPECT_THAT(ThreePointSplineInterpolate(1, X, Y, Z), IsNear(0, 0, 1));
}

TEST(MathUtils, UnevenWaypointsOfASteadyMotionGiveThatMotion) {
  // The place is twice the time at each node, although the gaps last 1, 3 and 1.
  const std::vector<Waypoint> nodes{{0.f * X, 0}, {2.f * X, 1}, {8.f * X, 4}, {10.f * X, 5}};
  using Interpolate = void (*)(float, std::span<const Waypoint>, Vector3&, Vector3&);
  for (const Interpolate interpolate : {Interpolate(LinearInterpolate), Interpolate(CatmulRomInterpolate)}) {
    // The slope is per segment, not per unit of time: 2 * 3 = 6 in the long middle one. Outside
    // the nodes the place stops at the nearest end and the slope is 0.
    for (const auto& [time, place, slope] : {std::array{2.f, 4.f, 6.f}, {.5f, 1, 2}, {-1, 0, 0}, {9, 10, 0}}) {
      Vector3 position, tangent;
      interpolate(time, nodes, position, tangent);
      EXPECT_THAT(position, IsNear(place, 0, 0)) << time;
      EXPECT_THAT(tangent, IsNear(slope, 0, 0)) << time;
    }
  }
}

TEST(MathUtils, SubdivisionLeavesTheLastPointOut) {
  std::vector<Vector3> points{Y};
  CatmulRomSubdivide(std::vector{Origin, X, Y, Z}, 3, points);
  // Three segments of three points each; the Y that was in the output is replaced, not kept.
  ASSERT_EQ(points.size(), 9u);
  EXPECT_THAT(points[6], IsNear(0, 1, 0));
  // The last segment has no neighbour beyond Z, so Z stands in for it.
  EXPECT_EQ(points[8], CatmulRomInterpolate(2 / 3.f, X, Y, Z, Z));
  // Three points are too few to subdivide and come back unchanged.
  CatmulRomSubdivide(std::vector{X, Y, Z}, 3, points);
  EXPECT_EQ(points, (std::vector{X, Y, Z}));
}

TEST(MathUtils, TouchingOverlapsExceptForCapsules) {
  EXPECT_TRUE(LineCircleOverlap({0, 0}, {4, 0}, {2, 1}, 1));
  EXPECT_FALSE(LineCircleOverlap({0, 0}, {4, 0}, {6, 0}, 1));
  EXPECT_FALSE(LineCircleOverlap({0, 0}, {0, 0}, {0, 0}, 1));
  // The box is given by centre and size, so its nearest corner is (1, 1, 0) and the offset (3, 4)
  // has length 5.
  EXPECT_TRUE(SphereAABBOverlap({4, 5, 0}, 5, {Origin, {2, 2, 2}}));
  EXPECT_FALSE(SphereAABBOverlap({4, 5, 0}, 4.9f, {Origin, {2, 2, 2}}));
  // The gap to the capsule's end is 2, the sum of the radii; mere contact does not count here.
  EXPECT_FALSE(SphereCapsuleOverlap({3, 0, 0}, 1, Origin, X, 1));
  EXPECT_TRUE(SphereCapsuleOverlap({3, 0, 0}, 1.1f, Origin, X, 1));
  EXPECT_FALSE(CapsuleCapsuleOverlap(Origin, X, 1, {9, 2, 0}, {9, 2, 1}, 1));
  EXPECT_TRUE(CapsuleCapsuleOverlap(Origin, X, 1.1f, {9, 2, 0}, {9, 2, 1}, 1));
  EXPECT_FALSE(CapsuleCapsuleOverlap(Origin, X, 1, Origin, X, 1));
}

TEST(MathUtils, RaysMeetASphereAtTheFirstPointAhead) {
  constexpr float Miss = -1;
  // With radius 2, a start at -5 enters after 3, and one at -1 is inside and leaves after 3. A
  // start on the surface gives 0 whichever way the ray points.
  const std::tuple<const char*, Vector3, Vector3, float> cases[] = {
      {"ahead", {0, 0, -5}, Z, 3},        {"inside", {0, 0, -1}, Z, 3},        {"behind", {0, 0, 5}, Z, Miss},
      {"beside", {3, 0, -5}, Z, Miss},    {"on it, inward", {0, 0, -2}, Z, 0}, {"on it, outward", {0, 0, 2}, Z, 0},
      {"on it, grazing", {0, 0, 2}, X, 0}};
  for (const auto& [name, origin, direction, expected] : cases) {
    float distance = Miss;
    EXPECT_EQ(RaySphereIntersect(Ray(origin + Y, direction), Y, 2, distance), expected != Miss) << name;
    // On a miss the output keeps the value it came with.
    EXPECT_EQ(distance, expected) << name;
  }
}

}  // namespace
}  // namespace Tevo::Common::MathUtils
