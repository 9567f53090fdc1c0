#pragma once

#include "art/city/City.h"
#include "art/kit/Model.h"

namespace Tevo::Art {

/// Stands on y = 0, centred on z, with its front on x = 0 looking towards +x. It has windows in both side walls, so
/// the same house turned about serves the right of the street. Variants that follow each other differ in paint and
/// height.
Model House(const City& city, int variant, Detail detail);

}  // namespace Tevo::Art
