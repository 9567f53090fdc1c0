#pragma once

#include <string>
#include <vector>

#include "json/context/JsonCustomSerializer.h"

namespace Tevo::Components::GenericGraphEditor {

/// A type as stored data names it: a registered class or enumeration, a plain type such as "int" or "string", or a
/// "List" or "Dictionary" of these. Without a name it stands for no type.
struct StoredType {
  static void Describe(TypeBuilder<StoredType>& type);
  static StoredType Of(const TypeInfo& type);
  /// What may be missing is named like what it holds.
  static StoredType Of(const ValueType& type);

  /// With its arguments in angle brackets, as the registry spells it.
  std::string FullName() const;
  /// Null for what is not a registered type.
  const TypeInfo* Find() const;
  bool operator==(const StoredType&) const = default;

  std::string name;
  std::vector<StoredType> subTypes;
};

/// {"assembly", "name", "subTypes"}. Reading an unknown type throws StateMachineInstantiationException.
class TypeSerializer : public Json::JsonCustomSerializer {
 public:
  void Deserialize(const Json::JsonDict& json, Json::JsonContext& context, void* value) override;
  Json::JsonValue Serialize(const void* value, Json::JsonContext& context) override;
};

/// The one program, as stored types and methods call it.
inline constexpr const char* AssemblyName = "Tevo";

}  // namespace Tevo::Components::GenericGraphEditor
