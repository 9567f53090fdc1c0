#pragma once

#include <vector>

#include "art/kit/Paints.h"

namespace Tevo::Art {

/// The one thing that a board is known by.
enum class BoardEmblem { Stars, Fish, Vein, Diamonds, Chevrons, Ray, Cuts, Keys, Stalk, Comet, Stamp, Swirl, Slats };

/// What an upgrade adds to a board.
enum class BoardFitting { Springs, Skirt, Thruster, TwinThrusters, SidePods, Wings, Hoop, Lights };

/// All that tells one board from another.
struct BoardLook {
  /// At equal stations from the nose to the tail; at most about 3.
  std::vector<float> HalfWidths{2.4f, 2.4f};
  float EndRounding = 2;
  Swatch Paint = Paints::Coral;
  /// The tail is dipped in this, behind a thin line.
  Swatch Dip = Paints::Cream;
  Swatch Line = Paints::Cream;
  BoardEmblem Emblem = BoardEmblem::Stars;
};

}  // namespace Tevo::Art
