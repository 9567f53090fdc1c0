/*
 * Looks up and orders the members of flags enumerations from their type information. Both lookups
 * check the flags mark first, so an unmarked type throws before its members are read.
 */
#include "core/reflection/EnumUtility.h"

#include "platform/text/Format.h"

namespace Tevo::Components::Utilities::EnumUtility {

void CheckFlagsAttribute(const TypeInfo& type) {
  if (!type.IsFlags)
    throw Error(Format("Instance of type {0} must have attribute of type {1}.", type.Name, "Platform.EnumKind.Flags"));
}

std::vector<EnumMember> GetMembers(const TypeInfo& type) {
  CheckFlagsAttribute(type);
  std::vector<EnumMember> members = type.Members;
  // Sorts a copy, so the type keeps its own order. Members of equal value stay in their listed
  // order.
  std::stable_sort(members.begin(), members.end(), [](const auto& a, const auto& b) { return a.Value < b.Value; });
  return members;
}

const EnumMember* FindMember(const TypeInfo& type, std::string_view nameOrNumber) {
  CheckFlagsAttribute(type);
  // Names take precedence; text is read as a number only when no name matches.
  if (const EnumMember* named = type.FindMember(nameOrNumber)) return named;
  const std::optional<int> number = TryParseNumber<int>(nameOrNumber);
  return number ? type.FindMember(std::int64_t(*number)) : nullptr;
}

}  // namespace Tevo::Components::Utilities::EnumUtility
