#pragma once

#include "account/requests/RemoteRequestWrapper.h"

namespace Tevo::Vaskor {

/// Passes every failure on.
class CancelRequest final : public IFailureHandlingStrategy {
 public:
  void OnRequestFailed(RemoteRequestWrapper& request, const Transport::ServiceFailure& failure) const override {
    request.SendFailure(failure);
  }
};

/// After a 401 it refreshes the identity token and sends the request once more.
class RetryIfAuthFailed final : public IFailureHandlingStrategy {
 public:
  void OnRequestFailed(RemoteRequestWrapper& request, const Transport::ServiceFailure& failure) const override;

 private:
  static void OnDoneRefreshingToken(bool refreshed, RemoteRequestWrapper& request,
                                    const Transport::ServiceFailure& failure);
};

struct RequestFailureHelper {
  static inline const Vaskor::CancelRequest CancelRequest;
  static inline const Vaskor::RetryIfAuthFailed RetryIfAuthFailed;
};

}  // namespace Tevo::Vaskor
