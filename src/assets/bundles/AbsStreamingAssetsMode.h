#pragma once

#include "assets/bundles/AbsWorker.h"
#include "assets/bundles/PackagedManifest.h"
#include "assets/bundles/RuntimeAssetBundlesCache.h"
#include "assets/bundles/loaders/AssetBundleLoadersAsync.h"
#include "assets/bundles/loaders/BlockingLoaders.h"

namespace Tevo::Vaskor {

/// Serves every bundle from the game's own package.
class AbsStreamingAssetsMode : public AbsWorker {
 public:
  explicit AbsStreamingAssetsMode(const AssetBundleSystem& system) : _absReference(system) {}

  Handle<BundleManifest> StreamingAssetsManifest() const override { return _packaged.Manifest; }
  void LoadManifestFromStreamingAssets() override;
  void LoadCachedManifest() override;
  Task<> UpdateToLatestManifestAsync(std::string sha1) override;

  bool WillTriggerDownload(const std::string&) override { return false; }
  Runner LoadAssetAsync(const std::string& bundleName, const std::string& assetName, const TypeInfo* type) override;
  Object* LoadAsset(const std::string& bundleName, const std::string& assetName, const TypeInfo* type) override;
  Runner LoadAssetBundleAsync(const std::string& bundleName) override;
  Runner LoadSceneAsync(const std::string& bundleName, const std::string& sceneName, LoadSceneMode mode) override;

  bool UnloadAssetBundle(const std::string& bundleName, bool forceUnloadBundle, bool forceUnloadDependencies) override;
  void DereferenceBundledAsset(const std::string& bundleName, const std::string& assetName) override;
  void CleanAssetBundlesCache() override;
  Runner PreDownloadMarkedBundlesAsync() override;
  Runner UpdateAllBundlesAsync() override;

 private:
  using BundleLoader = std::shared_ptr<AssetBundleLoaderAsync>;

  std::string GetFullBundlePath(const std::string& bundleName) const;
  Hash128 GetHash(const std::string& bundleName) const;
  std::vector<std::string> GetDependencies(const std::string& bundleName);

  /// Asked before any loader is made: one that is recorded but never stepped would stall all that follow it.
  bool CanLoadWithDependencies(const std::string& bundleName);
  bool CanLoad(const std::string& bundleName) const;
  BundleLoader GetAsyncBundleLoader(const BundlePurpose& purpose);
  BundleLoader ChooseAsyncBundleLoader(const BundlePurpose& purpose);
  std::unique_ptr<AssetBundleLoader> GetBundleLoader(const std::string& bundleName) const;
  Runner MakeRunner(BundleLoader bundleLoader, std::shared_ptr<AssetLoaderAsync> assetLoader);

  void HandleBundleCompleted(const AssetBundleLoaderAsync& loader);
  void HandleAssetCompleted(const AssetLoaderAsync& loader);
  bool UnloadBundle(const BundlePurpose& purpose, bool force);

  const AssetBundleSystem& _absReference;
  Dictionary<std::string, std::vector<std::string>> _bundleDependencies;
  RuntimeAssetBundlesCache _bundlesCache;
  PackagedManifest _packaged;
};

}  // namespace Tevo::Vaskor
