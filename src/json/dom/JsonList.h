#pragma once

#include <optional>
#include <vector>

#include "json/dom/JsonValue.h"

namespace Tevo::Components::Json {

/// A JSON array. Its getters give the default for an unusable element, and throw OutOfRangeError for a missing one.
class JsonList : public std::vector<JsonValue> {
 public:
  JsonList() = default;
  JsonList(std::initializer_list<JsonValue> elements) : vector(elements) {}
  explicit JsonList(std::size_t capacity) { reserve(capacity); }

  /// A new one on every call.
  static std::shared_ptr<JsonList> EmptyList() { return std::make_shared<JsonList>(); }
  /// The array that the text holds; null when it holds anything else, or is malformed.
  static std::shared_ptr<JsonList> ParseString(std::string_view json);

  const JsonValue& At(std::size_t index) const;

  // The stored container, or a new empty one that is not part of this array.
  std::shared_ptr<JsonDict> GetDict(std::size_t index) const;
  std::shared_ptr<JsonList> GetList(std::size_t index) const;

  std::int32_t GetInt(std::size_t index, std::int32_t defaultValue = 0) const;
  std::int64_t GetInt64(std::size_t index, std::int64_t defaultValue = 0) const;
  float GetFloat(std::size_t index, float defaultValue = 0) const;
  double GetDouble(std::size_t index, double defaultValue = 0) const;
  bool GetBool(std::size_t index, bool defaultValue = false) const;
  std::optional<std::string> GetString(std::size_t index, std::optional<std::string> defaultValue = {}) const;
};

}  // namespace Tevo::Components::Json
