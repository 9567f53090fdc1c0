#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "platform/types/Types.h"

// Operations on enumerations that are registered as flags. Any other is an Error, except where it says otherwise.
namespace Tevo::Components::Utilities::EnumUtility {

template <class T>
concept Enumeration = std::is_enum_v<T>;

void CheckFlagsAttribute(const TypeInfo& type);
/// Ascending by value.
std::vector<EnumMember> GetMembers(const TypeInfo& type);
/// By exact name, or by the number of one member; null for all else, combinations too.
const EnumMember* FindMember(const TypeInfo& type, std::string_view nameOrNumber);

template <Enumeration T>
T Parse(std::string_view value, T defaultValue) {
  const EnumMember* member = FindMember(TypeOf<T>(), value);
  return member ? T(member->Value) : defaultValue;
}

template <Enumeration T>
std::vector<T> GetEnumValues() {
  std::vector<T> values;
  for (const EnumMember& member : GetMembers(TypeOf<T>())) values.push_back(T(member.Value));
  return values;
}

template <Enumeration T>
std::vector<std::string> GetEnumNames() {
  std::vector<std::string> names;
  for (const EnumMember& member : GetMembers(TypeOf<T>())) names.emplace_back(member.Name);
  return names;
}

/// Its place among GetEnumValues, or -1.
template <Enumeration T>
int GetEnumIndex(T instance) {
  const std::vector<T> values = GetEnumValues<T>();
  const auto found = std::find(values.begin(), values.end(), instance);
  return found == values.end() ? -1 : static_cast<int>(found - values.begin());
}

}  // namespace Tevo::Components::Utilities::EnumUtility

namespace Tevo::Components::EditorExtensions::EnumExtensions {

using Utilities::EnumUtility::Enumeration;

/// For any enumeration.
template <Enumeration T>
bool HasFlagsAttribute(T) {
  return TypeOf<T>().IsFlags;
}

/// Whether all bits of `entry` are set. For any enumeration.
template <Enumeration T>
bool HasEnumFlag(T enumInstance, T entry, bool ignoreZeroValueEnum = true) {
  if (ignoreZeroValueEnum && int(entry) == 0) return false;
  return (int(enumInstance) & int(entry)) == int(entry);
}

/// For any enumeration.
template <Enumeration T>
bool HasAnyEnumFlag(T enumInstance, const std::vector<T>& entries) {
  return std::any_of(entries.begin(), entries.end(), [&](T entry) { return HasEnumFlag(enumInstance, entry); });
}

template <Enumeration T>
bool HasMatchingEnumFlags(T enumInstance, T enumFlag) {
  Utilities::EnumUtility::CheckFlagsAttribute(TypeOf<T>());
  return enumInstance == enumFlag;
}

template <Enumeration T>
T SetEnumFlag(T enumInstance, T enumFlag, bool value) {
  Utilities::EnumUtility::CheckFlagsAttribute(TypeOf<T>());
  return T(value ? int(enumInstance) | int(enumFlag) : int(enumInstance) & ~int(enumFlag));
}

template <Enumeration T>
T AddEnumFlag(T enumInstance, T enumFlag) {
  return SetEnumFlag(enumInstance, enumFlag, true);
}

template <Enumeration T>
T RemoveEnumFlag(T enumInstance, T enumFlag) {
  return SetEnumFlag(enumInstance, enumFlag, false);
}

/// Ascending; members that stand for several flags are listed too, a zero member never.
template <Enumeration T>
std::vector<T> ListEnumFlags(T enumInstance) {
  std::vector<T> flags = Utilities::EnumUtility::GetEnumValues<T>();
  std::erase_if(flags, [&](T flag) { return !HasEnumFlag(enumInstance, flag); });
  return flags;
}

}  // namespace Tevo::Components::EditorExtensions::EnumExtensions
