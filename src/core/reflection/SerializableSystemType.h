#pragma once

#include <optional>
#include <string>

#include "platform/fwd.h"

namespace Tevo::Components::Utilities {

/// A field that names a type. The texts that are stored for it are brought up to date only when it is stored.
class SerializableSystemType {
 public:
  static void Describe(TypeBuilder<SerializableSystemType>& type);

  explicit SerializableSystemType(const TypeInfo* systemType = nullptr) : SystemType(systemType) {}
  SerializableSystemType(std::string shortName, std::string fullName, std::string assemblyHint);

  const std::optional<std::string>& ShortTypeName() const { return _typeName; }
  const std::optional<std::string>& FullTypeName() const { return _typeFullName; }
  const std::optional<std::string>& SourceAssembly() const { return _assemblyHint; }

  operator const TypeInfo*() const { return SystemType; }
  /// By the resolved type, so all that name an unknown type are equal.
  bool operator==(const SerializableSystemType& other) const { return SystemType == other.SystemType; }
  std::size_t GetHashCode() const { return std::hash<const TypeInfo*>()(SystemType); }
  std::string ToString() const;

  void OnBeforeSerialize();
  void OnAfterDeserialize();

  /// Null when no registered type has the stored name.
  const TypeInfo* SystemType = nullptr;

 private:
  std::optional<std::string> _typeName;
  std::optional<std::string> _typeFullName;
  std::optional<std::string> _assemblyHint;
};

}  // namespace Tevo::Components::Utilities
