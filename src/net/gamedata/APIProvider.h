#pragma once

#include <memory>
#include <string>

#include "log/fwd.h"
#include "net/fwd.h"
#include "platform/base/Dictionary.h"
#include "platform/network/fwd.h"

namespace Tevo::Components::Quarn {

class IBuiltinGamedataProvider;

enum class BuiltinGamedataKind { None, Resources, StreamingAssets };

/// Puts the one API together from its parts. Its fields count until the first `ProvideAPI`.
class APIProvider {
 public:
  static constexpr int ConcurrentTaskOffline = 30;
  static constexpr const char* ProductionService = "yelko-prod";

  /// Takes hosts, backend addresses and key from the settings.
  explicit APIProvider(const Vaskor::ServerSettings& settings);

  /// Logger, client and overrider may be null. Later calls give the same API, whatever their arguments.
  std::shared_ptr<API> ProvideAPI(Logging::IWriteLog* logger, std::shared_ptr<HttpClient> httpClient,
                                  std::shared_ptr<IClientManifestOverrider> overrider, bool referenceEnable);

  Quarn::BuiltinGamedataKind BuiltinGamedataKind = BuiltinGamedataKind::StreamingAssets;
  std::string BuiltinGamedataPath = "Gamedata";
  /// What the built-in client manifest names.
  Dictionary<std::string, std::string> BuiltinServices;
  bool GamedataObjectsEncryptionEnabled = false;
  std::string GamedataObjectsEncryptionKey;
  int MaxConcurrentDownloads = 5;
  /// Without the first, remote loads are refused and nothing is sent.
  std::string HostnameManifest, HostnameGamedata, HostnameGamedataReference;
  /// Below the persistent folder.
  std::string PersistantStoragePrefix = "quarn";

 private:
  std::shared_ptr<IBuiltinGamedataProvider> MakeBuiltinSource(Logging::IWriteLog* logger) const;
  std::shared_ptr<IEncrypter> MakeEncrypter(Logging::IWriteLog* logger) const;

  std::shared_ptr<API> _api;
};

}  // namespace Tevo::Components::Quarn
