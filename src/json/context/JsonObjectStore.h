#pragma once

#include <memory>
#include <string>

#include "json/fwd.h"
#include "platform/types/Types.h"

namespace Tevo::Components::Json {

/// Where a value of a type known to both sides lies; it keeps the value alive unless it was borrowed.
using Address = std::shared_ptr<void>;
inline Address Borrow(const void* value) { return {Address(), const_cast<void*>(value)}; }

/// Keyed records by their exact type and the text of their key. Its errors are JsonReferenceExceptions.
class JsonObjectStore {
 public:
  void Set(const TypeInfo& type, std::string key, Address record);
  const Address& Get(const TypeInfo& type, std::string_view key) const;
  bool HasObject(const TypeInfo& type, std::string_view key) const;
  void Remove(const TypeInfo& type, const std::string& key) { _types[&type].Remove(key); }

  template <class T>
  void Set(std::string key, std::shared_ptr<T> record) {
    Set(TypeOf<T>(), std::move(key), std::move(record));
  }
  template <class T>
  std::shared_ptr<T> Get(std::string_view key) const {
    return std::static_pointer_cast<T>(Get(TypeOf<T>(), key));
  }

 private:
  Dictionary<const TypeInfo*, Dictionary<std::string, Address>> _types;
};

}  // namespace Tevo::Components::Json
