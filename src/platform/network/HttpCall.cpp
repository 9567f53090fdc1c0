/*
 * Hands a finished response from the thread that ends the request to those who poll or block for
 * it.
 */
#include "platform/network/HttpCall.h"

#include <algorithm>

namespace Platform {

void HttpCallState::Finish(HttpResponse response) {
  Response = std::move(response);
  // Must follow the response: whoever sees the flag set may read it without a lock.
  IsDone = true;
  IsDone.notify_all();
}

const HttpResponse& HttpCall::Response() const {
  if (!IsDone()) throw InvalidOperationError("The request has not ended yet.");
  return _state->Response;
}

HttpResponse HttpCall::WaitForResponse() const {
  _state->IsDone.wait(false);
  return _state->Response;
}

float HttpCall::ShareOf(std::int64_t bytes, std::int64_t total) const {
  // Success counts as complete even when the total was never known.
  if (IsDone() && !_state->Response.HasFailed()) return 1;
  return total > 0 ? std::min(1.0f, static_cast<float>(bytes) / static_cast<float>(total)) : 0;
}

}  // namespace Platform
