#pragma once

#include "logging/fwd.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Components::Logging {

/// A dictionary of dictionaries.
template <class K1, class K2, class V>
class MultiKeyDictionary : public Dictionary<K1, Dictionary<K2, V>> {
 public:
  using Dictionary<K1, Dictionary<K2, V>>::ContainsKey;
  bool ContainsKey(const K1& key1, const K2& key2) const { return TryGetValue(key1, key2) != nullptr; }

  /// Null when either key is missing.
  const V* TryGetValue(const K1& key1, const K2& key2) const {
    const auto* inner = this->Find(key1);
    return inner ? inner->Find(key2) : nullptr;
  }
};

}  // namespace Tevo::Components::Logging
