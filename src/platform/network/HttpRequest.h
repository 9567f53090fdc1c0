#pragma once

#include <cstddef>

#include "platform/base/Dictionary.h"
#include "platform/network/HttpHeaders.h"
#include "platform/text/TimeSpan.h"

namespace Platform {

enum class HttpMethod { Get, Post, Put };

struct HttpBody {
  static HttpBody Json(std::string text) { return {"application/json", std::move(text)}; }
  /// "name=value&name=value", escaped.
  static HttpBody Form(const Dictionary<std::string, std::string>& fields);

  std::string ContentType;
  std::string Bytes;
};

struct HttpRequest {
  static HttpRequest Get(std::string url) { return {HttpMethod::Get, std::move(url)}; }
  static HttpRequest Post(std::string url, std::optional<HttpBody> body = {}) {
    return {HttpMethod::Post, std::move(url), std::move(body)};
  }
  static HttpRequest Put(std::string url, std::optional<HttpBody> body = {}) {
    return {HttpMethod::Put, std::move(url), std::move(body)};
  }

  HttpMethod Method = HttpMethod::Get;
  /// Absolute, and http or https.
  std::string Url;
  /// Without one, no content type is sent either. A GET never has one.
  std::optional<HttpBody> Body;
  /// Each takes the place of the client's default header of its name.
  HttpHeaders Headers;
  /// For the whole exchange, in the machine's time; zero or less is no limit. Nothing leaves it to the client.
  std::optional<TimeSpan> Timeout;
  /// One redirect more than this is a failure. "Authorization" follows none to another host, port or scheme.
  int RedirectLimit = 32;
  /// An answer with a larger body is a failure.
  std::size_t MostResponseBytes = std::size_t(64) << 20;
};

/// Makes any text fit to stand in a path, a query or a form: all but letters, digits and "-._~" become "%XX".
std::string EscapeForUrl(std::string_view text);

}  // namespace Platform
