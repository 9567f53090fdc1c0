/*
 * Computes easing values, range checks and points on curves. The Bezier and Hermite templates hold
 * the polynomials once for floats and vectors, and the Catmull-Rom functions work out tangents
 * from neighbouring points and pass them to Hermite. Timed forms go through TimedSegment, which
 * turns a time into a fraction of its segment, and the forms that take a list of waypoints first
 * find that segment with SegmentAt. No state is kept between calls.
 */
#include <bit>

#include "core/maths/MathUtils.h"
#include "platform/types/TypeBuilder.h"

void Tevo::Common::Waypoint::Describe(TypeBuilder<Waypoint>& type) {
  type.Field("p", &Waypoint::p);
  type.Field("t", &Waypoint::t);
}

namespace Tevo::Common::MathUtils {
namespace {

// The four weights add up to 1 for any `t`. At 0.5 they are 1/8, 3/8, 3/8 and 1/8.
template <class Point>
Point Bezier(Point p0, Point p1, Point p2, Point p3, float t) {
  const float s = 1 - t;
  return s * s * s * p0 + 3 * s * s * t * p1 + 3 * s * t * t * p2 + t * t * t * p3;
}

template <class Point>
Point Hermite(float t, Point p0, Point m0, Point p1, Point m1) {
  const float t2 = t * t;
  const float t3 = t2 * t;
  return (2 * t3 - 3 * t2 + 1) * p0 + (t3 - 2 * t2 + t) * m0 + (3 * t2 - 2 * t3) * p1 + (t3 - t2) * m1;
}

// The derivative of Hermite by `t`, term by term, so it gives m0 at 0 and m1 at 1. The two must be
// changed together.
template <class Point>
Point HermiteDerivative(float t, Point p0, Point m0, Point p1, Point m1) {
  const float t2 = t * t;
  return (6 * t2 - 6 * t) * p0 + (3 * t2 - 4 * t + 1) * m0 + (6 * t - 6 * t2) * p1 + (3 * t2 - 2 * t) * m1;
}

/// The stretch of a timed spline between its two middle waypoints.
struct TimedSegment {
  // These are references, so a segment must not outlive its waypoints. Callers that build
  // waypoints from loose arguments use the segment within the same expression.
  const Waypoint &Before, &Start, &End, &After;

  float Duration() const { return End.t - Start.t; }
  float Fraction(float time) const { return (time - Start.t) / Duration(); }
  // The speed between the neighbours, scaled to the segment because Hermite's parameter runs over
  // 0..1. Going from 0 at time 0 to 6 at time 3, with the segment starting at time 1, gives 6 / 3
  // * 2 = 4.
  Vector3 StartTangent() const { return (End.p - Before.p) / (End.t - Before.t) * Duration(); }
  Vector3 EndTangent() const { return (After.p - Start.p) / (After.t - Start.t) * Duration(); }
  Vector3 PositionAt(float time) const { return Hermite(Fraction(time), Start.p, StartTangent(), End.p, EndTangent()); }
  Vector3 TangentAt(float time) const {
    return HermiteDerivative(Fraction(time), Start.p, StartTangent(), End.p, EndTangent());
  }
};

// Indexes past either end give the end item, which stands in for a missing neighbour. The list
// must not be empty.
template <class Item>
const Item& NearestTo(std::span<const Item> items, std::ptrdiff_t index) {
  return items[std::clamp<std::ptrdiff_t>(index, 0, std::ssize(items) - 1)];
}

TimedSegment SegmentAt(float time, std::span<const Waypoint> nodes) {
  const auto isEarlier = [&](const Waypoint& node) { return node.t < time; };
  // A binary search for the first node not earlier than `time`, so nodes must be ordered by `t`.
  // With times 0, 1, 2, 3 and a time of 1.5 it finds 2, and the segment runs from node 1 to node
  // 2. Past the ends, clamping makes Start and End the same node.
  const std::ptrdiff_t end = std::partition_point(nodes.begin(), nodes.end(), isEarlier) - nodes.begin();
  return {NearestTo(nodes, end - 2), NearestTo(nodes, end - 1), NearestTo(nodes, end), NearestTo(nodes, end + 1)};
}

}  // namespace

bool BlinkState(float time) { return glm::fract(3 * time) > 0.5f; }

float EaseIn(float t) { return t * t * t; }

// EaseIn shifted and raised, so that it is fast first: 0.5 gives -0.125 + 1 = 0.875.
float EaseOut(float t) { return EaseIn(t - 1) + 1; }

float EaseIn(float from, float to, float t) { return Lerp(from, to, EaseIn(Clamp01(t))); }

float CubicSCurve(float t) {
  t = Clamp01(t);
  return t * t * (3 - 2 * t);
}

float SmootherStep(float from, float to, float t) {
  t = Clamp01(t);
  // The polynomial has no slope and no curvature at 0 and 1, so motion starts and stops smoothly.
  return Lerp(from, to, t * t * t * (t * (6 * t - 15) + 10));
}

float Berp(float start, float end, float t) {
  t = Clamp01(t);
  // The clamp above keeps 1 - t from going negative, where this power would be NaN. The swing is
  // zero at both ends, so the curve meets `start` and `end`.
  const float swing = std::sin(Pi * t * (0.2f + 2.5f * t * t * t)) * std::pow(1 - t, 2.2f);
  // The factor passes 1 on the way, to about 1.05 at 0.5, so the interpolation must not clamp.
  return LerpUnclamped(start, end, (swing + t) * (1 + 1.2f * (1 - t)));
}

bool InRange(int from, int to, int value) { return std::min(from, to) <= value && value <= std::max(from, to); }

bool InRange(float from, float to, float value) {
  return from < to ? from <= value && value <= to : to <= value && value <= from;
}

// Zero and negative numbers are raised to 1 before the cast, which would turn a negative into a
// huge unsigned. 5 gives 8, and 8 stays 8.
int NextPowOfTwo(int n) { return static_cast<int>(std::bit_ceil(static_cast<unsigned>(std::max(n, 1)))); }

Vector3 QuadraticBezier(Vector3 p0, Vector3 p1, Vector3 p2, float t) {
  const float s = 1 - t;
  return s * s * p0 + 2 * s * t * p1 + t * t * p2;
}

float CubicBezier(float p0, float p1, float p2, float p3, float t) { return Bezier(p0, p1, p2, p3, t); }

Vector3 CubicBezier(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) { return Bezier(p0, p1, p2, p3, t); }

float HermiteInterpolate(float t, float p0, float m0, float p1, float m1) { return Hermite(t, p0, m0, p1, m1); }

Vector3 HermiteInterpolate(float t, Vector3 p0, Vector3 m0, Vector3 p1, Vector3 m1) {
  return Hermite(t, p0, m0, p1, m1);
}

float HermiteDerivativeInterpolate(float t, float p0, float m0, float p1, float m1) {
  return HermiteDerivative(t, p0, m0, p1, m1);
}

Vector3 HermiteDerivativeInterpolate(float t, Vector3 p0, Vector3 m0, Vector3 p1, Vector3 m1) {
  return HermiteDerivative(t, p0, m0, p1, m1);
}

Vector3 QuadraticInterpolate(float t, Vector3 p0, Vector3 p1, Vector3 p2) {
  t = Clamp01(t);
  return (t - 0.5f) * (t - 1) * p0 + t * (t - 1) * p1 + t * (t - 0.5f) * p2;
}

Vector3 ThreePointSplineInterpolate(float t, Vector3 p0, Vector3 p1, Vector3 p2) {
  t = Clamp01(t);
  // Each half is stretched to 0..1, so 0.25 is the middle of the stretch from p0 to p1. The end
  // points are doubled as the missing outer neighbours.
  return t < 0.5f ? CatmulRomInterpolate(2 * t, p0, p0, p1, p2) : CatmulRomInterpolate(2 * (t - 0.5f), p0, p1, p2, p2);
}

Vector3 CatmulRomInterpolate(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) {
  return Hermite(t, p1, (p2 - p0) * 0.5f, p2, (p3 - p1) * 0.5f);
}

Vector3 CatmulRomInterpolate(float t, Vector3 p0, float t0, Vector3 p1, float t1, Vector3 p2, float t2, Vector3 p3,
                             float t3) {
  // Fraction divides by t2 - t1, so these two times must differ.
  return TimedSegment{{p0, t0}, {p1, t1}, {p2, t2}, {p3, t3}}.PositionAt(t);
}

Vector3 CatmulRomInterpolate(float t, const Waypoint& w0, const Waypoint& w1, const Waypoint& w2, const Waypoint& w3) {
  return TimedSegment{w0, w1, w2, w3}.PositionAt(t);
}

Vector3 CatmulRomDerivativeInterpolate(float t, Vector3 p0, float t0, Vector3 p1, float t1, Vector3 p2, float t2,
                                       Vector3 p3, float t3) {
  return TimedSegment{{p0, t0}, {p1, t1}, {p2, t2}, {p3, t3}}.TangentAt(t);
}

void CatmulRomInterpolate(float t, std::span<const Waypoint> nodes, Vector3& position, Vector3& tangent) {
  if (nodes.size() < 2) return;
  const TimedSegment segment = SegmentAt(t, nodes);
  // In an ordered list this holds at or before the first node's time and after the last one's. It
  // must be tested before PositionAt and TangentAt, which would divide by zero.
  const bool isBeyondTheEnds = segment.Duration() == 0;
  position = isBeyondTheEnds ? segment.Start.p : segment.PositionAt(t);
  tangent = isBeyondTheEnds ? Vector3() : segment.TangentAt(t);
}

void LinearInterpolate(float t, std::span<const Waypoint> nodes, Vector3& position, Vector3& tangent) {
  if (nodes.size() < 2) return;
  const TimedSegment segment = SegmentAt(t, nodes);
  position = Lerp(segment.Start.p, segment.End.p, InverseLerp(segment.Start.t, segment.End.t, t));
  // The plain difference between the nodes, not divided by time. Beyond the ends both are the same
  // node, which makes it zero.
  tangent = segment.End.p - segment.Start.p;
}

void CatmulRomSubdivide(std::span<const Vector3> inPoints, int segmentSlices, std::vector<Vector3>& outPoints) {
  if (inPoints.size() < 4) return outPoints.assign(inPoints.begin(), inPoints.end());
  // `inPoints` must not view `outPoints`, since clearing and growing that vector would pull the
  // input away.
  outPoints.clear();
  for (std::ptrdiff_t start = 0; start + 1 < std::ssize(inPoints); ++start) {
    for (int slice = 0; slice < segmentSlices; ++slice) {
      // Stays below 1, so a joint comes only from the segment it starts and is not doubled. Four
      // points with 3 slices give 9 points; with no slices the result is empty.
      const float t = static_cast<float>(slice) / static_cast<float>(segmentSlices);
      outPoints.push_back(CatmulRomInterpolate(t, NearestTo(inPoints, start - 1), inPoints[start], inPoints[start + 1],
                                               NearestTo(inPoints, start + 2)));
    }
  }
}

}  // namespace Tevo::Common::MathUtils
