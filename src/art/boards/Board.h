#pragma once

#include <span>

#include "art/boards/BoardLook.h"
#include "art/kit/Model.h"

namespace Tevo::Art {

/// Lies flat, centred on the origin, with its nose towards +z. It is 13.6 long, and its deck is at y 0.58.
Model Board(const BoardLook& look, std::span<const BoardFitting> fittings);

}  // namespace Tevo::Art
