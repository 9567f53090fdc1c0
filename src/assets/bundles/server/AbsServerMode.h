#pragma once

#include "assets/bundles/AbsCachingWorker.h"

namespace Tevo::Vaskor {

/// Serves each bundle from the package, the engine's cache or a server, as the newest manifest asks. While the config
/// has `EnableStreamingAssetsCheck`, a load never waits for a download that the package can stand in for: newer
/// versions come with `UpdateAllBundlesAsync`. The game itself does not use this mode.
class AbsServerMode : public AbsCachingWorker {
 public:
  /// The local server is the one that a developer runs on this machine.
  AbsServerMode(const AssetBundleSystem& system, bool isLocalServer);
  static std::string GetLocalServerUrl();

  Handle<BundleManifest> LatestManifest() const override { return _latestManifest; }
  /// When the package has changed since the last start, it drops what was downloaded for the old one.
  void LoadManifestFromStreamingAssets() override;
  void LoadCachedManifest() override;
  /// An empty hash takes whatever the server has. After a failure the manifest is as it was.
  Task<> UpdateToLatestManifestAsync(std::string sha1) override;

  bool WillTriggerDownload(const std::string& bundleName) override;
  void CleanAssetBundlesCache() override;
  Runner PreDownloadMarkedBundlesAsync() override;
  Runner UpdateAllBundlesAsync() override;

 private:
  bool CanFetch(const std::string& bundleName) const override;
  BundleLoader MakeFetchingLoader(const BundlePurpose& purpose) override;
  bool CanOpenAtOnce(const std::string& bundleName) const override;
  void DisposeInternal() override;

  std::string GetServerAddress(const std::string& bundleName) const;
  bool HasSameVersionInPackage(const std::string& bundleName, Hash128 hash) const;
  Hash128 GetBundleHashFromAvailableManifest(const std::string& bundleName) const;
  std::vector<std::string> GetMarkedBundleNames() const;
  Runner DownloadAll(const std::vector<std::string>& bundleNames) const;

  bool HasManifestAlready(const std::string& sha1);
  void AdoptDownloadedManifest(const Handle<AssetBundle>& bundle, const std::string& file,
                               const std::string& wantedSha1);
  void DeleteCachedManifest();
  void AutoCleanCache();

  std::string _bundlesRootUrl;
  /// The server's folder of the current set of bundles; may be empty.
  std::string _bundlesFolder;
  bool _autoCleanAssetBundleCache;
  Handle<BundleManifest> _latestManifest;
  std::string _latestManifestSha1;
};

}  // namespace Tevo::Vaskor
