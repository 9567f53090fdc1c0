#pragma once

#include "platform/base/Dictionary.h"
#include "platform/content/bundles/Hash128.h"
#include "platform/objects/Asset.h"

namespace Platform {

/// Lists the bundles of a package. It is the one asset of the bundle that is named like their folder.
class BundleManifest : public Asset {
 public:
  static constexpr std::string_view AssetName = "AssetBundleManifest";
  static void Describe(TypeBuilder<BundleManifest>& type);

  std::vector<std::string> AllBundles() const;
  /// The zero hash for a bundle that is not listed.
  Hash128 HashOf(const std::string& bundle) const { return Hash128::Parse(_hashes.ValueOr(bundle)); }
  /// Direct and indirect ones.
  std::vector<std::string> AllDependencies(const std::string& bundle) const { return _dependencies.ValueOr(bundle); }

 private:
  Dictionary<std::string, std::string> _hashes;
  Dictionary<std::string, std::vector<std::string>> _dependencies;
};

}  // namespace Platform
