#pragma once

#include <vector>

#include "art/kit/Shape.h"
#include "platform/maths/Color.h"

namespace Tevo::Art {

/// A square picture of a shape as seen from -z, lit like the toys of the world, over a faint shadow. It needs no
/// graphics card and may be taken on any thread. Bottom row first, colours multiplied by alpha.
std::vector<Color32> Photograph(const Shape& shape, int side);

}  // namespace Tevo::Art
