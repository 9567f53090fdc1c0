#pragma once

#include <optional>

#include "assets/bundles/loaders/AssetBundleLoadersAsync.h"
#include "platform/content/bundles/BundleDownload.h"

namespace Tevo::Vaskor {

/// Base of the loaders that get their bundle from a BundleDownload.
class BundleDownloadLoader : public AssetBundleLoaderAsync {
 public:
  float Progress() const override { return _request ? _request->Progress() : 0; }
  std::string Error() const override { return _request ? _request->Error() : "The web request is null !!"; }

 protected:
  BundleDownloadLoader(BundlePurpose purpose, std::string url, Hash128 hash)
      : AssetBundleLoaderAsync(std::move(purpose)), _url(std::move(url)), _hash(hash) {}

  bool FirstIterationValidation() override;
  bool MoveNextInternal() override { return !_request->IsDone(); }

  std::string _url;
  Hash128 _hash;
  std::optional<BundleDownload> _request;
};

/// Downloads a bundle, through the engine's cache when its hash is valid. The time-out, in seconds, limits the time
/// without progress, not the whole download; 0 is none. In batch mode it only fills the cache and opens nothing.
class AssetBundleDownloaderAsync : public BundleDownloadLoader {
 public:
  AssetBundleDownloaderAsync(BundlePurpose purpose, std::string url, Hash128 hash, int timeout, bool batchMode)
      : BundleDownloadLoader(std::move(purpose), std::move(url), hash), _timeout(timeout), _batchMode(batchMode) {}

  bool IsError() const override { return IsRequestError() || (!_batchMode && !_asset); }
  bool IsSuccess() const override { return IsDone() && !IsError(); }
  std::string Error() const override { return HasTimedOut() ? "Timeout !!" : BundleDownloadLoader::Error(); }

 protected:
  bool IsRequestError() const { return !_request || HasTimedOut() || !_request->Error().empty(); }

 private:
  bool HasTimedOut() const { return _errorType == ErrorTypes::DownloaderTimeout; }
  bool MoveNextInternal() override;
  bool HasStalled();
  void FinalizeLoader() override;

  int _timeout;
  bool _batchMode;
  /// Seconds since the last byte arrived.
  float _timer = 0;
  std::int64_t _prevBytes = 0;
};

/// Downloads the bundle that holds the manifest, past the cache, and keeps its bytes.
class AssetBundleManifestDownloaderAsync : public AssetBundleDownloaderAsync {
 public:
  AssetBundleManifestDownloaderAsync(std::string bundleName, std::string url, int timeout)
      : AssetBundleDownloaderAsync({std::move(bundleName)}, std::move(url), {}, timeout, false) {}

  /// Nothing, and an error, unless it has succeeded.
  std::optional<std::string> AssetBundleBytes() const;
};

/// Opens a version that the engine's cache holds.
class AssetBundleFromEngineCachingAsync : public BundleDownloadLoader {
 public:
  AssetBundleFromEngineCachingAsync(BundlePurpose purpose, std::string url, Hash128 hash)
      : BundleDownloadLoader(std::move(purpose), std::move(url), hash) {}

 private:
  void FinalizeLoader() override;
};

}  // namespace Tevo::Vaskor
