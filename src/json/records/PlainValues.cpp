/*
 * Converts values that need no walk through fields or elements between memory and JSON, and turns
 * values into key texts and back. ReadPlainValue and WritePlainValue choose by the shape of the
 * type and leave dates, identifiers and JSON objects to the two PlainClass helpers; a type that
 * none of them knows is handed back to the caller as not plain. Keys take the same route, except
 * that enumerations go by name and records by their own key field. Bad input ends in one of two
 * ways: an exception, or a logged message and a default value.
 */
#include "json/records/PlainValues.h"

#include "json/JsonErrors.h"
#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "json/records/JsonClassInfo.h"
#include "json/records/JsonReflectionParser.h"
#include "log/Log.h"
#include "platform/console/Console.h"
#include "platform/crypto/Guid.h"
#include "platform/text/DateTime.h"
#include "platform/text/Text.h"
#include "platform/types/EnumText.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Json::Internal {
namespace {

using Platform::Detail::As;

template <class T>
bool Is(const ValueType& type) {
  // Compares addresses, which relies on one description for each type. Types of the same shape and
  // size, such as char and an 8-bit integer, are told apart this way.
  return &type == &ValueTypeOf<T>;
}

bool IsUnsignedLong(const ValueType& type) { return type.Kind == Shape::Int && type.Size == 8 && !type.IsSigned; }

std::int64_t ToIntegerOf(const ValueType& type, const JsonValue& json) {
  if (type.Size == 8) return json.ToInt64();
  // The number of values that the width can hold. One byte gives 1 << 8 = 256, so -128 to 127 when
  // signed and 0 to 255 when not. Eight bytes have to be dealt with before this, since a shift by
  // 64 is undefined.
  const std::int64_t count = std::int64_t{1} << 8 * type.Size;
  return type.IsSigned ? json.ToInteger(-count / 2, count / 2 - 1) : json.ToInteger(0, count - 1);
}

void ReadNumber(const ValueType& type, const JsonValue& json, void* value) {
  if (json.IsContainer()) {
    Log::Json.LogWarningFormat("Input JSON is invalid: failed to parse field of type {0} from data of type {1}.",
                               Types::NameOf(*type.CppType), json.TypeName());
    // Stores zero by way of the branches below: the number 0 is no container, so this goes one
    // level deep.
    ReadNumber(type, 0, value);
  } else if (Is<char>(type) && json.AsString()) {
    // Counts bytes, so a character that takes several in UTF-8 is refused. A number given for a
    // char skips this branch and is stored as its code.
    if (json.AsString()->size() != 1) throw FormatError("String must be exactly one character long.");
    As<char>(value) = json.AsString()->front();
  } else if (type.Kind == Shape::Int) {
    type.SetInt(value, ToIntegerOf(type, json));
  } else {
    type.SetFloat(value, type.Size == sizeof(float) ? json.ToSingle() : json.ToDouble());
  }
}

std::int32_t GetEnumIntValue(std::int32_t number, const TypeInfo& enumeration) {
  if (!enumeration.FindMember(number))
    Log::Json.LogFormat(1, "Json: Unnamed enum integer value encountered. Passing through value anyway.");
  return number;
}

std::optional<std::int64_t> EnumValueOf(const JsonValue& json, const TypeInfo& enumeration) {
  if (json.IsInteger()) return GetEnumIntValue(static_cast<std::int32_t>(json.ToInt64()), enumeration);
  const std::string* text = json.AsString();
  if (!text || text->empty()) return std::nullopt;
  // A first digit decides between number and name: "3" is parsed as a number, while "-3" is looked
  // up as a name.
  if (!IsAsciiDigit(text->front())) return ParseEnumText(enumeration, *text);
  const auto number = TryParseNumber<std::int32_t>(*text);
  return number ? std::optional<std::int64_t>(GetEnumIntValue(*number, enumeration)) : std::nullopt;
}

/// A failure gives the value 0.
bool ParseEnum(const ValueType& type, const JsonValue& json, void* value) {
  const auto number = EnumValueOf(json, RegisteredTypeOf(type));
  if (!number) Log::Json.LogFormat("Json: Failed to parse enum.");
  // The value is set even on failure, so the field does not keep its old one. ReadPlainValue
  // ignores the result; ReadPlainKey passes it on, and the dictionary entry is then skipped.
  type.SetInt(value, number.value_or(0));
  return number.has_value();
}

DateTime ReadDateTime(const JsonValue& json) {
  constexpr std::string_view Patterns[] = {JsonReflectionParser::DateTimeFormatString,
                                           JsonReflectionParser::DateTimeFormatString2};
  const std::string* text = json.AsString();
  if (!text) ThrowCannotTranslate(json, "DateTime");
  // The patterns quote the Z and so match it as a mere letter; the time has to be marked as UTC
  // before it can be turned into local time. WritePlainClass goes the opposite way.
  for (const std::string_view pattern : Patterns)
    if (const auto time = DateTime::TryParseExact(*text, pattern))
      return time->WithKind(DateTimeKind::Utc).ToLocalTime();
  // A text that fits neither pattern does not stop the reading: text and patterns go to the
  // console and the field gets the earliest date. A value that is no text has already thrown.
  Console::Write(MessageType::Info, *text);
  for (const std::string_view pattern : Patterns) Console::Write(MessageType::Info, pattern);
  return DateTime::Min();
}

template <class Part>
Part Expect(Part part, const JsonValue& json, std::string_view wanted) {
  if (!part) ThrowCannotTranslate(json, wanted);
  return part;
}

// A field that holds a JsonDict or JsonList by value is assigned from the one in the document,
// while a shared pointer refers to the very same object, so a change through it shows in the
// document too.
bool ReadPlainClass(const ValueType& type, const JsonValue& json, void* value) {
  if (Is<DateTime>(type))
    As<DateTime>(value) = ReadDateTime(json);
  else if (Is<Guid>(type))
    As<Guid>(value) = Guid::Parse(*Expect(json.AsString(), json, "Guid"));
  else if (Is<JsonValue>(type))
    As<JsonValue>(value) = json;
  else if (Is<JsonDict>(type))
    As<JsonDict>(value) = *Expect(json.AsDict(), json, "JsonDict");
  else if (Is<JsonList>(type))
    As<JsonList>(value) = *Expect(json.AsList(), json, "JsonList");
  else if (Is<std::shared_ptr<JsonDict>>(type))
    As<std::shared_ptr<JsonDict>>(value) = Expect(json.ShareDict(), json, "JsonDict");
  else if (Is<std::shared_ptr<JsonList>>(type))
    As<std::shared_ptr<JsonList>>(value) = Expect(json.ShareList(), json, "JsonList");
  else
    return false;
  return true;
}

// Applies the size limit of the field, if there is one; KeyTextOf passes no field, so keys are not
// cut.
JsonValue Limited(std::string text, const JsonFieldInfo* field) {
  return field ? field->ToLimitedString(std::move(text)) : std::move(text);
}

JsonValue WriteInteger(const ValueType& type, const void* value) {
  // ReadPlainValue returns false for this type instead, and the reader then fails as it finds no
  // record.
  if (IsUnsignedLong(type)) throw JsonSerializationException("ulongs are not supported.");
  if (Is<char>(type)) return std::string(1, As<char>(value));
  // Handled apart so that the number keeps the kind Int32.
  if (Is<std::int32_t>(type)) return As<std::int32_t>(value);
  return type.GetInt(value);
}

std::optional<JsonValue> WritePlainClass(const ValueType& type, const void* value, const JsonFieldInfo* field) {
  if (Is<DateTime>(type))
    return Limited(As<DateTime>(value).ToUniversalTime().ToString(JsonReflectionParser::DateTimeFormatString), field);
  if (Is<Guid>(type)) return Limited(As<Guid>(value).ToString(), field);
  if (Is<JsonValue>(type)) return As<JsonValue>(value);
  if (Is<JsonDict>(type)) return As<JsonDict>(value);
  if (Is<JsonList>(type)) return As<JsonList>(value);
  if (Is<std::shared_ptr<JsonDict>>(type)) return As<std::shared_ptr<JsonDict>>(value);
  if (Is<std::shared_ptr<JsonList>>(type)) return As<std::shared_ptr<JsonList>>(value);
  return std::nullopt;
}

}  // namespace

void ThrowCannotTranslate(const JsonValue& json, std::string_view wanted) {
  throw FormatError(Format("Cannot translate value {0} to a {1}", json.ToText(), wanted));
}

bool ReadPlainValue(const ValueType& type, const JsonValue& json, void* value) {
  if (IsUnsignedLong(type)) return false;
  // Shapes outside these cases, such as lists and shared records, fall to ReadPlainClass, which
  // returns false without touching the value.
  switch (type.Kind) {
    case Shape::Int:
    case Shape::Float: ReadNumber(type, json, value); return true;
    // Accepts true and false alone; the number 1 or the text "true" throws.
    case Shape::Bool: As<bool>(value) = *Expect(json.AsBool(), json, "bool"); return true;
    case Shape::Text: As<std::string>(value) = json.ToText(); return true;
    case Shape::Enum: ParseEnum(type, json, value); return true;
    default: return ReadPlainClass(type, json, value);
  }
}

std::optional<JsonValue> WritePlainValue(const ValueType& type, const void* value, const JsonFieldInfo* field) {
  switch (type.Kind) {
    case Shape::Int: return WriteInteger(type, value);
    case Shape::Float: return Is<float>(type) ? JsonValue(As<float>(value)) : JsonValue(type.GetFloat(value));
    case Shape::Bool: return As<bool>(value);
    case Shape::Text: return Limited(As<std::string>(value), field);
    case Shape::Enum:
      // KeyTextOf answers for an enumeration before it would call back here, and that answer is a
      // text, so the result can be dereferenced.
      if (field && field->EnumAsString) return Limited(*KeyTextOf(type, value), field);
      return static_cast<std::int32_t>(type.GetInt(value));
    default: return WritePlainClass(type, value, field);
  }
}

std::optional<std::string> KeyTextOf(const ValueType& type, const void* value) {
  // Has to come before WritePlainValue, which without a field would give an enumeration's number
  // instead of its name.
  if (type.Kind == Shape::Enum) return EnumText(RegisteredTypeOf(type), type.GetInt(value));
  // Unwraps the value until something other than an optional or a shared pointer is left; an empty
  // one on the way gives no key.
  if (type.Kind == Shape::Optional || type.Kind == Shape::Shared)
    return type.Count(value) ? KeyTextOf(*type.Element, type.At(value, 0)) : std::nullopt;
  if (const auto plain = WritePlainValue(type, value, nullptr)) return plain->ToText();
  // What is left has to be a registered record, which is named by its own key field.
  return JsonClassInfo::GetJsonTypeReflection(RegisteredTypeOf(type)).GetKey(value);
}

bool ReadPlainKey(const ValueType& type, const std::string& text, void* key) {
  if (type.Kind == Shape::Enum) return ParseEnum(type, text, key);
  // A key arrives as text, but ReadPlainValue takes truth values as such, so "True" is parsed here
  // first. A text that is no truth value goes on as it is and makes ReadPlainValue throw. Numbers
  // need no such step, as their conversion parses texts.
  const auto truth = type.Kind == Shape::Bool ? TryParseBool(text) : std::nullopt;
  if (!ReadPlainValue(type, truth ? JsonValue(*truth) : JsonValue(text), key))
    throw InvalidCastError("A key cannot be read as a " + Types::NameOf(*type.CppType) + ".");
  return true;
}

}  // namespace Tevo::Components::Json::Internal
