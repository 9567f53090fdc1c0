/*
 * Ties the client manifest's members to their JSON names, decides which manifests are complete
 * enough to use, and derives the key of a client's identity.
 */
#include "net/records/ClientManifest.h"

#include "json/JsonAttributes.h"
#include "net/records/ManifestText.h"
#include "platform/crypto/Digest.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Quarn {

void ClientManifest::Describe(TypeBuilder<ClientManifest>& type) {
  type.Field("game", &ClientManifest::Game);
  type.Field("secret", &ClientManifest::Secret);
  type.Field("version", &ClientManifest::Version);
  type.Field("platform", &ClientManifest::Platform);
  // Written as the enumerator's name, such as "production", so renaming an enumerator changes the
  // format.
  type.Field("lifecycle", &ClientManifest::Lifecycle, Json::EnumAsString{});
  type.Field("gamedata", &ClientManifest::Gamedata);
  type.Field("assetbundle", &ClientManifest::Assetbundle);
  type.Field("services", &ClientManifest::Services);
  type.Field("metadata", &ClientManifest::Metadata);
}

std::optional<ClientManifest> ClientManifest::Parse(std::string_view text) {
  return ParseManifestText<ClientManifest>(text);
}

bool ClientManifest::IsValid() const {
  // Gamedata and Assetbundle may be empty. Lifecycle starts as unknown, so a manifest that never
  // sets it is refused.
  return !Game.empty() && !Secret.empty() && !Version.empty() && !Platform.empty() &&
         Lifecycle != ManifestLifecycle::unknown;
}

std::string ClientManifest::ToString() const {
  // Works on a copy, so the real secret stays in this manifest. An empty one is left empty, which
  // shows that it is missing.
  ClientManifest shown = *this;
  if (!Secret.empty()) shown.Secret = ClientIdentifier::HiddenSecret;
  return Json::JsonApi::Serialize(shown);
}

// The order is part of the key: game g, version 1, platform p and secret s hash "g1ps", and
// another order would no longer find what is already stored.
std::string ClientIdentifier::Hash() const { return Digest::Sha1Hex(Game + Version + Platform + Secret); }

}  // namespace Tevo::Components::Quarn
