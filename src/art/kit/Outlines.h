#pragma once

#include <vector>

#include "platform/fwd.h"
#include "platform/maths/Vector.h"

namespace Tevo::Art {

/// A closed polygon in the xy plane.
using Outline = std::vector<Vector2>;
/// A line of points through space.
using Path = std::vector<Vector3>;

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

/// A smooth line through all the points, with `steps` pieces between neighbours.
Path Smooth(const Path& points, int steps);
Path ToPath(const Outline& outline);

}  // namespace Tevo::Art
