#pragma once

#include <array>
#include <functional>
#include <utility>
#include <vector>

#include "art/kit/Paints.h"

namespace Tevo::Art {

enum Along { X, Y, Z };

struct Corner {
  Vector3 Position;
  /// The fourth value is glow on solids (0 lit, 1 unlit) and opacity on shadows and lights.
  Vector4 Paint{1, 1, 1, 0};
};

/// Seen from outside, the corners run clockwise.
struct Triangle {
  std::array<Corner, 3> Corners;
  std::uint8_t Bone = 0;

  Vector3 Centre() const { return (Corners[0].Position + Corners[1].Position + Corners[2].Position) / 3.f; }
  /// Points outwards; its length is twice the area.
  Vector3 AreaNormal() const {
    return glm::cross(Corners[1].Position - Corners[0].Position, Corners[2].Position - Corners[0].Position);
  }
};

/// Painted triangles under construction. Every change works in place and returns the shape, so changes chain:
/// `Ball(2).Paint(Cream).Dip(0, Coral).Move(0, 8, 0)`. Angles are degrees.
class Shape {
 public:
  /// A number for every point of space; cuts follow the surface on which it is 0. They are exact for planes.
  using Field = std::function<float(Vector3)>;

  std::vector<Triangle> Triangles;

  /// The least and the greatest coordinates of its corners.
  std::pair<Vector3, Vector3> MinAndMax() const;

  Shape& Add(const Shape& other);
  /// Triangles without area are left out.
  Shape& AddTriangle(const Corner& a, const Corner& b, const Corner& c);
  Shape& AddQuad(const Corner& a, const Corner& b, const Corner& c, const Corner& d);
  Shape& AddQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d);

  Shape& Move(Vector3 offset);
  Shape& Move(float x, float y, float z) { return Move({x, y, z}); }
  Shape& Rotate(Along axis, float degrees);
  Shape& Scale(Vector3 factors);
  Shape& Scale(float factor) { return Scale(Vector3(factor)); }
  Shape& Transform(const Matrix4& matrix);
  Shape& Warp(const std::function<Vector3(Vector3)>& place);
  /// Adds the mirror image across x = 0.
  Shape& Mirror();
  /// Scales x and z by a factor that runs from `bottomScale` to `topScale` between the two heights.
  Shape& Taper(float bottom, float top, float bottomScale, float topScale);
  Shape& TurnInsideOut();
  /// Centres it on the origin and scales it evenly, so that its longest side is this long.
  Shape& FitInto(float side);

  Shape& Paint(Rgb paint, float glow = 0);
  /// Blends two paints between two places on an axis; glow stays.
  Shape& Gradient(Rgb first, Rgb second, float from, float to, Along axis = Y);
  /// The usual face of a toy: a little darker at the bottom, a little lighter at the top.
  Shape& Coat(Rgb paint, float bottom, float top) { return Gradient(Dark(paint, .9f), Lite(paint, .15f), bottom, top); }
  /// Repaints, with a crisp line, where the field is negative.
  Shape& Dip(const Field& field, Rgb paint, float glow = 0);
  /// Repaints below a height, which rises by `slope` for every unit of x and z.
  Shape& Dip(float height, Rgb paint, Vector2 slope = {});
  Shape& Band(Along axis, float from, float to, Rgb paint);

  /// Splits the triangles that cross the field's surface.
  Shape& Cut(const Field& field);
  /// Cuts across z at every multiple of `length`, so that a long thing can follow the bend of the world.
  Shape& Slice(float length);
  /// Cuts away where the field is negative.
  Shape& Carve(const Field& field);
  /// Removes the triangles that face this way and can never be seen.
  Shape& DropFacing(Vector3 direction);

  /// Ties everything so far to one bone of a rig.
  Shape& Follow(int bone);

 private:
  template <class Change>
  Shape& ForEachCorner(Change change);
};

/// For what spins: a mark that faces -z, put on the front and on the back of a thing.
Shape OnBothFaces(Shape mark, float halfThickness);

}  // namespace Tevo::Art
