#pragma once

#include <span>
#include <vector>

#include "platform/fwd.h"
#include "platform/maths/Bounds.h"
#include "platform/maths/Ray.h"

namespace Tevo::Common {

/// A position at a time. Lists of waypoints are ordered by `t`.
struct Waypoint {
  Vector3 p;
  float t = 0;

  void CopyFrom(const Waypoint& other) { *this = other; }
  static void Describe(TypeBuilder<Waypoint>& type);
};

/// Pure functions. `t` is the curve parameter; only where it says so is it clamped to 0..1.
namespace MathUtils {

/// Blinks three times a second, off in the first half of each period.
bool BlinkState(float time);
float EaseIn(float t);
float EaseOut(float t);
// These four clamp.
float EaseIn(float from, float to, float t);
float CubicSCurve(float t);
float SmootherStep(float from, float to, float t);
/// Overshoots the end and swings in on it.
float Berp(float start, float end, float t);

/// Bounds included, in either order.
bool InRange(int from, int to, int value);
bool InRange(float from, float to, float value);
/// For `n` up to 2^30.
int NextPowOfTwo(int n);

Vector3 QuadraticBezier(Vector3 p0, Vector3 p1, Vector3 p2, float t);
float CubicBezier(float p0, float p1, float p2, float p3, float t);
Vector3 CubicBezier(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t);
float HermiteInterpolate(float t, float p0, float m0, float p1, float m1);
Vector3 HermiteInterpolate(float t, Vector3 p0, Vector3 m0, Vector3 p1, Vector3 m1);
float HermiteDerivativeInterpolate(float t, float p0, float m0, float p1, float m1);
Vector3 HermiteDerivativeInterpolate(float t, Vector3 p0, Vector3 m0, Vector3 p1, Vector3 m1);
/// Clamps. Its weights do not add up to 1, so it does not pass through the points.
Vector3 QuadraticInterpolate(float t, Vector3 p0, Vector3 p1, Vector3 p2);
/// Clamps. Passes through the points at 0, a half and 1.
Vector3 ThreePointSplineInterpolate(float t, Vector3 p0, Vector3 p1, Vector3 p2);

// Catmull-Rom splines run from the second point to the third. In the timed forms `t` is a time.
Vector3 CatmulRomInterpolate(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3);
Vector3 CatmulRomInterpolate(float t, Vector3 p0, float t0, Vector3 p1, float t1, Vector3 p2, float t2, Vector3 p3,
                             float t3);
Vector3 CatmulRomInterpolate(float t, const Waypoint& w0, const Waypoint& w1, const Waypoint& w2, const Waypoint& w3);
/// The change over the whole segment, not over one unit of time.
Vector3 CatmulRomDerivativeInterpolate(float t, Vector3 p0, float t0, Vector3 p1, float t1, Vector3 p2, float t2,
                                       Vector3 p3, float t3);

// Beyond the ends of the list these give the end's point and no tangent. With fewer than two nodes they write nothing.
void CatmulRomInterpolate(float t, std::span<const Waypoint> nodes, Vector3& position, Vector3& tangent);
void LinearInterpolate(float t, std::span<const Waypoint> nodes, Vector3& position, Vector3& tangent);

/// Gives `segmentSlices` points for each segment, which leaves the last point out. Fewer than four points are copied.
void CatmulRomSubdivide(std::span<const Vector3> inPoints, int segmentSlices, std::vector<Vector3>& outPoints);

// Touching counts as overlapping for these three, but not for capsules.
bool CirclePointOverlap(Vector2 point, Vector2 center, float radius);
bool LineCircleOverlap(Vector2 start, Vector2 end, Vector2 center, float radius);
bool SphereAABBOverlap(Vector3 center, float radius, const Bounds& box);
bool SphereCapsuleOverlap(Vector3 center, float radius, Vector3 axisStart, Vector3 axisEnd, float capsuleRadius);
/// Takes the axes for endless lines; parallel ones never overlap.
bool CapsuleCapsuleOverlap(Vector3 firstStart, Vector3 firstEnd, float firstRadius, Vector3 secondStart,
                           Vector3 secondEnd, float secondRadius);

/// On a hit, `distance` becomes that of the first surface point ahead; otherwise it stays.
bool RaySphereIntersect(const Ray& ray, Vector3 center, float radius, float& distance);
/// For a sphere around the origin.
bool RaySphereIntersect(const Ray& ray, float radius, float& distance);

}  // namespace MathUtils
}  // namespace Tevo::Common
