/*
 * Adds conditional and combining keywords to a JSON schema. The operations all end in SetKeyword,
 * which stores one value under one keyword among the schema's members. Since a keyword has room
 * for one value, a repeated call replaces what the earlier one stored: after two AddAllOf calls
 * only the second list remains. Return values can be passed on to the next operation to build up a
 * schema step by step.
 */
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "json/schema/JsonSchema.h"

namespace Tevo::Vaskor::Meta::Data::JsonSchemaExtensions {

// Conditions and combinations. Each operation changes the schema that it is given, and returns it.

using Components::JsonValidator::JsonSchema;
using Conditions = std::initializer_list<JsonSchema>;

enum class JsonSchemaCombinationMethod { AllOf, OneOf, AnyOf };

inline constexpr std::string_view AllOfKey = "allOf", OneOfKey = "oneOf", AnyOfKey = "anyOf", ConstKey = "const",
                                  IfKey = "if", ThenKey = "then";

inline JsonSchema SetKeyword(JsonSchema schema, std::string_view keyword, Components::Json::JsonValue value) {
  schema.Members()[keyword] = std::move(value);
  return schema;
}

// In JSON Schema, "const" accepts a value only if it equals this one.
inline JsonSchema SetConstValue(JsonSchema schema, Components::Json::JsonValue value) {
  return SetKeyword(schema, ConstKey, std::move(value));
}

// Wraps the property in an object schema, because the condition is tested against the whole object
// and not against the property alone.
inline JsonSchema If(JsonSchema schema, std::string propertyName, const JsonSchema& propertySchema) {
  return SetKeyword(schema, IfKey, JsonSchema(JsonSchema::Type::Object).AddProperty(propertyName, propertySchema));
}

// Has an effect only beside an "if" in the same schema; validators ignore a "then" that stands
// alone.
inline JsonSchema Then(JsonSchema schema, std::string propertyName, const JsonSchema& propertySchema) {
  return SetKeyword(schema, ThenKey, JsonSchema(JsonSchema::Type::Object).AddProperty(propertyName, propertySchema));
}

constexpr std::optional<std::string_view> GetCombinationMethodKey(JsonSchemaCombinationMethod method) {
  switch (method) {
    case JsonSchemaCombinationMethod::AllOf: return AllOfKey;
    case JsonSchemaCombinationMethod::OneOf: return OneOfKey;
    case JsonSchemaCombinationMethod::AnyOf: return AnyOfKey;
  }
  // Reached only by a value outside the enumeration, such as one made by a cast.
  return std::nullopt;
}

// Copies the conditions into a JSON list, so the caller's temporary list need not outlive the
// call. An unknown method leaves the schema as it was, while an empty list still writes the
// keyword, with an empty array.
inline JsonSchema AddSchemaCombination(JsonSchema schema, JsonSchemaCombinationMethod method, Conditions conditions) {
  Components::Json::JsonList list;
  list.assign(conditions.begin(), conditions.end());
  const std::optional<std::string_view> keyword = GetCombinationMethodKey(method);
  return keyword ? SetKeyword(schema, *keyword, std::move(list)) : schema;
}

inline JsonSchema AddAllOf(JsonSchema schema, Conditions conditions) {
  return AddSchemaCombination(schema, JsonSchemaCombinationMethod::AllOf, conditions);
}

// Exactly one condition must hold; a value that meets two of them fails. Use AddAnyOf where
// conditions may overlap.
inline JsonSchema AddOneOf(JsonSchema schema, Conditions conditions) {
  return AddSchemaCombination(schema, JsonSchemaCombinationMethod::OneOf, conditions);
}

inline JsonSchema AddAnyOf(JsonSchema schema, Conditions conditions) {
  return AddSchemaCombination(schema, JsonSchemaCombinationMethod::AnyOf, conditions);
}

}  // namespace Tevo::Vaskor::Meta::Data::JsonSchemaExtensions
