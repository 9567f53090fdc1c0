#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Tevo::Common {

namespace StringUtility {
/// Breaks at "\r\n", "\r" and "\n", and keeps empty lines, also the one after a closing break.
std::vector<std::string> SplitStringOnNewlines(std::string_view source);
}  // namespace StringUtility

/// These change the first character only. The empty text is an OutOfRangeError.
namespace StringExtensions {
std::string ToCamelCase(std::string_view original);
std::string ToPascalCase(std::string_view original);
}  // namespace StringExtensions

}  // namespace Tevo::Common
