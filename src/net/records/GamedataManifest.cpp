#include "net/records/GamedataManifest.h"

#include "net/records/ManifestText.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Quarn {

void GemdataManifestObject::Describe(TypeBuilder<GemdataManifestObject>& type) {
  type.Field("filename", &GemdataManifestObject::Filename);
  type.Field("key", &GemdataManifestObject::Key);
}

void GamedataManifest::Describe(TypeBuilder<GamedataManifest>& type) {
  type.Field("game", &GamedataManifest::Game);
  type.Field("version", &GamedataManifest::Version);
  type.Field("objects", &GamedataManifest::Objects);
  type.Field("spec", &GamedataManifest::Spec);
}

std::optional<GamedataManifest> GamedataManifest::Parse(std::string_view text) {
  return ParseManifestText<GamedataManifest>(text);
}

std::string GamedataManifest::ToString() const { return Json::JsonApi::Serialize(*this); }

std::vector<GamedataObjectIdentifier> GamedataObjectIdentifier::FromManifest(const GamedataIdentifier& set,
                                                                             const GamedataManifest& manifest) {
  std::vector<GamedataObjectIdentifier> identifiers;
  for (const auto& [name, object] : manifest.Objects)
    identifiers.push_back({set.Game, set.Key, name, object.Filename, object.Key});
  return identifiers;
}

std::string GamedataObjectIdentifier::ToString() const {
  return Format("{0}@{1}:{2}/{3}@{4}", Game, Set, Name, File, Hash);
}

}  // namespace Tevo::Components::Quarn
