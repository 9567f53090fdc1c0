#pragma once

#include <string>

#include "platform/types/TypeInfo.h"

namespace Tevo::Components::Utilities {

/// Names the built-in template from which a singleton component is made.
struct ResourcePathAttribute : Attribute {
  explicit ResourcePathAttribute(std::string path) : Path(std::move(path)) {}
  const std::string Path;
};

}  // namespace Tevo::Components::Utilities
