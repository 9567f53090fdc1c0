#pragma once

#include <vector>

#include "platform/fwd.h"
#include "platform/maths/Vector.h"

namespace Tevo::Art {

/// A closed polygon in the xy plane.
using Outline = std::vector<Vector2>;
/// A line of points through space.
using Path = std::vector<Vector3>;

/// While one lives, whatever its thread models gets only this share of the corners that make round things round. The
/// same model, built once more, then serves for a look from afar.
class CoarseModelling {
 public:
  explicit CoarseModelling(float share);
  CoarseModelling(const CoarseModelling&) = delete;
  ~CoarseModelling();

  static bool IsOn();
  /// How many steps an arc gets that asks for so many; at least one.
  static int StepsFor(int wanted);
  /// The same for the corners of a closed ring, of which it keeps at least five, if it has them.
  static int CornersFor(int wanted);
  /// The steepest edge that still looks smooth, when round things have so few corners.
  static float CreaseFor(float degrees);

 private:
  float _before;
};

/// The point at this angle on the circle of radius 1, counted from +x towards +y.
Vector2 OnCircle(float degrees);

/// Replaces each corner by an arc of `steps` pieces.
Outline Fillet(const Outline& outline, float radius, int steps = 3);
Outline Rectangle(float width, float height);
/// A rectangle whose top is a half circle.
Outline Arch(float width, float height, int steps = 4);
Outline Disc(float radius, int corners = 20);
Outline Star(int points, float outerRadius, float innerRadius);
/// Points up.
Outline Chevron(float width, float height, float thickness);
/// Appends an elliptical arc, both ends included.
void AppendArc(Outline& outline, Vector2 centre, Vector2 radii, float fromDegrees, float toDegrees, int steps);

/// A smooth line through all the points, with `steps` pieces between neighbours, also in coarse modelling.
Path Smooth(const Path& points, int steps);
Path ToPath(const Outline& outline);

}  // namespace Tevo::Art
