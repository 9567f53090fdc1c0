#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/content/Document.h"

namespace Platform {

/// One asset, template or scene as it was authored.
struct ContentEntry {
  std::string Path;  ///< Inside its bundle, without extension.
  std::string File;  ///< Where it was written, for messages.
  Document Body;

  std::string_view Name() const { return std::string_view(Path).substr(Path.rfind('/') + 1); }
};

/// What a bundle holds. The built-in resources are the bundle without a name.
struct BundleContents {
  std::string Name;
  /// The bundles that its entries refer to directly.
  std::vector<std::string> Dependencies;
  std::vector<ContentEntry> Entries;
};

}  // namespace Platform
