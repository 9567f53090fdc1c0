#include "platform/text/CharacterSets.h"

#include <unicode/ucnv.h>

#include "platform/text/IcuText.h"

namespace Platform {
namespace {

/// Asked first, because ICU takes a name that it does not know for that of a file to load.
bool IsKnown(const std::string& characterSet) {
  UErrorCode status = U_ZERO_ERROR;
  return characterSet.find_first_of("/\\,") == characterSet.npos &&
         ucnv_countAliases(characterSet.c_str(), &status) > 0;
}

}  // namespace

std::string DecodeText(std::string_view bytes, const std::string& characterSet) {
  constexpr char16_t ByteOrderMark = 0xFEFF;
  icu::UnicodeString text;
  if (IsKnown(characterSet)) text = {bytes.data(), static_cast<std::int32_t>(bytes.size()), characterSet.c_str()};
  if (text.isEmpty()) text = ToIcu(bytes);
  if (text.charAt(0) == ByteOrderMark) text.remove(0, 1);
  return FromIcu(text);
}

}  // namespace Platform
