/*
 * Ties the members of an override to the JSON names under which they are read and written.
 */
#include "net/records/ClientManifestOverride.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Quarn {

void MutableClientManifestOverride::Describe(TypeBuilder<MutableClientManifestOverride>& type) {
  type.Field("game", &MutableClientManifestOverride::Game);
  type.Field("secret", &MutableClientManifestOverride::Secret);
  type.Field("version", &MutableClientManifestOverride::Version);
  type.Field("platform", &MutableClientManifestOverride::Platform);
  // Plain text here, not the enum of the manifest, so that it can be empty and replace nothing.
  type.Field("lifecycle", &MutableClientManifestOverride::Lifecycle);
  // Spelled with a capital inside, unlike "gamedata" in the client manifest, so the two formats
  // are not interchangeable.
  type.Field("gameData", &MutableClientManifestOverride::GameData);
  type.Field("assetBundle", &MutableClientManifestOverride::AssetBundle);
}

}  // namespace Tevo::Components::Quarn
