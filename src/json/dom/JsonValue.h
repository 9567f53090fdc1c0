#pragma once

#include <concepts>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <variant>

#include "json/fwd.h"

namespace Tevo::Components::Json {

/// One value of a document. Copies share their object or array, as every holder of a subtree does.
class JsonValue {
 public:
  enum class Kind { Null, Boolean, Int32, Int64, Single, Double, String, Dict, List };

  JsonValue() = default;
  JsonValue(std::nullptr_t) {}
  template <std::same_as<bool> Boolean>  // A template, so that no pointer passes for a truth value.
  JsonValue(Boolean value) : _value(value) {}
  JsonValue(std::int32_t value) : _value(value) {}
  JsonValue(std::uint32_t value) : _value(std::int64_t{value}) {}
  JsonValue(std::int64_t value) : _value(value) {}
  JsonValue(float value) : _value(value) {}
  JsonValue(double value) : _value(value) {}
  JsonValue(const char* text) : JsonValue(std::string_view(text)) {}
  JsonValue(std::string_view text) : _value(std::in_place_type<std::string>, text) {}
  JsonValue(std::string text) : _value(std::move(text)) {}
  JsonValue(JsonDict dict);
  JsonValue(JsonList list);
  /// A null pointer makes a null value.
  JsonValue(std::shared_ptr<JsonDict> dict);
  JsonValue(std::shared_ptr<JsonList> list);

  Kind GetKind() const { return static_cast<Kind>(_value.index()); }
  bool IsNull() const { return GetKind() == Kind::Null; }
  bool IsInteger() const { return GetKind() == Kind::Int32 || GetKind() == Kind::Int64; }
  bool IsNumber() const { return GetKind() >= Kind::Int32 && GetKind() <= Kind::Double; }
  bool IsContainer() const { return GetKind() >= Kind::Dict; }

  // The value when it is of just that kind, else null.
  const bool* AsBool() const { return std::get_if<bool>(&_value); }
  const std::string* AsString() const { return std::get_if<std::string>(&_value); }
  JsonDict* AsDict() const;
  JsonList* AsList() const;
  std::shared_ptr<JsonDict> ShareDict() const;
  std::shared_ptr<JsonList> ShareList() const;

  // The general number conversion: fractions round to the nearest whole number, halves to the even one; truth values
  // give 1 and 0, null gives 0, and texts are parsed. Throws OverflowError for what does not fit, FormatError for a
  // text that is no such number, and InvalidCastError for objects and arrays.
  std::int64_t ToInteger(std::int64_t lowest, std::int64_t highest) const;
  std::int32_t ToInt32() const;
  std::int64_t ToInt64() const;
  float ToSingle() const;
  double ToDouble() const;

  /// A text as it is, a number's digits, "True" or "False", nothing for null, the type name of a container.
  std::string ToText() const;
  std::string_view TypeName() const;

  /// Compares by content. Numbers are equal when their values are, whatever their widths.
  friend bool operator==(const JsonValue& left, const JsonValue& right);

 private:
  std::variant<std::monostate, bool, std::int32_t, std::int64_t, float, double, std::string, std::shared_ptr<JsonDict>,
               std::shared_ptr<JsonList>>
      _value;
};

}  // namespace Tevo::Components::Json
