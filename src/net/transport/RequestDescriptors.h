#pragma once

#include <optional>
#include <string>
#include <vector>

#include "net/fwd.h"
#include "platform/network/HttpRequest.h"

namespace Tevo::Components::TevoNetServiceTransport {

struct HttpRequestHeader {
  std::string ToString() const { return Name + ": " + Value.value_or(""); }

  std::string Name;
  /// Without one the header is not sent, also when there is a global one of that name.
  std::optional<std::string> Value;
};

using HttpRequestHeaders = std::vector<HttpRequestHeader>;

/// What a POST or PUT sends.
struct HttpRequestDescriptor {
  std::optional<HttpBody> Body;
  /// Each takes the place of the global header of its name.
  HttpRequestHeaders Headers;
};

inline HttpRequestDescriptor EmptyHttpRequestDescriptor(HttpRequestHeaders headerOverrides) {
  return {std::nullopt, std::move(headerOverrides)};
}

inline HttpRequestDescriptor HttpRequestSimpleFormDescriptor(const Dictionary<std::string, std::string>& form) {
  return {HttpBody::Form(form)};
}

}  // namespace Tevo::Components::TevoNetServiceTransport
