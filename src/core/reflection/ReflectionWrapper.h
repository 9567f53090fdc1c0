#pragma once

#include <algorithm>
#include <span>

#include "platform/base/Errors.h"
#include "platform/types/Types.h"

/// Questions about registered types. A "member" is a TypeInfo or a FieldInfo.
namespace Tevo::Components::Utilities::ReflectionWrapper {

AttributeList GetCustomAttributes(const TypeInfo& type, bool inherit);
inline AttributeList GetCustomAttributes(const FieldInfo& field, bool /*inherit*/) { return field.Attributes; }

bool HasCustomAttributes(const auto& member, bool inherit) { return !GetCustomAttributes(member, inherit).empty(); }

template <std::derived_from<Attribute> A>
bool IsAttributeDefined(const auto& member) {
  return FindAttribute<A>(member.Attributes) != nullptr;
}

/// The member's own before an inherited one; null when there is none. Two of its own are an InvalidOperationError.
template <std::derived_from<Attribute> A>
const A* GetCustomAttribute(const auto& member) {
  const AttributeList own = GetCustomAttributes(member, false);
  if (std::count_if(own.begin(), own.end(), [](const auto& one) { return dynamic_cast<const A*>(one.get()); }) > 1)
    throw InvalidOperationError("There is more than one " + Types::NameOf(typeid(A)) + ".");
  return FindAttribute<A>(member.Attributes);
}

/// In order of registration. Inherited attributes count.
template <std::derived_from<Attribute> A>
std::vector<const TypeInfo*> GetTypesWithAttribute() {
  return Types::WithAttribute<A>();
}

/// An abstract class without fields whose name is like "ITickable".
bool IsInterface(const TypeInfo& type);
inline bool IsAbstract(const TypeInfo& type) { return type.IsAbstract; }
inline bool IsEnum(const TypeInfo& type) { return type.Value->Kind == Shape::Enum; }
inline bool IsGenericType(const TypeInfo& type) { return type.Name.ends_with('>'); }
bool IsPrimitive(const ValueType& type);
/// Whether a field of this type is the value itself, and so can never be null.
bool IsValueType(const ValueType& type);
/// The key and element types of a container.
std::vector<const ValueType*> GetGenericArguments(const ValueType& type);
/// "Tevo.Common.RuntimeSet" for every kind of RuntimeSet; a type that is not generic gives its own name.
std::string_view GetGenericDefinitionName(const TypeInfo& type);

inline const TypeInfo* GetBaseType(const TypeInfo& type) { return type.Base(); }
/// A class derives from itself, an interface does not.
bool DerivesFrom(const TypeInfo& type, const TypeInfo& parentType);
bool IsDerivedOrEqual(const TypeInfo* type, const TypeInfo* baseType);
/// In order of registration.
std::vector<const TypeInfo*> GetDerivedTypes(const TypeInfo& parentType);
/// By full name without generic arguments, among all bases; null when there is none.
const TypeInfo* GetInterface(const TypeInfo& type, std::string_view interfaceName);
inline std::span<const TypeInfo* const> GetTypes() { return Types::All(); }

/// Those that the type itself declares.
std::vector<const FieldInfo*> GetFields(const TypeInfo& type);
/// Those of its bases first.
inline std::span<const FieldInfo> GetFieldsForTree(const TypeInfo& type) { return type.Fields; }
inline const OperationInfo* GetMethod(const TypeInfo& type, std::string_view name) { return type.FindOperation(name); }
/// Null when the type cannot be made without arguments.
inline auto GetConstructor(const TypeInfo& type) { return type.New; }
/// A new record whose listed fields are zero or empty, whatever its constructor gave them.
std::shared_ptr<void> GetUninitializedObject(const TypeInfo& type);

}  // namespace Tevo::Components::Utilities::ReflectionWrapper

namespace Tevo::Components::Utilities::AssemblyHelper {

/// The program is one module.
inline constexpr std::string_view ModuleName = "Game";

/// By exact full name.
inline const TypeInfo* GetTypeOrNull(std::string_view typeName, std::string_view /*assemblyNameHint*/ = {}) {
  return Types::Find(typeName);
}

}  // namespace Tevo::Components::Utilities::AssemblyHelper

namespace Tevo::Components::Utilities::SubTypeReflector {

/// The concrete classes below a class, never that class itself. An interface or enumeration is an ArgumentError.
std::vector<const TypeInfo*> GetSubTypes(const TypeInfo& typeT);
/// The same for all kinds of a generic class, named as by GetGenericDefinitionName.
std::vector<const TypeInfo*> GetSubTypes(std::string_view genericDefinitionName);

template <class T>
std::vector<const TypeInfo*> GetSubTypes() {
  return GetSubTypes(TypeOf<T>());
}

}  // namespace Tevo::Components::Utilities::SubTypeReflector
