#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "net/fwd.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Components::TevoNetServiceTransport {

namespace HttpStatusCode {

constexpr std::int64_t OK = 200;
constexpr std::int64_t CREATED = 201;
constexpr std::int64_t ACCEPTED = 202;
constexpr std::int64_t BAD_REQUEST = 400;
constexpr std::int64_t UNAUTHORIZED = 401;
constexpr std::int64_t NOT_FOUND = 404;
constexpr std::int64_t INTERNAL_SERVER_ERROR = 500;

constexpr bool IsSuccess(std::int64_t statusCode) { return statusCode >= 200 && statusCode <= 299; }

}  // namespace HttpStatusCode

using ResponseHeaders = Dictionary<std::string, std::string>;

/// One attempt at a request: made unsent, sent once, and then asked until it is done.
class IHttpRequest {
 public:
  virtual ~IHttpRequest() = default;

  virtual void Send() = 0;
  virtual void Abort() = 0;

  virtual const std::string& Url() const = 0;
  virtual bool IsDone() const = 0;
  virtual bool IsError() const = 0;
  virtual std::string Error() const = 0;
  /// 0 while there is none.
  virtual std::int64_t ResponseCode() const = 0;

  // Progress runs from 0 to 1.
  virtual std::uint64_t DownloadedBytes() const = 0;
  virtual float DownloadProgress() const = 0;
  virtual std::uint64_t UploadedBytes() const = 0;
  virtual float UploadProgress() const = 0;

  virtual std::optional<std::string> GetResponseHeader(std::string_view name) const = 0;
  /// The first value of each name.
  virtual ResponseHeaders GetResponseHeaders() const = 0;
  virtual std::string GetResponseText() const = 0;
  virtual std::string GetResponseBytes() const = 0;
};

}  // namespace Tevo::Components::TevoNetServiceTransport
