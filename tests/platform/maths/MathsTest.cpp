/*
 * Pins down the conventions of the maths types with small worked cases: angles in degrees, the
 * order of turns, which edges belong to a shape, and what comes out for empty, huge or undefined
 * input. The cases are plain calls without an engine, apart from the random numbers, whose tests
 * run on the engine fixture. Results of rotations are compared by distance, since rounding keeps
 * them from being exact.
 */
#include <gmock/gmock.h>

#include <climits>
#include <set>

#include "harness/EngineTest.h"
#include "platform/base/Errors.h"
#include "platform/maths/Bounds.h"
#include "platform/maths/Curve.h"
#include "platform/maths/Gradient.h"
#include "platform/maths/Noise.h"
#include "platform/maths/Random.h"
#include "platform/maths/Ray.h"
#include "platform/maths/Rect.h"
#include "platform/maths/Rotation.h"
#include "platform/maths/SmoothDamp.h"

namespace Platform {
namespace {

// Accepts a vector less than 0.001 away from the given point and prints the real coordinates when
// it fails.
MATCHER_P3(IsNear, x, y, z, "") {
  *result_listener << arg.x << ", " << arg.y << ", " << arg.z;
  return glm::distance(arg, Vector3(x, y, z)) < 1e-3f;
}

TEST(Scalar, WrapsAndTurnsTheShortWay) {
  EXPECT_FLOAT_EQ(Repeat(-1, 4), 3);
  EXPECT_FLOAT_EQ(PingPong(5, 4), 3);
  EXPECT_FLOAT_EQ(DeltaAngle(350, 10), 20);
  EXPECT_FLOAT_EQ(DeltaAngle(10, 350), -20);
  // The short way from 350 to 10 is 20 degrees. The factor 2 is held to 1, which gives 370, and
  // the result is not wrapped back to 10.
  EXPECT_FLOAT_EQ(LerpAngle(350, 10, 2), 370);
}

TEST(Scalar, RoundsHalvesToEvenAndSaturates) {
  const std::pair<float, int> cases[] = {{0.5f, 0},        {1.5f, 2},         {2.5f, 2}, {-2.5f, -2},
                                         {1e20f, INT_MAX}, {-1e20f, INT_MIN}, {NAN, 0}};
  for (const auto& [value, rounded] : cases) EXPECT_EQ(RoundToInt(value), rounded) << value;
}

TEST(Scalar, ApproximatelyIsRelative) {
  EXPECT_TRUE(Approximately(0, 0));
  EXPECT_TRUE(Approximately(1e6f, 1e6f + 0.5f));
  // The tolerance shrinks with the numbers, so next to zero even a tiny difference counts.
  EXPECT_FALSE(Approximately(0, 1e-20f));
}

TEST(VectorMaths, VectorsWithoutLengthGiveZeroAndNoNaN) {
  EXPECT_EQ(Normalized(Vector3()), Vector3());
  EXPECT_EQ(Project(Axis::Up, Vector3()), Vector3());
  EXPECT_EQ(MoveTowards(Axis::Up, Axis::Up, 0), Axis::Up);
  EXPECT_EQ(Angle(Vector3(), Axis::Back), 0);
  EXPECT_EQ(LookRotation(Vector3()), Quaternion());
}

TEST(Rotation, EulerAnglesApplyZThenXThenY) {
  EXPECT_THAT(FromEuler(0, 90, 0) * Axis::Forward, IsNear(1, 0, 0));
  EXPECT_THAT(FromEuler(90, 0, 0) * Axis::Forward, IsNear(0, -1, 0));
  // Right is turned by Z to up, then by X to forward, then by Y to right again. Another order
  // would end elsewhere.
  EXPECT_THAT(FromEuler(90, 90, 90) * Axis::Right, IsNear(1, 0, 0));
  EXPECT_FLOAT_EQ(SignedAngle(Axis::Forward, Axis::Right, Axis::Up), 90);
}

TEST(Rotation, EulerAnglesReadBackInAFullCircle) {
  EXPECT_THAT(ToEuler(FromEuler(-30, 200, 45)), IsNear(330, 200, 45));
  EXPECT_THAT(ToEuler(FromEuler(0, -90, 0)), IsNear(0, 270, 0));
  // Looking straight down, turn and roll share one axis and only their difference is left: 50 - 20
  // = 30, reported as turn with no roll.
  EXPECT_THAT(ToEuler(FromEuler(90, 50, 20)), IsNear(90, 30, 0));
}

TEST(Rotation, LooksAlongEveryDirection) {
  // Up and down run along the usual up vector, which then gives no sideways axis, and back is
  // opposite to forward, where the axis of the half turn is not determined.
  for (const Vector3& direction : {Vector3(1, 2, 3), Axis::Up, Axis::Down, Axis::Back}) {
    const Vector3 unit = Normalized(direction);
    EXPECT_THAT(LookRotation(direction) * Axis::Forward, IsNear(unit.x, unit.y, unit.z));
    EXPECT_THAT(FromToRotation(Axis::Forward, direction) * Axis::Forward, IsNear(unit.x, unit.y, unit.z));
  }
  EXPECT_THAT(LookRotation(Axis::Back) * Axis::Up, IsNear(0, 1, 0));
}

TEST(SmoothDamp, FollowsTheSameSpringAtEveryFrameRate) {
  for (const int steps : {1, 10, 100}) {
    float value = 0, velocity = 0;
    for (int i = 0; i < steps; ++i) value = SmoothDamp(value, 1, velocity, 1, 1.f / steps);
    // This is the exact path of a critically damped spring starting at rest: 1 - (1 + 2t)e^(-2t),
    // about 0.594 at t = 1. One large step must land there as well as a hundred small ones.
    EXPECT_NEAR(value, 1 - 3 * std::exp(-2.f), 1e-4f) << steps;
  }
}

TEST(SmoothDamp, NeverPassesTheTargetAndDoesNotWrapAngles) {
  float velocity = 1000;
  // At a speed of 1000 the value would shoot far past 1 within 0.1 seconds. It stops at the target
  // instead and loses its speed, which the angle below then starts from.
  EXPECT_EQ(SmoothDamp(0, 1, velocity, 1, 0.1f), 1);
  EXPECT_EQ(velocity, 0);
  EXPECT_NEAR(SmoothDampAngle(350, 10, velocity, 0.1f, 5), 370, 1e-3f);
}

TEST(Color, ReadsAndWritesTexts) {
  const std::pair<const char*, const char*> cases[] = {{"#f80", "FF8800FF"},
                                                       {"#F808", "FF880088"},
                                                       {"#12ab34", "12AB34FF"},
                                                       {"#12AB3400", "12AB3400"},
                                                       {"Red", "FF0000FF"}};
  for (const auto& [text, digits] : cases) EXPECT_EQ(ToHexRgba(ParseColor(text).value()), digits);
  // The text "#-10000" has the right length and would pass a number parser that accepts a sign;
  // "reddish" merely begins with a colour's name.
  for (const char* text : {"", "#", "#12345", "FF0000", "#GG0000", "#-10000", "reddish"})
    EXPECT_FALSE(ParseColor(text));
  // Channels are held to 0 and 1 before scaling, and 0.5 * 255 = 127.5 rounds to 128, which is 80
  // in hexadecimal.
  EXPECT_EQ(ToHexRgb({0.5f, 2, -1}), "80FF00");
}

TEST(Curve, FollowsTangentsAndHoldsItsEnds) {
  EXPECT_FLOAT_EQ(Curve().Evaluate(0.3f), 0.3f);
  // The first two keys span the parabola 2t - t², so 0.5 gives 0.75 and 1 gives 1. The infinite
  // tangent turns the last stretch into a jump: 2.9 still has the value 0, and 3 has 5.
  const Curve arc{{{0, 0, 2, 2}, {2, 0, -2, -2}, {3, 5, Infinity, 0}}};
  const std::pair<float, float> cases[] = {{-1, 0}, {0.5f, 0.75f}, {1, 1}, {2.9f, 0}, {3, 5}, {9, 5}};
  for (const auto& [time, value] : cases) EXPECT_FLOAT_EQ(arc.Evaluate(time), value) << time;
  const Curve empty{.Keys = {}};
  EXPECT_EQ(empty.Evaluate(1), 0);
  EXPECT_THROW(empty.LastKey(), OutOfRangeError);
}

TEST(Gradient, BlendsBetweenKeys) {
  const Gradient gradient{{{0.5f, Colors::Red}, {1, Colors::Blue}}};
  EXPECT_EQ(gradient.Evaluate(0), Colors::Red);
  EXPECT_EQ(gradient.Evaluate(0.75f), Color(0.5f, 0, 0.5f));
  EXPECT_EQ(gradient.Evaluate(2), Colors::Blue);
}

TEST(Shapes, EdgesOverlapsAndTurnedBounds) {
  const Rect rect{0, 0, 2, 2};
  EXPECT_TRUE(rect.Contains({0, 0}));
  EXPECT_FALSE(rect.Contains({2, 1}));
  EXPECT_FALSE(rect.Overlaps({2, 0, 1, 1}));
  // The widths share 1 to 2, but the heights 0 to 2 and 5 to 6 do not meet, so the height is held
  // at 0 instead of turning negative.
  EXPECT_EQ(rect.Intersection({1, 5, 4, 1}).Size(), Vector2(1, 0));

  // A quarter turn about Y swaps the sizes along X and Z and carries the centre from Z to X.
  const Bounds turned = Bounds{{0, 0, 1}, {2, 4, 6}}.Transformed(glm::mat4_cast(FromEuler(0, 90, 0)));
  EXPECT_THAT(turned.Center, IsNear(1, 0, 0));
  EXPECT_THAT(turned.Size, IsNear(6, 4, 2));
}

TEST(Noise, IsSmoothAndUsesItsRange) {
  float lowest = 1, highest = 0, previous = PerlinNoise(-50, 0.5f);
  for (float x = -50; x < 50; x += 0.01f) {
    const float value = PerlinNoise(x, 0.5f);
    // Neighbouring samples lie 0.01 apart, so a jump at the border of a noise cell, or on passing
    // zero, would show here.
    ASSERT_NEAR(value, previous, 0.03f) << x;
    lowest = std::min(lowest, value), highest = std::max(highest, value), previous = value;
  }
  EXPECT_LT(lowest, 0.2f);
  EXPECT_GT(highest, 0.8f);
}

using RandomTest = Harness::EngineTest;

TEST_F(RandomTest, RepeatsFromASeedAndLeavesOutTheUpperInteger) {
  Random::Seed(7);
  const float first = Random::Value();
  EXPECT_NE(Random::Value(), first);
  Random::Seed(7);
  EXPECT_EQ(Random::Value(), first);

  std::set<int> seen;
  for (int i = 0; i < 200; ++i) seen.insert(Random::Range(-1, 2));
  EXPECT_THAT(seen, testing::ElementsAre(-1, 0, 1));
  // An empty range gives its lower end.
  EXPECT_EQ(Random::Range(4, 4), 4);
  // The width of this range does not fit into an int.
  EXPECT_LT(Random::Range(INT_MIN, INT_MAX), INT_MAX);
}

}  // namespace
}  // namespace Platform
