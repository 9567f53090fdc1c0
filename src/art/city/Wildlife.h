#pragma once

#include "art/kit/Model.h"

namespace Tevo::Art {

/// A bird's paints. Left alone, it is a pigeon.
struct Feathers {
  static void Describe(TypeBuilder<Feathers>& type);

  Swatch Body = Hex(0x9FB0C8), Neck = Hex(0x5E8F9C), Wing = Hex(0xC3CEDC), WingTip = Hex(0x4A5E7A),
         Beak = Hex(0xE8A08A);
};

enum class Wings { Folded, Up, Level, Down };

/// 7 long, with its feet on the origin. It looks towards +z.
Model Bird(const Feathers& feathers, Wings wings);

/// Sits and looks towards -z, 8 high. The lift bends up the tip of its tail, at its right.
Model Cat(float tailLift);

}  // namespace Tevo::Art
