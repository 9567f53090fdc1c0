#pragma once

#include <string>

#include "device/fwd.h"
#include "net/fwd.h"

namespace Tevo::Vaskor {

/// The text "Settings/Servers": where the game's servers are. What has no address is never asked, and the game ships
/// with none.
struct ServerSettings {
  static ServerSettings Read();
  static void Describe(TypeBuilder<ServerSettings>& type);

  /// Trusts the certificate, and chooses the local backend if there is one.
  void ApplyTo(DebugGameSettings& gameSettings) const;

  /// The address whose answer means that the game is online.
  std::string PollSite;
  // The backend's base addresses, each ending in "/v1.0".
  std::string DevelopmentUrl, StagingUrl, ProductionUrl;
  /// When set, the game starts with the debug kind `Local` and this backend.
  std::string LocalMetaServerUrl;

  // "host" or "host:port" of the three game-data services, which speak HTTPS.
  std::string ManifestHost, GamedataHost, ReferenceHost;
  /// 20 lower-case letters and digits. Without it no game data is downloaded or stored.
  std::string ClientSecret;
  /// When set, stored game-data objects are encrypted; see `AES256Encrypter::EncryptionKey::Encode`.
  std::string ObjectEncryptionKey;
  /// Where the debug screen posts what a tester hands to the developers.
  std::string DeveloperEchoUrl;
  /// In PEM form: the certificate of a server that no authority vouches for, such as the local backend.
  std::string TrustedCertificate;
};

}  // namespace Tevo::Vaskor
