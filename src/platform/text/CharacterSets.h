#pragma once

#include <string>
#include <string_view>

namespace Platform {

/// Bytes in a character set such as "iso-8859-1" or "utf-16", as UTF-8 without a byte-order mark. A name that is
/// empty or unknown stands for UTF-8; bytes that mean nothing in the set become U+FFFD.
std::string DecodeText(std::string_view bytes, const std::string& characterSet = {});

}  // namespace Platform
