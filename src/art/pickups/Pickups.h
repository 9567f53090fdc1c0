#pragma once

#include <string_view>

#include "art/kit/Model.h"

// What the runner may take, centred on the origin with its face towards -z. All but the coin fit inside the ring.
namespace Tevo::Art {

Model Coin(Detail detail);
Model DoubleCoins();
Model Key();
Model Magnet();
Model Jetpack();
Model SuperSneakers();
Model Pogostick();
Model DoubleScore();
Model MysteryPowerup();
/// 0 is the plain one; 1 to 3 show a lantern, a kite and a strawberry.
Model Token(int season);
Model LetterTile(std::string_view letter);
/// The sun ring and its halo.
Model PickupRing();

}  // namespace Tevo::Art
