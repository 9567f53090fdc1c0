/*
 * Carries out the HTTP exchanges and moves records into and out of JSON. A request passes through
 * SendRequest, which adds the bearer token and the size limit, awaits the client and turns a
 * failed transfer into status 502. ReadBody then fills a record by reflection from the text that
 * WrapResponse makes of the body. Request and answer are traced only while ShowDebugLogs is set,
 * and bodies that carry credentials are hidden there.
 */
#include "account/client/ServiceHelper.h"

#include "json/JsonApi.h"
#include "platform/console/Console.h"
#include "platform/network/HttpClient.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {
namespace {

using namespace Components::Json;

/// The largest answer is a profile, which has some ten thousand bytes after years of play.
constexpr std::size_t MostAnswerBytes = 4 << 20;

// The slashes are part of the match: a path with "/auth/token" counts, one with "/author/1" does
// not.
bool CarriesCredentials(std::string_view url) { return Contains(url, "/auth/") || Contains(url, "/user/login"); }

std::string_view TraceableBody(std::string_view url, std::string_view body) {
  return CarriesCredentials(url) ? "(hidden)" : body;
}

}  // namespace

ServiceHelper::ServiceHelper(std::shared_ptr<HttpClient> httpClient)
    : _httpClient(httpClient ? std::move(httpClient) : std::make_shared<HttpClient>(TimeSpan::FromMilliseconds(2000))) {
}

Task<ServiceResponse> ServiceHelper::SendRequest(HttpRequest request) {
  if (ShowDebugLogs) TraceRequest(request);
  // The token goes on this request alone. As a default header it would also go out with the calls
  // of the client's other users.
  if (!_authToken.empty()) request.Headers.Replace("Authorization", "Bearer " + _authToken);
  // 4 << 20 is 4,194,304 bytes, far above the largest expected answer.
  request.MostResponseBytes = MostAnswerBytes;
  const HttpCall call = _httpClient->Send(request);
  const HttpResponse response = co_await call;

  if (response.HasFailed()) {
    if (ShowDebugLogs) Console::WriteInfo("Failed\n{0}", response.FailureText);
    // With status 0 no answer had begun, and only the debug trace tells of it. An answer that
    // began and then broke off is warned of even without debug logs.
    if (response.Status != 0)
      Console::WriteWarning("The answer of {0} broke off. {1}", request.Url, response.FailureText);
    // Whatever arrived before the break is dropped, so that half a body is never read as a whole
    // one.
    co_return ServiceResponse{.StatusCode = HttpStatusCode::BadGateway};
  }
  const std::string body = response.Text();
  if (ShowDebugLogs)
    Console::WriteInfo("Response: {0} - {1}\n{2}", response.Status, response.Reason, TraceableBody(request.Url, body));
  co_return ServiceResponse{response.IsSuccess(), response.Status, response.Headers.WithoutContentHeaders(), body};
}

// The record is untyped so that the header's templates can share this function; `type` must
// describe exactly what `record` points to.
HttpBody ServiceHelper::WriteBody(const TypeInfo& type, const void* record) {
  JsonContext context;
  context.RemoveWhitespace = true;
  return HttpBody::Json(JsonApi::SerializeDom(JsonApi::ReflectionSerializeDomAsType(type, record, &context), &context));
}

// The try spans the whole body, so an Error from parsing, from a field or from AfterLoad ends in
// the same false. ReadAnswer then replaces the half-filled record with a fresh one.
bool ServiceHelper::ReadBody(const std::string& url, const ServiceResponse& answer, const TypeInfo& type,
                             void* record) const try {
  if (IsBlank(answer.RawResponse)) return false;
  const JsonValue json = JsonApi::DeserializeDom(WrapResponse(answer.RawResponse));
  // Valid JSON such as [1,2] is refused too, because fields are looked up by key. A subclass whose
  // server sends arrays can wrap them in WrapResponse.
  if (!json.AsDict()) throw FormatError("It is no JSON object.");
  JsonContext context;
  context.InReadLevel([&] { JsonApi::DeserializeOnto(type, record, *json.AsDict(), &context); });
  if (type.AfterLoad) type.AfterLoad(record);
  return true;
} catch (const Error& error) {
  // The reader's message may quote the body. An error page that is no JSON needs no line: its status says enough.
  if (ShowDebugLogs) Console::WriteInfo("Failed to parse Json Response\n{0}", TraceableBody(url, error.what()));
  if (answer.IsSuccess) Console::WriteWarning("The answer of {0} cannot be read.", url);
  return false;
}

void ServiceHelper::ReplaceHeader(std::string header, std::string value) {
  _httpClient->ReplaceDefaultHeader(std::move(header), std::move(value));
}

void ServiceHelper::TraceRequest(const HttpRequest& request) const {
  if (request.Method == HttpMethod::Get) return Console::WriteInfo("GET: {0}\n{1}", request.Url, PrintHeaders());
  const std::string_view body = request.Body ? TraceableBody(request.Url, request.Body->Bytes) : "No Content";
  Console::WriteInfo("POST: {0}\n{1}\n{2}", request.Url, body, PrintHeaders());
}

std::string ServiceHelper::PrintHeaders() const {
  std::string lines;
  // These are the client's default headers. The token from _authToken is added after the trace and
  // does not show up here.
  for (const HttpHeader& header : _httpClient->DefaultHeaders())
    lines += Format("{0}: {1}\n", header.Name, header.Name == "Authorization" ? "(hidden)" : header.Value);
  return lines;
}

}  // namespace Tevo::Vaskor
