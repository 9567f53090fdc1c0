/*
 * Answers questions about registered types by scanning Types::All() and the descriptions in each
 * TypeInfo. TypesWhere is the shared filter behind the searches for derived types, and
 * FindBaseByDefinition climbs the bases for lookups by generic name. Zero and ZeroFields call each
 * other to blank a record through its field list. The searches return pointers to the registered
 * descriptions, not copies.
 */
#include "core/reflection/ReflectionWrapper.h"

namespace Tevo::Components::Utilities {
namespace {

std::vector<const TypeInfo*> TypesWhere(FunctionRef<bool(const TypeInfo&)> matches) {
  std::vector<const TypeInfo*> found;
  for (const TypeInfo* type : Types::All())
    if (matches(*type)) found.push_back(type);
  return found;
}

// Depth first: a base is tested before its own bases, and those before the next sibling. The type
// itself is not tested.
const TypeInfo* FindBaseByDefinition(const TypeInfo& type, std::string_view name) {
  for (const TypeInfo::BaseInfo& base : type.Bases) {
    if (ReflectionWrapper::GetGenericDefinitionName(*base.Type) == name) return base.Type;
    if (const TypeInfo* further = FindBaseByDefinition(*base.Type, name)) return further;
  }
  return nullptr;
}

void ZeroFields(const TypeInfo& type, void* record);

void Zero(const ValueType& type, void* value) {
  switch (type.Kind) {
    case Shape::Bool: *static_cast<bool*>(value) = false; return;
    case Shape::Int:
    case Shape::Enum: return type.SetInt(value, 0);
    case Shape::Float: return type.SetFloat(value, 0);
    case Shape::Text: return static_cast<std::string*>(value)->clear();
    case Shape::List:
    case Shape::Map:
    case Shape::Optional:
    case Shape::Shared: return type.Resize(value, 0);
    case Shape::Handle: type.SetObject(value, nullptr); return;
    case Shape::Record:
    case Shape::DesignerEvent:
      // A nested record is blanked field by field; one without a type description is left as it
      // is.
      if (type.Type()) ZeroFields(*type.Type(), value);
  }
}

void ZeroFields(const TypeInfo& type, void* record) {
  for (const FieldInfo& field : type.Fields) Zero(*field.Value, field.In(record));
}

}  // namespace

namespace ReflectionWrapper {

AttributeList GetCustomAttributes(const TypeInfo& type, bool inherit) {
  // This list already holds what the type inherited, so its own attributes are what remains once
  // the entries of its direct bases are taken out.
  AttributeList attributes = type.Attributes;
  if (inherit) return attributes;
  for (const TypeInfo::BaseInfo& base : type.Bases)
    for (const auto& inherited : base.Type->Attributes) std::erase(attributes, inherited);
  return attributes;
}

bool IsInterface(const TypeInfo& type) {
  const std::string& name = type.ShortName;
  // For the name "I", name[1] is the terminating zero and fails the range. "ITickable" passes,
  // "Item" does not.
  return type.IsAbstract && type.Fields.empty() && name.starts_with('I') && name[1] >= 'A' && name[1] <= 'Z';
}

bool IsPrimitive(const ValueType& type) {
  return type.Kind == Shape::Bool || type.Kind == Shape::Int || type.Kind == Shape::Float;
}

bool IsValueType(const ValueType& type) {
  // Texts, lists and maps count as values here.
  return type.Kind != Shape::Optional && type.Kind != Shape::Shared && type.Kind != Shape::Handle;
}

std::vector<const ValueType*> GetGenericArguments(const ValueType& type) {
  std::vector<const ValueType*> arguments{type.Key, type.Element};
  std::erase(arguments, nullptr);
  return arguments;
}

std::string_view GetGenericDefinitionName(const TypeInfo& type) {
  // Without a '<', find gives npos and substr keeps the whole name. The view points into
  // type.Name, so it must not outlive the type.
  return std::string_view(type.Name).substr(0, type.Name.find('<'));
}

bool DerivesFrom(const TypeInfo& type, const TypeInfo& parentType) {
  return &type == &parentType ? !IsInterface(type) : type.DerivesFrom(parentType);
}

bool IsDerivedOrEqual(const TypeInfo* type, const TypeInfo* baseType) {
  // Two nulls count as equal, and an interface as baseType matches only itself.
  return type == baseType || (type && baseType && !IsInterface(*baseType) && type->DerivesFrom(*baseType));
}

std::vector<const TypeInfo*> GetDerivedTypes(const TypeInfo& parentType) {
  return TypesWhere([&](const TypeInfo& type) { return DerivesFrom(type, parentType); });
}

const TypeInfo* GetInterface(const TypeInfo& type, std::string_view interfaceName) {
  if (interfaceName.ends_with('>'))
    throw ArgumentError("Closed generic interface types are not supported by GetInterface.");
  const TypeInfo* base = FindBaseByDefinition(type, interfaceName);
  // Only the first base of that name is judged; when it is not an interface, the search does not
  // go on.
  return base && IsInterface(*base) ? base : nullptr;
}

std::vector<const FieldInfo*> GetFields(const TypeInfo& type) {
  std::vector<const FieldInfo*> fields;
  for (const FieldInfo& field : type.Fields)
    if (field.DeclaringType == &type) fields.push_back(&field);
  return fields;
}

std::shared_ptr<void> GetUninitializedObject(const TypeInfo& type) {
  std::shared_ptr<void> record = type.CreateShared();
  // The constructor has already run, so members that are not in the field list keep what it gave
  // them.
  ZeroFields(type, record.get());
  return record;
}

}  // namespace ReflectionWrapper

std::vector<const TypeInfo*> SubTypeReflector::GetSubTypes(const TypeInfo& typeT) {
  if (ReflectionWrapper::IsEnum(typeT) || ReflectionWrapper::IsInterface(typeT))
    throw ArgumentError("Given type must be a class.\nParameter name: typeT");
  return TypesWhere(
      [&](const TypeInfo& type) { return !type.IsAbstract && &type != &typeT && type.DerivesFrom(typeT); });
}

std::vector<const TypeInfo*> SubTypeReflector::GetSubTypes(std::string_view genericDefinitionName) {
  // FindBaseByDefinition skips the type itself, so no separate test is needed to leave it out.
  return TypesWhere(
      [&](const TypeInfo& type) { return !type.IsAbstract && FindBaseByDefinition(type, genericDefinitionName); });
}

}  // namespace Tevo::Components::Utilities
