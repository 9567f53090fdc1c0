#pragma once

#include "platform/types/TypeInfo.h"

namespace Platform {

/// Marks a whole number that content writes with the names of layers: one for an index, a list for a mask.
struct LayerNames : Attribute {};

}  // namespace Platform
