#pragma once

#include <atomic>

#include "json/dom/JsonValue.h"

namespace Tevo::Components::Json::Internal {

enum class Layout { Indented, Compact };

/// How many characters are reserved for a text before it is written.
inline std::atomic<int> BuilderCapacity = 2000;

// Document to text, which is pure ASCII. Throws JsonSerializationException for NaN, for infinity, and for a tree too
// deep to be read back, such as one that holds itself.
std::string WriteJson(const JsonValue& value, Layout layout);
std::string WriteJson(const JsonDict& dict, Layout layout);

}  // namespace Tevo::Components::Json::Internal
