#pragma once

#include <optional>

#include "json/dom/JsonValue.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Components::Json {

/// A JSON object, in insertion order. Its getters never fail: a missing or unusable entry gives the default.
class JsonDict : public Dictionary<std::string, JsonValue> {
 public:
  using Dictionary::Dictionary;
  JsonDict() = default;
  explicit JsonDict(std::size_t capacity) { Reserve(capacity); }

  /// A new one on every call.
  static std::shared_ptr<JsonDict> EmptyDict() { return std::make_shared<JsonDict>(); }
  /// The object that the text holds; an empty one when it holds anything else, or is malformed.
  static std::shared_ptr<JsonDict> Deserialize(std::string_view json);
  /// Indented text.
  std::string Serialize() const;

  // The stored container, or a new empty one that is not part of this object.
  std::shared_ptr<JsonDict> GetDict(std::string_view name) const;
  std::shared_ptr<JsonList> GetList(std::string_view name) const;
  // The stored container, added when the key is missing. Throws ArgumentError when the key holds something else.
  std::shared_ptr<JsonDict> GetOrCreateDict(std::string_view name);
  std::shared_ptr<JsonList> GetOrCreateList(std::string_view name);

  std::int32_t GetInt(std::string_view name, std::int32_t defaultValue = 0) const;
  std::int64_t GetInt64(std::string_view name, std::int64_t defaultValue = 0) const;
  float GetFloat(std::string_view name, float defaultValue = 0) const;
  double GetDouble(std::string_view name, double defaultValue = 0) const;
  bool GetBool(std::string_view name, bool defaultValue = false) const;
  /// A stored null gives no text, whatever the default.
  std::optional<std::string> GetString(std::string_view name, std::optional<std::string> defaultValue = {}) const;
};

}  // namespace Tevo::Components::Json
