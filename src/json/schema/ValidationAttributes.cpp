/*
 * Translates attributes on a field into keywords in the schema of its record. Apart from Required,
 * each attribute finds the property by the field's serialized name, narrows it to the container,
 * its values or its keys, and sets a keyword there. The helpers return handles on the live schema,
 * so setting something on a returned temporary does change the document. The properties must
 * therefore be in the schema before constraints are added.
 */
#include "json/schema/ValidationAttributes.h"

#include "json/records/JsonFieldInfo.h"
#include "json/schema/JsonSchema.h"
#include "platform/types/Types.h"

namespace Tevo::Components::JsonValidator {
namespace {

using Json::JsonFieldInfo;

/// A container that may be missing counts as the container.
const ValueType& ContentTypeOf(const JsonFieldInfo& field) {
  const ValueType& type = field.DeclaredType();
  // Unwraps one optional: an optional list is treated as a list.
  return type.Kind == Shape::Optional ? *type.Element : type;
}

JsonSchema Found(const std::optional<JsonSchema>& schema, const JsonFieldInfo& field) {
  if (!schema) throw JsonSchemaGenerationException("Property not found: " + field.SerializedName);
  return *schema;
}

JsonSchema PropertyOf(const JsonSchema& objectSchema, const JsonFieldInfo& field) {
  return Found(objectSchema.GetPropertyOrNull(field.SerializedName), field);
}

JsonSchema ContainerOf(const JsonSchema& objectSchema, const JsonFieldInfo& field, JsonSchema::Type type) {
  const auto property = objectSchema.GetPropertyOrNull(field.SerializedName);
  // AllowsType also looks into type lists, so a property of type ["array", "null"] passes. A
  // missing property and one of the wrong type end in the same error.
  if (property && property->AllowsType(type)) return *property;
  const std::string kind = type == JsonSchema::Type::Array ? "Array" : "Dictionary";
  throw JsonSchemaGenerationException(kind + " property not found: " + field.SerializedName);
}

JsonSchema ValuesOf(const JsonSchema& objectSchema, const JsonFieldInfo& field) {
  const JsonSchema property = PropertyOf(objectSchema, field);
  // A bound on a list goes to `items`, on a dictionary to `additionalProperties`, and on a single
  // value to the property itself. It goes just one level down.
  switch (ContentTypeOf(field).Kind) {
    case Shape::List: return Found(property.GetItemsSchemaOrNull(), field);
    case Shape::Map: return Found(property.GetAdditionalPropertiesSchema(), field);
    default: return property;
  }
}

JsonSchema KeysOf(const JsonSchema& objectSchema, const JsonFieldInfo& field) {
  return Found(PropertyOf(objectSchema, field).GetPropertyNamesSchema(), field);
}

}  // namespace

void Required::AddConstraint(JsonSchema& objectSchema, const JsonFieldInfo& field) const {
  // Works on the record's schema itself and does not look for the property.
  objectSchema.AddRequired(field.SerializedName);
}

void ArrayMinItems::AddConstraint(JsonSchema& objectSchema, const JsonFieldInfo& field) const {
  ContainerOf(objectSchema, field, JsonSchema::Type::Array).SetMinItems(Count);
}

void ArrayMaxItems::AddConstraint(JsonSchema& objectSchema, const JsonFieldInfo& field) const {
  ContainerOf(objectSchema, field, JsonSchema::Type::Array).SetMaxItems(Count);
}

void DictionaryMinItems::AddConstraint(JsonSchema& objectSchema, const JsonFieldInfo& field) const {
  ContainerOf(objectSchema, field, JsonSchema::Type::Object).SetMinProperties(Count);
}

void DictionaryMaxItems::AddConstraint(JsonSchema& objectSchema, const JsonFieldInfo& field) const {
  ContainerOf(objectSchema, field, JsonSchema::Type::Object).SetMaxProperties(Count);
}

void MinimumValue::AddConstraint(JsonSchema& objectSchema, const JsonFieldInfo& field) const {
  // Throws if the values found are neither integers nor numbers, since SetMinimum checks their
  // type.
  ValuesOf(objectSchema, field).SetMinimum(Bound);
}

void MaximumValue::AddConstraint(JsonSchema& objectSchema, const JsonFieldInfo& field) const {
  ValuesOf(objectSchema, field).SetMaximum(Bound);
}

void ReferenceableDictionary::AddConstraint(JsonSchema& objectSchema, const JsonFieldInfo& field) const {
  const ValueType& type = ContentTypeOf(field);
  // The mark sits on the keys but names the type of the values, as those are the records being
  // referred to.
  KeysOf(objectSchema, field).SetTevoReferenceable(RegisteredTypeOf(type.Element ? *type.Element : type));
}

void TypedKeyReference::AddConstraint(JsonSchema& objectSchema, const JsonFieldInfo& field) const {
  JsonSchema target = PropertyOf(objectSchema, field);
  // Assigning to `target` points it at another part of the schema and leaves the property as it
  // was. For a list the mark stays on the property, and ReferenceByKey has no effect outside
  // dictionaries.
  if (ContentTypeOf(field).Kind == Shape::Map)
    target = ReferenceByKey ? KeysOf(objectSchema, field) : ValuesOf(objectSchema, field);
  // The type is looked up here, not when the attribute is made, so a Describe may name a type that
  // is registered later.
  target.SetTevoClassReference(Types::Require(*ReferencedType));
}

}  // namespace Tevo::Components::JsonValidator
