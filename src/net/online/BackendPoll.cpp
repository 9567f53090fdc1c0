#include "net/online/BackendPoll.h"

#include "platform/network/HttpClient.h"
#include "platform/tasks/Task.h"

namespace Tevo::Common {
namespace {

/// While the backend is not known to be there, calls wait for a poll that is under way.
constexpr TimeSpan LongestPoll = TimeSpan::FromSeconds(10);

/// "Sun, 06 Nov 1994 08:49:37 GMT"
std::optional<DateTime> ParseHttpDate(const std::string& text) {
  const std::optional<DateTime> date = DateTime::TryParseExact(text, "ddd, dd MMM yyyy HH:mm:ss 'GMT'");
  return date ? std::optional(date->ToLocalTime()) : std::nullopt;
}

}  // namespace

Task<BackendPoll> BackendPoll::Send(std::shared_ptr<HttpClient> client, std::string pollSite) {
  if (!client || pollSite.empty()) co_return BackendPoll();
  HttpRequest request = HttpRequest::Get(pollSite);
  request.Timeout = std::min(client->Timeout(), LongestPoll);
  const HttpCall call = client->Send(request);
  const HttpResponse response = co_await call;
  co_return BackendPoll{response.IsSuccess(), !response.HasFailed(), response.FailureText,
                        ParseHttpDate(response.Headers.Find("Date").value_or(""))};
}

}  // namespace Tevo::Common
