#include "platform/text/FormatArgument.h"

#include "platform/base/Errors.h"
#include "platform/text/Text.h"
#include "platform/types/Types.h"

namespace Platform {
namespace {

/// The names of the members that together make the value, largest taken first; none when bits are left over.
std::vector<std::string_view> FlagNames(const TypeInfo& type, std::int64_t value) {
  std::vector<std::string_view> names;
  for (auto member = type.Members.rbegin(); member != type.Members.rend(); ++member) {
    if (member->Value == 0 || (value & member->Value) != member->Value) continue;
    names.insert(names.begin(), member->Name);
    value &= ~member->Value;
  }
  if (value != 0) names.clear();
  return names;
}

/// The registered name, the names of its flags, or else the number.
std::string EnumText(const std::type_info& cppType, Integer number) {
  const auto value = static_cast<std::int64_t>(number.IsNegative ? 0 - number.Magnitude : number.Magnitude);
  if (const TypeInfo* type = Types::Find(cppType)) {
    if (const EnumMember* member = type->FindMember(value)) return std::string(member->Name);
    if (const auto names = FlagNames(*type, value); type->IsFlags && !names.empty()) return Join(", ", names);
  }
  return std::to_string(value);
}

}  // namespace

bool FormatArgument::AppendTo(std::string& text, std::string_view pattern, const NumberSymbols& symbols) const {
  switch (_kind) {
    case Kind::Text: text += _text; return true;
    case Kind::Character: text += static_cast<char>(_integer.Bits()); return true;
    case Kind::Enumeration:
      if (!pattern.empty()) return AppendNumber(text, _integer, pattern, symbols);
      text += EnumText(*static_cast<const std::type_info*>(_value), _integer);
      return true;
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
