#pragma once

#include "assets/bundles/loaders/AssetLoaderAsyncBase.h"
#include "assets/bundles/loaders/AssetQuery.h"
#include "platform/content/Scenes.h"

namespace Tevo::Vaskor {

/// The last loader of a runner: it takes something out of the bundle that the others have opened.
class AssetLoaderAsync : public AssetLoaderAsyncBase<Object> {
 public:
  const AssetQuery& Query() const { return _query; }
  /// The asset has turned out not to be of the type that the caller reads it as.
  void NoteMismatch();

  Event<AssetLoaderAsync> OnCompleted;

 protected:
  explicit AssetLoaderAsync(AssetQuery query) : _query(std::move(query)) {}

  /// Null, as an error of this loader, when the slot holds no living bundle.
  AssetBundle* RequireBundle(const RefWrapper& slot);
  void FinalizeLoader() override { OnCompleted.Raise(*this); }

 private:
  AssetQuery _query;
};

/// Takes nothing: for loads of a whole bundle.
class AssetLoaderDummyAsync : public AssetLoaderAsync {
 public:
  explicit AssetLoaderDummyAsync(std::string bundleName) : AssetLoaderAsync({std::move(bundleName)}) {}

  bool IsError() const override { return false; }
  bool IsSuccess() const override { return true; }
  float Progress() const override { return 1; }
  std::string Error() const override { return ""; }

 private:
  bool MoveNextInternal() override { return false; }
};

/// Takes one asset, or with the other operations many, which `Asset` does not give.
class AssetLoaderServerAsync : public AssetLoaderAsync {
 public:
  AssetLoaderServerAsync(std::shared_ptr<RefWrapper> bundle, AssetQuery query)
      : AssetLoaderAsync(std::move(query)), _bundle(std::move(bundle)) {}

  float Progress() const override { return _request ? _request->Progress : 0; }
  std::string Error() const override {
    return _request ? AssetQuery::FailureText : "The AssetBundleRequest is null !!";
  }

  bool IsAllAssetsError() const { return _request && _allAssets.empty(); }
  bool IsAllAssetsSuccess() const { return IsDone() && !_allAssets.empty(); }
  const std::vector<Handle<Object>>& GetAllAssets() const { return _allAssets; }

 private:
  bool FirstIterationValidation() override;
  bool MoveNextInternal() override { return !_request->IsDone; }
  void FinalizeLoader() override;
  void TakeResult();

  std::shared_ptr<RefWrapper> _bundle;
  AssetBundle::Request _request;
  std::vector<Handle<Object>> _allAssets;
};

class SceneLoaderAsync : public AssetLoaderAsync {
 public:
  SceneLoaderAsync(std::shared_ptr<RefWrapper> bundle, std::string bundleName, std::string sceneName,
                   LoadSceneMode mode);

  bool IsError() const override { return _errorType != ErrorTypes::UnknownError; }
  bool IsSuccess() const override { return IsDone() && !IsError(); }
  float Progress() const override { return _operation ? _operation->Progress : 0; }
  std::string Error() const override { return _operation ? _operation->Error : ""; }

 private:
  bool FirstIterationValidation() override;
  bool MoveNextInternal() override { return !_operation->IsDone; }
  void FinalizeLoader() override;

  std::shared_ptr<RefWrapper> _bundle;
  LoadSceneMode _loadMode;
  std::shared_ptr<SceneLoad> _operation;
};

}  // namespace Tevo::Vaskor
