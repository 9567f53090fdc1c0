/*
 * Provides manifests and objects from storage once they pass the same kinds of check as a
 * download. Fetch reads and hashes on a worker; the provider awaits it, then compares the hash,
 * parses, or both. An absent entry is NotFound, while one that is present but fails its check is
 * Invalid. For gamedata the storage key doubles as the expected SHA-1.
 */
#include "net/providers/StoredProviders.h"

#include "net/storage/PersistentStorage.h"
#include "platform/crypto/Digest.h"
#include "platform/tasks/Workers.h"

namespace Tevo::Components::Quarn {

Future<std::optional<StoredProvider::Item>> StoredProvider::Fetch(std::string key) const {
  // The job captures the storage pointer and the key by value instead of `this`, so it stays valid
  // even if the provider is destroyed while it runs.
  return RunOnWorker([storage = _storage, key]() -> std::optional<Item> {
    const std::optional<Stored> stored = storage->Fetch(key);
    if (!stored) return std::nullopt;
    // An entry without data gives an empty Item rather than nullopt, which keeps it apart from an
    // absent one. Its empty hash equals no SHA-1 key, so the gamedata providers report it as
    // Invalid.
    return stored->Data ? Item{*stored->Data, Digest::Sha1Hex(*stored->Data), stored->Age} : Item();
  });
}

Task<ProvideClientManifestResult> StoredClientManifestProvider::ProvideClientManifest(ClientIdentifier client) {
  using enum ProvideClientManifestError;
  const std::string key = StorageKey::For(client);
  const std::optional<Item> item = co_await Fetch(key);
  if (!item) co_return ProvideClientManifestResult(NotFound, "No valid client manifest found under key: {0}", key);
  // The key is made from the client's identity and not from the text, so item->Hash has nothing to
  // be compared with here.
  const std::optional<ClientManifest> manifest = ClientManifest::Parse(item->Text);
  if (!manifest) {
    _logger.LogErrorFormat("Stored client manifest is invalid.");
    co_return ProvideClientManifestResult(Invalid, "Stored client manifest is invalid.");
  }
  _logger.LogFormat(1, "Providing stored client manifest for: {0}", client);
  // The age is the stored entry's own, where a download would report zero.
  const ProvidedClientManifest provided{*manifest, item->Age, item->Text};
  co_return provided;
}

Task<ProvideGamedataManifestResult> StoredGamedataManifestProvider::ProvideGamedataManifest(GamedataIdentifier set) {
  using enum ProvideGamedataManifestError;
  const std::string key = StorageKey::For(set);
  const std::optional<Item> item = co_await Fetch(key);
  if (!item) co_return ProvideGamedataManifestResult(NotFound, "No valid gamedata manifest found under key: {0}", key);
  // Compared before parsing, so that altered text never reaches the parser.
  if (item->Hash != key) {
    _logger.LogErrorFormat("Stored gamedata manifest had wrong hash: {0} (expected: {1} found: {2})", set, key,
                           item->Hash);
    co_return ProvideGamedataManifestResult(Invalid, "Stored gamedata manifest had wrong hash");
  }
  const std::optional<GamedataManifest> manifest = GamedataManifest::Parse(item->Text);
  if (!manifest) {
    _logger.LogErrorFormat("Stored gamedata manifest was invalid");
    co_return ProvideGamedataManifestResult(Invalid, "Stored gamedata manifest was invalid");
  }
  _logger.LogFormat(1, "Providing stored gamedata manifest for: {0}", set);
  const ProvidedGamedataManifest provided{*manifest, item->Age, item->Text};
  co_return provided;
}

// ProvideGamedataObjectError is an alias of the manifest error, which is why that enum's names fit
// here.
Task<ProvideGamedataObjectResult> StoredGamedataObjectProvider::ProvideGamedataObject(GamedataObjectIdentifier object) {
  using enum ProvideGamedataManifestError;
  const std::string key = StorageKey::For(object);
  // Not const, unlike in the manifest providers, so that the text can be moved out at the end
  // instead of copied.
  std::optional<Item> item = co_await Fetch(key);
  if (!item) co_return ProvideGamedataObjectResult(NotFound, "No valid gamedata object found under key: {0}", key);
  if (item->Hash != key) {
    _logger.LogErrorFormat("Stored gamedata object had wrong hash: {0} (expected: {1} found: {2})", object, key,
                           item->Hash);
    co_return ProvideGamedataObjectResult(Invalid, "Stored object had wrong hash");
  }
  _logger.LogFormat(1, "Providing stored gamedata object for: {0}", object);
  co_return std::move(item->Text);
}

}  // namespace Tevo::Components::Quarn
