/*
 * Takes assets or a scene out of a bundle that earlier loaders have left in a shared slot. The
 * slot is read in the first step and not in the constructor, so a loader can be built while its
 * bundle is still loading. The first step starts the request, later steps wait for it, and
 * FinalizeLoader settles the result before OnCompleted is raised.
 */
#include "assets/bundles/loaders/AssetLoadersAsync.h"

#include "assets/bundles/AbsLog.h"
#include "platform/types/Types.h"

namespace Tevo::Vaskor {

void AssetQuery::LogFailure() const {
  const char* format = Operation == LoadOperations::LoadAsset ? "Failed to load the asset {0} from the {1} bundle."
                       : Operation == LoadOperations::LoadAllAssets
                           ? "Failed to load all the assets from the {1} bundle."
                           : "Failed to load the asset {0} and its sub assets from the {1} bundle.";
  Abs::Log.LogErrorFormat(format, AssetName, SourceAssetBundleName);
}

void AssetLoaderAsync::NoteMismatch() {
  // An error kind that is already set names an earlier cause and is kept.
  if (_errorType == ErrorTypes::UnknownError) _errorType = ErrorTypes::MismatchAssetType;
}

AssetBundle* AssetLoaderAsync::RequireBundle(const RefWrapper& slot) {
  if (slot.Value) return slot.Value;
  _errorType = ErrorTypes::ReceivedNullAssetBundle;
  Abs::Log.LogErrorFormat("The AssetBundle object has NOT been set properly.");
  return nullptr;
}

bool AssetLoaderServerAsync::FirstIterationValidation() {
  AssetBundle* bundle = RequireBundle(*_bundle);
  // Giving false makes MoveNext skip MoveNextInternal, which would dereference the empty request,
  // and go straight to FinalizeLoader.
  if (!bundle) return false;
  const AssetQuery& query = Query();
  switch (query.Operation) {
    case LoadOperations::LoadAsset: _request = bundle->LoadAssetAsync(query.AssetName, query.AssetType); break;
    case LoadOperations::LoadAllAssets: _request = bundle->LoadAllAssetsAsync(); break;
    case LoadOperations::LoadAllAssetsWithSubAssets:
      _request = bundle->LoadAssetWithSubAssetsAsync(query.AssetName, query.AssetType);
  }
  return true;
}

void AssetLoaderServerAsync::FinalizeLoader() {
  // Without a request, the error kind set by RequireBundle stays as it is.
  if (_request) TakeResult();
  AssetLoaderAsync::FinalizeLoader();
}

void AssetLoaderServerAsync::TakeResult() {
  const std::vector<Handle<Object>>& assets = _request->Assets;
  if (assets.empty() || !assets.front()) {
    _errorType = ErrorTypes::LoadingAssetFromBundleFailure;
    Query().LogFailure();
  } else if (Query().Operation == LoadOperations::LoadAsset) {
    _asset = assets.front();
  } else {
    // The single asset stays empty here, so IsSuccess remains false and the outcome is read
    // through IsAllAssetsSuccess.
    _allAssets = assets;
  }
}

SceneLoaderAsync::SceneLoaderAsync(std::shared_ptr<RefWrapper> bundle, std::string bundleName, std::string sceneName,
                                   LoadSceneMode mode)
    : AssetLoaderAsync({std::move(bundleName), std::move(sceneName), &TypeOf<Scene>()}),
      _bundle(std::move(bundle)),
      _loadMode(mode) {}

bool SceneLoaderAsync::FirstIterationValidation() {
  if (RequireBundle(*_bundle)) _operation = Scenes::LoadAsync(Query().AssetName, _loadMode);
  return _operation != nullptr;
}

void SceneLoaderAsync::FinalizeLoader() {
  // With no operation the error text is empty, so a missing bundle keeps its own error kind.
  if (!Error().empty()) _errorType = ErrorTypes::LoadingAssetFromBundleFailure;
  AssetLoaderAsync::FinalizeLoader();
}

}  // namespace Tevo::Vaskor
