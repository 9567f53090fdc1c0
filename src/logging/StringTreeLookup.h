#pragma once

#include <memory>
#include <string_view>

#include "logging/fwd.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Components::Logging {

/// Finds the value whose prefix begins a text; one node for each character.
template <class T>
class StringTreeLookup {
 public:
  /// In place of an earlier value of that prefix.
  void Add(std::string_view prefix, T* value) {
    StringTreeLookup* node = this;
    for (const char character : prefix) {
      auto& child = node->_subNodes[character];
      if (!child) child = std::make_unique<StringTreeLookup>();
      node = child.get();
    }
    node->_value = value;
  }

  /// The value of the shortest prefix that matches at `index`, or null. An empty prefix matches nothing.
  T* GetValue(std::string_view key, std::size_t index = 0) const {
    for (const StringTreeLookup* node = this; index < key.size(); ++index) {
      const auto* child = node->_subNodes.Find(key[index]);
      if (!child) break;
      node = child->get();
      if (node->_value) return node->_value;
    }
    return nullptr;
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
  Dictionary<char, std::unique_ptr<StringTreeLookup>> _subNodes;
  T* _value = nullptr;
};

}  // namespace Tevo::Components::Logging
