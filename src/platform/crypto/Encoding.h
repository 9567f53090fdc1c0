#pragma once

#include <string>
#include <string_view>

namespace Platform {

/// Two lower-case digits for each byte.
std::string ToHex(std::string_view bytes);
/// Reads digits of either case; throws FormatError on anything else.
std::string FromHex(std::string_view text);

/// With padding, on one line.
std::string ToBase64(std::string_view bytes);
/// Skips white space; throws FormatError on other characters and on wrong or missing padding.
std::string FromBase64(std::string_view text);

}  // namespace Platform
