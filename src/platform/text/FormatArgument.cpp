#include "platform/text/FormatArgument.h"

#include "platform/base/Errors.h"

namespace Platform {

bool FormatArgument::AppendTo(std::string& text, std::string_view pattern, const NumberSymbols& symbols) const {
  switch (_kind) {
    case Kind::Text: text += _text; return true;
    case Kind::Character: text += static_cast<char>(_integer.Bits()); return true;
    case Kind::Enumeration:
    case Kind::Integer: return AppendNumber(text, _integer, pattern, symbols);
    case Kind::Float: return AppendNumber(text, static_cast<float>(_real), pattern, symbols);
    case Kind::Double: return AppendNumber(text, _real, pattern, symbols);
    case Kind::Described: break;
  }
  try {
    text += _describe(_value, pattern);
    return true;
  } catch (const FormatError&) {
    return false;
  }
}

std::string FormatArgument::Text() const {
  std::string text;
  AppendTo(text, {}, InvariantNumbers());
  return text;
}

}  // namespace Platform
