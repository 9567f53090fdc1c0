#pragma once

#include <memory>

#include "json/dom/JsonValue.h"
#include "platform/types/ValueType.h"

namespace Tevo::Components::Json {

/// Gives one type a JSON form of its own. `value` is the address of a value of that type; a serializer for a record
/// also serves shared and optional ones. Lists use the second pair of operations, all else the first; what is not
/// overridden throws NotSupportedError. JSON of the wrong kind arrives as an empty object or array.
class JsonCustomSerializer {
 public:
  virtual ~JsonCustomSerializer() = default;

  virtual void Deserialize(const JsonDict& json, JsonContext& context, void* value);
  virtual JsonValue Serialize(const void* value, JsonContext& context);
  virtual void DeserializeList(const JsonList& json, JsonContext& context, void* value);
  virtual JsonValue SerializeList(const void* value, JsonContext& context);
};

class JsonCustomSerializerCollection {
 public:
  /// For exactly that type, in place of an earlier one.
  void AddSerializer(const ValueType& type, std::shared_ptr<JsonCustomSerializer> serializer) {
    _customSerializers[&type] = std::move(serializer);
  }
  template <class T>
  void AddSerializer(std::shared_ptr<JsonCustomSerializer> serializer) {
    AddSerializer(ValueTypeOf<T>, std::move(serializer));
  }

  bool HasSerializer(const ValueType& type) const { return Find(type) != nullptr; }
  JsonCustomSerializer* Find(const ValueType& type) const {
    const auto* found = _customSerializers.Find(&type);
    return found ? found->get() : nullptr;
  }
  int CustomSerializerCount() const { return static_cast<int>(_customSerializers.size()); }

  // Each asks the serializer of that type, and throws KeyNotFoundError when there is none.
  void Deserialize(const ValueType& type, const JsonDict& json, JsonContext& context, void* value) const {
    _customSerializers.At(&type)->Deserialize(json, context, value);
  }
  JsonValue Serialize(const ValueType& type, const void* value, JsonContext& context) const {
    return _customSerializers.At(&type)->Serialize(value, context);
  }
  void DeserializeList(const ValueType& type, const JsonList& json, JsonContext& context, void* value) const {
    _customSerializers.At(&type)->DeserializeList(json, context, value);
  }
  JsonValue SerializeList(const ValueType& type, const void* value, JsonContext& context) const {
    return _customSerializers.At(&type)->SerializeList(value, context);
  }

 private:
  Dictionary<const ValueType*, std::shared_ptr<JsonCustomSerializer>> _customSerializers;
};

}  // namespace Tevo::Components::Json
