/*
 * Carries one HTTP request through libcurl. The constructor settles the body, Begin checks the
 * request and sets up the handle, the callbacks collect the answer while libcurl runs, and End or
 * Fail hands it to the shared call state. When Begin returns null it has already finished the call
 * with a failure, so there is nothing left to run or end. The callbacks hold a plain pointer to
 * the Transfer, which must therefore stay in place while its handle is in use.
 */
#include "platform/network/Transfer.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "platform/text/Text.h"

namespace Platform {
namespace {

// Counts the heads of all answers in an exchange together, redirects included.
constexpr std::size_t MostHeadBytes = 256 << 10;

NetworkFailure FailureOf(CURLcode result) {
  switch (result) {
    case CURLE_COULDNT_RESOLVE_HOST: return NetworkFailure::NameLookup;
    case CURLE_COULDNT_CONNECT: return NetworkFailure::Connect;
    case CURLE_SSL_CONNECT_ERROR:
    case CURLE_PEER_FAILED_VERIFICATION: return NetworkFailure::Tls;
    case CURLE_OPERATION_TIMEDOUT: return NetworkFailure::Timeout;
    default: return NetworkFailure::Other;
  }
}

bool IsWebAddress(std::string_view url) {
  // libcurl gets the address as a C string, so a NUL would make it use a shorter address than the
  // one checked here.
  return (StartsWithIgnoringCase(url, "http://") || StartsWithIgnoringCase(url, "https://")) &&
         url.find('\0') == url.npos;
}

long MillisecondsOf(TimeSpan timeout) {
  // Rounds up, because 0 means no limit to libcurl: 0.3 ms must become 1. Negative times become 0,
  // and very long ones are capped.
  return std::lround(std::clamp<double>(std::ceil(timeout.TotalMilliseconds()), 0, std::numeric_limits<int>::max()));
}

}  // namespace

Transfer::Transfer(HttpRequest request, std::shared_ptr<HttpCallState> call)
    : _request(std::move(request)), _call(std::move(call)) {
  // Must come before the content type is set, or a GET would announce the type of a body that it
  // does not send. A body's own type wins over a "Content-Type" among the headers.
  if (_request.Method == HttpMethod::Get) _request.Body.reset();
  if (_request.Body && !_request.Body->ContentType.empty())
    _request.Headers.Replace("Content-Type", _request.Body->ContentType);
}

Transfer::~Transfer() {
  // The handle refers to the header lines without owning them, so it goes first.
  curl_easy_cleanup(_handle);
  curl_slist_free_all(_headerLines);
}

CURL* Transfer::Begin(std::string trustedCertificates) {
  if (const std::optional<std::string> mistake = FindMistake()) {
    Fail(NetworkFailure::Other, *mistake);
    return nullptr;
  }
  _handle = curl_easy_init();
  Set(CURLOPT_URL, _request.Url.c_str());
  if (!trustedCertificates.empty()) {
    // CURL_BLOB_COPY makes libcurl keep its own copy, as the string is gone when Begin returns.
    curl_blob certificates{trustedCertificates.data(), trustedCertificates.size(), CURL_BLOB_COPY};
    Set(CURLOPT_CAINFO_BLOB, &certificates);
  }
  SetLimits();
  SetMethod();
  SetHeaders();
  SetCallbacks();
  // The steps above return nothing, so _isSetUp is the one thing that tells whether they
  // succeeded.
  if (!_isSetUp) Fail(NetworkFailure::Other, "The request could not be set up");
  return _isSetUp ? _handle : nullptr;
}

void Transfer::End(CURLcode result) {
  if (result == CURLE_OK) {
    // Set from the body itself, so that the count agrees with the bytes whatever the last progress
    // report said. The size must be read before the response is moved away.
    _call->DownloadedBytes = static_cast<std::int64_t>(_response.Bytes.size());
    return _call->Finish(std::move(_response));
  }
  // The callbacks refuse to take more for one reason only.
  if (result == CURLE_WRITE_ERROR) return Fail(NetworkFailure::Other, "The answer is too large");
  const NetworkFailure failure = FailureOf(result);
  // The empty text makes Fail use the usual sentence; libcurl's own words are for failures without
  // a kind of their own.
  Fail(failure, failure == NetworkFailure::Other ? curl_easy_strerror(result) : "");
}

// Ends the call with whatever head may be kept: a 302 with a "Location" is wiped, while a 304
// without one keeps its status and headers.
void Transfer::Fail(NetworkFailure failure, std::string text) {
  // The head of a 1xx answer or a redirect is not the head of the final answer.
  if (_response.Status < 200 || (_response.Status / 100 == 3 && _response.Headers.Find("Location"))) _response = {};
  _response.Bytes = std::string();
  _response.Failure = failure;
  _response.FailureText = text.empty() ? UsualTextOf(failure) : std::move(text);
  _call->Finish(std::move(_response));
}

// Neither text quotes the request, which may hold a token.
std::optional<std::string> Transfer::FindMistake() const {
  if (!IsWebAddress(_request.Url)) return "The address is not an absolute http or https address";
  // This covers the body's content type too, for the constructor has put it among the headers.
  for (const HttpHeader& header : _request.Headers)
    if (!header.IsWellFormed()) return "A header is malformed";
  return std::nullopt;
}

void Transfer::SetLimits() {
  Set(CURLOPT_PROXY, "");
  Set(CURLOPT_PROTOCOLS_STR, "http,https");
  // A request that starts on https may not be led to plain http; the other way round is allowed.
  if (StartsWithIgnoringCase(_request.Url, "https://")) Set(CURLOPT_REDIR_PROTOCOLS_STR, "https");
  Set(CURLOPT_FOLLOWLOCATION, 1L);
  // To libcurl -1 means endless redirects, so a negative limit is raised to 0, which accepts none.
  Set(CURLOPT_MAXREDIRS, static_cast<long>(std::max(_request.RedirectLimit, 0)));
  Set(CURLOPT_TIMEOUT_MS, MillisecondsOf(_request.Timeout.value_or(TimeSpan())));
  Set(CURLOPT_CONNECTTIMEOUT, 20L);  // A host that is out of reach is given up earlier than one that is slow.
  // Keeps libcurl from using signals for its time-outs, which does not go together with several
  // threads.
  Set(CURLOPT_NOSIGNAL, 1L);
  // Otherwise cancelling a request blocks the thread, and so all other requests, until its name look-up ends.
  Set(CURLOPT_QUICK_EXIT, 1L);
  Set(CURLOPT_HTTP_VERSION, static_cast<long>(CURL_HTTP_VERSION_1_1));  // Later versions have no reason phrase.
}

void Transfer::SetMethod() {
  const auto size = static_cast<curl_off_t>(BodyBytes().size());
  if (_request.Method == HttpMethod::Post) {
    Set(CURLOPT_POST, 1L);
    // With the size known beforehand, libcurl can announce it instead of sending the body in
    // chunks. The bytes themselves come from GiveBody.
    Set(CURLOPT_POSTFIELDSIZE_LARGE, size);
    // When a reused connection closes unanswered, libcurl sends the request again. A POST must arrive once at most.
    Set(CURLOPT_FRESH_CONNECT, 1L);
    Set(CURLOPT_FORBID_REUSE, 1L);
  } else if (_request.Method == HttpMethod::Put) {
    Set(CURLOPT_UPLOAD, 1L);
    Set(CURLOPT_INFILESIZE_LARGE, size);
  }
}

void Transfer::SetHeaders() {
  // libcurl copies each line, but not the list, which has to live as long as the handle uses it.
  const auto add = [&](const std::string& line) { _headerLines = curl_slist_append(_headerLines, line.c_str()); };
  // To libcurl, "Name;" is an empty header, and "Name:" keeps it from sending one of its own.
  for (const auto& [name, value] : _request.Headers) add(IsBlank(value) ? name + ";" : name + ": " + value);
  for (const std::string name : {"Accept", "Content-Type", "Expect"})
    if (!_request.Headers.Find(name)) add(name + ":");
  Set(CURLOPT_HTTPHEADER, _headerLines);
}

void Transfer::SetCallbacks() {
  Set(CURLOPT_HEADERFUNCTION, &TakeHeadLine);
  Set(CURLOPT_WRITEFUNCTION, &TakeBody);
  Set(CURLOPT_READFUNCTION, &GiveBody);
  Set(CURLOPT_SEEKFUNCTION, &RewindBody);
  for (const CURLoption data : {CURLOPT_HEADERDATA, CURLOPT_WRITEDATA, CURLOPT_READDATA, CURLOPT_SEEKDATA})
    Set(data, this);
  Set(CURLOPT_XFERINFOFUNCTION, &NoteProgress);
  // Progress goes straight to the call state, unlike the other callbacks, which get the Transfer.
  Set(CURLOPT_XFERINFODATA, _call.get());
  // Progress is off by default, and NoteProgress would then not be called.
  Set(CURLOPT_NOPROGRESS, 0L);
}

std::size_t Transfer::TakeHeadLine(char* bytes, std::size_t, std::size_t count, void* transfer) {
  Transfer& self = *static_cast<Transfer*>(transfer);
  self._headBytes += count;
  // Returning less than was offered makes libcurl stop with CURLE_WRITE_ERROR, which End reports
  // as too large an answer.
  if (self._headBytes > MostHeadBytes) return 0;
  self._response.ReadHeadLine({bytes, count});
  return count;
}

std::size_t Transfer::TakeBody(char* bytes, std::size_t, std::size_t count, void* transfer) {
  Transfer& self = *static_cast<Transfer*>(transfer);
  // Tested before appending, so the stored body stays within the limit: with 90 of 100 bytes
  // taken, 10 more fit and 11 are refused.
  if (self._response.Bytes.size() + count > self._request.MostResponseBytes) return 0;
  self._response.Bytes.append(bytes, count);
  return count;
}

std::size_t Transfer::GiveBody(char* bytes, std::size_t, std::size_t count, void* transfer) {
  Transfer& self = *static_cast<Transfer*>(transfer);
  // Copies at most what is left of the body; 0 tells libcurl that it is complete. The position
  // must not pass the end, or copy would throw.
  const std::size_t given = self.BodyBytes().copy(bytes, count, self._givenBodyBytes);
  self._givenBodyBytes += given;
  return given;
}

int Transfer::RewindBody(void* transfer, curl_off_t position, int) {
  Transfer& self = *static_cast<Transfer*>(transfer);
  // libcurl rewinds when it has to send the body again, such as after a redirect that keeps the
  // method. The min keeps the position valid for GiveBody.
  self._givenBodyBytes = std::min(static_cast<std::size_t>(position), self.BodyBytes().size());
  return CURL_SEEKFUNC_OK;
}

int Transfer::NoteProgress(void* call, curl_off_t toDownload, curl_off_t downloaded, curl_off_t toUpload,
                           curl_off_t uploaded) {
  HttpCallState& state = *static_cast<HttpCallState*>(call);
  // The totals are 0 as long as libcurl does not know them.
  state.BytesToDownload = toDownload;
  state.DownloadedBytes = downloaded;
  state.BytesToUpload = toUpload;
  state.UploadedBytes = uploaded;
  // Anything but 0 would abort the transfer.
  return 0;
}

}  // namespace Platform
