#pragma once

#include "platform/objects/Asset.h"

namespace Tevo::Vaskor {

enum class BundlesDeliveryMode { Simulation, LocalServer, RemoteServer, StreamingAssets };

/// The settings of the asset-bundle system.
class AbsConfig : public Asset {
 public:
  static constexpr int WebRequestTimeoutDefault = 5;
  static constexpr std::string_view ServerUrlDefault = "http://";
  static void Describe(TypeBuilder<AbsConfig>& type);

  bool AutoCleanEngineAssetBundlesCache = true;
  bool AutoPreDownloadMarkedAssetBundles = false;
  /// Otherwise a bundle and its dependencies load side by side.
  bool LoadDependenciesFirst = false;
  bool EnableStreamingAssetsCheck = true;
  /// The folder of the bundles inside the package.
  std::string StreamingAssetsSubPath = "AssetBundles/";
  int WebRequestTimeout = WebRequestTimeoutDefault;
  std::string ServerUrl{ServerUrlDefault};
  /// Not authored: the game always takes its bundles from the package.
  BundlesDeliveryMode DeliveryMode = BundlesDeliveryMode::StreamingAssets;
};

}  // namespace Tevo::Vaskor
