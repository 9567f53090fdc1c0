#pragma once

#include <memory>
#include <optional>
#include <string>

#include "net/records/ClientManifest.h"
#include "net/records/ClientManifestOverride.h"

namespace Tevo::Vaskor {

using Quarn::MutableClientManifestOverride;

/// Keeps the override that the debug screen has edited. It is saved and shown, but no load applies it.
class ClientManifestOverrideHandler final : public Quarn::IClientManifestOverrider {
 public:
  static constexpr const char* StorageFolder = "quarn";
  static constexpr const char* StorageFilename = "manifestoverride";

  static std::string PersistentDataDirectory();
  static std::string StreamingAssetsRelativePath();
  static std::string StreamingAssetsFullPath();

  Quarn::PersistentStorage& PersistentDataStorage();
  const std::optional<Quarn::ClientManifestOverride>& ClientManifestOverride() const { return _clientManifestOverride; }

  /// A saved override is never read back, so that none can outlast the session in which it was made.
  std::optional<Quarn::ClientManifestOverride> LoadOverride(bool /*forceReload*/) const { return std::nullopt; }
  void SaveOverride(const MutableClientManifestOverride& edited);
  Quarn::ClientManifest OverrideManifest(Quarn::ClientManifest manifest) override { return manifest; }

 private:
  std::shared_ptr<Quarn::PersistentStorage> _persistentDataStorage;
  std::optional<Quarn::ClientManifestOverride> _clientManifestOverride;
};

}  // namespace Tevo::Vaskor
