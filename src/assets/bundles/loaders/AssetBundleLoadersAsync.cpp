/*
 * Gets a bundle in one of three ways: by opening a packaged file, by taking one that is open, or
 * by following another loader. Each passes the bundle to CacheAssetBundle, which fills both the
 * loader's own handle and the slot that an asset loader reads later.
 */
#include "assets/bundles/loaders/AssetBundleLoadersAsync.h"

#include "assets/bundles/AbsLog.h"
#include "platform/content/PackagedFiles.h"
#include "platform/storage/Path.h"

namespace Tevo::Vaskor {

bool AssetBundleFromFileAsync::FirstIterationValidation() {
  _request.emplace(_location, _hash);
  return true;
}

void AssetBundleFromFileAsync::FinalizeLoader() {
  CacheAssetBundle(_request->Bundle());
  if (!_asset) {
    _errorType = ErrorTypes::LoadingAssetBundleFromFileFailure;
    const std::string address = Path::Join(PackagedFiles::Folder(), _location);
    Abs::Log.LogErrorFormat(_request->IsNetworkError() ? "Failed loading the asset bundle at {0}\n{1}"
                                                       : "Failed loading the asset bundle at {0}",
                            address, Error());
  }
  // Comes last because it raises OnCompleted, whose listeners must find the bundle and the error
  // kind already set.
  AssetBundleLoaderAsync::FinalizeLoader();
}

AssetBundleCachedAsync::AssetBundleCachedAsync(BundlePurpose purpose, const Handle<AssetBundle>& bundle)
    : AssetBundleLoaderAsync(std::move(purpose)) {
  // Fills the slot during construction, so the bundle can be read before the first step.
  CacheAssetBundle(bundle);
  if (bundle) return;
  _errorType = ErrorTypes::ReceivedNullAssetBundle;
  Abs::Log.LogErrorFormat(ErrorMessage);
}

AssetBundleLoaderPuppetAsync::AssetBundleLoaderPuppetAsync(std::shared_ptr<AssetBundleLoaderAsync> master,
                                                           std::string applicantBundleName)
    : AssetBundleLoaderAsync({master->AssetBundleNameRequested(), std::move(applicantBundleName)}),
      _master(std::move(master)) {
  // Replaces the slot made by the base class with the master's, so both loaders' asset loaders
  // read the same one.
  _assetBundleRef = _master->AssetBundleRef();
}

void AssetBundleLoaderPuppetAsync::FinalizeLoader() {
  CacheAssetBundle(_master->Asset());
  AssetBundleLoaderAsync::FinalizeLoader();
}

}  // namespace Tevo::Vaskor
