#pragma once

#include <memory>
#include <string>
#include <vector>

#include "assets/fwd.h"
#include "platform/content/bundles/AssetBundle.h"

namespace Tevo::Vaskor {

/// Something that keeps a bundle in memory.
struct CachedBundleReference {
  enum class Types {
    Asset,        ///< An asset or scene that was loaded from it.
    AssetBundle,  ///< Another bundle that depends on it.
  };

  /// "(AssetBundle)theme/newyork"
  std::string ToString() const { return (Type == Types::Asset ? "(Asset)" : "(AssetBundle)") + AssetName; }
  bool operator==(const CachedBundleReference&) const = default;

  Types Type = Types::Asset;
  std::string AssetName;
};

/// A bundle that is being loaded or is open, and who uses it.
class CachedBundle {
 public:
  /// The load has succeeded: the bundle takes the loader's place.
  void CacheBundle(const Handle<AssetBundle>& bundle);

  /// An asset counts once for each load, a bundle only once.
  void AddReference(const CachedBundleReference& reference);
  /// Removes one occurrence, if there is any.
  void RemoveReference(const CachedBundleReference& reference);
  int ReferenceCount() const { return static_cast<int>(_references.size()); }
  /// One line for each.
  std::string GetReferences() const;

  std::string BundleName;
  Handle<AssetBundle> Bundle;
  std::shared_ptr<AssetBundleLoaderAsync> Loader;

 private:
  std::vector<CachedBundleReference> _references;
};

}  // namespace Tevo::Vaskor
