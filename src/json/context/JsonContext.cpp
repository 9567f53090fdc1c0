// The context with its object store and its serializers.
#include "json/context/JsonContext.h"

#include <utility>

#include "json/JsonErrors.h"
#include "json/records/JsonFieldInfo.h"
#include "json/records/JsonReflectionParser.h"
#include "platform/base/ScopeExit.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Json {
namespace {

using Internal::JsonReflectionParser;

void OpenLevel(int& counter) {
  if (counter >= JsonContext::MaximumNestingDepth)
    throw JsonSerializationException(Format("Nesting depth must be less than {0}", JsonContext::MaximumNestingDepth));
  ++counter;
}

template <class T>
void Truncate(std::vector<T>& list, std::size_t size) {
  if (list.size() > size) list.resize(size);
}

[[noreturn]] void ThrowNotImplemented() { throw NotSupportedError("The method or operation is not implemented."); }

}  // namespace

void JsonCustomSerializer::Deserialize(const JsonDict&, JsonContext&, void*) { ThrowNotImplemented(); }
JsonValue JsonCustomSerializer::Serialize(const void*, JsonContext&) { ThrowNotImplemented(); }
void JsonCustomSerializer::DeserializeList(const JsonList&, JsonContext&, void*) { ThrowNotImplemented(); }
JsonValue JsonCustomSerializer::SerializeList(const void*, JsonContext&) { ThrowNotImplemented(); }

void JsonObjectStore::Set(const TypeInfo& type, std::string key, Address record) {
  if (!_types[&type].TryAdd(key, std::move(record)))
    throw JsonReferenceException(Format("JsonObjectStore already contains the {0} with key {1}", type.Name, key));
}

const Address& JsonObjectStore::Get(const TypeInfo& type, std::string_view key) const {
  const auto* records = _types.Find(&type);
  if (!records)
    throw JsonReferenceException(Format("JsonObjectStore doesn't contain any objects of type {0}", type.Name));
  const Address* record = records->Find(key);
  if (!record)
    throw JsonReferenceException(Format("JsonObjectStore doesn't contain the {0} with key {1}", type.Name, key));
  return *record;
}

bool JsonObjectStore::HasObject(const TypeInfo& type, std::string_view key) const {
  const auto* records = _types.Find(&type);
  return records && records->ContainsKey(key);
}

void JsonContextReference::Describe(TypeBuilder<JsonContextReference>& type) { type.CopiedWhole(); }

JsonContextReference JsonContext::Reference() {
  if (!_watched) _watched.reset(this, [](JsonContext*) {});
  return {_watched};
}

JsonContext JsonContext::Duplicate() const {
  JsonContext duplicate;
  duplicate.ObjectStore = ObjectStore;
  duplicate.CustomSerializers = CustomSerializers;
  duplicate.TolerateBlindReferencesOnSerialize = TolerateBlindReferencesOnSerialize;
  return duplicate;
}

void JsonContext::BeginDeserialize() {
  if (_nestedSerializeCounter > 0)
    throw JsonSerializationException("Call to BeginDeserialize() while already doing a Serialization Batch Job.");
  OpenLevel(_nestedDeserializeCounter);
}

void JsonContext::BeginSerialize() {
  if (IsDeserializing())
    throw JsonSerializationException("Call to BeginSerialize() while already doing a Deserialization Batch Job.");
  OpenLevel(_nestedSerializeCounter);
}

void JsonContext::EndDeserialize() {
  if (!IsDeserializing())
    throw JsonSerializationException("Call to EndDeserialize() but not doing a Deserialization Batch Job.");
  if (--_nestedDeserializeCounter > 0) return;
  const ScopeExit forget([this] { ForgetHeldByValue(); });
  const auto references = std::exchange(_toBeResolved, {});
  const auto callbacks = std::exchange(_callbacks, {});
  for (auto reference = references.rbegin(); reference != references.rend(); ++reference) Resolve(*reference);
  for (const Callback& callback : callbacks) callback.Type->AfterLoad(callback.Record.get());
}

void JsonContext::EndSerialize() {
  if (_nestedSerializeCounter == 0)
    throw JsonSerializationException("Call to EndSerialize() but not doing a Serialization Batch Job.");
  if (--_nestedSerializeCounter > 0) return;
  const ScopeExit forget([this] { ForgetHeldByValue(); });
  const auto references = std::exchange(_toBeValidated, {});
  if (TolerateBlindReferencesOnSerialize) return;
  for (auto reference = references.rbegin(); reference != references.rend(); ++reference)
    if (!ObjectStore.HasObject(*reference->Type, reference->Key))
      throw JsonReferenceException(Format("Json references object {0} with key {1} which doesn't exist.",
                                          reference->Type->ShortName, reference->Key));
}

void JsonContext::InReadLevel(FunctionRef<void()> work) {
  const std::size_t referenceCount = _toBeResolved.size();
  const std::size_t callbackCount = _callbacks.size();
  const std::size_t fileCount = JsonFileReferences.size();
  const std::size_t heldCount = _heldByValue.size();
  const int level = _nestedDeserializeCounter;
  BeginDeserialize();
  try {
    work();
  } catch (...) {
    _nestedDeserializeCounter = level;
    Truncate(_toBeResolved, referenceCount);
    Truncate(_callbacks, callbackCount);
    Truncate(JsonFileReferences, fileCount);
    ForgetHeldByValue(heldCount);
    throw;
  }
  EndDeserialize();
}

void JsonContext::InWriteLevel(FunctionRef<void()> work) {
  const std::size_t referenceCount = _toBeValidated.size();
  const std::size_t fileCount = JsonFileReferences.size();
  const std::size_t heldCount = _heldByValue.size();
  const int level = _nestedSerializeCounter;
  BeginSerialize();
  try {
    work();
  } catch (...) {
    _nestedSerializeCounter = level;
    Truncate(_toBeValidated, referenceCount);
    Truncate(JsonFileReferences, fileCount);
    ForgetHeldByValue(heldCount);
    throw;
  }
  EndSerialize();
}

void JsonContext::RegisterSerializeByKeyReference(const TypeInfo& type, std::string key) {
  if (!TolerateBlindReferencesOnSerialize) _toBeValidated.push_back({&type, std::move(key)});
}

void JsonContext::RegisterDeserializeByKeyReference(Address record, const JsonFieldInfo& field, JsonValue json) {
  if (!json.IsNull()) _toBeResolved.push_back({std::move(record), &field, std::move(json)});
}

void JsonContext::RegisterSerializationCallBack(const TypeInfo& type, Address record) {
  _callbacks.push_back({&type, std::move(record)});
}

void JsonContext::Resolve(const ReadReference& reference) {
  const JsonFieldInfo& field = *reference.Field;
  JsonReflectionParser::ReadReference(field.DeclaredType(), reference.Json, field.GetValue(reference.Record.get()),
                                      *this);
}

void JsonContext::ForgetHeldByValue(std::size_t from) {
  for (; _heldByValue.size() > from; _heldByValue.pop_back())
    ObjectStore.Remove(*_heldByValue.back().Type, _heldByValue.back().Key);
}

void JsonContext::ResolveKnownReferences() {
  for (std::size_t i = _toBeResolved.size(); i-- > 0;) {
    const ReadReference& reference = _toBeResolved[i];
    KeysByType unknown;
    JsonReflectionParser::CollectReferenceUnknownKeys(reference.Field->DeclaredType(), reference.Json, *this, unknown);
    if (!unknown.empty()) continue;
    Resolve(reference);
    _toBeResolved.erase(_toBeResolved.begin() + i);
  }
}

KeysByType JsonContext::CollectUnknownReferences() const {
  KeysByType unknown;
  for (auto reference = _toBeResolved.rbegin(); reference != _toBeResolved.rend(); ++reference)
    JsonReflectionParser::CollectReferenceUnknownKeys(reference->Field->DeclaredType(), reference->Json, *this,
                                                      unknown);
  return unknown;
}

}  // namespace Tevo::Components::Json
