#pragma once

namespace Tevo::Vaskor {

/// Why a request has failed.
enum class ErrorTypes {
  UnknownError = 0,  ///< Also: no error, and a bundle that is not in the package.
  InvalidRequestFormat = 1,
  LoadingAssetFromBundleFailure = 2,
  LoadingAssetBundleFromFileFailure = 3,
  LoadingAssetBundleFromEngineCachingFailure = 4,
  MismatchAssetType = 5,
  MissingResourceAtPath = 6,
  MissingResourceAtStreamingAssetsPath = 7,
  NoAssetBundleManifestAvailable = 8,
  NoBundlesMarkedForPreDownloadFound = 9,
  NoBundlesToUpdateOrDownload = 10,
  ReceivedNullAssetBundle = 11,
  DownloaderHttp403Error = 12,
  DownloaderHttp404Error = 13,
  DownloaderHttpError = 14,
  DownloaderNetworkError = 15,
  DownloaderSslError = 16,
  DownloaderTimeout = 17,
};

}  // namespace Tevo::Vaskor
