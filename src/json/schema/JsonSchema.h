/*
 * Offers a chainable builder for JSON schemas and the exception that reports misuse of it. A
 * schema is a handle on a JSON dictionary, and nesting one schema in another links the two
 * dictionaries instead of copying. Keywords tied to a type are checked against the types allowed
 * at the moment of the call, so giving the type first is what makes those checks count.
 */
#pragma once

#include <optional>

#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"

namespace Tevo::Components::JsonValidator {

// Thrown for an invalid type value, for a keyword that the type does not allow, and by the
// validation attributes when a field has no matching part in the schema.
struct JsonSchemaGenerationException : Error {
  using Error::Error;
  JsonSchemaGenerationException() : Error("Failed to generate JSON Schema.") {}
};

/// A JSON Schema of draft 07. Copies stand for the same object of the document, so a part that a getter returns can be
/// changed in place. A keyword that does not suit the schema's type throws, and changes nothing.
class JsonSchema {
 public:
  // GetTypeString uses these values as indexes into its texts, so the order matters.
  enum class Type { Null, Boolean, Object, Array, Number, Integer, String };

  /// Allows every type.
  JsonSchema() : JsonSchema(Json::JsonDict::EmptyDict()) {}
  explicit JsonSchema(Type type) : JsonSchema() { OverrideType(type); }
  static JsonSchema Create(Type type) { return JsonSchema(type); }
  static std::string_view GetTypeString(Type type);

  // Can be changed even through a const schema, since only the pointer is const. Changes made this
  // way pass by the type checks.
  Json::JsonDict& Members() const { return *_members; }
  // Hands over the shared dictionary, which lets a schema be stored as a member of another and
  // still be edited afterwards.
  operator Json::JsonValue() const { return _members; }

  // Replaces whatever types were there, including a list made by AddType. Keywords already set
  // stay and are not checked again.
  JsonSchema& OverrideType(Type type);
  // Keeps the present types and allows one more.
  JsonSchema& AddType(Type type);
  bool AllowsType(Type type) const;
  void AssertType(std::string_view reason, std::initializer_list<Type> types) const;

  JsonSchema& AddProperty(std::string name, const JsonSchema& schema);
  std::optional<JsonSchema> GetPropertyOrNull(std::string_view name) const;
  JsonSchema& AddRequired(std::string propertyName);
  JsonSchema& SetAdditionalPropertiesSchema(const JsonSchema& schema);
  JsonSchema& SetAdditionalPropertiesSchema(bool areAllowed);
  // Gives nullopt both when the keyword is missing and when it holds a boolean.
  std::optional<JsonSchema> GetAdditionalPropertiesSchema() const;
  JsonSchema& SetPropertyNamesSchema(const JsonSchema& schema);
  std::optional<JsonSchema> GetPropertyNamesSchema() const;
  JsonSchema& SetMinProperties(int count);
  JsonSchema& SetMaxProperties(int count);

  JsonSchema& SetItemsSchema(const JsonSchema& schema);
  std::optional<JsonSchema> GetItemsSchemaOrNull() const;
  JsonSchema& SetMinItems(int count);
  JsonSchema& SetMaxItems(int count);

  JsonSchema& SetEnumValues(Json::JsonList values);
  // Null when there is no enum keyword; otherwise the list in the document itself, not a copy.
  std::shared_ptr<Json::JsonList> GetEnumValuesOrNull() const;
  JsonSchema& SetMinimum(Json::JsonValue number);
  JsonSchema& SetMaximum(Json::JsonValue number);

  bool HasDefinitionSchema(const TypeInfo& dataModel) const;
  JsonSchema& AddDefinitionSchema(const TypeInfo& dataModel, const JsonSchema& objectSchema);
  // Writes the reference only. The definition has to be added separately with AddDefinitionSchema.
  JsonSchema& SetSchemaRef(const TypeInfo& targetType);
  /// The values are keys of records of that type.
  JsonSchema& SetTevoClassReference(const TypeInfo& targetType);
  /// The values are the keys by which records of that type are referred to.
  JsonSchema& SetTevoReferenceable(const TypeInfo& type);
  JsonSchema& SetJsonSchema7();

  // The two `$tevo` keywords are not part of JSON Schema; standard validators pass over keywords
  // they do not know.
  static constexpr std::string_view TypeKey = "type", EnumKey = "enum", ItemsKey = "items",
                                    PropertiesKey = "properties", AdditionalPropertiesKey = "additionalProperties",
                                    PropertyNamesKey = "propertyNames", RequiredKey = "required", FormatKey = "format",
                                    MinItemsKey = "minItems", MaxItemsKey = "maxItems",
                                    MinPropertiesKey = "minProperties", MaxPropertiesKey = "maxProperties",
                                    MinimumKey = "minimum", MaximumKey = "maximum", DefinitionsKey = "definitions",
                                    RefKey = "$ref", TevoClassReferenceKey = "$tevoClassReference",
                                    TevoReferenceableKey = "$tevoReferenceable";

 private:
  // Wraps an existing dictionary without copying it. The pointer must not be null, as the other
  // methods use it unchecked; SchemaIn tests it beforehand.
  explicit JsonSchema(std::shared_ptr<Json::JsonDict> members) : _members(std::move(members)) {}
  static std::optional<JsonSchema> SchemaIn(const Json::JsonDict& dict, std::string_view key);
  JsonSchema& Set(std::string_view key, Json::JsonValue value);
  JsonSchema& SetFor(std::initializer_list<Type> types, std::string_view reason, std::string_view key,
                     Json::JsonValue value);

  std::shared_ptr<Json::JsonDict> _members;
};

}  // namespace Tevo::Components::JsonValidator
