/*
 * Turns a type pointer into storable texts and back. Only the three texts are described as fields;
 * SystemType is derived from them after loading and written into them before storing.
 */
#include "core/reflection/SerializableSystemType.h"

#include "core/reflection/ReflectionWrapper.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Utilities {

void SerializableSystemType::Describe(TypeBuilder<SerializableSystemType>& type) {
  type.Field("_typeName", &SerializableSystemType::_typeName);
  type.Field("_typeFullName", &SerializableSystemType::_typeFullName);
  type.Field("_assemblyHint", &SerializableSystemType::_assemblyHint);
}

SerializableSystemType::SerializableSystemType(std::string shortName, std::string fullName, std::string assemblyHint)
    : _typeName(std::move(shortName)), _typeFullName(std::move(fullName)), _assemblyHint(std::move(assemblyHint)) {
  OnAfterDeserialize();
}

std::string SerializableSystemType::ToString() const {
  // The stored name wins, so after SystemType is changed this shows the former name until
  // OnBeforeSerialize has run.
  return _typeFullName.value_or(SystemType ? SystemType->Name : "null");
}

void SerializableSystemType::OnBeforeSerialize() {
  // Cleared first, so that a null SystemType leaves no texts of an earlier type behind.
  _typeName = _typeFullName = _assemblyHint = std::nullopt;
  if (!SystemType) return;
  _typeName = SystemType->ShortName;
  _typeFullName = SystemType->Name;
  _assemblyHint = AssemblyHelper::ModuleName;
}

void SerializableSystemType::OnAfterDeserialize() {
  // Only the full name decides; the short name and the hint take no part.
  SystemType = AssemblyHelper::GetTypeOrNull(_typeFullName.value_or(""));
}

}  // namespace Tevo::Components::Utilities
