#pragma once

#include <optional>
#include <vector>

#include "assets/bundles/AssetConverter.h"
#include "assets/bundles/BundledAsset.h"
#include "assets/bundles/ErrorTypes.h"
#include "assets/bundles/loaders/IEnumeratorLoader.h"
#include "assets/fwd.h"
#include "platform/events/Event.h"

namespace Tevo::Vaskor {

/// Steps the loaders of one request: first those of the bundle and its dependencies, then the asset loader.
/// A dependency that fails is logged and does not fail the runner.
class LoaderRunner : public IEnumeratorLoader {
 public:
  using BundleLoader = std::shared_ptr<AssetBundleLoaderAsync>;

  LoaderRunner(BundleLoader bundleLoader, std::shared_ptr<AssetLoaderAsync> assetLoader,
               std::vector<BundleLoader> dependencyLoaders, bool loadDependenciesFirst);

  virtual std::string AssetBundleName() const;
  virtual std::string AssetName() const;
  /// Both are false until it is done.
  virtual bool IsSuccess() const;
  bool IsError() const { return IsDone() && !IsSuccess(); }
  virtual ErrorTypes ErrorType() const;
  virtual std::string Error() const;
  /// From 0 to 1. The last step does not raise it.
  float Progress() const { return _progress; }

  /// `nullopt` unless it has succeeded. An asset that is no T is null in the result, and the error kind says so.
  template <class T>
  std::optional<BundledAsset<T>> GetAsset() {
    if (!IsSuccess()) return std::nullopt;
    T* asset = AssetConverter::ConvertAsset<T>(LoadedAsset());
    if (!asset && LoadedAsset()) NoteMismatch();
    return BundledAsset<T>(AssetBundleName(), AssetName(), asset);
  }

  Event<> OnCompleted;

 protected:
  LoaderRunner() = default;
  virtual Object* LoadedAsset() const;
  virtual void NoteMismatch();

  float _progress = 0;

 private:
  bool FirstIterationValidation() override;
  bool MoveNextInternal() override;
  void FinalizeLoader() override { OnCompleted.Raise(); }

  bool StepBundles();
  bool StepAssetLoader();
  void StepDependency(AssetBundleLoaderAsync& loader);
  bool AreDependenciesDone() const;
  void UpdateProgress();

  BundleLoader _abLoader;
  std::vector<BundleLoader> _dependencyLoaders;
  std::shared_ptr<AssetLoaderAsync> _assetLoader;
  bool _forceLoadDependenciesFirst = false;
  bool _hasSucceeded = false;
  /// In seconds of real time.
  double _startTime = 0;
  std::optional<double> _assetStartTime;
};

/// A runner whose outcome is known in advance. It completes in its first step.
class LoaderRunnerDummy : public LoaderRunner {
 public:
  static std::shared_ptr<LoaderRunner> Failed(ErrorTypes kind, std::string error, std::string bundleName = {},
                                              std::string assetName = {});
  static std::shared_ptr<LoaderRunner> Succeeded(Object* asset, std::string bundleName = {},
                                                 std::string assetName = {});

  LoaderRunnerDummy(std::string bundleName, std::string assetName);

  std::string AssetBundleName() const override { return _assetBundleName; }
  std::string AssetName() const override { return _assetName; }
  bool IsSuccess() const override { return IsDone() && !_isError; }
  ErrorTypes ErrorType() const override { return _errorType; }
  std::string Error() const override { return _error; }

 private:
  Object* LoadedAsset() const override { return _asset; }
  void NoteMismatch() override { _errorType = ErrorTypes::MismatchAssetType; }
  bool FirstIterationValidation() override { return true; }
  bool MoveNextInternal() override { return false; }

  bool _isError = false;
  ErrorTypes _errorType = ErrorTypes::UnknownError;
  Handle<Object> _asset;
  std::string _assetBundleName;
  std::string _assetName;
  std::string _error;
};

}  // namespace Tevo::Vaskor
