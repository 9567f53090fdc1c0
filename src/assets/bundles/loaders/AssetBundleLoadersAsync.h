#pragma once

#include <optional>

#include "assets/bundles/loaders/AssetLoaderAsyncBase.h"
#include "platform/content/bundles/BundleRequest.h"
#include "platform/events/Event.h"

namespace Tevo::Vaskor {

/// Which bundle a loader fetches, and for whom.
struct BundlePurpose {
  std::string BundleName;
  /// The bundle that needs this one; empty unless it is loaded as a dependency.
  std::string ApplicantBundleName;

  bool IsDependency() const { return !ApplicantBundleName.empty(); }
};

class AssetBundleLoaderAsync : public AssetLoaderAsyncBase<AssetBundle> {
 public:
  const BundlePurpose& Purpose() const { return _purpose; }
  const std::string& AssetBundleNameRequested() const { return _purpose.BundleName; }
  const std::shared_ptr<RefWrapper>& AssetBundleRef() const { return _assetBundleRef; }

  Event<AssetBundleLoaderAsync> OnCompleted;

 protected:
  explicit AssetBundleLoaderAsync(BundlePurpose purpose) : _purpose(std::move(purpose)) {}

  void CacheAssetBundle(const Handle<AssetBundle>& bundle) { _assetBundleRef->Value = _asset = bundle; }
  void FinalizeLoader() override { OnCompleted.Raise(*this); }

  std::shared_ptr<RefWrapper> _assetBundleRef = std::make_shared<RefWrapper>();

 private:
  BundlePurpose _purpose;
};

/// Opens a file of the package, which must have the given hash if that is valid.
class AssetBundleFromFileAsync : public AssetBundleLoaderAsync {
 public:
  AssetBundleFromFileAsync(BundlePurpose purpose, std::string location, Hash128 hash)
      : AssetBundleLoaderAsync(std::move(purpose)), _location(std::move(location)), _hash(hash) {}

  float Progress() const override { return _request ? _request->Progress() : 0; }
  std::string Error() const override {
    return _request ? _request->Error() : "The AssetBundleCreateRequest is null !!";
  }

 private:
  bool FirstIterationValidation() override;
  bool MoveNextInternal() override { return !_request->IsDone(); }
  void FinalizeLoader() override;

  std::string _location;
  Hash128 _hash;
  std::optional<BundleRequest> _request;
};

/// Hands on a bundle that is open already, in its first step.
class AssetBundleCachedAsync : public AssetBundleLoaderAsync {
 public:
  static constexpr const char* ErrorMessage = "The AssetBundleCached constructor received a null AssetBundle object.";

  AssetBundleCachedAsync(BundlePurpose purpose, const Handle<AssetBundle>& bundle);

  float Progress() const override { return 1; }
  std::string Error() const override { return _asset ? "" : ErrorMessage; }

 private:
  bool MoveNextInternal() override { return false; }
};

/// Follows the loader of another request for the same bundle, which it never steps itself.
class AssetBundleLoaderPuppetAsync : public AssetBundleLoaderAsync {
 public:
  AssetBundleLoaderPuppetAsync(std::shared_ptr<AssetBundleLoaderAsync> master, std::string applicantBundleName);

  bool IsError() const override { return _master->IsError(); }
  bool IsSuccess() const override { return _master->IsSuccess(); }
  ErrorTypes ErrorType() const override { return _master->ErrorType(); }
  float Progress() const override { return _master->Progress(); }
  std::string Error() const override { return _master->Error(); }

 private:
  bool MoveNextInternal() override { return !_master->IsDone(); }
  void FinalizeLoader() override;

  std::shared_ptr<AssetBundleLoaderAsync> _master;
};

}  // namespace Tevo::Vaskor
