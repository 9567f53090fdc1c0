#pragma once

#include "platform/content/packing/AuthoredContent.h"
#include "platform/content/packing/BuiltContent.h"
#include "platform/content/packing/ContentCheck.h"

namespace Platform {

/// The content as the game reads it.
struct Package {
  /// Checks all authored files by building everything once, without hooks, and packs them.
  /// Needs an engine, whose resources become those of these files.
  /// `readWhole` is shown all that was built, unless there are mistakes.
  Package(const AuthoredFiles& files, const DocumentReader& reader, const ContentCheck& check = {},
          const BuiltContent::Reader& readWhole = {});

  /// Makes `folder` hold exactly these files, touching only those that differ. Returns how many it wrote or deleted.
  int WriteTo(const std::string& folder) const;

  /// By path inside the package. With mistakes they are made all the same, but are not fit to be shipped.
  std::map<std::string, std::string> Files;
  Platform::Mistakes Mistakes;
};

}  // namespace Platform
