#pragma once

#include <concepts>
#include <memory>
#include <typeindex>

#include "platform/base/Dictionary.h"
#include "platform/fwd.h"

namespace Tevo::Common {

/// Holds one record for each type that derives from TBase. An entry may be there and yet be null.
template <class TBase>
class Context {
 public:
  template <std::derived_from<TBase> T>
  void Set(std::shared_ptr<T> value) {
    _storage[typeid(T)] = std::move(value);
  }

  /// Stores a record, which must not be null, under its run-time class.
  void SetByOwnClass(std::shared_ptr<TBase> value) {
    const TBase& record = *value;
    _storage[typeid(record)] = std::move(value);
  }
  /// Whether there is an entry.
  template <std::derived_from<TBase> T>
  bool TryGet(std::shared_ptr<T>& data) const {
    data = Get<T>();
    return _storage.ContainsKey(typeid(T));
  }

  template <std::derived_from<TBase> T>
  std::shared_ptr<T> Get() const {
    return std::static_pointer_cast<T>(_storage.ValueOr(typeid(T)));
  }

  template <std::derived_from<TBase> T, class Create>
  std::shared_ptr<T> GetOrCreate(Create createFunc) {
    if (!_storage.ContainsKey(typeid(T))) Set<T>(createFunc());
    return Get<T>();
  }

  /// Leaves a null entry behind when there was none.
  template <std::derived_from<TBase> T>
  std::shared_ptr<T> GetOrDefault() {
    return GetOrCreate<T>([] { return nullptr; });
  }

  void Clear() { _storage.Clear(); }

 private:
  Dictionary<std::type_index, std::shared_ptr<TBase>> _storage;
};

}  // namespace Tevo::Common
