/*
 * Turns the value behind a FormatArgument into text, according to the kind noted when it was made.
 * Numbers, and enumerations with a pattern, go on to AppendNumber; texts and characters ignore the
 * pattern; described values run the stored function on the stored pointer. Texts and described
 * values are first read here, so they must still be alive.
 */
#include "platform/text/FormatArgument.h"

#include "platform/base/Errors.h"
#include "platform/types/EnumText.h"
#include "platform/types/Types.h"

namespace Platform {
namespace {

/// The registered name, the names of its flags, or else the number.
std::string NameOrNumber(const std::type_info& cppType, Integer number) {
  // Negating the unsigned magnitude cannot overflow, even for the lowest 64-bit value with its
  // magnitude of 2^63.
  const auto value = static_cast<std::int64_t>(number.IsNegative ? 0 - number.Magnitude : number.Magnitude);
  const TypeInfo* type = Types::Find(cppType);
  return type ? EnumText(*type, value) : std::to_string(value);
}

}  // namespace

bool FormatArgument::AppendTo(std::string& text, std::string_view pattern, const NumberSymbols& symbols) const {
  switch (_kind) {
    case Kind::Text: text += _text; return true;
    case Kind::Character: text += static_cast<char>(_integer.Bits()); return true;
    case Kind::Enumeration:
      if (!pattern.empty()) return AppendNumber(text, _integer, pattern, symbols);
      text += NameOrNumber(*static_cast<const std::type_info*>(_value), _integer);
      return true;
    case Kind::Integer: return AppendNumber(text, _integer, pattern, symbols);
    // As a double, 0.1f would show 15 digits, 0.100000001490116, instead of 0.1.
    case Kind::Float: return AppendNumber(text, static_cast<float>(_real), pattern, symbols);
    case Kind::Double: return AppendNumber(text, _real, pattern, symbols);
    case Kind::Described: break;
  }
  try {
    text += _describe(_value, pattern);
    return true;
  } catch (const FormatError&) {
    // Nothing has been appended yet, because `_describe` throws before `+=` runs. Other exceptions
    // pass through.
    return false;
  }
}

std::string FormatArgument::Text() const {
  std::string text;
  AppendTo(text, {}, InvariantNumbers());
  return text;
}

}  // namespace Platform
