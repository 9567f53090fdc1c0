/*
 * Finds a registered field by name and returns its untyped address, once the type the caller wants
 * is known to match exactly; nothing converts the value, so Field's cast relies on this check.
 */
#include "harness/Fields.h"

#include "platform/text/Format.h"

namespace Harness {
using namespace Platform;

void* FindFieldValue(const TypeInfo& type, void* record, std::string_view name, const std::type_info& wanted) {
  const FieldInfo* field = type.FindField(name);
  if (!field) throw ArgumentError(Format("{0} has no field {1}.", type.ShortName, name));
  if (*field->Value->CppType != wanted) {
    throw ArgumentError(Format("{0}.{1} is a {2}, not a {3}.", type.ShortName, name,
                               Types::NameOf(*field->Value->CppType), Types::NameOf(wanted)));
  }
  return field->In(record);
}

}  // namespace Harness
