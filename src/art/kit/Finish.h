#pragma once

#include "art/kit/Shape.h"
#include "platform/rendering/Geometry.h"

namespace Tevo::Art {

/// Turns a shape into what can be drawn: normals are weighted by area and smooth across edges flatter than
/// `creaseDegrees`, and equal corners share one vertex.
Geometry Finish(const Shape& shape, float creaseDegrees = 52);

/// The same, with every vertex tied to the bone that its triangle follows. The caller adds the bind poses.
Geometry FinishRigged(const Shape& shape, float creaseDegrees = 52);

}  // namespace Tevo::Art
