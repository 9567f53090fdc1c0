#pragma once

#include "json/JsonApi.h"
#include "net/transport/RequestDescriptors.h"
#include "net/transport/ResponseParsers.h"

namespace Tevo::Components::TevoNetServiceTransport {

// Records as bodies and as answers. Include this in .cpp files only.

template <class T>
HttpRequestDescriptor HttpRequestJsonDescriptor(const T& record, Json::JsonContext* context = nullptr,
                                                HttpRequestHeaders headerOverrides = {}) {
  return {HttpBody::Json(Json::JsonApi::Serialize(record, context)), std::move(headerOverrides)};
}

namespace Parse {

/// An answer that holds no record throws ResponseParsingException. The context must outlast the request.
template <class T>
ResponseParser<std::shared_ptr<T>> Json(Components::Json::JsonContext* context = nullptr) {
  return {"JsonResponseParser", [context](const IHttpRequest& request) {
            auto record =
                Components::Json::JsonApi::Deserialize<std::shared_ptr<T>>(request.GetResponseText(), context);
            if (!record) throw ResponseParsingException();
            return record;
          }};
}

}  // namespace Parse

}  // namespace Tevo::Components::TevoNetServiceTransport
