#pragma once

#include "art/kit/Model.h"

// What stands on the rails. Each stands on y = 0 in the middle of its lane and reaches from z = 0 onwards.
namespace Tevo::Art {

/// To jump: 16 x 7 x 2.
Model LowBarrier(Detail detail);
/// To jump: 16 x 14 x 2.
Model WallBarrier(Detail detail);
/// To roll under: a banner from height 6 to 20.
Model HighBarrier(Detail detail);
/// Up to the roofs: 20 x 28 x 56.25.
Model Ramp(Detail detail);
/// To jump; it only trips: 15 x 6 x 5.
Model Bush(Detail detail);
/// Stands between two lanes: 2 x 20 x 2, with a wider head.
Model Signal(bool isLowerLit);
/// A railwayman who always rights himself: 6 x 12 x 6. His origin is the middle of his round foot, at a height of 3.
Model Tumbler(bool isStartled);

/// 16 x 3 x 16, centred on its cell.
Model Pad();
/// Lies over its chevrons.
Model PadLights();
/// Round, with a sign beyond it that shows a tap.
Model TapPad();
/// A hoop to run through, 18 across.
Model SpeedHoop();

}  // namespace Tevo::Art
