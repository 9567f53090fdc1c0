#include "assets/bundles/utilities/EngineWebRequestHelper.h"

#include "assets/bundles/AbsLog.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor::EngineWebRequestHelper {

Errors ParseError(const FinishedRequest& request) {
  if (request.IsNetworkError) {
    const std::string text = ToLower(request.Error);
    if (text == "cannot resolve destination host") return Errors::CannotResolveDestination;
    if (text == "cannot connect to destination host") return Errors::CannotConnectToDestination;
    if (text == "request timeout") return Errors::EngineWebRequestTimeout;
    if (text == "unable to complete ssl connection") return Errors::UnableToCompleteSSLConnection;
    return Errors::UnhandledNetworkError;
  }
  if (request.Status == 403) return Errors::Forbidden;
  if (request.Status == 404) return Errors::NotFound;
  return request.Status >= 400 ? Errors::UnhandledHttpError : Errors::NoError;
}

ErrorTypes GetErrorType(const FinishedRequest& request) {
  switch (ParseError(request)) {
    case Errors::Forbidden: return ErrorTypes::DownloaderHttp403Error;
    case Errors::NotFound: return ErrorTypes::DownloaderHttp404Error;
    case Errors::UnhandledHttpError:
      Abs::Log.LogErrorFormat("HTTP unhandled error code: {0}.", request.Status);
      return ErrorTypes::DownloaderHttpError;
    case Errors::CannotResolveDestination:
    case Errors::CannotConnectToDestination:
    case Errors::UnhandledNetworkError: return ErrorTypes::DownloaderNetworkError;
    case Errors::UnableToCompleteSSLConnection: return ErrorTypes::DownloaderSslError;
    case Errors::EngineWebRequestTimeout: return ErrorTypes::DownloaderTimeout;
    case Errors::NoError: break;
  }
  return ErrorTypes::UnknownError;
}

}  // namespace Tevo::Vaskor::EngineWebRequestHelper
