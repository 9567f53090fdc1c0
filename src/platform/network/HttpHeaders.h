#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Platform {

struct HttpHeader {
  std::string Name;
  std::string Value;

  /// Reads "Name: value"; nothing for a line without a name.
  static std::optional<HttpHeader> Parse(std::string_view line);
  /// False when sending it would start another header or end the head.
  bool IsWellFormed() const;

  bool operator==(const HttpHeader&) const = default;
};

/// Headers in order. A name may stand more than once, and its case never matters.
class HttpHeaders {
 public:
  using value_type = HttpHeader;
  using const_iterator = std::vector<HttpHeader>::const_iterator;

  HttpHeaders() = default;
  HttpHeaders(std::initializer_list<HttpHeader> headers) : _headers(headers) {}

  const_iterator begin() const { return _headers.begin(); }
  const_iterator end() const { return _headers.end(); }

  /// The first value of that name.
  std::optional<std::string> Find(std::string_view name) const;

  void Add(std::string name, std::string value) { _headers.push_back({std::move(name), std::move(value)}); }
  void Replace(std::string name, std::string value);
  void Remove(std::string_view name);

  /// Those about the message, without those that describe its body, such as "Content-Type".
  HttpHeaders WithoutContentHeaders() const;

 private:
  std::vector<HttpHeader> _headers;
};

}  // namespace Platform
