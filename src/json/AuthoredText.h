#pragma once

#include <string_view>

#include "platform/content/Document.h"

namespace Tevo::Components::Json {

/// The `DocumentReader` of authored content. Beside JSON it takes `//` comments; it refuses a key that stands twice
/// and anything after the outermost value.
Platform::Document ReadAuthoredText(std::string_view text);

}  // namespace Tevo::Components::Json
