#pragma once

#include "json/JsonApi.h"
#include "statemachines/graph/SerializedField.h"

namespace Tevo::Components::GenericGraphEditor {

/// Values of any type that has a JSON form, by name.
class DataStore {
 public:
  static void Describe(TypeBuilder<DataStore>& type) { type.Field("_store", &DataStore::_store); }

  bool Contains(std::string_view key) const { return _store.ContainsKey(key); }

  template <class T>
  void Set(const std::string& key, const T& value) {
    _store[key] = {key, StoredType::Of(ValueTypeOf<T>), Json::JsonApi::ReflectionSerializeDom(value)};
  }

  /// `nullopt` when the key is absent; throws InvalidCastError for a value of another type.
  template <class T>
  std::optional<T> Get(std::string_view key) const {
    std::optional<T> value = GetOrDefault<T>(key);
    if (!value && Contains(key))
      throw InvalidCastError("\"" + std::string(key) + "\" holds a " + _store.At(key).type.FullName() + ".");
    return value;
  }

  /// `nullopt` unless the key holds a T.
  template <class T>
  std::optional<T> GetOrDefault(std::string_view key) const {
    const SerializedField* stored = _store.Find(key);
    if (!stored || stored->type != StoredType::Of(ValueTypeOf<T>)) return std::nullopt;
    return Json::JsonApi::ReflectionDeserializeDom<T>(stored->value);
  }

  /// One field object for each key.
  class DataStoreSerializer : public Json::JsonCustomSerializer {
   public:
    void Deserialize(const Json::JsonDict& json, Json::JsonContext& context, void* value) override {
      static_cast<DataStore*>(value)->_store = Json::JsonApi::ReflectionDeserializeDom<Values>(json, &context);
    }
    Json::JsonValue Serialize(const void* value, Json::JsonContext& context) override {
      return Json::JsonApi::ReflectionSerializeDom(static_cast<const DataStore*>(value)->_store, &context);
    }
  };

 private:
  using Values = Dictionary<std::string, SerializedField>;
  Values _store;
};

}  // namespace Tevo::Components::GenericGraphEditor
