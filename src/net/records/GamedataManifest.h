#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "net/fwd.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Components::Quarn {

/// Names one set of game data.
struct GamedataIdentifier {
  static GamedataIdentifier Empty() { return {}; }
  static bool IsNullOrEmpty(const std::optional<GamedataIdentifier>& id) { return !id || *id == Empty(); }

  std::string ToString() const { return Game + '/' + Key; }
  bool operator==(const GamedataIdentifier&) const = default;

  std::string Game;
  /// The SHA-1 of the set's manifest text.
  std::string Key;
};

struct GemdataManifestObject {
  static void Describe(TypeBuilder<GemdataManifestObject>& type);

  std::string ToString() const { return Filename + '/' + Key; }

  std::string Filename;
  /// The SHA-1 of the object's text.
  std::string Key;
};

/// Lists the objects of one set.
struct GamedataManifest {
  static void Describe(TypeBuilder<GamedataManifest>& type);
  /// `nullopt` unless the text is a valid manifest.
  static std::optional<GamedataManifest> Parse(std::string_view text);

  bool IsValid() const { return !Game.empty() && !Version.empty(); }
  /// Its JSON.
  std::string ToString() const;

  std::string Game;
  /// A label for people.
  std::string Version;
  Dictionary<std::string, GemdataManifestObject> Objects;
  std::string Spec;
};

/// Names one object of one set.
struct GamedataObjectIdentifier {
  static GamedataObjectIdentifier Empty() { return {}; }
  /// In the manifest's order.
  static std::vector<GamedataObjectIdentifier> FromManifest(const GamedataIdentifier& set,
                                                            const GamedataManifest& manifest);

  /// "game@set:name/file@hash"
  std::string ToString() const;
  bool operator==(const GamedataObjectIdentifier&) const = default;

  std::string Game, Set, Name, File, Hash;
};

}  // namespace Tevo::Components::Quarn
