#pragma once

#include "art/kit/Outlines.h"
#include "art/kit/Shape.h"

// The shapes that every model starts from: white, and centred on the origin unless their points are given.
namespace Tevo::Art {

Shape Box(Vector3 size);
/// 108, 300 or 588 triangles for 1, 2 or 3 bevel steps.
Shape RoundedBox(Vector3 size, float radius, int bevelSteps = 1);
/// A box with a chamfered top and no bottom: 18 triangles, for things that come in numbers.
Shape Slab(Vector3 size, float chamfer);
/// The same with a bottom, for what is seen from below.
Shape ClosedSlab(Vector3 size, float chamfer);

/// Turns a profile of (radius, height) points, listed from the bottom up, around the y axis.
Shape Lathe(const Outline& profile, int segments = 16);
Shape Ball(Vector3 radii, int segments = 14);
inline Shape Ball(float radius, int segments = 14) { return Ball(Vector3(radius), segments); }
Shape Capsule(Vector3 from, Vector3 to, float fromRadius, float toRadius, int segments = 12);
inline Shape Capsule(Vector3 from, Vector3 to, float radius, int segments = 12) {
  return Capsule(from, to, radius, radius, segments);
}

/// Gives an outline, which may be concave, a thickness along z.
Shape Extrude(Outline outline, float depth, float bevel = 0);
/// A convex, anticlockwise outline as one face that looks towards -z.
Shape Plate(const Outline& outline);

enum class TubeEnds { Rounded, Open, Joined };

struct TubeStyle {
  int Segments = 8;
  /// Width over thickness; the thickness lies along `Up`.
  float Flatness = 1;
  Vector3 Up{0, 0, 1};
  TubeEnds Ends = TubeEnds::Rounded;
};

/// `radiusAt` is asked with 0 at the start of the path and 1 at its end.
Shape Tube(const Path& path, const std::function<float(float)>& radiusAt, const TubeStyle& style = {});
Shape Tube(const Path& path, float radius, const TubeStyle& style = {});
/// A ring in the xy plane.
Shape Ring(float radius, float tubeRadius, int corners = 28, int segments = 6);

/// A soft board along y, thin along z, with half-widths at equal stations from -y to +y.
Shape Plank(const std::vector<float>& halfWidths, float length, float thickness, float endRounding);

}  // namespace Tevo::Art
