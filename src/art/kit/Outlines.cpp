/*
 * Makes the flat outlines and the lines in space from which solids are built. CoarseModelling sets
 * a share for the current thread, and Fillet, Disc and AppendArc ask it how many points to spend.
 * Closed outlines do not repeat their first point.
 */
#include "art/kit/Outlines.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Tevo::Art {
namespace {

// One for each thread, so that building a coarse model on one does not thin out the models of
// another.
thread_local float shareOfCorners = 1;

}  // namespace

// Remembers the earlier share and puts it back at the end of the scope, so scopes can be nested.
CoarseModelling::CoarseModelling(float share) : _before(std::exchange(shareOfCorners, share)) {}
CoarseModelling::~CoarseModelling() { shareOfCorners = _before; }

bool CoarseModelling::IsOn() { return shareOfCorners < 1; }

// At least 1, because callers divide by the result.
int CoarseModelling::StepsFor(int wanted) { return std::max(1, int(std::lround(wanted * shareOfCorners))); }

// Never fewer than 5, unless fewer were wanted: at a share of .1, 28 corners become 5, while 4
// stay 4.
int CoarseModelling::CornersFor(int wanted) {
  return std::max(std::min(wanted, 5), int(std::lround(wanted * shareOfCorners)));
}

// Fewer corners mean sharper bends, so the limit widens: at half the share, 52 degrees would
// become 104 and is capped at 80, which keeps right angles sharp.
float CoarseModelling::CreaseFor(float degrees) { return std::min(degrees / shareOfCorners, 80.f); }

Vector2 OnCircle(float degrees) { return {std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees))}; }

// Replaces each corner with a quadratic curve of steps + 1 points that has the old corner as its
// control point. Neighbouring points must differ, for their distance is normalized.
Outline Fillet(const Outline& outline, float radius, int steps) {
  steps = CoarseModelling::StepsFor(steps);
  Outline rounded;
  const std::size_t count = outline.size();
  for (std::size_t i = 0; i < count; ++i) {
    const Vector2 corner = outline[i];
    const Vector2 back = outline[(i + count - 1) % count] - corner, ahead = outline[(i + 1) % count] - corner;
    // With at most .48 of an edge used from either end, two roundings cannot overlap: on an edge
    // of length 1, a radius of .6 is cut to .48.
    const float reach = std::min(radius, .48f * std::min(glm::length(back), glm::length(ahead)));
    const Vector2 start = corner + glm::normalize(back) * reach, end = corner + glm::normalize(ahead) * reach;
    for (int step = 0; step <= steps; ++step) {
      const float t = float(step) / steps;
      rounded.push_back(glm::mix(glm::mix(start, corner, t), glm::mix(corner, end, t), t));
    }
  }
  return rounded;
}

Outline Rectangle(float width, float height) {
  const float x = width / 2, y = height / 2;
  return {{-x, -y}, {x, -y}, {x, y}, {-x, y}};
}

Outline Arch(float width, float height, int steps) {
  Outline arch{{-width / 2, -height / 2}, {width / 2, -height / 2}};
  // The round top has half the width as its radius, so its centre lies that far below the upper
  // edge.
  AppendArc(arch, {0, (height - width) / 2}, Vector2(width / 2), 0, 180, steps);
  return arch;
}

Outline Disc(float radius, int corners) {
  corners = CoarseModelling::CornersFor(corners);
  Outline disc;
  for (int i = 0; i < corners; ++i) disc.push_back(OnCircle(360.f * i / corners) * radius);
  return disc;
}

Outline Star(int points, float outerRadius, float innerRadius) {
  Outline star;
  for (int i = 0; i < 2 * points; ++i)
    star.push_back(OnCircle(90 + 180.f * i / points) * (i % 2 ? innerRadius : outerRadius));
  return star;
}

Outline Chevron(float width, float height, float thickness) {
  const float x = width / 2, y = height / 2;
  return Fillet({{-x, -y}, {0, y - thickness}, {x, -y}, {x, thickness - y}, {0, y}, {-x, thickness - y}}, thickness / 4,
                2);
}

// Both ends are included, which makes steps + 1 points; a full turn thus repeats its first point.
void AppendArc(Outline& outline, Vector2 centre, Vector2 radii, float fromDegrees, float toDegrees, int steps) {
  steps = CoarseModelling::StepsFor(steps);
  for (int i = 0; i <= steps; ++i)
    outline.push_back(centre + radii * OnCircle(glm::mix(fromDegrees, toDegrees, float(i) / steps)));
}

// The line passes through the given points, of which there must be at least one. The ends stand in
// for their missing neighbours. Eight points with 5 steps give 7 * 5 + 1 = 36.
Path Smooth(const Path& points, int steps) {
  const int last = int(points.size()) - 1;
  Path line;
  for (int i = 0; i < last; ++i) {
    const Vector3 a = points[std::max(i - 1, 0)], b = points[i], c = points[i + 1], d = points[std::min(i + 2, last)];
    for (int step = 0; step < steps; ++step) {
      const float t = float(step) / steps;  // Catmull-Rom.
      line.push_back(b + .5f * t * (c - a + t * (2.f * a - 5.f * b + 4.f * c - d + t * (3.f * (b - c) + d - a))));
    }
  }
  line.push_back(points.back());
  return line;
}

Path ToPath(const Outline& outline) {
  Path path;
  for (const Vector2& point : outline) path.emplace_back(point, 0);
  return path;
}

}  // namespace Tevo::Art
