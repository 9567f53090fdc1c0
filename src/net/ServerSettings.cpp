/*
 * Reads the server addresses and keys from their authored text and carries the ones that affect
 * start-up over to the running game. Describe ties each key to its member, and ApplyTo acts on
 * just two of them: the certificate and the local backend.
 */
#include "net/ServerSettings.h"

#include "device/DebugGameSettings.h"
#include "json/AuthoredText.h"
#include "platform/content/SettingsText.h"
#include "platform/network/Network.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

ServerSettings ServerSettings::Read() {
  return ReadSettingsText<ServerSettings>("Settings/Servers", Components::Json::ReadAuthoredText);
}

void ServerSettings::Describe(TypeBuilder<ServerSettings>& type) {
  type.Field("PollSite", &ServerSettings::PollSite);
  type.Field("DevelopmentUrl", &ServerSettings::DevelopmentUrl);
  type.Field("StagingUrl", &ServerSettings::StagingUrl);
  type.Field("ProductionUrl", &ServerSettings::ProductionUrl);
  type.Field("LocalMetaServerUrl", &ServerSettings::LocalMetaServerUrl);
  type.Field("ManifestHost", &ServerSettings::ManifestHost);
  type.Field("GamedataHost", &ServerSettings::GamedataHost);
  type.Field("ReferenceHost", &ServerSettings::ReferenceHost);
  type.Field("ClientSecret", &ServerSettings::ClientSecret);
  type.Field("ObjectEncryptionKey", &ServerSettings::ObjectEncryptionKey);
  type.Field("DeveloperEchoUrl", &ServerSettings::DeveloperEchoUrl);
  type.Field("TrustedCertificate", &ServerSettings::TrustedCertificate);
}

void ServerSettings::ApplyTo(DebugGameSettings& gameSettings) const {
  // Comes before the early return, so a certificate is trusted even when no local backend is set.
  if (!TrustedCertificate.empty()) Network::TrustCertificate(TrustedCertificate);
  // Empty means that the debug settings keep the server they already have.
  if (LocalMetaServerUrl.empty()) return;
  // Kind and address are set together, since the local kind is of use only with the address that
  // belongs to it.
  gameSettings.SetMetaServer(MetaServer::Local);
  gameSettings.LocalMetaServerUrl = LocalMetaServerUrl;
}

}  // namespace Tevo::Vaskor
