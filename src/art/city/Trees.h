#pragma once

#include "art/kit/Model.h"

namespace Tevo::Art {

enum class TreeStyle { Ball, Palm, Cypress, Fir, Umbrella };

/// Stands on the origin. A `size` of 13 suits a pavement: the tree is then 20 to 30 high.
Shape Tree(TreeStyle style, Rgb leaves, float size, Detail detail);
/// A low mound of leaves.
Shape Shrub(Rgb leaves, float radius, Detail detail);

}  // namespace Tevo::Art
