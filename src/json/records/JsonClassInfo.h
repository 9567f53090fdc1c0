#pragma once

#include <memory>
#include <vector>

#include "json/records/JsonFieldInfo.h"

namespace Tevo::Components::Json {

/// Which fields of a registered type are stored, and how. Worked out once for each type and thread.
class JsonClassInfo {
 public:
  explicit JsonClassInfo(const TypeInfo& type);
  JsonClassInfo(const JsonClassInfo&) = delete;

  /// Lives as long as the calling thread, unless it discards them.
  static const JsonClassInfo& GetJsonTypeReflection(const TypeInfo& type);
  /// Forgets what this thread has worked out. No context of the thread may be at work or hold pending references.
  static void DiscardClassInfoCache();
  static bool IsClassInfoCached(const TypeInfo& type);
  static std::string_view GetSerializedName(const FieldInfo& field);

  bool TypeHasKey() const { return _keyField != nullptr; }
  std::optional<std::string> KeySerializedName() const;
  /// The text of the key field; nothing without a record, a key field or a value in it.
  std::optional<std::string> GetKey(const void* record) const;
  /// The same for a record of any type. Throws JsonReflectionException unless that derives from this one.
  std::optional<std::string> GetKey(const TypeInfo& recordType, const void* record) const;
  /// For a record that has a JsonContextReference.
  void GiveContext(void* record, JsonContext& context) const;
  /// A new record; null for an abstract type.
  std::shared_ptr<void> Construct() const;

  const TypeInfo& Type;
  /// Those of the bases first.
  const std::vector<JsonFieldInfo> CachedSerializedFields;
  const std::vector<JsonFieldInfo> CachedSerializedStaticFields;

 private:
  const JsonFieldInfo* _keyField = nullptr;
  const FieldInfo* _contextField = nullptr;
};

}  // namespace Tevo::Components::Json
