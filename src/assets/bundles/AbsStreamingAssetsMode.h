/*
 * Fills in the choices that the caching worker leaves open so that the async and the blocking path
 * both end at the package. Loading, dependencies and unloading stay in the base class.
 */
#pragma once

#include "assets/bundles/AbsCachingWorker.h"

namespace Tevo::Vaskor {

/// Serves every bundle from the game's own package.
class AbsStreamingAssetsMode : public AbsCachingWorker {
 public:
  explicit AbsStreamingAssetsMode(const AssetBundleSystem& system)
      : AbsCachingWorker(system, Abs::LogLevels::EchoLowPriority) {}

  void LoadCachedManifest() override;
  Task<> UpdateToLatestManifestAsync(std::string sha1) override;
  bool WillTriggerDownload(const std::string&) override { return false; }
  void CleanAssetBundlesCache() override;
  Runner PreDownloadMarkedBundlesAsync() override;
  Runner UpdateAllBundlesAsync() override;

 private:
  bool CanFetch(const std::string& bundleName) const override;
  BundleLoader MakeFetchingLoader(const BundlePurpose& purpose) override { return MakePackageLoader(purpose); }
  // Blocking loads meet the same condition as async ones, so a bundle missing from the package
  // logs the same warning.
  bool CanOpenAtOnce(const std::string& bundleName) const override { return CanFetch(bundleName); }
};

}  // namespace Tevo::Vaskor
