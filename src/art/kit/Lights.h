#pragma once

#include "art/kit/Shape.h"

// See-through shapes whose opacity fades to nothing at the edge.
namespace Tevo::Art {

/// Lies on y = 0 under a block with this footprint.
Shape BlockShadow(float width, float depth, float opacity = .42f);
/// Lies on y = 0 under a figure or a floating thing.
Shape RoundShadow(float radius = 4.2f, float opacity = .5f);
/// A soft light in the xy plane.
Shape Halo(float radius, Rgb paint, float strength);

}  // namespace Tevo::Art
