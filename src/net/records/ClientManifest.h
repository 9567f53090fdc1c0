#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "net/fwd.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Components::Quarn {

/// The names are those of the format.
enum class ManifestLifecycle { unknown, planned, testing, development, qa, production, deprecated, canceled, retired };

/// What the service says of one version of the game on one platform: its game data, bundles and servers.
struct ClientManifest {
  static void Describe(TypeBuilder<ClientManifest>& type);
  /// `nullopt` unless the text is a valid manifest.
  static std::optional<ClientManifest> Parse(std::string_view text);

  bool IsValid() const;
  /// Its JSON, with the secret hidden.
  std::string ToString() const;

  std::string Game, Secret, Version, Platform;
  ManifestLifecycle Lifecycle = ManifestLifecycle::unknown;
  /// The SHA-1 of the game-data manifest's text, or a name that a resolver turns into that.
  std::string Gamedata;
  /// The hash of the bundle manifest.
  std::string Assetbundle;
  /// Base addresses by the name of their service.
  Dictionary<std::string, std::string> Services;
  Dictionary<std::string, std::string> Metadata;
};

/// Who asks for a client manifest.
struct ClientIdentifier {
  /// Stands for the secret wherever a person might read it.
  static constexpr const char* HiddenSecret = "<secret>";

  static ClientIdentifier Empty() { return {}; }
  static ClientIdentifier Of(const ClientManifest& of) { return {of.Game, of.Version, of.Platform, of.Secret}; }

  /// The key under which its manifest is stored.
  std::string Hash() const;
  /// "game/version/platform"
  std::string ToString() const { return Game + '/' + Version + '/' + Platform; }
  bool operator==(const ClientIdentifier& other) const { return Hash() == other.Hash(); }

  std::string Game, Version, Platform, Secret;
};

class IClientManifestOverrider {
 public:
  virtual ~IClientManifestOverrider() = default;
  virtual ClientManifest OverrideManifest(ClientManifest manifest) = 0;
};

}  // namespace Tevo::Components::Quarn
