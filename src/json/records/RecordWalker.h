#pragma once

#include "json/context/JsonContext.h"
#include "json/records/JsonClassInfo.h"
#include "platform/base/ScopeExit.h"

namespace Tevo::Components::Json::Internal {

/// What reading and writing a tree of records have in common.
class RecordWalker {
 public:
  RecordWalker(JsonContext& context, const Address& root) : _context(context), _owner(&root) {}

 protected:
  /// Makes `record` the one that Share keeps alive, until the returned guard is destroyed.
  auto Inside(const Address& record) {
    return ScopeExit([this, outer = std::exchange(_owner, &record)] { _owner = outer; });
  }
  /// An address that keeps the enclosing shared record alive.
  Address Share(const void* part) const { return {*_owner, const_cast<void*>(part)}; }

  /// Visits the fields that belong in the record's own JSON object, and notes those with a file of their own.
  template <class Visit>
  void ForEachField(const JsonClassInfo& info, const void* record, const Visit& visit) {
    const auto visitAll = [&](const std::vector<JsonFieldInfo>& fields) {
      for (const JsonFieldInfo& field : fields) {
        if (_context.ShouldFilterField && _context.ShouldFilterField(field)) continue;
        if (field.SerializedFileName)
          _context.JsonFileReferences.push_back({*field.SerializedFileName, Share(record), &field});
        else
          visit(field);
      }
    };
    visitAll(info.CachedSerializedFields);
    if (_context.IncludeStatics) visitAll(info.CachedSerializedStaticFields);
  }

  void StoreIfKeyed(const JsonClassInfo& info, const void* record) {
    const auto key = info.GetKey(record);
    if (!key) return;
    const bool isShared = _owner->use_count() > 0 && _owner->get() == record;
    if (!isShared && !_context.IsInPass()) return;
    _context.ObjectStore.Set(info.Type, *key, Share(record));
    if (!isShared) _context.ForgetAfterPass(info.Type, *key);
  }

  JsonContext& _context;

 private:
  const Address* _owner;
};

}  // namespace Tevo::Components::Json::Internal
