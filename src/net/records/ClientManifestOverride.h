#pragma once

#include <string>

#include "net/fwd.h"

namespace Tevo::Components::Quarn {

/// Values to take the place of a client manifest's, as the debug screen edits them. An empty one replaces nothing.
struct MutableClientManifestOverride {
  static void Describe(TypeBuilder<MutableClientManifestOverride>& type);

  bool operator==(const MutableClientManifestOverride&) const = default;

  std::string Game, Secret, Version, Platform, Lifecycle, GameData, AssetBundle;
};

/// The same values, fixed.
class ClientManifestOverride {
 public:
  explicit ClientManifestOverride(MutableClientManifestOverride values = {}) : _values(std::move(values)) {}

  const std::string& Game() const { return _values.Game; }
  const std::string& Secret() const { return _values.Secret; }
  const std::string& Version() const { return _values.Version; }
  const std::string& Platform() const { return _values.Platform; }
  const std::string& Lifecycle() const { return _values.Lifecycle; }
  const std::string& GameData() const { return _values.GameData; }
  const std::string& AssetBundle() const { return _values.AssetBundle; }
  bool IsEnabled() const { return _values != MutableClientManifestOverride(); }
  MutableClientManifestOverride ToMutable() const { return _values; }

 private:
  MutableClientManifestOverride _values;
};

}  // namespace Tevo::Components::Quarn
