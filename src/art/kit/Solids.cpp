/*
 * Builds solids as white triangles, mostly by drawing loops of points and letting Loft cover the
 * gaps between them. Lathe turns a profile into loops, and Ball and Capsule only supply the
 * profile; Tube carries a circle along a path, and Extrude stacks copies of an outline along z.
 * Boxes come from GridBox instead, which can bend its flat grids. The direction in which a loop or
 * outline runs decides which way the faces look, so it has to be right before Loft, Inset or Fill
 * sees it.
 */
#include "art/kit/Solids.h"

#include <algorithm>
#include <cmath>

namespace Tevo::Art {
namespace {

/// Covers the gaps between closed loops of equally many points.
Shape Loft(const std::vector<Path>& loops) {
  // The loops must run from +x towards +z when they are stacked upwards along y, or the faces look
  // inwards; in other directions the same sense applies. Nothing closes the first and last loop,
  // unless all points of such a loop coincide: then one half of each quad has no area and
  // AddTriangle drops it, which leaves a fan.
  Shape shape;
  for (std::size_t i = 1; i < loops.size(); ++i) {
    const Path &lower = loops[i - 1], &upper = loops[i];
    for (std::size_t k = 0; k < lower.size(); ++k) {
      const std::size_t next = (k + 1) % lower.size();
      shape.AddQuad(lower[k], upper[k], upper[next], lower[next]);
    }
  }
  return shape;
}

/// Six faces, each a grid on the given lines of its two axes; `place` may then move every point.
template <class Place>
Shape GridBox(const std::array<std::vector<float>, 3>& lines, Place place) {
  Shape shape;
  for (int axis = 0; axis < 3; ++axis) {
    // Taking the axes in turn makes u cross v point along the positive axis, so the faces on that
    // side look outwards as they are and the opposite ones need turning. The lines must ascend for
    // this to hold.
    const int u = (axis + 1) % 3, v = (axis + 2) % 3;
    for (const bool positive : {false, true}) {
      const auto point = [&](std::size_t i, std::size_t j) {
        Vector3 onFace;
        onFace[axis] = positive ? lines[axis].back() : lines[axis].front();
        onFace[u] = lines[u][i];
        onFace[v] = lines[v][j];
        return place(onFace);
      };
      Shape face;
      for (std::size_t i = 1; i < lines[u].size(); ++i)
        for (std::size_t j = 1; j < lines[v].size(); ++j)
          face.AddQuad(point(i - 1, j - 1), point(i, j - 1), point(i, j), point(i - 1, j));
      shape.Add(positive ? face : face.TurnInsideOut());
    }
  }
  return shape;
}

Path RectangleAt(float height, float halfX, float halfZ) {
  return {{halfX, height, halfZ}, {-halfX, height, halfZ}, {-halfX, height, -halfZ}, {halfX, height, -halfZ}};
}

/// Places the y axis on the line from one point to another.
Matrix4 Aligned(Vector3 from, Vector3 to) {
  // Equal points have no direction between them, so y then points up.
  const Vector3 y = from == to ? Axis::Up : glm::normalize(to - from);
  // The helper must not be nearly parallel to y, or the cross product shrinks towards zero. The
  // three columns form a right-handed system, so Transform doesn't turn the faces.
  const Vector3 z = glm::normalize(glm::cross(std::abs(y.x) < .9f ? Axis::Right : Axis::Forward, y));
  return {Vector4(glm::cross(y, z), 0), Vector4(y, 0), Vector4(z, 0), Vector4(from, 1)};
}

// Twice the signed area of the triangle, positive if it runs anticlockwise: (0, 0), (1, 0), (0, 1)
// gives 1.
float Turn(Vector2 a, Vector2 b, Vector2 c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); }

void MakeAnticlockwise(Outline& outline) {
  float area = 0;
  // The signed areas of the fan add up correctly for concave outlines too, as the parts outside
  // cancel out.
  for (std::size_t i = 2; i < outline.size(); ++i) area += Turn(outline[0], outline[i - 1], outline[i]);
  if (area < 0) std::reverse(outline.begin(), outline.end());
}

Outline Inset(const Outline& outline, float distance) {
  // The normal to the left of the edge, which is inward only if the outline runs anticlockwise.
  const auto inward = [](Vector2 from, Vector2 to) { return glm::normalize(Vector2(from.y - to.y, to.x - from.x)); };
  Outline inset;
  const std::size_t count = outline.size();
  for (std::size_t i = 0; i < count; ++i) {
    const Vector2 before = inward(outline[(i + count - 1) % count], outline[i]);
    const Vector2 sum = before + inward(outline[i], outline[(i + 1) % count]);
    const Vector2 direction = sum / std::max(glm::length(sum), 1e-4f);
    // Dividing by the cosine of half the turn keeps the edges at the full distance: a right angle
    // moves its corner by distance / .707. The floor of .4 stops sharp points from moving more
    // than 2.5 times the distance.
    inset.push_back(outline[i] + direction * distance / std::max(.4f, glm::dot(direction, before)));
  }
  return inset;
}

/// Fills an anticlockwise outline by cutting off its shortest ear again and again. The face looks towards +z.
Shape Fill(Outline outline) {
  Shape face;
  // Each pass removes one point, even if no ear qualifies and the first point goes by default, so
  // the loop ends.
  while (outline.size() > 2) {
    const std::size_t count = outline.size();
    std::size_t ear = 0;
    float shortest = INFINITY;
    for (std::size_t i = 0; i < count; ++i) {
      const Vector2 a = outline[(i + count - 1) % count], b = outline[i], c = outline[(i + 1) % count];
      // Strictly inside, so the ear's own corners, for which one of the turns is 0, don't rule it
      // out.
      const auto inside = [&](Vector2 p) { return std::min({Turn(a, b, p), Turn(b, c, p), Turn(c, a, p)}) > 1e-7f; };
      if (Turn(a, b, c) < 0 || glm::distance(a, c) >= shortest || std::any_of(outline.begin(), outline.end(), inside))
        continue;
      ear = i;
      shortest = glm::distance(a, c);
    }
    face.AddTriangle({{outline[(ear + count - 1) % count], 0}}, {{outline[ear], 0}}, {{outline[(ear + 1) % count], 0}});
    outline.erase(outline.begin() + ear);
  }
  return face;
}

/// A loop drawn in towards its centre and pushed along the path, to round the end of a tube.
Path Shrunk(Path loop, Vector3 centre, float scale, Vector3 push) {
  for (Vector3& point : loop) point = centre + (point - centre) * scale + push;
  return loop;
}

}  // namespace

Shape Box(Vector3 size) {
  const Vector3 half = size / 2.f;
  return GridBox({{{-half.x, half.x}, {-half.y, half.y}, {-half.z, half.z}}}, [](Vector3 point) { return point; });
}

Shape RoundedBox(Vector3 size, float radius, int bevelSteps) {
  bevelSteps = CoarseModelling::StepsFor(bevelSteps);
  // Just under half the shortest side, which leaves a core above 0 and so keeps the lines in
  // ascending order.
  radius = std::min(radius, std::min({size.x, size.y, size.z}) * .4995f);
  const Vector3 core = size / 2.f - radius;
  std::array<std::vector<float>, 3> lines;
  for (int axis = 0; axis < 3; ++axis) {
    // The tangent spaces the lines so that the bevel's angles come out even once the points are
    // pushed onto the rounding. With two steps they lie at 0, .414 and 1 times the radius beyond
    // the core, which is 0, 22.5 and 45 degrees.
    const auto line = [&](int step) { return core[axis] + radius * std::tan(glm::radians(45.f * step / bevelSteps)); };
    for (int step = bevelSteps; step >= 0; --step) lines[axis].push_back(-line(step));
    for (int step = 0; step <= bevelSteps; ++step) lines[axis].push_back(line(step));
  }
  return GridBox(lines, [&](Vector3 point) {
    const Vector3 onCore = glm::clamp(point, -core, core);
    return onCore + glm::normalize(point - onCore) * radius;
  });
}

Shape Slab(Vector3 size, float chamfer) {
  const Vector3 half = size / 2.f;
  const Path top = RectangleAt(half.y, half.x - chamfer, half.z - chamfer);
  // The top is listed backwards to look up; the same order as in the loops would look down, as
  // ClosedSlab needs for its bottom.
  return Loft({RectangleAt(-half.y, half.x, half.z), RectangleAt(half.y - chamfer, half.x, half.z), top})
      .AddQuad(top[3], top[2], top[1], top[0]);
}

Shape ClosedSlab(Vector3 size, float chamfer) {
  const Path bottom = RectangleAt(-size.y / 2, size.x / 2, size.z / 2);
  return Slab(size, chamfer).AddQuad(bottom[0], bottom[1], bottom[2], bottom[3]);
}

Shape Lathe(const Outline& profile, int segments) {
  const Outline circle = Disc(1, segments);
  std::vector<Path> loops;
  for (const Vector2& point : profile) {
    Path& loop = loops.emplace_back();
    for (const Vector2& around : circle) loop.emplace_back(around.x * point.x, point.y, around.y * point.x);
  }
  return Loft(loops);
}

Shape Ball(Vector3 radii, int segments) {
  Outline profile;
  AppendArc(profile, {}, Vector2(1), -90, 90, segments / 2);
  // Cosines of 90 degrees come out only nearly 0; exact zeros make the poles single points.
  profile.front().x = profile.back().x = 0;
  return Lathe(profile, segments).Scale(radii);
}

Shape Capsule(Vector3 from, Vector3 to, float fromRadius, float toRadius, int segments) {
  const int endSteps = segments > 8 ? 3 : 2;
  Outline profile;
  AppendArc(profile, {}, Vector2(fromRadius), -90, 0, endSteps);
  // The points given are the centres of the round ends, so the whole length is their distance plus
  // both radii. The step from the first arc to the second becomes the side, a cone if the radii
  // differ.
  AppendArc(profile, {0, glm::distance(from, to)}, Vector2(toRadius), 0, 90, endSteps);
  profile.front().x = profile.back().x = 0;
  return Lathe(profile, segments).Transform(Aligned(from, to));
}

Shape Extrude(Outline outline, float depth, float bevel) {
  const auto samePoint = [](Vector2 a, Vector2 b) { return glm::distance(a, b) < 1e-4f; };
  // Successive points that coincide would give Inset an edge without direction.
  outline.erase(std::unique(outline.begin(), outline.end(), samePoint), outline.end());
  MakeAnticlockwise(outline);
  const Outline inset = Inset(outline, bevel);
  const auto at = [](const Outline& points, float z) {
    Path loop = ToPath(points);
    for (Vector3& point : loop) point.z = z;
    return loop;
  };
  const float half = depth / 2;
  const Shape back = Fill(inset).Move(0, 0, half);
  // The bevel is taken out of the depth: with depth 1.6 and bevel .4, the full outline spans z
  // from -.4 to .4 and the smaller faces lie at -.8 and .8. Running from +z to -z makes an
  // anticlockwise outline face outwards.
  return Loft({at(inset, half), at(outline, half - bevel), at(outline, bevel - half), at(inset, -half)})
      .Add(back)
      .Add(Shape(back).Scale({1, 1, -1}));
}

Shape Plate(const Outline& outline) {
  Shape plate;
  for (std::size_t i = 2; i < outline.size(); ++i)
    plate.AddTriangle({{outline[0], 0}}, {{outline[i], 0}}, {{outline[i - 1], 0}});
  return plate;
}

Shape Tube(const Path& path, const std::function<float(float)>& radiusAt, const TubeStyle& style) {
  const int count = int(path.size());
  const auto point = [&](int i) {
    // A joined path wraps around and must not repeat its first point; at other ends the heading
    // comes from the one neighbour there is.
    return path[style.Ends == TubeEnds::Joined ? (i + count) % count : std::clamp(i, 0, count - 1)];
  };
  const auto heading = [&](int i) { return glm::normalize(point(i + 1) - point(i - 1)); };
  const Outline circle = Disc(1, style.Segments);
  std::vector<Path> loops(count);
  for (int i = 0; i < count; ++i) {
    const Vector3 across = glm::cross(heading(i), style.Up);
    // Where the path runs along `Up` there is no sideways direction to derive.
    const Vector3 side = glm::length(across) < 1e-3f ? Axis::Right : glm::normalize(across);
    const Vector3 up = glm::cross(side, heading(i));
    const float radius = radiusAt(float(i) / (count - 1));
    for (const Vector2& around : circle)
      loops[i].push_back(path[i] + (side * around.x * style.Flatness + up * around.y) * radius);
  }
  // Lets Loft cover the gap from the last point back to the first.
  if (style.Ends == TubeEnds::Joined) loops.push_back(loops.front());
  if (style.Ends == TubeEnds::Rounded) {
    // Copies, because the inserts below may move the loops in memory.
    const Path first = loops.front(), last = loops.back();
    const Vector3 back = -heading(0) * radiusAt(0), ahead = heading(count - 1) * radiusAt(1);
    // The cap reaches .7 radii beyond the path's end and closes in a single point.
    loops.insert(loops.begin(), {Shrunk(first, path[0], 0, back * .7f), Shrunk(first, path[0], .72f, back * .5f)});
    loops.insert(loops.end(),
                 {Shrunk(last, path.back(), .72f, ahead * .5f), Shrunk(last, path.back(), 0, ahead * .7f)});
  }
  return Loft(loops);
}

Shape Tube(const Path& path, float radius, const TubeStyle& style) {
  return Tube(
      path, [=](float) { return radius; }, style);
}

Shape Ring(float radius, float tubeRadius, int corners, int segments) {
  return Tube(ToPath(Disc(radius, corners)), tubeRadius, {.Segments = segments, .Ends = TubeEnds::Joined});
}

Shape Plank(const std::vector<float>& halfWidths, float length, float thickness, float endRounding) {
  const int stations = CoarseModelling::StepsFor(30), segments = CoarseModelling::CornersFor(18);
  Path keys;
  for (const float halfWidth : halfWidths) keys.emplace_back(halfWidth, 0, 0);
  const Path widths = Smooth(keys, 12);
  // A power below 1 pushes values towards 1, which makes the cross-section boxier: .5 becomes
  // about .68. A fractional power of a negative number is undefined, hence the detour over the
  // sign.
  const auto squarish = [](float value, float power) { return std::copysign(std::pow(std::abs(value), power), value); };
  std::vector<Path> loops(stations + 1);
  for (int i = 0; i <= stations; ++i) {
    const float even = float(i) / stations;
    // Of 31 stations the second lies at about .013 instead of .033.
    const float t = glm::mix(.5f - .5f * OnCircle(180 * even).x, even, .35f);  // Stations crowd at the ends.
    // Runs from 1 at the tip to 0 at `endRounding` away from it. Halfway, .5 gives a fullness of
    // about .87, so the outline follows a quarter ellipse.
    const float intoEnd = std::max(0.f, 1 - std::min(t, 1 - t) * length / endRounding);
    const float fullness = std::sqrt(std::max(0.f, 1 - intoEnd * intoEnd));
    Vector2 half(widths[std::lround(t * (widths.size() - 1))].x * fullness,
                 thickness / 2 * std::min(1.f, .35f + fullness));
    // The thickness is still .35 of its full value at the tips, so they are closed to a point
    // here.
    if (i == 0 || i == stations) half = {};
    for (int k = 0; k < segments; ++k) {
      const Vector2 around = OnCircle(360 * (k + .5f) / segments);
      loops[i].emplace_back(half.x * squarish(around.x, .55f), (t - .5f) * length, half.y * squarish(around.y, .6f));
    }
  }
  return Loft(loops);
}

}  // namespace Tevo::Art
