#pragma once

#include "art/kit/Model.h"

// What stands on the rails. Each stands on y = 0 in the middle of its lane and reaches from z = 0 onwards.
namespace Tevo::Art {

/// To jump: 16 x 7 x 2.
Model LowBarrier();
/// To jump: 16 x 14 x 2.
Model WallBarrier();
/// To roll under: a banner from height 6 to 20.
Model HighBarrier();
/// Up to the roofs: 20 x 28 x 56.25.
Model Ramp();
/// 15 x 2.7 x 15, centred on its cell.
Model Pad();

}  // namespace Tevo::Art
