#pragma once

#include "art/kit/Shape.h"

// The things that new friends have lost; enough of one kind unlock their owner.
namespace Tevo::Art {

Shape PaintCanToken();
Shape RadioToken();
Shape HatToken();
Shape GuitarToken();
Shape SaucerToken();
/// Stands for any of them.
Shape MixedTokens();

}  // namespace Tevo::Art
