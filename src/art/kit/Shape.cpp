/*
 * Edits a list of painted triangles in place. Moves and paints go corner by corner through
 * ForEachCorner, while cuts go through SplitOff, which parts the list where a field is 0; Dip
 * repaints the part it gets back, Cut puts it back as it was and Carve drops it. Later steps see
 * the result of earlier ones, so the order of a chain matters: a Gradient after a Dip paints over
 * it.
 */
#include "art/kit/Shape.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

namespace Tevo::Art {
namespace {

/// Corners this near a cut count as lying on it, which avoids slivers.
constexpr float OnTheCut = 1e-4f;

float ShareBetween(float from, float to, float value) { return std::clamp((value - from) / (to - from), 0.f, 1.f); }

/// Appends the part of a triangle where `side` times the corners' field values is positive.
void AppendPart(const Triangle& whole, const std::array<float, 3>& values, float side, std::vector<Triangle>& parts) {
  // Neither side gets more than four corners. With values -1, 3 and 3, two edges are cut, so the
  // negative side gets three corners and the positive side four.
  std::array<Corner, 4> polygon;
  int count = 0;
  for (int i = 0; i < 3; ++i) {
    const int next = (i + 1) % 3;
    const Corner &here = whole.Corners[i], &there = whole.Corners[next];
    // A corner with value 0 joins both sides; the strict test below then finds no crossing there,
    // so it isn't added twice.
    if (values[i] * side >= 0) polygon[count++] = here;
    if (values[i] * values[next] < 0) {
      const float share = values[i] / (values[i] - values[next]);
      polygon[count++] = {glm::mix(here.Position, there.Position, share), glm::mix(here.Paint, there.Paint, share)};
    }
  }
  for (int i = 2; i < count; ++i) parts.push_back({{polygon[0], polygon[i - 1], polygon[i]}, whole.Bone});
}

/// Cuts on the field's surface; returns the triangles on its negative side and leaves the others.
std::vector<Triangle> SplitOff(std::vector<Triangle>& triangles, const Shape::Field& field) {
  std::vector<Triangle> negative, rest;
  rest.reserve(triangles.size());
  for (const Triangle& triangle : triangles) {
    std::array<float, 3> values;
    for (int i = 0; i < 3; ++i) {
      values[i] = field(triangle.Corners[i].Position);
      if (std::abs(values[i]) < OnTheCut) values[i] = 0;
    }
    const auto [lowest, highest] = std::minmax({values[0], values[1], values[2]});
    // Tested first, so a triangle with three zeros stays in the rest: Carve keeps it, and Dip
    // leaves its paint.
    if (lowest >= 0) {
      rest.push_back(triangle);
    } else if (highest <= 0) {
      negative.push_back(triangle);
    } else {
      AppendPart(triangle, values, -1, negative);
      AppendPart(triangle, values, 1, rest);
    }
  }
  triangles = std::move(rest);
  return negative;
}

}  // namespace

template <class Change>
Shape& Shape::ForEachCorner(Change change) {
  // Triangles don't share corners, so a point where several meet is changed once for each. A
  // change of position must depend on the position alone, or gaps open.
  for (Triangle& triangle : Triangles)
    for (Corner& corner : triangle.Corners) change(corner);
  return *this;
}

std::pair<Vector3, Vector3> Shape::MinAndMax() const {
  // An empty shape gives +infinity and -infinity.
  Vector3 min(INFINITY), max(-INFINITY);
  for (const Triangle& triangle : Triangles) {
    for (const Corner& corner : triangle.Corners) {
      min = glm::min(min, corner.Position);
      max = glm::max(max, corner.Position);
    }
  }
  return {min, max};
}

Shape& Shape::Add(const Shape& other) {
  // The other must be a separate shape, since a vector can't insert a range of itself; Mirror
  // copies first.
  Triangles.insert(Triangles.end(), other.Triangles.begin(), other.Triangles.end());
  return *this;
}

Shape& Shape::AddTriangle(const Corner& a, const Corner& b, const Corner& c) {
  const Triangle triangle{{a, b, c}};
  // The length is twice the area. Dropping flat triangles lets Loft close an end with a loop whose
  // points all coincide.
  if (glm::length(triangle.AreaNormal()) > 1e-7f) Triangles.push_back(triangle);
  return *this;
}

Shape& Shape::AddQuad(const Corner& a, const Corner& b, const Corner& c, const Corner& d) {
  return AddTriangle(a, b, c).AddTriangle(a, c, d);
}

Shape& Shape::AddQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d) {
  return AddQuad(Corner{a}, Corner{b}, Corner{c}, Corner{d});
}

Shape& Shape::Move(Vector3 offset) {
  return ForEachCorner([&](Corner& corner) { corner.Position += offset; });
}

Shape& Shape::Rotate(Along axis, float degrees) {
  Vector3 direction;
  direction[axis] = 1;
  return Transform(glm::rotate(Matrix4(1), glm::radians(degrees), direction));
}

Shape& Shape::Scale(Vector3 factors) { return Transform(glm::scale(Matrix4(1), factors)); }

Shape& Shape::Transform(const Matrix4& matrix) {
  const glm::mat3 linear(matrix);
  const Vector3 offset(matrix[3]);
  ForEachCorner([&](Corner& corner) { corner.Position = linear * corner.Position + offset; });
  // A mirroring matrix, such as Scale({-1, 1, 1}), would leave the faces looking inwards, so their
  // corners are swapped back. Warp does no such thing.
  return glm::determinant(linear) < 0 ? TurnInsideOut() : *this;
}

Shape& Shape::Warp(const std::function<Vector3(Vector3)>& place) {
  return ForEachCorner([&](Corner& corner) { corner.Position = place(corner.Position); });
}

Shape& Shape::Mirror() { return Add(Shape(*this).Scale({-1, 1, 1})); }

Shape& Shape::Taper(float bottom, float top, float bottomScale, float topScale) {
  return Warp([=](Vector3 point) {
    const float scale = glm::mix(bottomScale, topScale, ShareBetween(bottom, top, point.y));
    return Vector3(point.x * scale, point.y, point.z * scale);
  });
}

Shape& Shape::TurnInsideOut() {
  for (Triangle& triangle : Triangles) std::swap(triangle.Corners[1], triangle.Corners[2]);
  return *this;
}

Shape& Shape::FitInto(float side) {
  const auto [low, high] = MinAndMax();
  const Vector3 size = high - low;
  // Centred first, because scaling works from the origin. A 2 by 4 by 1 shape fitted into 8 grows
  // by 8 / 4 = 2.
  return Move(-(low + high) / 2.f).Scale(side / std::max({size.x, size.y, size.z}));
}

Shape& Shape::Paint(Rgb paint, float glow) {
  return ForEachCorner([&](Corner& corner) { corner.Paint = {paint, glow}; });
}

Shape& Shape::Gradient(Rgb first, Rgb second, float from, float to, Along axis) {
  return ForEachCorner([&](Corner& corner) {
    // Only the colour is blended, so a glow has to be set by Paint before.
    corner.Paint = {glm::mix(first, second, ShareBetween(from, to, corner.Position[axis])), corner.Paint.w};
  });
}

Shape& Shape::Dip(const Field& field, Rgb paint, float glow) {
  return Add(Shape{SplitOff(Triangles, field)}.Paint(paint, glow));
}

Shape& Shape::Dip(float height, Rgb paint, Vector2 slope) {
  // The glow isn't passed on, so the dipped part gets glow 0 even if the rest glows.
  return Dip([=](Vector3 point) { return point.y - height - point.x * slope.x - point.z * slope.y; }, paint);
}

Shape& Shape::Band(Along axis, float from, float to, Rgb paint) {
  // What lies below the band is put aside, or Dip would repaint it too.
  const Shape before{SplitOff(Triangles, [=](Vector3 point) { return point[axis] - from; })};
  return Dip([=](Vector3 point) { return point[axis] - to; }, paint).Add(before);
}

Shape& Shape::Cut(const Field& field) { return Add({SplitOff(Triangles, field)}); }

Shape& Shape::Slice(float length) {
  Shape done;
  const float nearest = MinAndMax().first.z;
  // From -5 with length 4, the first cut is at ceil(-1.25) * 4 = -4, then at 0 and 4, until
  // nothing is left over. The length must be positive, or the loop doesn't end.
  for (float z = std::ceil(nearest / length) * length; !Triangles.empty(); z += length)
    done.Add({SplitOff(Triangles, [=](Vector3 point) { return point.z - z; })});
  return *this = std::move(done);
}

Shape& Shape::Carve(const Field& field) {
  SplitOff(Triangles, field);
  return *this;
}

Shape& Shape::DropFacing(Vector3 direction) {
  std::erase_if(Triangles, [&](const Triangle& triangle) {
    // Within about 25 degrees of the direction, which must have length 1.
    return glm::dot(glm::normalize(triangle.AreaNormal()), direction) > .9f;
  });
  return *this;
}

Shape& Shape::Follow(int bone) {
  for (Triangle& triangle : Triangles) triangle.Bone = static_cast<std::uint8_t>(bone);
  return *this;
}

Shape OnBothFaces(Shape mark, float halfThickness) {
  mark.Move(0, 0, -halfThickness);
  // A half turn, unlike a mirror image, keeps letters readable from behind.
  return mark.Add(Shape(mark).Rotate(Y, 180));
}

}  // namespace Tevo::Art
