/*
 * Builds addresses on the game-data host and turns one GET into a DownloadResult. The gamedata
 * addresses all pass through ForGamedataReference, which shares AddressOnHost with
 * ForClientManifest. A client manifest's address carries the secret as a step, so Download puts
 * addresses through Redacted before logging them. Redacted recognises the layout that
 * ForClientManifest writes, so the two have to change together.
 */
#include "net/providers/Downloader.h"

#include "net/records/ClientManifest.h"
#include "platform/network/HttpClient.h"
#include "platform/tasks/Task.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Quarn {
namespace {

// The status counts only when Failure is None. A 404 then becomes NotFound and a 503 Offline,
// while a 500 falls through to Unknown.
DownloadResult ResultOfDownload(const HttpResponse& response) {
  if (response.IsSuccess()) return response.Text();
  switch (response.Failure) {
    case NetworkFailure::None: break;
    case NetworkFailure::Timeout:
    case NetworkFailure::Cancelled: return {DownloadError::Timeout, "Timeout while waiting for response"};
    case NetworkFailure::NameLookup:
    case NetworkFailure::Connect: return {DownloadError::Offline, response.FailureText};
    default: return {DownloadError::Unknown, response.FailureText};
  }
  if (response.Status == 404) return {DownloadError::NotFound, response.Reason};
  const bool isOffline = response.Status == 502 || response.Status == 503;
  return {isOffline ? DownloadError::Offline : DownloadError::Unknown, response.Reason};
}

// Each step is escaped on its own, so a slash inside a name cannot start a new step. The hostname
// goes in as it is, which keeps the colon of a port.
std::string AddressOnHost(std::string_view hostname, std::initializer_list<std::string_view> steps) {
  std::string address = Format("https://{0}/v1.0", hostname);
  for (const std::string_view step : steps) address += '/' + EscapeForUrl(step);
  return address;
}

/// For the last step of an address, which may be a path itself.
std::string EscapeBetweenSlashes(std::string_view path) { return Replace(EscapeForUrl(path), "%2F", "/"); }

}  // namespace

Task<DownloadResult> HttpClientDownloader::Download(std::string address, std::optional<TimeSpan> timeout) {
  HttpRequest request = HttpRequest::Get(address);
  request.Timeout = timeout.value_or(_config.Timeout);
  _logger.LogFormat(2, "Sending request: {0}", "GET " + DownloadURL::Redacted(address));
  _logger.LogFormat(2, "-- Timeout: {0:#} seconds", request.Timeout->TotalSeconds());
  const HttpCall call = _client->Send(std::move(request));
  HttpResponse response = co_await call;
  // The failure text may quote the address, so this has to come before ResultOfDownload copies it
  // into the message.
  response.FailureText = Replace(response.FailureText, address, DownloadURL::Redacted(address));
  co_return ResultOfDownload(response);
}

std::string DownloadURL::ForClientManifest(std::string_view hostname, std::string_view game, std::string_view version,
                                           std::string_view platform, std::string_view secret) {
  return AddressOnHost(hostname, {game, version, platform, secret, "manifest.json"});
}

std::string DownloadURL::ForGamedataManifest(std::string_view hostname, std::string_view game, std::string_view key) {
  return ForGamedataReference(hostname, game, Format("{0}/manifest.json", key));
}

std::string DownloadURL::ForGamedataObject(std::string_view hostname, std::string_view game, std::string_view key,
                                           std::string_view filename) {
  return ForGamedataReference(hostname, game, Format("{0}/{1}", key, filename));
}

std::string DownloadURL::ForGamedataReference(std::string_view hostname, std::string_view game,
                                              std::string_view reference) {
  return AddressOnHost(hostname, {game}) + '/' + EscapeBetweenSlashes(reference);
}

std::string DownloadURL::Redacted(std::string_view address) {
  // "https:", "", host, "v1.0", game, version, platform, secret, "manifest.json"
  const std::vector<std::string> steps = Split(address, '/');
  // A gamedata manifest with a plain key also ends in "manifest.json", but splits into 7 steps and
  // is returned unchanged.
  if (steps.size() != 9 || steps[8] != "manifest.json") return std::string(address);
  // Counted back from the end, because a search for the secret's text could first hit an equal
  // game or version. With host h, game g, version 1, platform p and secret abc the address has 38
  // characters, and 38 - 13 - 1 - 3 = 21 is where abc begins.
  const std::size_t secretStart = address.size() - steps[8].size() - 1 - steps[7].size();
  return std::string(address).replace(secretStart, steps[7].size(), ClientIdentifier::HiddenSecret);
}

}  // namespace Tevo::Components::Quarn
