#pragma once

#include <vector>

#include "platform/base/Dictionary.h"
#include "platform/fwd.h"

namespace Tevo::Components::Utilities {

/// A view of a dictionary that must outlive it; changes to the dictionary can be seen through it. It has no operation
/// that writes.
template <class K, class V>
class ReadOnlyDictionary {
  using Wrapped = Dictionary<K, V>;
  using KeyView = typename Wrapped::KeyView;

 public:
  static constexpr bool IsReadOnly = true;

  explicit ReadOnlyDictionary(const Wrapped& dictionary) : _dictionary(&dictionary) {}
  explicit ReadOnlyDictionary(Wrapped&&) = delete;

  int Count() const { return static_cast<int>(_dictionary->size()); }
  auto begin() const { return _dictionary->begin(); }
  auto end() const { return _dictionary->end(); }

  bool ContainsKey(const KeyView& key) const { return _dictionary->ContainsKey(key); }
  bool Contains(const typename Wrapped::Entry& entry) const {
    const V* value = _dictionary->Find(entry.first);
    return value && *value == entry.second;
  }
  /// Throws KeyNotFoundError when there is no such key.
  const V& operator[](const KeyView& key) const { return _dictionary->At(key); }
  bool TryGetValue(const KeyView& key, V& value) const {
    value = _dictionary->ValueOr(key);
    return ContainsKey(key);
  }

  std::vector<K> Keys() const { return Column(&Wrapped::Entry::first); }
  std::vector<V> Values() const { return Column(&Wrapped::Entry::second); }

 private:
  template <class Part>
  std::vector<Part> Column(Part Wrapped::Entry::*part) const {
    std::vector<Part> column;
    for (const auto& entry : *_dictionary) column.push_back(entry.*part);
    return column;
  }

  const Wrapped* _dictionary;
};

}  // namespace Tevo::Components::Utilities
