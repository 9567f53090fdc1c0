/*
 * Fetches manifests and objects from the configured host and hands them out only after checking
 * them. Each provider builds its address, awaits the shared Download, which logs a failure, and
 * translates a rejection into its own error type. Gamedata has to match the SHA-1 in its
 * identifier, and both kinds of manifest have to parse. Manifests are returned together with the
 * exact text that was checked.
 */
#include "net/providers/DownloadingProviders.h"

#include "platform/crypto/Digest.h"

namespace Tevo::Components::Quarn {
namespace {

// A template because the providers' error enums are separate types that share these names. A
// timeout has no counterpart in them and ends as Unknown.
template <class E>
E ErrorOfDownload(DownloadError error) {
  if (error == DownloadError::NotFound) return E::NotFound;
  return error == DownloadError::Offline ? E::Unavailable : E::Unknown;
}

}  // namespace

// The result comes back whether or not it was rejected, so callers test Rejected() before they use
// Value(). `what` is kept as a bare pointer across the wait and has to stay valid until the task
// ends; the callers pass literals.
Task<DownloadResult> DownloadingProvider::Download(const char* what, std::string address) const {
  // No timeout of its own, so the downloader's configured one applies.
  DownloadResult result = co_await _downloader->Download(address, std::nullopt);
  if (result.Rejected())
    _logger.LogErrorFormat("Failed downloading {0}: {1} ({2})", what, result.Error(), result.Message());
  co_return result;
}

Task<ProvideClientManifestResult> DownloadingClientManifestProvider::ProvideClientManifest(ClientIdentifier client) {
  const std::string address =
      DownloadURL::ForClientManifest(_config.Hostname, client.Game, client.Version, client.Platform, client.Secret);
  // This address contains the client's secret, so only its redacted form may be logged.
  _logger.LogFormat(1, "Downloading client manifest from: {0}", DownloadURL::Redacted(address));
  const DownloadResult text = co_await Download("client manifest", address);
  if (text.Rejected())
    co_return ProvideClientManifestResult(ErrorOfDownload<ProvideClientManifestError>(text.Error()), text.Message());
  // A ClientIdentifier carries no hash of the expected text, so parsing is the check made here.
  const std::optional<ClientManifest> manifest = ClientManifest::Parse(text.Value());
  if (!manifest) {
    _logger.LogErrorFormat("Downloaded client manifest is invalid.");
    co_return ProvideClientManifestResult(ProvideClientManifestError::Invalid, "Downloaded manifest was invalid");
  }
  _logger.LogFormat(1, "Providing downloaded client manifest: {0}", client);
  const ProvidedClientManifest provided{*manifest, TimeSpan(), text.Value()};
  co_return provided;
}

Task<ProvideGamedataManifestResult> DownloadingGamedataManifestProvider::ProvideGamedataManifest(
    GamedataIdentifier set) {
  using enum ProvideGamedataManifestError;
  const std::string address = DownloadURL::ForGamedataManifest(_config.Hostname, set.Game, set.Key);
  _logger.LogFormat(1, "Downloading gamedata manifest from: {0}", address);
  const DownloadResult text = co_await Download("gamedata manifest", address);
  if (text.Rejected()) {
    const auto error = text.Error() == DownloadError::NotFound ? NotFound : Unknown;
    co_return ProvideGamedataManifestResult(error, text.Message());
  }
  // The key has to be the SHA-1 of the text by now. A named reference such as "main" can never
  // equal a digest and ends as Invalid, so it must be resolved before this call.
  if (const std::string hash = Digest::Sha1Hex(text.Value()); hash != set.Key) {
    _logger.LogErrorFormat("Downloaded gamedata manifest has invalid hash, expected: {0}, actual:{1}", set.Key, hash);
    co_return ProvideGamedataManifestResult(Invalid, "Downloaded manifest had invalid hash");
  }
  // The hash has matched, so a failure here means that the very text named by the key is no valid
  // manifest, not that it was damaged on the way.
  const std::optional<GamedataManifest> manifest = GamedataManifest::Parse(text.Value());
  if (!manifest) {
    _logger.LogErrorFormat("Downloaded gamedata manifest is invalid.");
    co_return ProvideGamedataManifestResult(Invalid, "Downloaded manifest was invalid");
  }
  _logger.LogFormat(1, "Providing downloaded gamedata manifest: {0}", set);
  const ProvidedGamedataManifest provided{*manifest, TimeSpan(), text.Value()};
  co_return provided;
}

Task<ProvideGamedataObjectResult> DownloadingGamedataObjectProvider::ProvideGamedataObject(
    GamedataObjectIdentifier object) {
  const std::string address = DownloadURL::ForGamedataObject(_config.Hostname, object.Game, object.Set, object.File);
  const DownloadResult text = co_await Download("gamedata object", address);
  if (text.Rejected())
    co_return ProvideGamedataObjectResult(ErrorOfDownload<ProvideGamedataObjectError>(text.Error()), text.Message());
  // The address names only the set and the file, so this comparison is what ties the content to
  // the identifier's hash. The text is not parsed here: a malformed object with the right hash is
  // still provided.
  if (const std::string hash = Digest::Sha1Hex(text.Value()); hash != object.Hash) {
    _logger.LogErrorFormat("Downloaded gamedata object had wrong hash: {0} expected: {1} found: {2}", address,
                           object.Hash, hash);
    co_return ProvideGamedataObjectResult(ProvideGamedataObjectError::Invalid, "Downloaded object had wrong hash");
  }
  _logger.LogFormat(1, "Providing downloaded gamedata object: {0} ({1})", object.File, object.Hash);
  co_return text.Value();
}

}  // namespace Tevo::Components::Quarn
