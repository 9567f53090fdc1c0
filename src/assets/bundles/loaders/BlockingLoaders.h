/*
 * Defines loaders whose LoadAsset runs a virtual hook and stores what it returns. Success and
 * error are both derived from that stored handle, while the derived classes set the error kind
 * that explains a failure.
 */
#pragma once

#include "assets/bundles/ErrorTypes.h"
#include "assets/bundles/loaders/AssetQuery.h"
#include "platform/content/bundles/AssetBundle.h"

// The twins of the stepped loaders that do all their work inside one call.
namespace Tevo::Vaskor {

template <class T>
class AssetLoaderBase {
 public:
  virtual ~AssetLoaderBase() = default;

  Handle<T> LoadAsset() { return _asset = LoadAssetInternal(); }
  // Also true before LoadAsset has run, unless the derived class has filled the handle in its
  // constructor.
  bool IsError() const { return !_asset; }
  bool IsSuccess() const { return !IsError(); }
  ErrorTypes ErrorType() const { return _errorType; }
  virtual std::string Error() const = 0;

 protected:
  virtual Handle<T> LoadAssetInternal() = 0;

  Handle<T> _asset;
  // Nothing in this class sets or resets it, so a kind set by an earlier failure remains after a
  // later LoadAsset.
  ErrorTypes _errorType = ErrorTypes::UnknownError;
};

using AssetBundleLoader = AssetLoaderBase<AssetBundle>;

class AssetBundleFromFile : public AssetBundleLoader {
 public:
  AssetBundleFromFile(std::string path, Hash128 hash) : _location(std::move(path)), _hash(hash) {}
  std::string Error() const override;

 private:
  Handle<AssetBundle> LoadAssetInternal() override;

  std::string _location;
  Hash128 _hash;
};

class AssetBundleCached : public AssetBundleLoader {
 public:
  explicit AssetBundleCached(const Handle<AssetBundle>& bundle);
  std::string Error() const override;

 private:
  // Gives back the handle set by the constructor, so calling LoadAsset again changes nothing.
  Handle<AssetBundle> LoadAssetInternal() override { return _asset; }
};

/// Takes one asset, as the type asked for, or with the other operations many, which `LoadAsset` does not give.
class AssetLoaderServer : public AssetLoaderBase<Object> {
 public:
  AssetLoaderServer(Handle<AssetBundle> bundle, AssetQuery query);
  std::string Error() const override { return AssetQuery::FailureText; }

  // Meaningful only after LoadAsset with one of the operations that take many assets. For a single
  // asset the list stays empty, and this is true even when the asset was found.
  bool IsAllAssetsError() const { return _allAssets.empty(); }
  bool IsAllAssetsSuccess() const { return !_allAssets.empty(); }
  const std::vector<Handle<Object>>& GetAllAssets() const { return _allAssets; }

 private:
  Handle<Object> LoadAssetInternal() override;
  Object* Convert(Object& asset);

  Handle<AssetBundle> _bundle;
  AssetQuery _query;
  std::vector<Handle<Object>> _allAssets;
};

}  // namespace Tevo::Vaskor
