#pragma once

#include "art/figures/FigureLook.h"
#include "art/kit/Shape.h"

namespace Tevo::Art {

/// The head with its face and all that it wears, in its place on a standing figure and tied to its bones.
Shape FigureHead(const FigureLook& look);

}  // namespace Tevo::Art
