#include "core/text/StringUtility.h"

#include "platform/base/Errors.h"
#include "platform/fwd.h"
#include "platform/text/Text.h"
#include "platform/text/Unicode.h"

namespace Tevo::Common {
namespace {

std::string ChangeFirstCharacter(std::string_view text, std::string (*change)(std::string_view)) {
  if (text.empty()) throw OutOfRangeError("The empty text has no first character.");
  std::string_view rest = text;
  TakeCodePoint(rest);
  return change(text.substr(0, text.size() - rest.size())).append(rest);
}

}  // namespace

std::vector<std::string> StringUtility::SplitStringOnNewlines(std::string_view source) {
  return SplitAtAny(Replace(source, "\r\n", "\n"), "\r\n");
}

std::string StringExtensions::ToCamelCase(std::string_view original) { return ChangeFirstCharacter(original, ToLower); }

std::string StringExtensions::ToPascalCase(std::string_view original) {
  return ChangeFirstCharacter(original, ToUpper);
}

}  // namespace Tevo::Common
