#pragma once

#include "assets/bundles/CachedBundle.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Vaskor {

/// A worker's record of the bundles that are open or being loaded. A bundle may be unloaded without force exactly when
/// its entry holds no references. A question about a bundle without an entry gets the safe answer.
class RuntimeAssetBundlesCache {
 public:
  bool Contains(const std::string& bundleName) const { return _bundlesCache.ContainsKey(bundleName); }
  bool HasBundle(const std::string& bundleName) const;
  bool HasLoader(const std::string& bundleName) const;
  Handle<AssetBundle> GetBundle(const std::string& bundleName) const;
  std::shared_ptr<AssetBundleLoaderAsync> GetLoader(const std::string& bundleName) const;

  /// Notes that a load has begun, unless there is an entry already.
  void PreCacheBundle(const std::string& bundleName, std::shared_ptr<AssetBundleLoaderAsync> loader);
  void CacheBundle(const std::string& bundleName, const Handle<AssetBundle>& bundle);
  void RemoveBundle(const std::string& bundleName);

  void AddReference(const std::string& bundleName, const CachedBundleReference& reference);
  void RemoveReference(const std::string& bundleName, const CachedBundleReference& reference);
  /// Removes one occurrence from every entry.
  void RemoveReferences(const CachedBundleReference& reference);
  bool CanBeUnloaded(const std::string& bundleName) const;
  std::string GetReferences(const std::string& bundleName) const;

  /// Unloads every bundle with all that was loaded from it.
  void Dispose();

 private:
  const CachedBundle* Require(const std::string& bundleName) const;
  CachedBundle& AddEntry(const std::string& bundleName);

  Dictionary<std::string, CachedBundle> _bundlesCache;
};

}  // namespace Tevo::Vaskor
