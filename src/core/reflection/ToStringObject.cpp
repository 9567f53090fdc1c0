/*
 * Joins the collected members into one text, on a single line or with one member per line.
 */
#include "core/reflection/ToStringObject.h"

#include "platform/types/Types.h"

namespace Tevo::Components::Utilities {

ToStringObject::ToStringObject(const std::type_info& type, bool isOneLine)
    : _objectTypeName(Types::ShortNameOf(type)), _isOneLine(isOneLine) {}

ToStringObject::ToStringObject(const TypeInfo& type, bool isOneLine) : ToStringObject(*type.CppType, isOneLine) {}

std::string ToStringObject::ToString() const {
  const std::string members = Join(_isOneLine ? ", " : ", \n", _members, [](const auto& member) {
    // The test is on the member's finished text, so an empty list shows in red just as an empty
    // string does.
    return Format(member.second.empty() ? "<color=red>{0}={1}</color>" : "{0}={1}", member.first, member.second);
  });
  return Format(_isOneLine ? "[{0} ({1})]" : "[{0}...\n(\n{1}\n)]\n", _objectTypeName, members);
}

}  // namespace Tevo::Components::Utilities
