/*
 * Sends a request and can send it again. SendWithCallbacks stores both callbacks before the first
 * attempt, and the derived type's Send chooses GET or POST. A failure goes to the strategy, which
 * may come back through RetryRequest with the same callbacks.
 */
#include "account/requests/RemoteRequestWrapper.h"

#include "account/client/MetaServiceHelper.h"
#include "net/transport/ServiceApi.h"
#include "platform/objects/SceneObject.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {

void RemoteRequestWrapper::SendRequest() {
  // The handler shares ownership, so the request stays alive while the promise holds it.
  const auto handleFailure = [self = shared_from_this()](const Transport::ServiceFailure& failure) {
    if (self->_failureStrategy)
      self->_failureStrategy->OnRequestFailed(*self, failure);
    else
      self->SendFailure(failure);
  };
  // The callback is not moved out, since a retry needs it again.
  Send()->Then(_successCallback).Catch(handleFailure);
}

void RemoteRequestWrapper::RetryRequest() {
  // Only a header that already has a value is rewritten; none is added.
  for (Transport::HttpRequestHeader& header : _request.Headers)
    if (header.Value && EqualsIgnoringCase(header.Name, "Authorization"))
      header.Value = "Bearer " + MetaServiceHelper::Instance().AuthToken();
  SendRequest();
}

std::string RemoteRequestWrapper::ToString() const {
  return Format("{0}: {1}.", Types::ShortNameOf(typeid(*this)), _url);
}

void RemoteRequestWrapper::SendWithCallbacks(Transport::SuccessHandler onSuccess, Transport::FailureHandler onFailure) {
  _successCallback = std::move(onSuccess);
  _failureCallback = std::move(onFailure);
  SendRequest();
}

std::shared_ptr<Transport::IServicePromise> GetRequestWrapper::Send() const {
  return Transport::ServiceApi::Instance()->Get(_url, _request.Headers);
}

std::shared_ptr<Transport::IServicePromise> PostRequestWrapper::Send() const {
  return Transport::ServiceApi::Instance()->Post(_url, _request);
}

}  // namespace Tevo::Vaskor
