/*
 * Loads bundles, and assets and scenes out of them, while keeping one cache entry per bundle. An
 * asynchronous request is first checked together with its dependencies, then gets a loader for the
 * bundle, one for the asset and one for each dependency, joined in a runner. Completion handlers
 * move finished bundles into the cache and note who uses them. Unloading reads those references
 * and refuses while any are active, unless forced. The dependency lists kept per bundle link both
 * sides: they say what to load along and what to release.
 */
#include "assets/bundles/AbsCachingWorker.h"

#include <algorithm>

#include "assets/bundles/AssetBundleSystem.h"
#include "assets/bundles/loaders/AssetLoadersAsync.h"
#include "assets/bundles/utilities/PlatformHelper.h"
#include "platform/content/PackagedFiles.h"
#include "platform/storage/Path.h"

namespace Tevo::Vaskor {
namespace {

using Abs::LogLevels;
using ReferenceTypes = CachedBundleReference::Types;

void LogLoadFromCache(LogLevels level, const std::string& bundleName) {
  Abs::Log.LogFormat(level, "The {0} bundle will be loaded from the <color=white>{1}</color>.", bundleName,
                     "runtime asset bundle cache");
}

void LogLoadFromPackage(LogLevels level, const std::string& bundleName) {
  Abs::Log.LogFormat(level, "The {0} bundle will be loaded from the StreamingAssets folder: <color=white>{1}</color>.",
                     bundleName, PackagedFiles::Folder() + "/");
}

// A refused request still gets a runner, one that has already failed, so callers can treat it like
// a load that went wrong.
AbsWorker::Runner Refusal(std::string error) {
  return LoaderRunnerDummy::Failed(ErrorTypes::UnknownError, std::move(error));
}

}  // namespace

void AbsCachingWorker::LoadManifestFromStreamingAssets() {
  const std::string platform = PlatformHelper::GetPlatformString();
  // The manifest is itself a bundle named after the platform, inside the platform's folder. Until
  // this has run there is no packaged manifest to fall back on, and packaged hashes are default
  // ones.
  _packaged = PackagedManifest::Load(platform, GetPackagePath(platform));
}

AbsWorker::Runner AbsCachingWorker::LoadAssetAsync(const std::string& bundleName, const std::string& assetName,
                                                   const TypeInfo* type) {
  // Checked before any loader is made, so a refused request leaves nothing pending in the cache.
  if (!CanLoadWithDependencies(bundleName)) {
    return Refusal(Format("Invalid request.\nAssetBundleName={0}, AssetName={1}, AssetType={2}", bundleName, assetName,
                          type ? type->Name : ""));
  }
  const BundleLoader bundleLoader = GetAsyncBundleLoader({bundleName});
  const auto assetLoader =
      std::make_shared<AssetLoaderServerAsync>(bundleLoader->AssetBundleRef(), AssetQuery{bundleName, assetName, type});
  assetLoader->OnCompleted.Add(this, &AbsCachingWorker::HandleAssetCompleted);
  return MakeRunner(bundleLoader, assetLoader);
}

AbsWorker::Runner AbsCachingWorker::LoadAssetBundleAsync(const std::string& bundleName) {
  if (!CanLoadWithDependencies(bundleName)) return Refusal(Format("Invalid request.\nAssetBundleName={0}", bundleName));
  // The dummy stands in for an asset loader, and nothing listens to it, so loading a bare bundle
  // records no asset reference.
  return MakeRunner(GetAsyncBundleLoader({bundleName}), std::make_shared<AssetLoaderDummyAsync>(bundleName));
}

AbsWorker::Runner AbsCachingWorker::LoadSceneAsync(const std::string& bundleName, const std::string& sceneName,
                                                   LoadSceneMode mode) {
  if (!CanLoadWithDependencies(bundleName)) {
    return Refusal(Format("Invalid request.\nAssetBundleName={0}, SceneName={1}", bundleName, sceneName));
  }
  const BundleLoader bundleLoader = GetAsyncBundleLoader({bundleName});
  const auto sceneLoader =
      std::make_shared<SceneLoaderAsync>(bundleLoader->AssetBundleRef(), bundleName, sceneName, mode);
  // Shares the handler with assets, so a loaded scene also counts as a reference that keeps its
  // bundle open.
  sceneLoader->OnCompleted.Add(this, &AbsCachingWorker::HandleAssetCompleted);
  return MakeRunner(bundleLoader, sceneLoader);
}

// Works at once or not at all: the bundle must be open already or lie in the package. Each failure
// gives null.
Object* AbsCachingWorker::LoadAsset(const std::string& bundleName, const std::string& assetName, const TypeInfo* type) {
  const std::unique_ptr<AssetBundleLoader> bundleLoader = GetBundleLoader(bundleName);
  if (!bundleLoader) return nullptr;
  const Handle<AssetBundle> bundle = bundleLoader->LoadAsset();
  if (!bundle) {
    Console::WriteError("Sync operation failed. Error: {0}.", bundleLoader->Error());
    return nullptr;
  }
  // Done before the asset is looked up, so the bundle stays cached even when the asset is not
  // found.
  _bundlesCache.CacheBundle(bundleName, bundle);

  AssetLoaderServer assetLoader(bundle, {bundleName, assetName, type});
  Object* asset = assetLoader.LoadAsset();
  if (!asset) Console::WriteError("Original asset null. Error: {0}.", assetLoader.Error());
  return asset;
}

bool AbsCachingWorker::UnloadAssetBundle(const std::string& bundleName, bool forceUnloadBundle,
                                         bool forceUnloadDependencies) {
  // Each dependency loses the reference that this bundle held on it, and closes if no other is
  // left or force is set. Their outcome is not reported: the result speaks for the named bundle
  // alone.
  for (const std::string& dependency : _bundleDependencies.ValueOr(bundleName)) {
    UnloadBundle({dependency, bundleName}, forceUnloadDependencies);
  }
  return UnloadBundle({bundleName}, forceUnloadBundle);
}

void AbsCachingWorker::DereferenceBundledAsset(const std::string& bundleName, const std::string& assetName) {
  const CachedBundleReference reference{ReferenceTypes::Asset, assetName};
  // Without a bundle name the reference is removed wherever it is found.
  if (bundleName.empty()) return _bundlesCache.RemoveReferences(reference);
  _bundlesCache.RemoveReference(bundleName, reference);
}

LogLevels AbsCachingWorker::LevelFor(const BundlePurpose& purpose) {
  return purpose.IsDependency() ? LogLevels::EchoLowPriority : LogLevels::Echo;
}

Handle<BundleManifest> AbsCachingWorker::AvailableManifest() const {
  // A newer manifest wins over the packaged one. The result is null if neither is there.
  return LatestManifest() ? LatestManifest() : _packaged.Manifest;
}

bool AbsCachingWorker::IsInPackage(const std::string& bundleName) const {
  // Names that lead out of the package folder are turned down before a file is looked for.
  return Path::StaysInside(bundleName) && PackagedFiles::Exists(GetPackagePath(bundleName));
}

AbsCachingWorker::BundleLoader AbsCachingWorker::MakePackageLoader(const BundlePurpose& purpose) const {
  const std::string& name = purpose.BundleName;
  LogLoadFromPackage(LevelFor(purpose), name);
  return std::make_shared<AssetBundleFromFileAsync>(purpose, GetPackagePath(name), GetPackagedHash(name));
}

std::string AbsCachingWorker::GetPackagePath(const std::string& bundleName) const {
  const std::string& root = _absReference.Config()->StreamingAssetsSubPath;
  // With a root of Bundles on Android, the bundle hero is found at Bundles/Android/hero.
  return Path::Join(Path::Join(root, PlatformHelper::GetPlatformString()), bundleName);
}

Hash128 AbsCachingWorker::GetPackagedHash(const std::string& bundleName) const {
  // Taken from the packaged manifest even if a newer one is known, because the hash has to fit the
  // file in the package.
  return _packaged.Manifest ? _packaged.Manifest->HashOf(bundleName) : Hash128();
}

std::vector<std::string> AbsCachingWorker::GetDependencies(const std::string& bundleName) {
  // An open bundle keeps the list that it was opened with, also when a newer manifest has come.
  const auto* known = _bundleDependencies.Find(bundleName);
  // A known list is also kept when there is no manifest to renew it from.
  if (known && (_bundlesCache.Contains(bundleName) || !AvailableManifest())) return *known;
  if (AvailableManifest()) return _bundleDependencies[bundleName] = AvailableManifest()->AllDependencies(bundleName);
  Abs::Log.LogErrorFormat("There is no manifest available. Impossible to return the list of dependencies.");
  // Leaves an empty list behind, so the bundle counts as having no dependencies and the next call
  // without a manifest returns early, with no second error.
  return _bundleDependencies[bundleName];
}

bool AbsCachingWorker::CanLoadWithDependencies(const std::string& bundleName) {
  if (!CanLoad(bundleName)) return false;
  const std::vector<std::string> dependencies = GetDependencies(bundleName);
  return std::all_of(dependencies.begin(), dependencies.end(),
                     [this](const std::string& name) { return CanLoad(name); });
}

bool AbsCachingWorker::CanLoad(const std::string& bundleName) const {
  // An entry must hold an open bundle or a loader under way; one with neither is refused. Bundles
  // without an entry depend on whether they can be fetched.
  if (_bundlesCache.Contains(bundleName))
    return _bundlesCache.HasBundle(bundleName) || _bundlesCache.HasLoader(bundleName);
  return CanFetch(bundleName);
}

AbsCachingWorker::BundleLoader AbsCachingWorker::GetAsyncBundleLoader(const BundlePurpose& purpose) {
  const BundleLoader loader = ChooseAsyncBundleLoader(purpose);
  // Listens to loaders of each kind, also those for open bundles, since a further applicant has to
  // be recorded as a user even when nothing is fetched.
  loader->OnCompleted.Add(this, &AbsCachingWorker::HandleBundleCompleted);
  return loader;
}

// Tries the cheapest way first: the open bundle, then a load under way, and only then a new fetch.
AbsCachingWorker::BundleLoader AbsCachingWorker::ChooseAsyncBundleLoader(const BundlePurpose& purpose) {
  const std::string& name = purpose.BundleName;
  if (_bundlesCache.HasBundle(name)) {
    LogLoadFromCache(LevelFor(purpose), name);
    return std::make_shared<AssetBundleCachedAsync>(purpose, _bundlesCache.GetBundle(name));
  }
  if (_bundlesCache.HasLoader(name)) {
    Abs::Log.LogFormat(
        LevelFor(purpose),
        "The {0} bundle has already a loader cached. Returning an <color=white>AssetBundleLoaderPuppet</color>.", name);
    // Follows the running load instead of starting another, but carries its own applicant, so that
    // this one gets its reference too.
    return std::make_shared<AssetBundleLoaderPuppetAsync>(_bundlesCache.GetLoader(name), purpose.ApplicantBundleName);
  }
  const BundleLoader loader = MakeFetchingLoader(purpose);
  // Entered at once, so that a request made before the load ends finds this loader.
  _bundlesCache.PreCacheBundle(name, loader);
  return loader;
}

std::unique_ptr<AssetBundleLoader> AbsCachingWorker::GetBundleLoader(const std::string& bundleName) const {
  if (_bundlesCache.HasBundle(bundleName)) {
    LogLoadFromCache(LogLevels::Echo, bundleName);
    return std::make_unique<AssetBundleCached>(_bundlesCache.GetBundle(bundleName));
  }
  // An entry without a bundle is still loading, and a synchronous call cannot wait for it, so it
  // gets null.
  if (_bundlesCache.Contains(bundleName) || !CanOpenAtOnce(bundleName)) return nullptr;
  LogLoadFromPackage(LogLevels::Echo, bundleName);
  return std::make_unique<AssetBundleFromFile>(GetPackagePath(bundleName), GetPackagedHash(bundleName));
}

AbsWorker::Runner AbsCachingWorker::MakeRunner(BundleLoader bundleLoader,
                                               std::shared_ptr<AssetLoaderAsync> assetLoader) {
  // Belongs to the loader, so it is used up before the loader is moved into the runner below.
  const std::string& applicant = bundleLoader->AssetBundleNameRequested();
  std::vector<BundleLoader> dependencyLoaders;
  for (const std::string& dependency : GetDependencies(applicant)) {
    dependencyLoaders.push_back(GetAsyncBundleLoader({dependency, applicant}));
  }
  return std::make_shared<LoaderRunner>(std::move(bundleLoader), std::move(assetLoader), std::move(dependencyLoaders),
                                        _absReference.LoadDependenciesFirst());
}

void AbsCachingWorker::HandleBundleCompleted(const AssetBundleLoaderAsync& loader) {
  const auto& [name, applicant] = loader.Purpose();
  // The entry is removed only if it holds this very loader. A puppet that fails, or a loader that
  // has been replaced, must not throw out another's entry.
  if (!loader.IsSuccess()) {
    // The failure is forgotten, so that the next request starts afresh.
    if (_bundlesCache.HasLoader(name) && _bundlesCache.GetLoader(name).get() == &loader)
      _bundlesCache.RemoveBundle(name);
    return;
  }
  _bundlesCache.CacheBundle(name, loader.Asset());
  // If hero needs shared, then shared gets a reference named hero, which UnloadBundle takes away
  // again.
  if (loader.Purpose().IsDependency()) _bundlesCache.AddReference(name, {ReferenceTypes::AssetBundle, applicant});
}

void AbsCachingWorker::HandleAssetCompleted(const AssetLoaderAsync& loader) {
  const AssetQuery& query = loader.Query();
  if (loader.IsSuccess())
    _bundlesCache.AddReference(query.SourceAssetBundleName, {ReferenceTypes::Asset, query.AssetName});
}

bool AbsCachingWorker::UnloadBundle(const BundlePurpose& purpose, bool force) {
  const auto& [name, applicant] = purpose;
  const char* role = purpose.IsDependency() ? "dependency " : "";
  if (!_bundlesCache.Contains(name)) {
    Abs::Log.LogErrorFormat("The {0}bundle {1} has not been found in the cache.", role, name);
    return false;
  }
  // Goes first, so that the applicant that is letting go does not itself block the unloading.
  if (purpose.IsDependency()) _bundlesCache.RemoveReference(name, {ReferenceTypes::AssetBundle, applicant});
  if (!force && !_bundlesCache.CanBeUnloaded(name)) {
    Abs::Log.LogWarningFormat(
        _activeReferencesLevel,
        "The {0}bundle {1} has active references and it will not be unloaded. References list:\n{2}", role, name,
        _bundlesCache.GetReferences(name));
    return false;
  }
  // Forgetting a load that is under way would let the next request open the bundle a second time.
  if (_bundlesCache.HasLoader(name)) return false;

  // Fetched while the entry still exists, as it is needed after the removal.
  const Handle<AssetBundle> bundle = _bundlesCache.GetBundle(name);
  // Withdraws what this bundle holds on others, so that they are not kept open by one that is
  // gone.
  _bundlesCache.RemoveReferences({ReferenceTypes::AssetBundle, name});
  _bundlesCache.RemoveBundle(name);
  if (bundle) bundle->Unload(force);
  return true;
}

}  // namespace Tevo::Vaskor
