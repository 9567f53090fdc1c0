#pragma once

#include "art/kit/Shape.h"

namespace Tevo::Art {

enum class Landmark {
  Arena,
  ArchBridge,
  BigWheel,
  ClockTower,
  Dome,
  Gateway,
  Giraffe,
  HilltopStatue,
  KeyholeGate,
  LatticeTower,
  NeedleTower,
  OnionDomes,
  OrganChurch,
  Pagoda,
  Pyramids,
  SailRoofs,
  SaucerTower,
  SnowPeak,
  Sphinx,
  SpiredHall,
  SquareTower,
  SteppedTower,
  Sugarloaf,
  SuspensionBridge,
  TankDome,
  TorchStatue,
  WedgeTower,
  Windmill,
};

/// In its own colours, standing on y = 0 and looking towards -z; as large as it can be within that width and height.
Shape BuildLandmark(Landmark landmark, Vector2 room);

}  // namespace Tevo::Art
