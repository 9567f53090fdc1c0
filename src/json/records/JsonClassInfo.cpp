/*
 * Works out which fields of a registered type go into JSON and hands the result out from a cache
 * kept for each thread. The constructor filters the fields, then notes the key field and the
 * context field, on which GetKey and GiveContext rely. Callers get a reference into the cache,
 * which DiscardClassInfoCache makes invalid.
 */
#include "json/records/JsonClassInfo.h"

#include <unordered_map>

#include "json/JsonAttributes.h"
#include "json/JsonErrors.h"
#include "json/context/JsonContext.h"
#include "json/records/PlainValues.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Json {
namespace {

bool HoldsContext(const FieldInfo& field) { return *field.Value->CppType == typeid(JsonContextReference); }

std::vector<JsonFieldInfo> GetJsonFields(const std::vector<FieldInfo>& fields) {
  std::vector<JsonFieldInfo> stored;
  // GiveContext fills a context field, so it stays out of the document.
  for (const FieldInfo& field : fields)
    if (!field.Find<NonSerialized>() && !HoldsContext(field)) stored.emplace_back(field);
  return stored;
}

// An entry's _keyField points into the entry's own vectors, so entries are built in place and not
// copied. References into an unordered_map outlast later insertions, so a caller can go on using
// one description while others are added.
auto& Cache() {
  thread_local std::unordered_map<const TypeInfo*, JsonClassInfo> cache;
  return cache;
}

}  // namespace

JsonClassInfo::JsonClassInfo(const TypeInfo& type)
    : Type(type),
      CachedSerializedFields(GetJsonFields(type.Fields)),
      CachedSerializedStaticFields(GetJsonFields(type.StaticFields)) {
  // With several key fields the last one wins, static ones coming after the others.
  for (const auto* fields : {&CachedSerializedFields, &CachedSerializedStaticFields})
    for (const JsonFieldInfo& field : *fields)
      if (field.IsKeyField) _keyField = &field;
  for (const auto* fields : {&type.Fields, &type.StaticFields})
    for (const FieldInfo& field : *fields)
      if (HoldsContext(field)) _contextField = &field;
}

const JsonClassInfo& JsonClassInfo::GetJsonTypeReflection(const TypeInfo& type) {
  return Cache().try_emplace(&type, type).first->second;
}

void JsonClassInfo::DiscardClassInfoCache() { Cache().clear(); }
bool JsonClassInfo::IsClassInfoCached(const TypeInfo& type) { return Cache().contains(&type); }

std::string_view JsonClassInfo::GetSerializedName(const FieldInfo& field) {
  const auto* renamed = field.Find<SerializedAs>();
  return renamed ? renamed->SerializedAsName : field.Name;
}

std::optional<std::string> JsonClassInfo::KeySerializedName() const {
  return _keyField ? std::optional(_keyField->SerializedName) : std::nullopt;
}

std::optional<std::string> JsonClassInfo::GetKey(const void* record) const {
  if (!record || !_keyField) return std::nullopt;
  return Internal::KeyTextOf(_keyField->DeclaredType(), _keyField->GetValue(record));
}

std::optional<std::string> JsonClassInfo::GetKey(const TypeInfo& recordType, const void* record) const {
  if (!record) return std::nullopt;
  if (!recordType.DerivesFrom(Type))
    throw JsonReflectionException(Format(
        "Object must be descendant of the type associated with the JsonClassInfo instance. ({0})", Type.ShortName));
  // The base part may lie at another address than the whole record, so the pointer is converted
  // before a field is read through it.
  return GetKey(recordType.CastToBase(const_cast<void*>(record), Type));
}

void JsonClassInfo::GiveContext(void* record, JsonContext& context) const {
  if (_contextField) *static_cast<JsonContextReference*>(_contextField->In(record)) = context.Reference();
}

std::shared_ptr<void> JsonClassInfo::Construct() const { return Type.IsAbstract ? nullptr : Type.CreateShared(); }

}  // namespace Tevo::Components::Json
