/*
 * Lets headers name the network types without including their full definitions.
 */
#pragma once

#include "platform/fwd.h"

namespace Platform {

enum class NetworkFailure;
class HttpCall;
class HttpClient;
class HttpHeaders;
struct HttpBody;
struct HttpRequest;
struct HttpResponse;
class TcpConnection;

}  // namespace Platform
