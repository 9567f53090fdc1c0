#pragma once

#include <memory>
#include <string>
#include <utility>

#include "assets/fwd.h"
#include "platform/content/Scenes.h"
#include "platform/content/bundles/BundleManifest.h"

namespace Tevo::Vaskor {

/// Knows where bundles come from and when they may leave memory. Every load gives a runner that was never stepped.
class AbsWorker : public Listener {
 public:
  using Runner = std::shared_ptr<LoaderRunner>;

  virtual ~AbsWorker() = default;
  void Dispose() {
    if (!std::exchange(_disposed, true)) DisposeInternal();
  }

  virtual Handle<BundleManifest> LatestManifest() const { return nullptr; }
  virtual Handle<BundleManifest> StreamingAssetsManifest() const { return nullptr; }
  virtual void LoadManifestFromStreamingAssets() = 0;
  virtual void LoadCachedManifest() = 0;
  virtual Task<> UpdateToLatestManifestAsync(std::string sha1) = 0;

  virtual bool WillTriggerDownload(const std::string& bundleName) = 0;
  virtual Runner LoadAssetAsync(const std::string& bundleName, const std::string& assetName, const TypeInfo* type) = 0;
  /// Blocks; loads no dependencies and adds no references. Null when it fails.
  virtual Object* LoadAsset(const std::string& bundleName, const std::string& assetName, const TypeInfo* type) = 0;
  virtual Runner LoadAssetBundleAsync(const std::string& bundleName) = 0;
  virtual Runner LoadSceneAsync(const std::string& bundleName, const std::string& sceneName, LoadSceneMode mode) = 0;

  virtual bool UnloadAssetBundle(const std::string& bundleName, bool forceUnloadBundle,
                                 bool forceUnloadDependencies) = 0;
  /// An empty bundle name stands for every bundle.
  virtual void DereferenceBundledAsset(const std::string& bundleName, const std::string& assetName) = 0;
  virtual void CleanAssetBundlesCache() = 0;

  // Null when this way of delivery has nothing to do.
  virtual Runner PreDownloadMarkedBundlesAsync() = 0;
  virtual Runner UpdateAllBundlesAsync() = 0;

 protected:
  virtual void DisposeInternal() {}

 private:
  bool _disposed = false;
};

}  // namespace Tevo::Vaskor
