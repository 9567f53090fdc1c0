#pragma once

namespace Tevo::Vaskor {

/// What an upgrade lets a board do.
enum class HoverboardPowerType {
  None = 0,
  Jumper = 1,
  Lowrider = 2,
  HighSpeed = 3,
  Speed = 4,
  DoubleJump = 5,
  Glider = 6,
  Teleport = 7,
  /// Only changes its look.
  Vanity = 8,
};

}  // namespace Tevo::Vaskor
