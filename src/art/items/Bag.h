#pragma once

#include "art/kit/Shape.h"

// The mailbag that holds the reward of an achievement. It stands on the origin.
namespace Tevo::Art {

Shape Mailbag();
/// The cord around its neck, apart so that it can fly off. It is centred on the origin.
Shape MailbagCord();

}  // namespace Tevo::Art
