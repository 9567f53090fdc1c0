/*
 * Describes the manifest's two private tables to the type system by field name, and takes the list
 * of bundles from the keys of the hash table.
 */
#include "platform/content/bundles/BundleManifest.h"

#include "platform/types/TypeBuilder.h"

namespace Platform {

void BundleManifest::Describe(TypeBuilder<BundleManifest>& type) {
  type.Base<Asset>();
  type.Field("_hashes", &BundleManifest::_hashes);
  type.Field("_dependencies", &BundleManifest::_dependencies);
}

std::vector<std::string> BundleManifest::AllBundles() const {
  std::vector<std::string> names;
  for (const auto& [name, hash] : _hashes) names.push_back(name);
  return names;
}

}  // namespace Platform
