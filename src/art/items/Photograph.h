#pragma once

#include "art/kit/Shape.h"
#include "platform/rendering/Pixels.h"

namespace Tevo::Art {

/// A square picture of a shape as seen from -z, lit like the toys of the world, over a faint shadow. It needs no
/// graphics card and may be taken on any thread. The colours are multiplied by their alpha.
Pixels Photograph(const Shape& shape, int side);

}  // namespace Tevo::Art
