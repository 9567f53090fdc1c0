#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "account/fwd.h"
#include "meta/SocialProviderID.h"

namespace Tevo::Vaskor {

/// The provider's word in the backend's paths and links; empty for a provider that the backend does not know.
std::string_view GetSocialLinkID(SocialProviderID provider);

/// Proves a social identity to the backend. It is the body of a sign-in or link, and is never logged.
struct SocialCredential {
  virtual ~SocialCredential() = default;
};

struct AuthSocialRequest {
  std::string_view GetEndpoint() const { return GetSocialLinkID(ProviderID); }

  SocialProviderID ProviderID = SocialProviderID::None;
  /// Null when the provider has none to give.
  std::shared_ptr<const SocialCredential> Credential;
};

struct FacebookSocialCredential : SocialCredential {
  static AuthSocialRequest GetRequest(std::string token);
  static void Describe(TypeBuilder<FacebookSocialCredential>& type);

  std::string token;
};

struct PlayGamesSocialCredential : SocialCredential {
  static AuthSocialRequest GetRequest(std::string authcode);
  static void Describe(TypeBuilder<PlayGamesSocialCredential>& type);

  std::string authcode;
};

/// Player ids are no secret, so the id goes with the service's signature over it.
struct GameCenterCredential : SocialCredential {
  static AuthSocialRequest GetRequest(GameCenterCredential credential);
  static void Describe(TypeBuilder<GameCenterCredential>& type);

  std::string playerId;
  std::string publicKeyUrl;
  std::string salt;       ///< Base64.
  std::string signature;  ///< Base64.
  std::string timestamp;
};

struct SignInWithAppleSocialCredential : SocialCredential {
  static AuthSocialRequest GetRequest(std::string token);
  static void Describe(TypeBuilder<SignInWithAppleSocialCredential>& type);

  std::string token;
};

}  // namespace Tevo::Vaskor
