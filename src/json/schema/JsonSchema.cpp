/*
 * Builds and reads schemas that live in a shared JSON dictionary. Setters end in Set, many of them
 * through SetFor or after AssertType, which check the type before anything is stored. Getters for
 * nested schemas go through SchemaIn, which wraps the dictionary already in the document, so
 * changes to the result show up there. Definitions and the references to them meet through the
 * type's Name.
 */
#include "json/schema/JsonSchema.h"

#include <algorithm>

#include "platform/text/Format.h"
#include "platform/types/TypeInfo.h"

namespace Tevo::Components::JsonValidator {

using namespace Json;

std::string_view JsonSchema::GetTypeString(Type type) {
  // The order must match the enum, as the value is the index: Array is 3 and gives "array". A new
  // enumerator needs its text at the same position.
  constexpr std::string_view Texts[] = {"null", "boolean", "object", "array", "number", "integer", "string"};
  // There are seven texts, so 7 and above throws. A negative value turns into a huge index and
  // throws as well.
  if (static_cast<std::size_t>(type) >= std::size(Texts)) throw JsonSchemaGenerationException("Invalid schema type.");
  return Texts[static_cast<std::size_t>(type)];
}

std::optional<JsonSchema> JsonSchema::SchemaIn(const JsonDict& dict, std::string_view key) {
  // A value that is not an object counts as no schema, so `additionalProperties` set to a boolean
  // gives nullopt.
  const auto members = dict.ValueOr(key).ShareDict();
  return members ? std::optional(JsonSchema(members)) : std::nullopt;
}

JsonSchema& JsonSchema::Set(std::string_view key, JsonValue value) {
  (*_members)[key] = std::move(value);
  return *this;
}

JsonSchema& JsonSchema::SetFor(std::initializer_list<Type> types, std::string_view reason, std::string_view key,
                               JsonValue value) {
  AssertType(reason, types);
  return Set(key, std::move(value));
}

JsonSchema& JsonSchema::OverrideType(Type type) { return Set(TypeKey, GetTypeString(type)); }

JsonSchema& JsonSchema::AddType(Type type) {
  // Fetched before the schema is touched, so an invalid type throws without changing it.
  const std::string_view added = GetTypeString(type);
  JsonValue& allowed = _members->At(TypeKey);
  // A single type is wrapped into a list first: "integer" with Null added becomes ["integer",
  // "null"].
  if (!allowed.AsList()) allowed = JsonList{allowed};
  allowed.AsList()->emplace_back(added);
  return *this;
}

bool JsonSchema::AllowsType(Type type) const {
  const JsonValue* allowed = _members->Find(TypeKey);
  // Without a type keyword a schema accepts everything, so the checks in the setters pass too.
  if (!allowed) return true;
  const JsonValue text = GetTypeString(type);
  const JsonList* list = allowed->AsList();
  // Texts are compared exactly: a schema of type "number" does not allow Integer here. That is why
  // the setters for minimum and maximum name both types.
  return list ? std::find(list->begin(), list->end(), text) != list->end() : *allowed == text;
}

void JsonSchema::AssertType(std::string_view reason, std::initializer_list<Type> types) const {
  // One allowed type is enough, so a schema for "integer or null" still takes a minimum.
  if (std::none_of(types.begin(), types.end(), [this](Type type) { return AllowsType(type); }))
    throw JsonSchemaGenerationException(Format("This schema does not allow {0}", reason));
}

JsonSchema& JsonSchema::AddProperty(std::string name, const JsonSchema& schema) {
  AssertType("object properties", {Type::Object});
  // The entry shares the dictionary of `schema`, so later changes to `schema` also change the
  // property.
  _members->GetOrCreateDict(PropertiesKey)->Add(std::move(name), schema);
  return *this;
}

std::optional<JsonSchema> JsonSchema::GetPropertyOrNull(std::string_view name) const {
  return SchemaIn(*_members->GetDict(PropertiesKey), name);
}

JsonSchema& JsonSchema::AddRequired(std::string propertyName) {
  // Only the type is checked; the name need not be among the properties yet.
  AssertType("object property requirements", {Type::Object});
  _members->GetOrCreateList(RequiredKey)->emplace_back(std::move(propertyName));
  return *this;
}

JsonSchema& JsonSchema::SetAdditionalPropertiesSchema(const JsonSchema& schema) {
  return SetFor({Type::Object}, "object property schemas", AdditionalPropertiesKey, schema);
}

// Both overloads write the same keyword, so the later call wins. `false` forbids members that the
// schema does not name.
JsonSchema& JsonSchema::SetAdditionalPropertiesSchema(bool areAllowed) {
  return SetFor({Type::Object}, "object property schemas", AdditionalPropertiesKey, areAllowed);
}

std::optional<JsonSchema> JsonSchema::GetAdditionalPropertiesSchema() const {
  return SchemaIn(*_members, AdditionalPropertiesKey);
}

JsonSchema& JsonSchema::SetPropertyNamesSchema(const JsonSchema& schema) {
  AssertType("property names schemas", {Type::Object});
  // The type must be exactly "string", because JSON object keys are strings and no other schema
  // could match them.
  if (schema.Members().GetString(TypeKey) != GetTypeString(Type::String))
    throw JsonSchemaGenerationException("propertyNames schemas MUST be 'string' type schemas");
  return Set(PropertyNamesKey, schema);
}

std::optional<JsonSchema> JsonSchema::GetPropertyNamesSchema() const { return SchemaIn(*_members, PropertyNamesKey); }

JsonSchema& JsonSchema::SetMinProperties(int count) {
  return SetFor({Type::Object}, "dictionary length constraint", MinPropertiesKey, count);
}
JsonSchema& JsonSchema::SetMaxProperties(int count) {
  return SetFor({Type::Object}, "dictionary length constraint", MaxPropertiesKey, count);
}

JsonSchema& JsonSchema::SetItemsSchema(const JsonSchema& schema) {
  return SetFor({Type::Array}, "array elements", ItemsKey, schema);
}
std::optional<JsonSchema> JsonSchema::GetItemsSchemaOrNull() const { return SchemaIn(*_members, ItemsKey); }
JsonSchema& JsonSchema::SetMinItems(int count) {
  return SetFor({Type::Array}, "array length constraint", MinItemsKey, count);
}
JsonSchema& JsonSchema::SetMaxItems(int count) {
  return SetFor({Type::Array}, "array length constraint", MaxItemsKey, count);
}

JsonSchema& JsonSchema::SetEnumValues(JsonList values) { return Set(EnumKey, std::move(values)); }
std::shared_ptr<JsonList> JsonSchema::GetEnumValuesOrNull() const { return _members->ValueOr(EnumKey).ShareList(); }

JsonSchema& JsonSchema::SetMinimum(JsonValue number) {
  return SetFor({Type::Integer, Type::Number}, "the minimum keyword", MinimumKey, std::move(number));
}

JsonSchema& JsonSchema::SetMaximum(JsonValue number) {
  return SetFor({Type::Integer, Type::Number}, "the maximum keyword", MaximumKey, std::move(number));
}

bool JsonSchema::HasDefinitionSchema(const TypeInfo& dataModel) const {
  return _members->GetDict(DefinitionsKey)->ContainsKey(dataModel.Name);
}

// A second call for a type of the same Name replaces the earlier definition.
JsonSchema& JsonSchema::AddDefinitionSchema(const TypeInfo& dataModel, const JsonSchema& objectSchema) {
  (*_members->GetOrCreateDict(DefinitionsKey))[dataModel.Name] = objectSchema;
  return *this;
}

JsonSchema& JsonSchema::SetSchemaRef(const TypeInfo& targetType) {
  // The "#" stands for the root of the document, so the definition has to be added to the root
  // schema. A type named SubModel gives "#/definitions/SubModel".
  return Set(RefKey, Format("#/{0}/{1}", DefinitionsKey, targetType.Name));
}
JsonSchema& JsonSchema::SetTevoClassReference(const TypeInfo& targetType) {
  return Set(TevoClassReferenceKey, targetType.Name);
}
JsonSchema& JsonSchema::SetTevoReferenceable(const TypeInfo& type) { return Set(TevoReferenceableKey, type.Name); }
JsonSchema& JsonSchema::SetJsonSchema7() { return Set("$schema", "http://json-schema.org/draft-07/schema#"); }

}  // namespace Tevo::Components::JsonValidator
