#pragma once

#include "art/figures/FigureLook.h"
#include "art/kit/Shape.h"

namespace Tevo::Art {

/// Where a flyer is fastened, measured from the hips.
Vector3 AnchorOf(FlyerKind kind);

/// Flies towards +z; about 2 long.
Shape Bee();

/// The flyer and its fastening, tied to their bones. What streams points straight back and is all tied to the first
/// of its bones. What moves starts at the hips, for the mount carries it to its anchor.
Shape FigureFlyer(const FigureLook& look);

}  // namespace Tevo::Art
