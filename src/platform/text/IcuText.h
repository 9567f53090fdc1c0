#pragma once

// Private to this module: no public header may include it.

#include <unicode/unistr.h>

#include <string>
#include <string_view>

namespace Platform {

inline icu::UnicodeString ToIcu(std::string_view text) { return icu::UnicodeString::fromUTF8(text); }

inline std::string FromIcu(const icu::UnicodeString& text) {
  std::string bytes;
  return text.toUTF8String(bytes);
}

}  // namespace Platform
