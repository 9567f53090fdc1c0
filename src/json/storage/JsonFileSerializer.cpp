#include "json/storage/JsonFileSerializer.h"

#include "json/JsonErrors.h"
#include "json/dom/JsonDict.h"
#include "json/records/JsonFieldInfo.h"
#include "json/records/JsonReflectionParser.h"
#include "platform/types/Types.h"

namespace Tevo::Components::Json {
namespace {

using Internal::JsonReflectionParser;

/// A record type that holds itself as a subtree would ask for its files for ever.
constexpr int MostFiles = 10'000;

/// Works off the context's subtrees, including those that the work adds.
void ForEachSubtree(JsonContext& context,
                    FunctionRef<void(const ValueType&, const Address&, const std::string&)> work) {
  auto& waiting = context.JsonFileReferences;
  for (int count = 0; !waiting.empty(); ++count) {
    if (count == MostFiles) throw JsonSerializationException("The subtree files have no end.");
    const JsonContext::SubtreeFileReference subtree = waiting.front();
    waiting.erase(waiting.begin());
    const Address value(subtree.SubObject, subtree.Field->GetValue(subtree.SubObject.get()));
    work(subtree.Field->DeclaredType(), value, subtree.Filename);
  }
}

}  // namespace

JsonFileSerializer::JsonFileSerializer(GetFileTextDelegate getFileText, WriteFileTextDelegate writeFileText)
    : _getFileText(std::move(getFileText)), _writeFileText(std::move(writeFileText)) {}

void JsonFileSerializer::SerializeToMultipleFiles(const TypeInfo& type, const void* record, const std::string& filename,
                                                  JsonContext* given) const {
  JsonContext fresh;
  JsonContext& context = given ? *given : fresh;
  SerializeToFile(type, Borrow(record), filename, context);
  ForEachSubtree(context, [&](const ValueType& declared, const Address& value, const std::string& name) {
    const Address subtree = declared.Kind == Shape::Shared ? declared.GetShared(value.get()) : value;
    SerializeToFile(RegisteredTypeOf(declared), subtree, name, context);
  });
}

void JsonFileSerializer::SerializeToFile(const TypeInfo& type, const Address& record, const std::string& filename,
                                         JsonContext& context) const {
  const JsonDict json = record ? JsonReflectionParser::ReflectionSerialize(type, record, context) : JsonDict();
  _writeFileText(filename, json.Serialize());
}

Address JsonFileSerializer::DeserializeFromMultipleFiles(const TypeInfo& type, const std::string& filename,
                                                         JsonContext* given) const {
  JsonContext fresh;
  JsonContext& context = given ? *given : fresh;
  const Address root = DeserializeFromFile(type, filename, context);
  ForEachSubtree(context, [&](const ValueType& declared, const Address& value, const std::string& name) {
    const TypeInfo& subtreeType = RegisteredTypeOf(declared);
    if (declared.Kind == Shape::Shared)
      declared.SetShared(value.get(), DeserializeFromFile(subtreeType, name, context));
    else
      JsonReflectionParser::ReflectionDeserializeOnto(subtreeType, value, *ReadFile(name), context);
  });
  return root;
}

Address JsonFileSerializer::DeserializeFromFile(const TypeInfo& type, const std::string& filename,
                                                JsonContext& context) const {
  return JsonReflectionParser::ReflectionDeserialize(type, *ReadFile(filename), context);
}

std::shared_ptr<JsonDict> JsonFileSerializer::ReadFile(const std::string& filename) const {
  const std::optional<std::string> text = _getFileText(filename);
  return text ? JsonDict::Deserialize(*text) : JsonDict::EmptyDict();
}

}  // namespace Tevo::Components::Json
