#pragma once

#include <string_view>

#include "art/kit/Shape.h"

namespace Tevo::Art {

/// Signs bent from tubes, 2 high and centred in the xy plane: A to Z, "2", "?" and "x" as the sign of multiplying.
/// Others leave a gap.
Shape Lettering(std::string_view text, float strokeRadius);

}  // namespace Tevo::Art
