#pragma once

#include "art/figures/FigureLook.h"
#include "art/kit/Shape.h"

namespace Tevo::Art {

/// Torso, trim and limbs, standing at rest and tied to their bones.
Shape FigureBody(const FigureLook& look);
/// A soft ring around the neck, measured from the hips.
Shape Collar(Rgb paint, float radius = 1.75f);

/// What a runner stands on in the menu.
Shape Dais();

}  // namespace Tevo::Art
