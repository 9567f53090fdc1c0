#pragma once

#include "json/JsonAttributes.h"
#include "json/JsonErrors.h"
#include "json/context/JsonContext.h"
#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "platform/types/TypeBuilder.h"

// Include this in .cpp files only; json/fwd.h serves headers.
namespace Tevo::Components::Json {

/// The front of the JSON library: text, documents and registered values, each into the others. Any thread may call.
/// A null context stands for a new one with default settings. Errors reach the caller.
///
/// T is any type that a field can have. Ask for a `std::shared_ptr<Record>` to tell "nothing" from a default record.
class JsonApi {
 public:
  /// Malformed text gives null, and LastDecodeSuccessful says so.
  static JsonValue DeserializeDom(std::string_view json);
  static std::string SerializeDom(const JsonValue& json, const JsonContext* context = nullptr);

  /// Malformed text and "null" give `T()`; a value that does not fit its field throws.
  template <class T>
  static T Deserialize(std::string_view json, JsonContext* context = nullptr) {
    const JsonValue dom = DeserializeDom(json);
    return dom.IsNull() ? T() : ReflectionDeserializeDom<T>(dom, context);
  }
  template <class T>
  static std::string Serialize(const T& value, JsonContext* context = nullptr) {
    return SerializeDom(ReflectionSerializeDom(value, context), context);
  }

  // Between documents and values, in one pass.
  template <class T>
  static T ReflectionDeserializeDom(const JsonValue& json, JsonContext* context = nullptr) {
    const auto value = std::make_shared<T>();
    ReflectionDeserializeDom(ValueTypeOf<T>, json, value, context);
    if constexpr (std::is_copy_constructible_v<T>)
      if (value.use_count() > 1) return *value;  // The context still points into it.
    return std::move(*value);
  }
  template <class T>
  static JsonValue ReflectionSerializeDom(const T& value, JsonContext* context = nullptr) {
    return ReflectionSerializeDom(ValueTypeOf<T>, &value, context);
  }
  static void ReflectionDeserializeDom(const ValueType& type, const JsonValue& json, const Address& value,
                                       JsonContext* context = nullptr);
  static JsonValue ReflectionSerializeDom(const ValueType& type, const void* value, JsonContext* context = nullptr);

  // A record's fields, without opening a pass: references by key and OnAfterDeserialize stay pending in the context.
  static Address ReflectionDeserializeDomAsType(const TypeInfo& type, const JsonDict& json,
                                                JsonContext* context = nullptr);
  static JsonDict ReflectionSerializeDomAsType(const TypeInfo& type, const void* record,
                                               JsonContext* context = nullptr);
  /// Fields whose key is missing or null keep their values.
  template <class T>
  static void DeserializeOnto(T& record, const JsonDict& json, JsonContext* context = nullptr) {
    DeserializeOnto(TypeOf<T>(), &record, json, context);
  }
  static void DeserializeOnto(const TypeInfo& type, void* record, const JsonDict& json, JsonContext* context = nullptr);

  // The calling thread's last reading of a text.
  static bool LastDecodeSuccessful();
  static int GetLastErrorIndex();
  static std::string GetLastErrorSnippet();

  static int BuilderCapacity();
  static void SetBuilderCapacity(int characters);
  static void PrepareReflectionForSerialization(const std::vector<const TypeInfo*>& types);
};

template <class T>
T JsonContext::Deserialize(const JsonValue& json) {
  return JsonApi::ReflectionDeserializeDom<T>(json, this);
}

template <class T>
JsonValue JsonContext::Serialize(const T& data) {
  return JsonApi::ReflectionSerializeDom(data, this);
}

}  // namespace Tevo::Components::Json
