/*
 * Keeps one entry for each bundle name, made either by PreCacheBundle with a loader or by
 * CacheBundle with an open bundle. Later calls find the entry by name and work on it: references
 * are added and removed through it, and CanBeUnloaded reads their count. The entry has to exist
 * before a reference is added, because a reference to an unknown name is logged and dropped.
 * RemoveBundle takes away only the record and calls no Unload, while Dispose unloads the bundles
 * itself.
 */
#include "assets/bundles/RuntimeAssetBundlesCache.h"

#include <utility>

#include "assets/bundles/AbsLog.h"

namespace Tevo::Vaskor {

using Abs::LogLevels;

// False for an entry that so far has only a loader, so Contains can be true while this is false.
bool RuntimeAssetBundlesCache::HasBundle(const std::string& bundleName) const {
  const CachedBundle* entry = _bundlesCache.Find(bundleName);
  return entry && entry->Bundle;
}

bool RuntimeAssetBundlesCache::HasLoader(const std::string& bundleName) const {
  const CachedBundle* entry = _bundlesCache.Find(bundleName);
  return entry && entry->Loader;
}

// An unknown name gives an empty handle and an error in the log. An entry that has no bundle yet
// gives an empty handle without any log.
Handle<AssetBundle> RuntimeAssetBundlesCache::GetBundle(const std::string& bundleName) const {
  const CachedBundle* entry = Require(bundleName);
  return entry ? entry->Bundle : Handle<AssetBundle>();
}

std::shared_ptr<AssetBundleLoaderAsync> RuntimeAssetBundlesCache::GetLoader(const std::string& bundleName) const {
  const CachedBundle* entry = Require(bundleName);
  return entry ? entry->Loader : nullptr;
}

void RuntimeAssetBundlesCache::PreCacheBundle(const std::string& bundleName,
                                              std::shared_ptr<AssetBundleLoaderAsync> loader) {
  // The entry that is there keeps its loader, and the one passed in is not stored.
  if (Contains(bundleName)) {
    return Abs::Log.LogWarningFormat(
        LogLevels::EchoLowPriority,
        "The cache already contains a bundle with name {0}. There's no need to pre-cache the loader.", bundleName);
  }
  AddEntry(bundleName).Loader = std::move(loader);
}

void RuntimeAssetBundlesCache::CacheBundle(const std::string& bundleName, const Handle<AssetBundle>& bundle) {
  // An entry from PreCacheBundle takes the bundle itself, so the references already counted on it
  // are not lost to a new entry.
  if (CachedBundle* entry = _bundlesCache.Find(bundleName)) return entry->CacheBundle(bundle);
  AddEntry(bundleName).Bundle = bundle;
}

void RuntimeAssetBundlesCache::RemoveBundle(const std::string& bundleName) {
  if (!_bundlesCache.Remove(bundleName)) return;
  Abs::Log.LogFormat(
      LogLevels::RuntimeBundleCache,
      "The {0} <color=white>bundle</color> has been <color=white>removed</color> from the runtime cache.", bundleName);
}

void RuntimeAssetBundlesCache::AddReference(const std::string& bundleName, const CachedBundleReference& reference) {
  if (CachedBundle* entry = _bundlesCache.Find(bundleName)) return entry->AddReference(reference);
  Abs::Log.LogErrorFormat("The cache doesn't contain the {0} bundle. Impossible to add the {1} reference.", bundleName,
                          reference);
}

void RuntimeAssetBundlesCache::RemoveReference(const std::string& bundleName, const CachedBundleReference& reference) {
  if (CachedBundle* entry = _bundlesCache.Find(bundleName)) return entry->RemoveReference(reference);
  Abs::Log.LogErrorFormat("The cache doesn't contain the {0} bundle. Impossible to remove the {1} reference.",
                          bundleName, reference);
}

void RuntimeAssetBundlesCache::RemoveReferences(const CachedBundleReference& reference) {
  for (auto& [name, entry] : _bundlesCache) entry.RemoveReference(reference);
}

// Only the number of references decides: with one left the answer is false, with none it is true.
// An unknown name gives false, so a caller that obeys the answer leaves the bundle alone.
bool RuntimeAssetBundlesCache::CanBeUnloaded(const std::string& bundleName) const {
  if (const CachedBundle* entry = _bundlesCache.Find(bundleName)) return entry->ReferenceCount() == 0;
  Abs::Log.LogErrorFormat(
      "The cache doesn't contain the {0} bundle. There is no way to know if it is safe to unload it.", bundleName);
  return false;
}

std::string RuntimeAssetBundlesCache::GetReferences(const std::string& bundleName) const {
  const CachedBundle* entry = _bundlesCache.Find(bundleName);
  return entry ? entry->GetReferences() : "No references found for " + bundleName;
}

void RuntimeAssetBundlesCache::Dispose() {
  // The exchange empties the member before the first Unload, so whatever looks into the cache
  // during the unloading finds no entry. The loop keeps the old entries alive until it ends.
  // Entries that hold only a loader are passed over.
  for (const auto& [name, entry] : std::exchange(_bundlesCache, {})) {
    if (entry.Bundle) entry.Bundle->Unload(true);
  }
}

const CachedBundle* RuntimeAssetBundlesCache::Require(const std::string& bundleName) const {
  const CachedBundle* entry = _bundlesCache.Find(bundleName);
  if (!entry) Abs::Log.LogErrorFormat("The cache doesn't contain the {0} bundle.", bundleName);
  return entry;
}

// Both callers have checked that the name is absent, so this creates the entry and does not
// overwrite one.
CachedBundle& RuntimeAssetBundlesCache::AddEntry(const std::string& bundleName) {
  CachedBundle& entry = _bundlesCache[bundleName];
  entry.BundleName = bundleName;
  return entry;
}

}  // namespace Tevo::Vaskor
