/*
 * Drives a web request for a bundle from its creation, through polling, to an opened asset or an
 * error kind. FirstIterationValidation makes the request, and the polling step uses it unchecked,
 * so it must run first. MoveNextInternal returns false once the request is done or has stalled;
 * FinalizeLoader then settles the result and hands over to the base.
 */
#include "assets/bundles/server/DownloadLoaders.h"

#include "assets/bundles/AbsLog.h"
#include "assets/bundles/utilities/EngineWebRequestHelper.h"
#include "platform/loop/Time.h"

namespace Tevo::Vaskor {

bool BundleDownloadLoader::FirstIterationValidation() {
  _request.emplace(_url, AssetBundleNameRequested(), _hash);
  return true;
}

bool AssetBundleDownloaderAsync::MoveNextInternal() {
  if (_request->IsDone()) return false;
  if (!HasStalled()) return true;
  _request->Abort();
  // This value is also the mark that HasTimedOut reads, so it turns the loader into a failed one
  // and changes its error text.
  _errorType = ErrorTypes::DownloaderTimeout;
  Abs::Log.LogErrorFormat(
      "AssetBundleDownloader <color=red>timeout</color>. Aborting.timeout={0}, timer={1}, currentBytes={2}, "
      "prevBytes={3}.",
      _timeout, _timer, _request->DownloadedBytes(), _prevBytes);
  return false;
}

// Adds one frame's time per call, so it must run once a frame. With a time-out of 10 and frames of
// 0.5 s, 20 calls in a row without a new byte make it true; one new byte sets the timer back to 0.
// Counting starts at the first call, so a silent server times out too.
bool AssetBundleDownloaderAsync::HasStalled() {
  if (_timeout < 1 || _request->Progress() >= 1) return false;
  const std::int64_t bytes = _request->DownloadedBytes();
  _timer = bytes == _prevBytes ? _timer + Time::UnscaledDeltaTime() : 0;
  _prevBytes = bytes;
  return _timer >= static_cast<float>(_timeout);
}

void AssetBundleDownloaderAsync::FinalizeLoader() {
  if (IsRequestError()) {
    // A time-out keeps its kind; sorting the aborted request again would overwrite it.
    if (!HasTimedOut())
      _errorType = EngineWebRequestHelper::GetErrorType({_request->IsNetworkError(), Error(), _request->Status()});
    Abs::Log.LogErrorFormat("Failed downloading the asset bundle at {0}\n{1}", _url, Error());
  } else if (!_batchMode) {
    CacheAssetBundle(_request->Bundle());
  }
  AssetBundleLoaderAsync::FinalizeLoader();
}

std::optional<std::string> AssetBundleManifestDownloaderAsync::AssetBundleBytes() const {
  if (IsDone() && !IsRequestError()) return _request->Bytes();
  Abs::Log.LogErrorFormat("Raw data NOT available: {0}", IsDone() ? Error() : "The request is not done yet.");
  return std::nullopt;
}

void AssetBundleFromEngineCachingAsync::FinalizeLoader() {
  const std::int64_t downloadedBytes = _request->DownloadedBytes();
  if (downloadedBytes > 0) {
    Abs::Log.LogWarningFormat(
        "The loader <color=yellow>retrieved</color> the bundle={0} with hash={1} <color=yellow>from the "
        "Internet</color>: downloadedBytes={2} !!",
        AssetBundleNameRequested(), _hash.ToString(), downloadedBytes);
  }
  CacheAssetBundle(_request->Bundle());
  // Success is judged by whether an asset came out. Downloaded bytes alone give just the warning
  // above.
  if (!_asset) {
    _errorType = ErrorTypes::LoadingAssetBundleFromEngineCachingFailure;
    Abs::Log.LogErrorFormat(
        "Failed loading the bundle={0} with hash={1} from the engine's cache.\n<color=red>downloadedBytes=</color>{2} "
        "<color=red>isNetworkError=</color>{3} <color=red>isHttpError=</color>{4} <color=red>responseCode=</color>{5} "
        "<color=red>error=</color>{6}",
        AssetBundleNameRequested(), _hash.ToString(), downloadedBytes, _request->IsNetworkError(),
        _request->Status() >= 400, _request->Status(), Error().empty() ? "empty" : Error());
  }
  AssetBundleLoaderAsync::FinalizeLoader();
}

}  // namespace Tevo::Vaskor
