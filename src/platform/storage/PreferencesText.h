#pragma once

#include <string>
#include <string_view>
#include <variant>

#include "platform/base/Dictionary.h"

namespace Platform::Preferences {

using Value = std::variant<int, float, std::string>;
using Values = Dictionary<std::string, Value>;

/// A line for each value: kind, key and value, a tab apart. Tabs, line breaks and backslashes are escaped.
std::string ToText(const Values& values);
/// Adds what it can read, and returns the number of the first line that it cannot, or 0.
int ReadText(std::string_view text, Values& values);

}  // namespace Platform::Preferences
