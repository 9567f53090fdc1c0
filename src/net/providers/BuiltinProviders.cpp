/*
 * Answers requests for a client manifest, a game data manifest and its objects from a built-in
 * source. The steps build on each other: the client manifest names the key of the shipped set, the
 * next provider gives out the manifest for that set, and the last one its objects. What the source
 * lacks becomes an error result, not an exception.
 */
#include "net/providers/BuiltinProviders.h"

#include "json/JsonApi.h"

namespace Tevo::Components::Quarn {

Task<ProvideClientManifestResult> BuiltinClientManifestProvider::ProvideClientManifest(ClientIdentifier client) {
  const BuiltinGamedataManifest* shipped = _source->ProvideManifest();
  if (!shipped)
    co_return ProvideClientManifestResult(ProvideClientManifestError::Unavailable, "No built-in gamedata manifest");
  // The client's own details are echoed back, so the manifest fits whoever asks; the set and the
  // services do not depend on the client.
  const ClientManifest manifest{.Game = client.Game,
                                .Secret = client.Secret,
                                .Version = client.Version,
                                .Platform = client.Platform,
                                .Lifecycle = ManifestLifecycle::production,
                                .Gamedata = shipped->Identifier.Key,
                                .Services = _services};
  Json::JsonContext compact;
  compact.RemoveWhitespace = true;
  _logger.LogFormat(1, "Providing built-in client manifest for: {0}", client);
  const ProvidedClientManifest provided{manifest, TimeSpan::Max(), Json::JsonApi::Serialize(manifest, &compact)};
  co_return provided;
}

Task<ProvideGamedataManifestResult> BuiltinGamedataManifestProvider::ProvideGamedataManifest(GamedataIdentifier set) {
  const BuiltinGamedataManifest* shipped = _source->ProvideManifest();
  // The whole identifier must match, so a request for a newer set is refused and does not get the
  // shipped one in its place.
  if (!shipped || shipped->Identifier != set)
    co_return ProvideGamedataManifestResult(ProvideGamedataManifestError::NotFound, "Built-in manifest not found");
  _logger.LogFormat(1, "Providing built-in gamedata manifest: {0}", set);
  // The raw text goes along as it shipped, because its SHA-1 is the key in the identifier.
  const ProvidedGamedataManifest provided{shipped->Manifest, TimeSpan::Max(), shipped->Raw};
  co_return provided;
}

Task<ProvideGamedataObjectResult> BuiltinGamedataObjectProvider::ProvideGamedataObject(
    GamedataObjectIdentifier object) {
  // The source has already compared the hash, so the text is passed on without a second check. A
  // missing file and a wrong hash both end as NotFound here.
  std::optional<std::string> text = co_await _source->ProvideObject(object);
  if (!text)
    co_return ProvideGamedataObjectResult(ProvideGamedataObjectError::NotFound,
                                          "Built-in gamedata provider did not have object");
  _logger.LogFormat(1, "Providing built-in gamedata object: {0} ({1})", object.File, object.Hash);
  co_return std::move(*text);
}

}  // namespace Tevo::Components::Quarn
