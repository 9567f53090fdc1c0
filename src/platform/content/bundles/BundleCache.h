#pragma once

#include <string>
#include <vector>

#include "platform/content/bundles/Hash128.h"

namespace Platform {

/// A folder of downloaded bundles, each in as many versions as were stored. Names that would leave it throw.
class BundleCache {
 public:
  explicit BundleCache(std::string folder) : _folder(std::move(folder)) {}

  bool Contains(const std::string& bundle, Hash128 version) const;
  /// For `AssetBundle::Open` and `BundleRequest`.
  std::string PathOf(const std::string& bundle, Hash128 version) const;
  std::vector<Hash128> VersionsOf(const std::string& bundle) const;

  /// Throws FormatError, and stores nothing, unless `file` is a sound bundle of that version.
  void Store(const std::string& bundle, Hash128 version, std::string_view file) const;
  /// A file that cannot be deleted stays, and only takes room.
  void Remove(const std::string& bundle, Hash128 version) const;
  /// With the zero hash it removes all versions.
  void RemoveOtherVersions(const std::string& bundle, Hash128 kept) const;

 private:
  std::string _folder;
};

}  // namespace Platform
