/*
 * Builds the sign-in request for each social provider by pairing the provider's id with a shared
 * credential object, and maps each credential to its serialized field names. It also gives the
 * word that names a provider in an account's links.
 */
#include "account/records/SocialCredentials.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {
namespace {

// Makes a credential of the given type and sets a single text field through the member pointer,
// which suits the providers that need only one token or code.
template <class Credential>
AuthSocialRequest RequestWith(SocialProviderID provider, std::string Credential::*field, std::string value) {
  const auto credential = std::make_shared<Credential>();
  (*credential).*field = std::move(value);
  return {provider, credential};
}

}  // namespace

// The words must equal the type stored in User::Link, since HasProviderLink compares them exactly.
std::string_view GetSocialLinkID(SocialProviderID provider) {
  switch (provider) {
    case SocialProviderID::Facebook: return "facebook";
    case SocialProviderID::PlayGames: return "play";
    case SocialProviderID::GameCenter: return "gamecenter";
    case SocialProviderID::SignInWithApple: return "apple";
    // Providers without a link word, such as Google and None, end here, so callers have to expect
    // an empty result.
    default: return "";
  }
}

AuthSocialRequest FacebookSocialCredential::GetRequest(std::string token) {
  return RequestWith(SocialProviderID::Facebook, &FacebookSocialCredential::token, std::move(token));
}

void FacebookSocialCredential::Describe(TypeBuilder<FacebookSocialCredential>& type) {
  type.Field("token", &FacebookSocialCredential::token);
}

AuthSocialRequest PlayGamesSocialCredential::GetRequest(std::string authcode) {
  return RequestWith(SocialProviderID::PlayGames, &PlayGamesSocialCredential::authcode, std::move(authcode));
}

void PlayGamesSocialCredential::Describe(TypeBuilder<PlayGamesSocialCredential>& type) {
  type.Field("authcode", &PlayGamesSocialCredential::authcode);
}

AuthSocialRequest GameCenterCredential::GetRequest(GameCenterCredential credential) {
  // Takes a whole credential, because it has five fields and RequestWith sets just one.
  return {SocialProviderID::GameCenter, std::make_shared<GameCenterCredential>(std::move(credential))};
}

void GameCenterCredential::Describe(TypeBuilder<GameCenterCredential>& type) {
  type.Field("playerId", &GameCenterCredential::playerId);
  type.Field("publicKeyUrl", &GameCenterCredential::publicKeyUrl);
  type.Field("salt", &GameCenterCredential::salt);
  type.Field("signature", &GameCenterCredential::signature);
  // Sent as text, as the provider has already turned the number into a decimal string.
  type.Field("timestamp", &GameCenterCredential::timestamp);
}

AuthSocialRequest SignInWithAppleSocialCredential::GetRequest(std::string token) {
  return RequestWith(SocialProviderID::SignInWithApple, &SignInWithAppleSocialCredential::token, std::move(token));
}

void SignInWithAppleSocialCredential::Describe(TypeBuilder<SignInWithAppleSocialCredential>& type) {
  type.Field("token", &SignInWithAppleSocialCredential::token);
}

}  // namespace Tevo::Vaskor
