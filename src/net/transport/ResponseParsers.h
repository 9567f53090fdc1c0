#pragma once

#include <functional>
#include <tuple>

#include "net/transport/ServicePromise.h"
#include "platform/base/Errors.h"

namespace Tevo::Components::TevoNetServiceTransport {

struct ResponseParsingException : Error {
  using Error::Error;
  ResponseParsingException() : Error("Failed to parse the response from the backend service.") {}
};

/// Reads a T from a finished attempt: `promise->Then(Parse::String().Into([](const std::string& text) { … }))`.
template <class T>
struct ResponseParser {
  SuccessHandler Into(std::function<void(const T&)> handler) const {
    return {Name, [read = Read, handler](const IHttpRequest& request) { handler(read(request)); }};
  }

  std::string Name;
  std::function<T(const IHttpRequest&)> Read;
};

/// Runs several parsers on one attempt, in order, and hands on all their results together.
template <class... T>
struct AggregatedResponseParser {
  using AggregatedHandler = std::function<void(const T&...)>;

  SuccessHandler Into(AggregatedHandler handler) const {
    return {"AggregatedResponseParser", [parsers = Parsers, handler](const IHttpRequest& request) {
              const auto results =
                  std::apply([&](const auto&... parser) { return std::tuple<T...>{parser.Read(request)...}; }, parsers);
              if (handler) std::apply(handler, results);
            }};
  }

  std::tuple<ResponseParser<T>...> Parsers;
};

/// Gives the attempt itself, which is valid during the handler's call.
inline ResponseParser<const IHttpRequest*> PassthroughResponseParser() {
  return {"PassthroughResponseParser", [](const IHttpRequest& request) { return &request; }};
}

/// JsonTransport.h adds `Json<T>`.
namespace Parse {

inline ResponseParser<std::string> String() { return {"StringResponseParser", &IHttpRequest::GetResponseText}; }
inline ResponseParser<std::string> Bytes() { return {"BytesResponseParser", &IHttpRequest::GetResponseBytes}; }
inline ResponseParser<ResponseHeaders> Headers() {
  return {"HeadersResponseParser", &IHttpRequest::GetResponseHeaders};
}

template <class... T>
AggregatedResponseParser<T...> All(ResponseParser<T>... parsers) {
  return {{std::move(parsers)...}};
}

}  // namespace Parse

}  // namespace Tevo::Components::TevoNetServiceTransport
