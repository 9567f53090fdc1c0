/*
 * Sorts a finished request in two steps: ParseError finds a detailed kind, and GetErrorType folds
 * it into the system's coarser ones. Failed lookups, failed connections and unrecognised network
 * errors thus all end as DownloaderNetworkError.
 */
#include "assets/bundles/utilities/EngineWebRequestHelper.h"

#include "assets/bundles/AbsLog.h"
#include "platform/network/NetworkFailure.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor::EngineWebRequestHelper {

Errors ParseError(const FinishedRequest& request) {
  // Network errors are settled first, and their status is not looked at.
  if (request.IsNetworkError) {
    // The whole text must match, apart from letter case. One with extra detail matches nothing and
    // ends as UnhandledNetworkError.
    const auto says = [&](NetworkFailure failure) { return ToLower(request.Error) == ToLower(UsualTextOf(failure)); };
    if (says(NetworkFailure::NameLookup)) return Errors::CannotResolveDestination;
    if (says(NetworkFailure::Connect)) return Errors::CannotConnectToDestination;
    if (says(NetworkFailure::Timeout)) return Errors::EngineWebRequestTimeout;
    if (says(NetworkFailure::Tls)) return Errors::UnableToCompleteSSLConnection;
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
    // A status of 200 without a network error lands here, so a failure of another sort is reported
    // as UnknownError.
    case Errors::NoError: break;
  }
  return ErrorTypes::UnknownError;
}

}  // namespace Tevo::Vaskor::EngineWebRequestHelper
