/*
 * Opens bundles and takes assets from them before returning to the caller. Failures end as an
 * empty result with an error kind, which the caller reads from the loader afterwards.
 */
#include "assets/bundles/loaders/BlockingLoaders.h"

#include "assets/bundles/AbsLog.h"
#include "assets/bundles/AssetConverter.h"
#include "assets/bundles/loaders/AssetBundleLoadersAsync.h"

namespace Tevo::Vaskor {

std::string AssetBundleFromFile::Error() const {
  return Format("Impossible to load the asset bundle from the given path !!\n<color=white>path</color>={0}", _location);
}

Handle<AssetBundle> AssetBundleFromFile::LoadAssetInternal() {
  // Turns a platform error into an empty handle and an error kind, so callers check IsError.
  // Exceptions of other types pass through.
  try {
    return AssetBundle::Open(_location, _hash);
  } catch (const Platform::Error&) {
    _errorType = ErrorTypes::LoadingAssetBundleFromFileFailure;
    return nullptr;
  }
}

AssetBundleCached::AssetBundleCached(const Handle<AssetBundle>& bundle) {
  // Stored at construction, so IsSuccess is right even before LoadAsset, which merely returns this
  // handle.
  _asset = bundle;
  if (bundle) return;
  _errorType = ErrorTypes::ReceivedNullAssetBundle;
  Abs::Log.LogErrorFormat(AssetBundleCachedAsync::ErrorMessage);
}

std::string AssetBundleCached::Error() const { return _asset ? "" : AssetBundleCachedAsync::ErrorMessage; }

AssetLoaderServer::AssetLoaderServer(Handle<AssetBundle> bundle, AssetQuery query)
    : _bundle(bundle), _query(std::move(query)) {
  if (bundle) return;
  _errorType = ErrorTypes::ReceivedNullAssetBundle;
  Abs::Log.LogErrorFormat("The AssetLoader constructor received a null AssetBundle object.");
}

Handle<Object> AssetLoaderServer::LoadAssetInternal() {
  if (!_bundle) return nullptr;
  // The bundle is asked for the stored type, and Convert then makes the type that the query names.
  const TypeInfo* storedType = AssetConverter::StoredType(_query.AssetType);
  switch (_query.Operation) {
    case LoadOperations::LoadAsset:
      // Returns even when the conversion gives null, so an asset of the wrong type is reported as
      // a mismatch and not logged as missing.
      if (Object* asset = _bundle->LoadAsset(_query.AssetName, storedType)) return Convert(*asset);
      break;
    case LoadOperations::LoadAllAssets: _allAssets = _bundle->LoadAllAssets(); break;
    case LoadOperations::LoadAllAssetsWithSubAssets:
      _allAssets = _bundle->LoadAssetWithSubAssets(_query.AssetName, storedType);
  }
  // A single-asset load gets here only when nothing was found, and its list is still empty, so
  // this one test covers all three operations.
  if (_allAssets.empty()) {
    _errorType = ErrorTypes::LoadingAssetFromBundleFailure;
    _query.LogFailure();
  }
  return nullptr;
}

Object* AssetLoaderServer::Convert(Object& asset) {
  Object* converted = _query.AssetType ? AssetConverter::ConvertAsset(&asset, *_query.AssetType) : &asset;
  if (!converted) _errorType = ErrorTypes::MismatchAssetType;
  return converted;
}

}  // namespace Tevo::Vaskor
