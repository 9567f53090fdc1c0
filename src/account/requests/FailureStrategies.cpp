/*
 * Gives a request that ended in a 401 one more try, provided that the token could be refreshed;
 * other failures go straight to the failure callback.
 */
#include "account/requests/FailureStrategies.h"

#include "account/Completion.h"
#include "account/auth/AuthenticationHelper.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor {

void RetryIfAuthFailed::OnRequestFailed(RemoteRequestWrapper& request, const Transport::ServiceFailure& failure) const {
  if (failure.Status != Transport::HttpStatusCode::UNAUTHORIZED) return request.SendFailure(failure);
  Console::WriteWarning("Unauthorized, trying to refresh token.");
  // The closure owns the request and a copy of the failure, as both are needed after this call
  // returns.
  StartAndReport(AuthenticationHelper::Instance().RefreshAuthenticationTokenAsync(true),
                 [held = request.shared_from_this(), failure](bool refreshed) {
                   OnDoneRefreshingToken(refreshed, *held, failure);
                 });
}

void RetryIfAuthFailed::OnDoneRefreshingToken(bool refreshed, RemoteRequestWrapper& request,
                                              const Transport::ServiceFailure& failure) {
  if (!refreshed) return request.SendFailure(failure);
  // Must come before the retry, or a second 401 would start another refresh.
  request.SetFailureStrategy(RequestFailureHelper::CancelRequest);
  request.RetryRequest();
}

}  // namespace Tevo::Vaskor
