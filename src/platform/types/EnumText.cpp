/*
 * Converts between enumeration values and text through the member table of a TypeInfo. Writing
 * prefers a single member, then a combination of flags, then the plain number. Parsing accepts all
 * three forms.
 */
#include "platform/types/EnumText.h"

#include <algorithm>

#include "platform/text/Numbers.h"
#include "platform/text/Text.h"
#include "platform/types/TypeInfo.h"

namespace Platform {
namespace {

// Takes the largest members first, so a combined name wins over its parts: with A=1, B=2, AB=3 and
// C=4, the value 7 gives "AB, C". The comparison is unsigned so that a member with the top bit set
// counts as largest.
std::optional<std::string> FlagsText(std::vector<EnumMember> members, std::int64_t value) {
  std::stable_sort(members.begin(), members.end(), [](const EnumMember& a, const EnumMember& b) {
    return static_cast<std::uint64_t>(a.Value) > static_cast<std::uint64_t>(b.Value);
  });
  std::vector<std::string_view> names;
  for (const EnumMember& member : members) {
    if (member.Value == 0 || (value & member.Value) != member.Value) continue;
    names.insert(names.begin(), member.Name);
    value &= ~member.Value;
  }
  // Fails when bits remain that no member covers, and for 0.
  if (value != 0 || names.empty()) return std::nullopt;
  return Join(", ", names);
}

// The exact match goes first, in case two names differ only in case.
const EnumMember* FindIgnoringCase(const TypeInfo& enumeration, std::string_view name) {
  if (const EnumMember* exact = enumeration.FindMember(name)) return exact;
  for (const EnumMember& member : enumeration.Members)
    if (EqualsIgnoringCase(member.Name, name)) return &member;
  return nullptr;
}

}  // namespace

std::string EnumText(const TypeInfo& enumeration, std::int64_t value) {
  if (const EnumMember* member = enumeration.FindMember(value)) return std::string(member->Name);
  const auto flags = enumeration.IsFlags ? FlagsText(enumeration.Members, value) : std::nullopt;
  return flags.value_or(std::to_string(value));
}

std::optional<std::int64_t> ParseEnumText(const TypeInfo& enumeration, std::string_view text) {
  if (const EnumMember* exact = enumeration.FindMember(text)) return exact->Value;
  // A number is accepted even if no member has that value.
  if (const auto number = TryParseNumber<std::int64_t>(text)) return number;
  std::int64_t value = 0;
  // Values are combined bit by bit, so names for 1 and 4 give 5. One unknown name rejects the
  // whole text.
  for (const std::string& name : Split(text, ',')) {
    const EnumMember* member = FindIgnoringCase(enumeration, Trim(name));
    if (!member) return std::nullopt;
    value |= member->Value;
  }
  return value;
}

}  // namespace Platform
