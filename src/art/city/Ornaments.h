#pragma once

#include "art/kit/Model.h"

namespace Tevo::Art {

/// What stands about in one city and in no other.
enum class Ornament {
  Bicycle,
  Column,
  Elephant,
  FoodCart,
  Giraffe,
  Obelisk,
  Parasol,
  PhoneBox,
  SeaLion,
  ShrineGate,
  Snowman,
  StoneLantern,
  Surfboards,
  Urns,
};

/// Stands on the origin and shows its best side towards -z; about 12 wide and 10 to 30 high.
Shape BuildOrnament(Ornament ornament, Detail detail);

}  // namespace Tevo::Art
