#pragma once

#include "assets/bundles/AbsLog.h"
#include "assets/bundles/AbsWorker.h"
#include "assets/bundles/PackagedManifest.h"
#include "assets/bundles/RuntimeAssetBundlesCache.h"
#include "assets/bundles/loaders/AssetBundleLoadersAsync.h"
#include "assets/bundles/loaders/BlockingLoaders.h"

namespace Tevo::Vaskor {

/// What both ways of delivery share: a bundle is opened once, with its dependencies, and stays open while something
/// refers to it. A derived worker says where a bundle comes from that is not open yet.
class AbsCachingWorker : public AbsWorker {
 public:
  Handle<BundleManifest> StreamingAssetsManifest() const override { return _packaged.Manifest; }
  void LoadManifestFromStreamingAssets() override;

  Runner LoadAssetAsync(const std::string& bundleName, const std::string& assetName, const TypeInfo* type) override;
  Object* LoadAsset(const std::string& bundleName, const std::string& assetName, const TypeInfo* type) override;
  Runner LoadAssetBundleAsync(const std::string& bundleName) override;
  Runner LoadSceneAsync(const std::string& bundleName, const std::string& sceneName, LoadSceneMode mode) override;

  bool UnloadAssetBundle(const std::string& bundleName, bool forceUnloadBundle, bool forceUnloadDependencies) override;
  void DereferenceBundledAsset(const std::string& bundleName, const std::string& assetName) override;

 protected:
  using BundleLoader = std::shared_ptr<AssetBundleLoaderAsync>;

  /// The level is that of the warning about a bundle that stays open because of its references.
  AbsCachingWorker(const AssetBundleSystem& system, Abs::LogLevels activeReferencesLevel)
      : _absReference(system), _activeReferencesLevel(activeReferencesLevel) {}

  // These three are asked about bundles that are neither open nor being opened.
  virtual bool CanFetch(const std::string& bundleName) const = 0;
  virtual BundleLoader MakeFetchingLoader(const BundlePurpose& purpose) = 0;
  /// Whether a blocking load may take it from the package.
  virtual bool CanOpenAtOnce(const std::string& bundleName) const = 0;

  static Abs::LogLevels LevelFor(const BundlePurpose& purpose);
  /// The latest, else the packaged one.
  Handle<BundleManifest> AvailableManifest() const;
  std::string GetPackagePath(const std::string& bundleName) const;
  bool IsInPackage(const std::string& bundleName) const;
  Hash128 GetPackagedHash(const std::string& bundleName) const;
  BundleLoader MakePackageLoader(const BundlePurpose& purpose) const;

  const AssetBundleSystem& _absReference;
  Dictionary<std::string, std::vector<std::string>> _bundleDependencies;
  RuntimeAssetBundlesCache _bundlesCache;
  PackagedManifest _packaged;

 private:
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

  Abs::LogLevels _activeReferencesLevel;
};

}  // namespace Tevo::Vaskor
