#pragma once

#include "art/kit/Shape.h"

// What the items have in common: precious coats, and sparkles.
namespace Tevo::Art {

/// The ranks of cups and medals, from the lowest up.
enum class Metal { Bronze, Silver, Gold, Diamond };

/// Coats a shape from its deep tone at `bottom` to its bright one at `top`.
Shape Plated(Shape shape, Metal metal, float bottom, float top);
inline Shape Gilded(Shape shape, float bottom, float top) { return Plated(std::move(shape), Metal::Gold, bottom, top); }
/// A four-pointed star of light.
Shape Glint(Vector3 place, float radius);
/// A plump five-pointed star in the xy plane.
Shape SoftStar(float radius, float depth);
/// A disc in the xy plane with a rounded edge.
Shape Puck(float radius, float depth, int segments = 20);
/// A cut stone of radius 1 with its point down.
Shape Gem();

}  // namespace Tevo::Art
