#pragma once

#include <optional>
#include <string>

#include "json/dom/JsonValue.h"
#include "platform/types/TypeInfo.h"

namespace Tevo::Components::Json {

/// One stored field of a record, with what its attributes say.
struct JsonFieldInfo {
  explicit JsonFieldInfo(const FieldInfo& field);

  const ValueType& DeclaredType() const { return *Field->Value; }
  /// The address of the field's value.
  void* GetValue(const void* record) const { return Field->In(record); }
  /// Null when the key is missing.
  const JsonValue* ReadValue(const JsonDict& json) const;
  void WriteValue(JsonValue value, JsonDict& json) const;
  /// Cuts a text to the size limit, never inside a character, and logs that; or throws SizeLimitException.
  std::string ToLimitedString(std::string text) const;

  const FieldInfo* Field;
  bool IsKeyField = false;
  bool SerializeByKey = false;
  bool EnumAsString = false;
  bool FailOnSizeLimit = false;
  int SizeLimit = -1;
  std::string SerializedName;
  std::optional<std::string> SerializedFileName;
};

}  // namespace Tevo::Components::Json
