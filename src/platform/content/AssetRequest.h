#pragma once

#include <vector>

#include "platform/objects/Handle.h"

namespace Platform {

/// A load of assets that is spread over frames.
struct AssetRequest {
  bool IsDone = false;
  float Progress = 0;
  /// Empty until it is done, and when nothing was found.
  std::vector<Handle<Object>> Assets;
};

}  // namespace Platform
