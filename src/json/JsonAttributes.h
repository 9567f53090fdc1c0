#pragma once

#include <string>

#include "json/fwd.h"
#include "platform/types/TypeInfo.h"

// What a Describe can say about a field's JSON form: `type.Field("Id", &Item::Id, JsonKey{}, SerializedAs{"id"});`
namespace Tevo::Components::Json {

/// Keeps a listed field out of JSON; it is still authored and copied.
struct NonSerialized : Attribute {};

/// The field's JSON key, in place of its name.
struct SerializedAs : Attribute {
  explicit SerializedAs(std::string name) : SerializedAsName(std::move(name)) {}
  std::string SerializedAsName;
};

struct JsonFieldInfoModifier : Attribute {
  virtual void ModifyFieldInfo(JsonFieldInfo& field) const = 0;
};

/// The field is its record's key, by which others refer to it.
struct JsonKey : JsonFieldInfoModifier {
  void ModifyFieldInfo(JsonFieldInfo& field) const override;
};

/// The field's records, held by std::shared_ptr, are stored as their keys and looked up when the reading ends.
struct JsonSerializeKeyOnly : JsonFieldInfoModifier {
  void ModifyFieldInfo(JsonFieldInfo& field) const override;
};

/// Enumerations in the field, dictionary keys too, are written by name.
struct EnumAsString : JsonFieldInfoModifier {
  void ModifyFieldInfo(JsonFieldInfo& field) const override;
};

/// The field's record lives in a text of its own; see JsonFileSerializer.
struct SerializeFile : JsonFieldInfoModifier {
  explicit SerializeFile(std::string filename) : SerializedFilename(std::move(filename)) {}
  void ModifyFieldInfo(JsonFieldInfo& field) const override;
  std::string SerializedFilename;
};

/// Each text written for the field has at most so many UTF-16 units. A longer one is cut, or refused.
struct SerializedSizeLimit : JsonFieldInfoModifier {
  explicit SerializedSizeLimit(int size, bool failOnLimit = false) : Size(size), FailOnLimit(failOnLimit) {}
  void ModifyFieldInfo(JsonFieldInfo& field) const override;
  int Size;
  bool FailOnLimit;
};

}  // namespace Tevo::Components::Json
