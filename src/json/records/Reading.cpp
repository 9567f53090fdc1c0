/*
 * Reads JSON into records, lists, dictionaries and pointers by walking the type descriptions.
 * RecordReader::ReadValue tries a custom serializer, then a plain value, then the shape of the
 * type, and calls itself for the parts; ReadFields does the same for the fields of a record.
 * References by key and after-load calls are handed to the context, since the records they need
 * may not have been read yet. ReadReference later walks the same shapes, but takes the leaves as
 * keys into the object store, and CollectReferenceUnknownKeys lists the keys that the store lacks.
 */
#include <unordered_set>

#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "json/records/JsonReflectionParser.h"
#include "json/records/PlainValues.h"
#include "json/records/RecordWalker.h"
#include "log/Log.h"
#include "platform/text/Text.h"
#include "platform/types/Types.h"

namespace Tevo::Components::Json::Internal {
namespace {

/// Where a list is expected, anything else counts as its elements with commas between them.
std::shared_ptr<JsonList> ElementsOf(const JsonValue& json) {
  // The text "a, b" becomes the two elements "a" and "b", and the number 5 the single text "5",
  // which the element's own conversion then parses.
  if (json.AsList()) return json.ShareList();
  auto pieces = JsonList::EmptyList();
  for (const std::string& piece : Split(json.ToText(), ',')) pieces->emplace_back(Trim(piece));
  return pieces;
}

using ReadElement = FunctionRef<void(const JsonValue& json, void* element)>;

void FillList(const ValueType& type, const JsonValue& json, void* list, ReadElement read) {
  const auto elements = ElementsOf(json);
  // Emptied first, so that no old element shines through where the document has a null. The full
  // size is then set before anything is read, because growing the list later could move elements
  // whose addresses the context already holds.
  type.Resize(list, 0);
  type.Resize(list, elements->size());
  for (std::size_t i = 0; i < elements->size(); ++i) read((*elements)[i], type.At(list, i));
}

bool DictionaryResolveKey(const ValueType& type, const std::string& text, void* key, const JsonContext& context) {
  if (type.Kind != Shape::Shared) return ReadPlainKey(type, text, key);
  // A shared key names a stored record, so that record has to be in the object store by now.
  type.SetShared(key, context.ObjectStore.Get(RegisteredTypeOf(type), text));
  return true;
}

/// All keys go in before any value is read, so that no value moves, or is replaced, once the context knows its address.
void FillDictionary(const ValueType& type, const JsonValue& json, void* map, const JsonContext& context,
                    ReadElement read) {
  const JsonDict* members = json.AsDict();
  if (!members) ThrowCannotTranslate(json, "Dictionary");
  type.Resize(map, 0);
  std::vector<const JsonValue*> sources;
  sources.reserve(members->size());
  for (const auto& member : *members) {
    const void* entry =
        type.Insert(map, [&](void* key) { return DictionaryResolveKey(*type.Key, member.first, key, context); });
    // The key could not be read, as with an unknown enumeration name, so its value is dropped as
    // well.
    if (!entry) continue;
    // Keeps sources in step with the map: sources[i] belongs to the entry at i. A new entry is
    // found at the end at once. If "B" and "1" both mean the enumeration value 1, the second
    // insertion gives back the first entry, the count stays the same, and the search walks back to
    // it and replaces its source.
    sources.resize(type.Count(map));
    std::size_t index = sources.size() - 1;
    while (type.At(map, index) != entry) --index;  // Two spellings of one key: the later value counts.
    sources[index] = &member.second;
  }
  for (std::size_t i = 0; i < sources.size(); ++i) read(*sources[i], type.At(map, i));
}

class RecordReader : public RecordWalker {
 public:
  using RecordWalker::RecordWalker;

  void ReadValue(const ValueType& type, const JsonValue& json, void* value) {
    // The order matters: a null leaves the value alone, and a custom serializer goes before the
    // built-in forms, so it can take over even a plain type.
    if (json.IsNull() || ReadWithSerializer(type, json, value) || ReadPlainValue(type, json, value)) return;
    const auto readElement = [&](const JsonValue& part, void* element) { ReadValue(*type.Element, part, element); };
    switch (type.Kind) {
      case Shape::List: return FillList(type, json, value, readElement);
      case Shape::Map: return FillDictionary(type, json, value, _context, readElement);
      case Shape::Optional: type.Resize(value, 1); return readElement(json, type.At(value, 0));
      case Shape::Shared: return ReadShared(type, json, value);
      default: return ReadObject(type, json, value);
    }
  }

  void ReadFields(const TypeInfo& type, const JsonDict& json, void* record) {
    const JsonClassInfo& info = JsonClassInfo::GetJsonTypeReflection(type);
    info.GiveContext(record, _context);
    // With fields a, b, c and members a, c, b, the first matches directly and next becomes 1.
    // There b meets c and is searched for by name, next stays, and c then matches. A member that
    // matches no field holds next in place, so later fields are searched for; the result is the
    // same.
    std::size_t next = 0;  // Members mostly come in the order of the fields, which saves the search.
    ForEachField(info, record, [&](const JsonFieldInfo& field) {
      const bool isNext = next < json.size() && json.EntryAt(next).first == field.SerializedName;
      ReadField(field, isNext ? &json.EntryAt(next++).second : field.ReadValue(json), record);
    });
    // Comes after the fields, since the key is itself one of them.
    StoreIfKeyed(info, record);
  }

  void ReadField(const JsonFieldInfo& field, const JsonValue* stored, void* record) {
    if (!stored) return;
    // The field holds a key instead of the record, so the context gets the stored value to resolve
    // later. This comes before ReadValue, which would try to build a record from it.
    if (field.SerializeByKey) return _context.RegisterDeserializeByKeyReference(Share(record), field, *stored);
    const ValueType& type = field.DeclaredType();
    // A record held by value is reset before an object is read into it, so members missing from
    // the document do not keep old contents. Other JSON, such as a text for Parse, leaves it as it
    // was.
    if (type.Renew && stored->AsDict()) type.Renew(field.GetValue(record));
    ReadValue(type, *stored, field.GetValue(record));
  }

 private:
  bool ReadWithSerializer(const ValueType& type, const JsonValue& json, void* value) {
    JsonCustomSerializer* serializer = _context.CustomSerializers.Find(type);
    if (!serializer) return false;
    _context.InReadLevel([&] {
      // JSON of another kind reaches the serializer as an empty list or object. The temporary
      // empty one lives until the call returns, so a serializer must not keep a reference to it.
      if (type.Kind == Shape::List)
        serializer->DeserializeList(json.AsList() ? *json.AsList() : *JsonList::EmptyList(), _context, value);
      else
        serializer->Deserialize(json.AsDict() ? *json.AsDict() : *JsonDict::EmptyDict(), _context, value);
    });
    return true;
  }

  void ReadShared(const ValueType& type, const JsonValue& json, void* value) {
    // An abstract type gives null here; nothing is read then, and the pointer is set to null.
    const Address record = JsonClassInfo::GetJsonTypeReflection(RegisteredTypeOf(type)).Construct();
    // Makes the new record the owner of what is read inside it, so that pending work keeps this
    // record alive and not the one around it.
    const auto scope = Inside(record);
    if (record) ReadValue(*type.Element, json, record.get());
    // Set after reading, so an exception on the way leaves the old pointer in place.
    type.SetShared(value, record);
  }

  void ReadObject(const ValueType& type, const JsonValue& json, void* record) {
    if (type.Kind != Shape::Record) ThrowCannotTranslate(json, Types::NameOf(*type.CppType));
    const TypeInfo& registered = RegisteredTypeOf(type);
    // A record type may have a text form of its own. If Parse refuses the text, the next check
    // throws, as a text is no object.
    if (json.AsString() && registered.Parse && registered.Parse(*json.AsString(), record)) return;
    if (!json.AsDict()) ThrowCannotTranslate(json, registered.Name);
    ReadFields(registered, *json.AsDict(), record);
    // Put off instead of called here, since fields that refer to other records by key may still be
    // unresolved.
    if (registered.AfterLoad) _context.RegisterSerializationCallBack(registered, Share(record));
  }
};

void Prepare(const TypeInfo& type, std::unordered_set<const TypeInfo*>& visited) {
  // Marked before its fields are followed, so types that refer to each other do not recurse for
  // ever.
  if (!visited.insert(&type).second) return;
  for (const JsonFieldInfo& field : JsonClassInfo::GetJsonTypeReflection(type).CachedSerializedFields)
    for (const ValueType* part = &field.DeclaredType(); part; part = part->Element)
      if (part->Kind == Shape::Record && part->Type()) Prepare(*part->Type(), visited);
}

}  // namespace

void JsonReflectionParser::Deserialize(const ValueType& type, const JsonValue& json, const Address& value,
                                       JsonContext& context) {
  // Opens a read level around the whole value, which the entry points for records and single
  // fields leave to their callers.
  context.InReadLevel([&] { RecordReader(context, value).ReadValue(type, json, value.get()); });
}

Address JsonReflectionParser::ReflectionDeserialize(const TypeInfo& type, const JsonDict& json, JsonContext& context) {
  const Address record = JsonClassInfo::GetJsonTypeReflection(type).Construct();
  if (record) ReflectionDeserializeOnto(type, record, json, context);
  return record;
}

void JsonReflectionParser::ReflectionDeserializeOnto(const TypeInfo& type, const Address& record, const JsonDict& json,
                                                     JsonContext& context) {
  // Goes straight to the fields and not through ReadObject, so this call registers no after-load
  // callback for the outermost record.
  RecordReader(context, record).ReadFields(type, json, record.get());
}

void JsonReflectionParser::DeserializeFieldOnto(const JsonFieldInfo& field, const Address& record, const JsonDict& json,
                                                JsonContext& context) {
  RecordReader(context, record).ReadField(field, field.ReadValue(json), record.get());
}

void JsonReflectionParser::ReadReference(const ValueType& type, const JsonValue& json, void* value,
                                         JsonContext& context) {
  if (json.IsNull()) return;
  const auto readElement = [&](const JsonValue& part, void* element) {
    ReadReference(*type.Element, part, element, context);
  };
  switch (type.Kind) {
    case Shape::List: return FillList(type, json, value, readElement);
    case Shape::Map: return FillDictionary(type, json, value, context, readElement);
    case Shape::Optional: type.Resize(value, 1); return readElement(json, type.At(value, 0));
    // The key is taken as text, so the number 12 and the text "12" find the same record.
    case Shape::Shared: return type.SetShared(value, context.ObjectStore.Get(RegisteredTypeOf(type), json.ToText()));
    default: Log::Json.LogErrorFormat("Unsupported data type in Settings: {0}", Types::NameOf(*type.CppType));
  }
}

void JsonReflectionParser::CollectReferenceUnknownKeys(const ValueType& type, const JsonValue& json,
                                                       const JsonContext& context, KeysByType& output) {
  if (json.IsNull()) return;
  if (type.Kind == Shape::List) {
    // Splits the JSON just as ReadReference does, so both see the same keys.
    const auto elements = ElementsOf(json);
    for (const JsonValue& element : *elements) CollectReferenceUnknownKeys(*type.Element, element, context, output);
  } else if (type.Kind == Shape::Map && json.AsDict()) {
    for (const auto& [key, member] : *json.AsDict()) {
      // The key text is turned into a JSON value for this call. A plain key or value type matches
      // no branch and adds nothing.
      CollectReferenceUnknownKeys(*type.Key, key, context, output);
      CollectReferenceUnknownKeys(*type.Element, member, context, output);
    }
  } else if (type.Kind == Shape::Optional) {
    CollectReferenceUnknownKeys(*type.Element, json, context, output);
  } else if (type.Kind == Shape::Shared && !context.ObjectStore.HasObject(RegisteredTypeOf(type), json.ToText())) {
    output[type.Type()].insert(json.ToText());
  }
}

void JsonReflectionParser::PrepareReflectionForSerialization(std::span<const TypeInfo* const> types) {
  // Shared by all the given types, so one that several of them lead to is described once.
  std::unordered_set<const TypeInfo*> visited;
  for (const TypeInfo* type : types) Prepare(*type, visited);
}

}  // namespace Tevo::Components::Json::Internal
