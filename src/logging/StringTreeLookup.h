#pragma once

#include <string_view>

#include "logging/fwd.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Components::Logging {

/// Finds the value whose prefix begins a text. There are some twenty prefixes, so each is tried.
template <class T>
class StringTreeLookup {
 public:
  /// Replaces an earlier value of that prefix. The text of the prefix must outlive this object.
  void Add(std::string_view prefix, T* value) { _values[prefix] = value; }

  /// The value of the shortest prefix that matches at `index`, or null. An empty prefix matches nothing.
  T* GetValue(std::string_view key, std::size_t index = 0) const {
    key.remove_prefix(index);
    std::pair<std::string_view, T*> found;
    for (const auto& [prefix, value] : _values) {
      const bool isShorter = found.first.empty() || prefix.size() < found.first.size();
      if (isShorter && !prefix.empty() && key.starts_with(prefix)) found = {prefix, value};
    }
    return found.second;
  }

  /// The first value found at the start of the key or right after a separator.
  T* GetValueFromMultiple(std::string_view key, char separator) const {
    for (std::size_t index = 0;; ++index) {
      if (T* value = GetValue(key, index)) return value;
      index = key.find(separator, index);
      if (index == std::string_view::npos) return nullptr;
    }
  }

 private:
  Dictionary<std::string_view, T*> _values;
};

}  // namespace Tevo::Components::Logging
