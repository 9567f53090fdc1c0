#pragma once

#include "json/dom/JsonValue.h"
#include "platform/types/TypeInfo.h"

// What a Describe can add to the schema of its record. Reading and writing JSON ignore it.
namespace Tevo::Components::JsonValidator {

class JsonSchema;

// Marks on a whole type.
struct ValidatableData : Attribute {};
struct FailOnAdditionalProperties : Attribute {};

struct JsonPropertyValidation : Attribute {
  /// `objectSchema` describes the field's record. Throws JsonSchemaGenerationException when it lacks the field.
  virtual void AddConstraint(JsonSchema& objectSchema, const Json::JsonFieldInfo& field) const = 0;
};

struct Required : JsonPropertyValidation {
  void AddConstraint(JsonSchema& objectSchema, const Json::JsonFieldInfo& field) const override;
};

struct ArrayMinItems : JsonPropertyValidation {
  explicit ArrayMinItems(int count) : Count(count) {}
  void AddConstraint(JsonSchema& objectSchema, const Json::JsonFieldInfo& field) const override;
  int Count;
};

struct ArrayMaxItems : JsonPropertyValidation {
  explicit ArrayMaxItems(int count) : Count(count) {}
  void AddConstraint(JsonSchema& objectSchema, const Json::JsonFieldInfo& field) const override;
  int Count;
};

struct DictionaryMinItems : JsonPropertyValidation {
  explicit DictionaryMinItems(int count) : Count(count) {}
  void AddConstraint(JsonSchema& objectSchema, const Json::JsonFieldInfo& field) const override;
  int Count;
};

struct DictionaryMaxItems : JsonPropertyValidation {
  explicit DictionaryMaxItems(int count) : Count(count) {}
  void AddConstraint(JsonSchema& objectSchema, const Json::JsonFieldInfo& field) const override;
  int Count;
};

/// On a list or dictionary, the bounds hold for each value in it.
struct MinimumValue : JsonPropertyValidation {
  explicit MinimumValue(Json::JsonValue bound) : Bound(std::move(bound)) {}
  void AddConstraint(JsonSchema& objectSchema, const Json::JsonFieldInfo& field) const override;
  Json::JsonValue Bound;
};

struct MaximumValue : JsonPropertyValidation {
  explicit MaximumValue(Json::JsonValue bound) : Bound(std::move(bound)) {}
  void AddConstraint(JsonSchema& objectSchema, const Json::JsonFieldInfo& field) const override;
  Json::JsonValue Bound;
};

/// Others refer to the dictionary's values by their keys.
struct ReferenceableDictionary : JsonPropertyValidation {
  void AddConstraint(JsonSchema& objectSchema, const Json::JsonFieldInfo& field) const override;
};

/// The field's texts are keys of records: `TypedKeyReference::To<CharacterData>()`. In a dictionary these are its
/// values or, `byKey`, its keys.
struct TypedKeyReference : JsonPropertyValidation {
  TypedKeyReference(const std::type_info& type, bool byKey) : ReferencedType(&type), ReferenceByKey(byKey) {}
  template <class T>
  static TypedKeyReference To(bool byKey = false) {
    return {typeid(T), byKey};
  }
  void AddConstraint(JsonSchema& objectSchema, const Json::JsonFieldInfo& field) const override;
  const std::type_info* ReferencedType;
  bool ReferenceByKey;
};

}  // namespace Tevo::Components::JsonValidator

namespace Tevo::Common {
using Components::JsonValidator::ReferenceableDictionary;
using Components::JsonValidator::TypedKeyReference;
}  // namespace Tevo::Common
