#pragma once

#include <vector>

#include "art/kit/Paints.h"

namespace Tevo::Art {

enum class RoofStyle { WaterTank, SteppedGable, Battlements, SweptHip };
enum class WindowStyle { Square, Pill, Arch };
enum class TreeStyle { Ball, Palm };
enum class Landmark { SteppedTower, Bridge, SpiredHall, BigWheel, SquareTower, Hill, NeedleTower, Pagoda };

/// All that tells one city from another.
struct City {
  Swatch SkyTop, SkyLow, Fog, SunGlow;
  /// The light on faces turned away from the sun.
  Vector3 Shade;
  Swatch Pavement, TrackBed;
  std::vector<Swatch> Walls;
  Swatch GroundFloor, Leaves, Livery, LiveryDip;
  /// Of the lowest and the tallest house.
  Vector2 Heights{50, 100};
  RoofStyle Roofs = RoofStyle::WaterTank;
  WindowStyle Windows = WindowStyle::Square;
  TreeStyle Trees = TreeStyle::Ball;
  std::vector<Landmark> Landmarks;

  /// Any number names a wall paint; they repeat.
  Rgb Wall(unsigned index) const { return Walls.empty() ? Paints::Cream : Rgb(Walls[index % Walls.size()]); }
};

}  // namespace Tevo::Art
