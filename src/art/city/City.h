#pragma once

#include <vector>

#include "art/city/Landmarks.h"
#include "art/city/Ornaments.h"
#include "art/city/Trees.h"
#include "art/city/Wildlife.h"

namespace Tevo::Art {

enum class RoofStyle {
  WaterTank,
  SteppedGable,
  Battlements,
  SweptHip,
  Chimneys,
  Tiles,
  SnowyGable,
  Minarets,
  Cones,
  Pavilions,
  Billboards,
  Sails,
  Turrets,
  Huts,
};
enum class WindowStyle { Square, Pill, Arch };
/// What a house wears on its front.
enum class Trim { WindowBoxes, FireEscapes, Shutters, Balconies, Bays, Signs, Stripes, Lanterns };

enum class BridgeStyle { Bow, Suspension, Truss, Stone, Posts };
/// The roof over a station's platforms.
enum class HallStyle { Barrel, Mansard, Pointed, Canopies };
enum class StallStyle { Awnings, Parasols, Tents, Lanterns };
/// What lies in the yards.
enum class Cargo { Containers, Timber, Barrels };

/// All that tells one city from another.
struct City {
  Swatch SkyTop, SkyLow, Fog, SunGlow;
  /// The light on faces turned away from the sun.
  Vector3 Shade;
  Swatch Pavement, TrackBed;
  /// Open land: grass, sand or snow.
  Swatch Lawn;
  std::vector<Swatch> Walls;
  Swatch GroundFloor, Roof, Leaves, Livery, LiveryDip;
  /// Of the lowest and the tallest house.
  Vector2 Heights{50, 100};
  RoofStyle Roofs = RoofStyle::WaterTank;
  WindowStyle Windows = WindowStyle::Square;
  std::vector<Trim> Trims;
  TreeStyle Trees = TreeStyle::Ball;
  Art::Ornament Ornament = Ornament::Bicycle;
  BridgeStyle Bridges = BridgeStyle::Bow;
  HallStyle Stations = HallStyle::Barrel;
  StallStyle Markets = StallStyle::Awnings;
  Cargo Yards = Cargo::Containers;
  Feathers Birds;
  /// Up to three; the first two flank the sun.
  std::vector<Landmark> Landmarks;
  /// The height of the hills behind the skyline.
  float Hills = 0;

  /// Any number names a wall paint; they repeat.
  Rgb Wall(unsigned index) const { return Walls.empty() ? Paints::Cream : Rgb(Walls[index % Walls.size()]); }
};

}  // namespace Tevo::Art
