#pragma once

#include "assets/bundles/loaders/LoaderRunner.h"

namespace Tevo::Vaskor {

/// A load that the asset-bundle system has accepted. It goes on whether or not the caller keeps this.
class AbsRequest : public Listener {
 public:
  using OnCompletedCallback = Action<AbsRequest>;

  AbsRequest(std::shared_ptr<LoaderRunner> runner, const OnCompletedCallback& callback);

  bool IsDone() const { return _runner->IsDone(); }
  bool IsError() const { return _runner->IsError(); }
  bool IsSuccess() const { return _runner->IsSuccess(); }
  ErrorTypes ErrorType() const { return _runner->ErrorType(); }
  std::string Error() const { return _runner->Error(); }
  float Progress() const { return _runner->Progress(); }
  std::string AssetBundleName() const { return _runner->AssetBundleName(); }

  /// `nullopt` unless it has succeeded. The asset inside is null when it is no T.
  template <class T>
  std::optional<BundledAsset<T>> GetAsset() const {
    return _runner->GetAsset<T>();
  }

  /// Ends in the frame in which the request is done.
  Task<> WaitForRequest() const;

  /// Raised once.
  Event<AbsRequest> OnCompleted;

 private:
  void HandleRunnerCompleted();

  std::shared_ptr<LoaderRunner> _runner;
};

}  // namespace Tevo::Vaskor
