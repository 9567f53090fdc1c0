#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/objects/Object.h"

namespace Platform {

/// All assets and templates as the packer has built them, for rules about what must exist. No hook has run.
struct BuiltContent {
  using Reader = std::function<void(const BuiltContent& content)>;

  struct Entry {
    /// Empty for a resource.
    std::string Bundle;
    std::string Name;
    const Object* Built = nullptr;
  };

  /// Null when there is none of this name and class.
  template <class T = Object>
  const T* Find(std::string_view bundle, std::string_view name) const {
    for (const Entry& entry : Entries) {
      if (entry.Name != name || entry.Bundle != bundle) continue;
      if (const auto* found = dynamic_cast<const T*>(entry.Built)) return found;
    }
    return nullptr;
  }

  std::vector<Entry> Entries;
};

}  // namespace Platform
