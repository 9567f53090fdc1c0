/*
 * Turns C++ values into JSON by walking the descriptions of their types. Serialize takes a value
 * of any supported shape, and ReflectionSerialize takes one record. Both run a RecordWriter, whose
 * WriteValue picks a route by shape and calls itself again for elements, fields and pointees. The
 * context travels along: it supplies the custom serializers and collects the keyed records and the
 * references that are met on the way.
 */
#include "json/JsonErrors.h"
#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "json/records/JsonReflectionParser.h"
#include "json/records/PlainValues.h"
#include "json/records/RecordWalker.h"
#include "platform/types/Types.h"

namespace Tevo::Components::Json::Internal {
namespace {

// An enum key becomes its number unless the field asks for names, so an enumerator with the value
// 2 gives "2". A key of another type that has no text gives an empty string.
std::string GetKey(const ValueType& type, const void* key, const JsonFieldInfo* field) {
  if (type.Kind == Shape::Enum && !(field && field->EnumAsString)) return std::to_string(type.GetInt(key));
  return KeyTextOf(type, key).value_or("");
}

/// The field is null at the top. Elements of containers are written with the field of their container.
class RecordWriter : public RecordWalker {
 public:
  using RecordWalker::RecordWalker;

  JsonValue WriteValue(const ValueType& type, const void* value, const JsonFieldInfo* field) {
    // Has to come first: neither a custom serializer nor the plain writer is then handed an empty
    // optional or a null pointer, and the unwrapping below can rely on content being there.
    if ((type.Kind == Shape::Optional || type.Kind == Shape::Shared) && type.Count(value) == 0) return {};
    const bool isByKey = field && field->SerializeByKey;
    // A field written by key skips the custom serializer, which would write the whole value
    // instead of its key.
    if (JsonCustomSerializer* serializer = isByKey ? nullptr : _context.CustomSerializers.Find(type))
      return WriteWith(*serializer, type, value);
    if (auto plain = WritePlainValue(type, value, field)) return std::move(*plain);
    switch (type.Kind) {
      case Shape::List: return WriteList(type, value, field);
      case Shape::Map: return WriteDictionary(type, value, field);
      case Shape::Optional: return WriteValue(*type.Element, type.At(value, 0), field);
      case Shape::Shared: return isByKey ? WriteReference(type, value) : WriteShared(type, value);
      case Shape::Record: return isByKey ? WriteReference(type, value) : WriteObject(RegisteredTypeOf(type), value);
      default: throw JsonSerializationException(Types::NameOf(*type.CppType) + " has no JSON form.");
    }
  }

  JsonDict WriteFields(const TypeInfo& type, const void* record) {
    const JsonClassInfo& info = JsonClassInfo::GetJsonTypeReflection(type);
    // Done before the fields, so a keyed record is already in the store while its own content is
    // being written.
    StoreIfKeyed(info, record);
    JsonDict json(info.CachedSerializedFields.size());
    // Fields with a file of their own never reach this lambda; ForEachField only notes them in the
    // context.
    ForEachField(info, record, [&](const JsonFieldInfo& field) {
      field.WriteValue(WriteValue(field.DeclaredType(), field.GetValue(record), &field), json);
    });
    return json;
  }

 private:
  JsonValue WriteWith(JsonCustomSerializer& serializer, const ValueType& type, const void* value) {
    JsonValue json;
    _context.InWriteLevel([&] {
      json =
          type.Kind == Shape::List ? serializer.SerializeList(value, _context) : serializer.Serialize(value, _context);
    });
    return json;
  }

  JsonList WriteList(const ValueType& type, const void* list, const JsonFieldInfo* field) {
    const std::size_t count = type.Count(list);
    JsonList json(count);
    for (std::size_t i = 0; i < count; ++i) json.push_back(WriteValue(*type.Element, type.At(list, i), field));
    return json;
  }

  JsonDict WriteDictionary(const ValueType& type, const void* map, const JsonFieldInfo* field) {
    const std::size_t count = type.Count(map);
    JsonDict json(count);
    for (std::size_t i = 0; i < count; ++i)
      json.Set(GetKey(*type.Key, type.KeyAt(map, i), field), WriteValue(*type.Element, type.At(map, i), field));
    return json;
  }

  // Writes the key in place of the record and tells the context about the reference.
  JsonValue WriteReference(const ValueType& type, const void* value) {
    std::string key = KeyTextOf(type, value).value_or("");
    _context.RegisterSerializeByKeyReference(RegisteredTypeOf(type), key);
    return key;
  }

  JsonValue WriteShared(const ValueType& type, const void* value) {
    const Address owner = type.GetShared(value);
    // The walker keeps a pointer to the local `owner`, so `owner` must be declared first: the
    // guard is then destroyed before it and restores the outer owner in time.
    const auto scope = Inside(owner);
    // A serializer for the declared element type wins over the type the object really has. Either
    // way the field is dropped, so its settings do not reach into the record.
    if (_context.CustomSerializers.HasSerializer(*type.Element)) return WriteValue(*type.Element, owner.get(), nullptr);
    const auto [actualType, record] = type.Content(value);
    return WriteValue(*actualType->Value, record, nullptr);
  }

  JsonValue WriteObject(const TypeInfo& type, const void* record) {
    if (type.Print && type.Fields.empty()) return type.Print(record);
    JsonValue json;
    _context.InWriteLevel([&] { json = WriteFields(type, record); });
    return json;
  }
};

}  // namespace

JsonValue JsonReflectionParser::Serialize(const ValueType& type, const void* value, JsonContext& context) {
  JsonValue json;
  context.InWriteLevel([&] { json = RecordWriter(context, Borrow(value)).WriteValue(type, value, nullptr); });
  return json;
}

// Goes straight to the fields: the record itself gets no write level, custom serializer or Print
// here, though its fields still do.
JsonDict JsonReflectionParser::ReflectionSerialize(const TypeInfo& type, const Address& record, JsonContext& context) {
  return RecordWriter(context, record).WriteFields(type, record.get());
}

}  // namespace Tevo::Components::Json::Internal
