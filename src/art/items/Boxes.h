#pragma once

#include "art/kit/Shape.h"

namespace Tevo::Art {

/// In two parts, so that the lid can fly off. Closed, it is centred on the origin and fits a pickup's ring.
struct LootBox {
  Shape Body;
  Shape Lid;

  Shape Closed() const { return Shape(Body).Add(Lid); }
};

LootBox PlainBox();
LootBox SuperBox();
LootBox MiniBox();
/// A hatbox with six sides, like the tokens.
LootBox TokenBox();

}  // namespace Tevo::Art
