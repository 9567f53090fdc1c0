#pragma once

#include <map>
#include <string>
#include <vector>

#include "platform/content/Mistake.h"
#include "platform/content/bundles/BundleContents.h"

namespace Platform {

/// File contents by their path below content/.
using AuthoredFiles = std::map<std::string, std::string>;

AuthoredFiles ReadAuthoredFiles(const std::string& folder);

/// The authored files, parsed and sorted into what the package is made of.
struct AuthoredContent {
  AuthoredContent(const AuthoredFiles& files, const DocumentReader& reader);

  BundleContents Resources;
  std::map<std::string, BundleContents> Bundles;
  AuthoredFiles PlainFiles;
  Platform::Mistakes Mistakes;
};

}  // namespace Platform
