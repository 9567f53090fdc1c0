#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "account/fwd.h"
#include "platform/network/HttpHeaders.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor {

/// The HTTP statuses that callers tell apart, or that the client sets itself.
namespace HttpStatusCode {

constexpr int BadRequest = 400;
constexpr int Unauthorized = 401;
constexpr int NotFound = 404;
constexpr int Conflict = 409;
constexpr int PreconditionFailed = 412;
/// No answer arrived. The server may have acted on the request all the same.
constexpr int BadGateway = 502;
/// The identity token could not be refreshed, so nothing was sent.
constexpr int ServiceUnavailable = 503;

}  // namespace HttpStatusCode

/// How a call to a service has ended. A derived record adds the fields that are read from the body; these four never
/// come from there.
struct ServiceResponse {
  std::string TryGetHeader(std::string_view header, std::string fallback) const;

  bool IsSuccess = false;
  int StatusCode = 0;
  /// Missing when no answer arrived.
  std::optional<HttpHeaders> Headers;
  std::string RawResponse;
};

/// What every answer of the backend may carry.
struct MetaResponse : ServiceResponse {
  static void Describe(TypeBuilder<MetaResponse>& type);

  DateTime ts;
  std::string error;
  int kind = 0;
};

}  // namespace Tevo::Vaskor
