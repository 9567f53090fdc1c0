#pragma once

#include <vector>

#include "platform/objects/Handle.h"

namespace Platform {

/// Those of the given assets and templates that are not flagged to be kept and that no other living object reaches
/// through registered fields.
std::vector<Handle<Object>> FindUnused(const std::vector<Handle<Object>>& candidates);

}  // namespace Platform
