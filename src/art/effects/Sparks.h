#pragma once

#include "art/kit/Model.h"

// The meshes of particles: white unless they always have one colour, and centred on the origin.
namespace Tevo::Art {

/// A star of four points, 1 from its middle to each tip.
Model Sparkle();
/// Points up; it looks the same from behind.
Model SwipeArrow();
/// Radius 3; its tube is .55 thick, for a material that deflates it by as much.
Model BurstRing();
/// Along y, 1 long.
Model Pill();
/// A ball of radius 1.
Model Puff();
/// Flat and about 2 across, for things that come in great numbers.
Model Flake();
Model Petal();
/// Along y, 1 long and fading towards its tail; to be blended.
Model Sliver();
/// Radius 1; to be added as light.
Model Glow();

}  // namespace Tevo::Art
