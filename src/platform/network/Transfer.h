#pragma once

// Private to this module: no public header may include it.

#include <curl/curl.h>

#include "platform/network/HttpCall.h"
#include "platform/network/HttpRequest.h"

namespace Platform {

/// One request in libcurl's terms. The network's thread alone touches it once it has begun.
class Transfer {
 public:
  Transfer(HttpRequest request, std::shared_ptr<HttpCallState> call);
  Transfer(const Transfer&) = delete;
  ~Transfer();

  /// Null, and ended as a failure, when the request cannot be sent.
  CURL* Begin(std::string trustedCertificates);
  bool IsCancelled() const { return _call->IsAborted; }

  void End(CURLcode result);
  /// With the usual text for that kind of failure, unless one is given.
  void Fail(NetworkFailure failure, std::string text = {});

 private:
  std::optional<std::string> FindMistake() const;
  void SetLimits();
  void SetMethod();
  void SetHeaders();
  void SetCallbacks();
  std::string_view BodyBytes() const { return _request.Body ? _request.Body->Bytes : std::string_view(); }

  template <class Value>
  void Set(CURLoption option, Value value) {
    _isSetUp &= curl_easy_setopt(_handle, option, value) == CURLE_OK;
  }

  static std::size_t TakeHeadLine(char* bytes, std::size_t, std::size_t count, void* transfer);
  static std::size_t TakeBody(char* bytes, std::size_t, std::size_t count, void* transfer);
  static std::size_t GiveBody(char* bytes, std::size_t, std::size_t count, void* transfer);
  static int RewindBody(void* transfer, curl_off_t position, int);
  static int NoteProgress(void* call, curl_off_t toDownload, curl_off_t downloaded, curl_off_t toUpload,
                          curl_off_t uploaded);

  HttpRequest _request;
  const std::shared_ptr<HttpCallState> _call;
  HttpResponse _response;
  CURL* _handle = nullptr;
  curl_slist* _headerLines = nullptr;
  std::size_t _givenBodyBytes = 0;
  std::size_t _headBytes = 0;
  bool _isSetUp = true;
};

}  // namespace Platform
