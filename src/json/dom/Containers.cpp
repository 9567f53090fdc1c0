// JsonDict and JsonList, whose getters share their rules.
#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "json/text/JsonParser.h"
#include "json/text/JsonWriter.h"

namespace Tevo::Components::Json {
namespace {

template <class Number>
Number NumberOr(const JsonValue* value, Number (JsonValue::*convert)() const, Number fallback) {
  if (!value) return fallback;
  try {
    return (value->*convert)();
  } catch (const Error&) {
    return fallback;
  }
}

bool BoolOr(const JsonValue* value, bool fallback) { return value && value->AsBool() ? *value->AsBool() : fallback; }

std::shared_ptr<JsonDict> DictOrEmpty(const JsonValue* value) {
  return value && value->AsDict() ? value->ShareDict() : JsonDict::EmptyDict();
}

std::shared_ptr<JsonList> ListOrEmpty(const JsonValue* value) {
  return value && value->AsList() ? value->ShareList() : JsonList::EmptyList();
}

}  // namespace

std::shared_ptr<JsonDict> JsonDict::Deserialize(std::string_view json) {
  const JsonValue value = Internal::JsonParser::DeserializeDom(json);
  return DictOrEmpty(&value);
}

std::string JsonDict::Serialize() const { return Internal::WriteJson(*this, Internal::Layout::Indented); }

std::shared_ptr<JsonDict> JsonDict::GetDict(std::string_view name) const { return DictOrEmpty(Find(name)); }
std::shared_ptr<JsonList> JsonDict::GetList(std::string_view name) const { return ListOrEmpty(Find(name)); }

std::shared_ptr<JsonDict> JsonDict::GetOrCreateDict(std::string_view name) {
  if (const JsonValue* value = Find(name); value && value->AsDict()) return value->ShareDict();
  return Add(std::string(name), EmptyDict()).ShareDict();
}

std::shared_ptr<JsonList> JsonDict::GetOrCreateList(std::string_view name) {
  if (const JsonValue* value = Find(name); value && value->AsList()) return value->ShareList();
  return Add(std::string(name), JsonList::EmptyList()).ShareList();
}

std::int32_t JsonDict::GetInt(std::string_view name, std::int32_t defaultValue) const {
  return NumberOr(Find(name), &JsonValue::ToInt32, defaultValue);
}

std::int64_t JsonDict::GetInt64(std::string_view name, std::int64_t defaultValue) const {
  return NumberOr(Find(name), &JsonValue::ToInt64, defaultValue);
}

float JsonDict::GetFloat(std::string_view name, float defaultValue) const {
  return NumberOr(Find(name), &JsonValue::ToSingle, defaultValue);
}

double JsonDict::GetDouble(std::string_view name, double defaultValue) const {
  return NumberOr(Find(name), &JsonValue::ToDouble, defaultValue);
}

bool JsonDict::GetBool(std::string_view name, bool defaultValue) const { return BoolOr(Find(name), defaultValue); }

std::optional<std::string> JsonDict::GetString(std::string_view name, std::optional<std::string> defaultValue) const {
  const JsonValue* value = Find(name);
  if (value && value->IsNull()) return std::nullopt;
  return value && value->AsString() ? *value->AsString() : defaultValue;
}

std::shared_ptr<JsonList> JsonList::ParseString(std::string_view json) {
  return Internal::JsonParser::DeserializeDom(json).ShareList();
}

const JsonValue& JsonList::At(std::size_t index) const {
  if (index >= size()) throw OutOfRangeError("Index was out of range.");
  return (*this)[index];
}

std::shared_ptr<JsonDict> JsonList::GetDict(std::size_t index) const { return DictOrEmpty(&At(index)); }
std::shared_ptr<JsonList> JsonList::GetList(std::size_t index) const { return ListOrEmpty(&At(index)); }

std::int32_t JsonList::GetInt(std::size_t index, std::int32_t defaultValue) const {
  return NumberOr(&At(index), &JsonValue::ToInt32, defaultValue);
}

std::int64_t JsonList::GetInt64(std::size_t index, std::int64_t defaultValue) const {
  return NumberOr(&At(index), &JsonValue::ToInt64, defaultValue);
}

float JsonList::GetFloat(std::size_t index, float defaultValue) const {
  return NumberOr(&At(index), &JsonValue::ToSingle, defaultValue);
}

double JsonList::GetDouble(std::size_t index, double defaultValue) const {
  return NumberOr(&At(index), &JsonValue::ToDouble, defaultValue);
}

bool JsonList::GetBool(std::size_t index, bool defaultValue) const { return BoolOr(&At(index), defaultValue); }

std::optional<std::string> JsonList::GetString(std::size_t index, std::optional<std::string> defaultValue) const {
  const std::string* text = At(index).AsString();
  return text ? *text : defaultValue;
}

}  // namespace Tevo::Components::Json
