#pragma once

#include "art/items/Gilding.h"

// What cannot be bought: the trophies of the two sets, the cups of achievements and the medals of the top run.
namespace Tevo::Art {

Shape Earmuffs();
Shape Record();
Shape Mixtape();
Shape GuardsWatch();
Shape PoshPebble();
Shape GoldenSleeper();
Shape LuckyPenny();
Shape GoldenGrin();
/// Stands for any trophy.
Shape MixedTrophies();

/// Each rank adds an ornament, so that it is not known by colour alone.
Shape Cup(Metal metal);
Shape Medal(Metal metal);

}  // namespace Tevo::Art
