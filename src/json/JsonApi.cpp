#include "json/JsonApi.h"

#include "json/records/JsonReflectionParser.h"
#include "json/text/JsonParser.h"
#include "json/text/JsonWriter.h"

namespace Tevo::Components::Json {

using Internal::JsonParser;
using Internal::JsonReflectionParser;

JsonValue JsonApi::DeserializeDom(std::string_view json) { return JsonParser::DeserializeDom(json); }

std::string JsonApi::SerializeDom(const JsonValue& json, const JsonContext* context) {
  const bool isCompact = context && context->RemoveWhitespace;
  return Internal::WriteJson(json, isCompact ? Internal::Layout::Compact : Internal::Layout::Indented);
}

void JsonApi::ReflectionDeserializeDom(const ValueType& type, const JsonValue& json, const Address& value,
                                       JsonContext* context) {
  JsonContext fresh;
  JsonReflectionParser::Deserialize(type, json, value, context ? *context : fresh);
}

JsonValue JsonApi::ReflectionSerializeDom(const ValueType& type, const void* value, JsonContext* context) {
  JsonContext fresh;
  return JsonReflectionParser::Serialize(type, value, context ? *context : fresh);
}

Address JsonApi::ReflectionDeserializeDomAsType(const TypeInfo& type, const JsonDict& json, JsonContext* context) {
  JsonContext fresh;
  return JsonReflectionParser::ReflectionDeserialize(type, json, context ? *context : fresh);
}

JsonDict JsonApi::ReflectionSerializeDomAsType(const TypeInfo& type, const void* record, JsonContext* context) {
  JsonContext fresh;
  return JsonReflectionParser::ReflectionSerialize(type, Borrow(record), context ? *context : fresh);
}

void JsonApi::DeserializeOnto(const TypeInfo& type, void* record, const JsonDict& json, JsonContext* context) {
  JsonContext fresh;
  JsonReflectionParser::ReflectionDeserializeOnto(type, Borrow(record), json, context ? *context : fresh);
}

bool JsonApi::LastDecodeSuccessful() { return JsonParser::LastDecodeSuccessful(); }
int JsonApi::GetLastErrorIndex() { return JsonParser::GetLastErrorIndex(); }
std::string JsonApi::GetLastErrorSnippet() { return JsonParser::GetLastErrorSnippet(); }

int JsonApi::BuilderCapacity() { return Internal::BuilderCapacity; }
void JsonApi::SetBuilderCapacity(int characters) { Internal::BuilderCapacity = characters; }

void JsonApi::PrepareReflectionForSerialization(const std::vector<const TypeInfo*>& types) {
  JsonReflectionParser::PrepareReflectionForSerialization(types);
}

}  // namespace Tevo::Components::Json
