#pragma once

#include <optional>
#include <string>

#include "json/dom/JsonValue.h"
#include "platform/types/TypeInfo.h"

// The JSON forms of the values that hold no others: numbers, truth values, texts, enumerations, dates, identifiers,
// and whole objects and arrays that a record keeps as they are.
namespace Tevo::Components::Json::Internal {

[[noreturn]] void ThrowCannotTranslate(const JsonValue& json, std::string_view wanted);

/// False, with nothing done, when the type is not plain. `json` is not null.
bool ReadPlainValue(const ValueType& type, const JsonValue& json, void* value);
/// `nullopt` when the type is not plain. The field may be null.
std::optional<JsonValue> WritePlainValue(const ValueType& type, const void* value, const JsonFieldInfo* field);

/// A value as the key of a record or dictionary entry, enumerations by name; nothing for a missing one.
std::optional<std::string> KeyTextOf(const ValueType& type, const void* value);
/// False when the text names no member of an enumeration, and its entry is to be skipped.
bool ReadPlainKey(const ValueType& type, const std::string& text, void* key);

}  // namespace Tevo::Components::Json::Internal
