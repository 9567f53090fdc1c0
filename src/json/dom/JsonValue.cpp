#include "json/dom/JsonValue.h"

#include <cmath>

#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "platform/text/Numbers.h"

namespace Tevo::Components::Json {
namespace {

[[noreturn]] void ThrowOverflow() { throw OverflowError("Value was either too large or too small."); }

[[noreturn]] void ThrowNotANumber(const JsonValue& value) {
  throw InvalidCastError("Cannot convert a " + std::string(value.TypeName()) + " to a number.");
}

std::int64_t RoundToEven(double number) {
  const double rounded = std::nearbyint(number);
  if (!(rounded >= -0x1p63 && rounded < 0x1p63)) ThrowOverflow();
  return static_cast<std::int64_t>(rounded);
}

}  // namespace

JsonValue::JsonValue(JsonDict dict) : _value(std::make_shared<JsonDict>(std::move(dict))) {}
JsonValue::JsonValue(JsonList list) : _value(std::make_shared<JsonList>(std::move(list))) {}

JsonValue::JsonValue(std::shared_ptr<JsonDict> dict) {
  if (dict) _value = std::move(dict);
}

JsonValue::JsonValue(std::shared_ptr<JsonList> list) {
  if (list) _value = std::move(list);
}

JsonDict* JsonValue::AsDict() const {
  return GetKind() == Kind::Dict ? std::get<std::shared_ptr<JsonDict>>(_value).get() : nullptr;
}

JsonList* JsonValue::AsList() const {
  return GetKind() == Kind::List ? std::get<std::shared_ptr<JsonList>>(_value).get() : nullptr;
}

std::shared_ptr<JsonDict> JsonValue::ShareDict() const {
  return GetKind() == Kind::Dict ? std::get<std::shared_ptr<JsonDict>>(_value) : nullptr;
}

std::shared_ptr<JsonList> JsonValue::ShareList() const {
  return GetKind() == Kind::List ? std::get<std::shared_ptr<JsonList>>(_value) : nullptr;
}

std::int64_t JsonValue::ToInt64() const {
  switch (GetKind()) {
    case Kind::Null: return 0;
    case Kind::Boolean: return *AsBool();
    case Kind::Int32: return std::get<std::int32_t>(_value);
    case Kind::Int64: return std::get<std::int64_t>(_value);
    case Kind::Single:
    case Kind::Double: return RoundToEven(ToDouble());
    case Kind::String: return ParseNumber<std::int64_t>(*AsString());
    default: ThrowNotANumber(*this);
  }
}

double JsonValue::ToDouble() const {
  switch (GetKind()) {
    case Kind::Single: return std::get<float>(_value);
    case Kind::Double: return std::get<double>(_value);
    case Kind::String: return ParseNumber<double>(*AsString());
    default: return static_cast<double>(ToInt64());
  }
}

std::int64_t JsonValue::ToInteger(std::int64_t lowest, std::int64_t highest) const {
  const std::int64_t number = ToInt64();
  if (number < lowest || number > highest) ThrowOverflow();
  return number;
}

std::int32_t JsonValue::ToInt32() const { return static_cast<std::int32_t>(ToInteger(INT32_MIN, INT32_MAX)); }

float JsonValue::ToSingle() const {
  const double wide = ToDouble();
  const auto narrow = static_cast<float>(wide);
  if (std::isinf(narrow) && !std::isinf(wide)) ThrowOverflow();
  return narrow;
}

std::string JsonValue::ToText() const {
  switch (GetKind()) {
    case Kind::Null: return {};
    case Kind::Boolean: return *AsBool() ? "True" : "False";
    case Kind::Int32:
    case Kind::Int64: return std::to_string(ToInt64());
    case Kind::Single: return ShortestText(ToSingle());
    case Kind::Double: return ShortestText(ToDouble());
    case Kind::String: return *AsString();
    default: return std::string(TypeName());
  }
}

std::string_view JsonValue::TypeName() const {
  constexpr std::string_view Names[] = {"null",
                                        "bool",
                                        "int",
                                        "long",
                                        "float",
                                        "double",
                                        "string",
                                        "Tevo.Components.Json.JsonDict",
                                        "Tevo.Components.Json.JsonList"};
  return Names[_value.index()];
}

bool operator==(const JsonValue& left, const JsonValue& right) {
  if (left.IsInteger() && right.IsInteger()) return left.ToInt64() == right.ToInt64();
  if (left.IsNumber() && right.IsNumber()) return left.ToDouble() == right.ToDouble();
  if (left.AsDict() && right.AsDict()) return *left.AsDict() == *right.AsDict();
  if (left.AsList() && right.AsList()) return *left.AsList() == *right.AsList();
  return left._value == right._value;
}

}  // namespace Tevo::Components::Json
