/*
 * Maps the account and token records to the field names used in serialized data, and turns a
 * backend answer into the AuthState that is kept. The quoted names are the format: renaming a
 * member is harmless, but changing a string is not.
 */
#include "account/records/AuthRecords.h"

#include <algorithm>

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void User::Link::Describe(TypeBuilder<Link>& type) {
  type.Field("id", &Link::id);
  type.Field("type", &Link::type);
}

// Compares the exact word, case included; an account without links gives false.
bool User::HasProviderLink(std::string_view provider) const {
  return std::ranges::any_of(links, [&](const Link& link) { return link.type == provider; });
}

void User::Describe(TypeBuilder<User>& type) {
  type.Field("id", &User::id);
  type.Field("links", &User::links);
}

void RefreshToken::Describe(TypeBuilder<RefreshToken>& type) { type.Field("Data", &RefreshToken::Data); }

void IdentityToken::Describe(TypeBuilder<IdentityToken>& type) {
  type.Field("Data", &IdentityToken::Data);
  type.Field("IsValid", &IdentityToken::IsValid);
  type.Field("TimeToLive", &IdentityToken::TimeToLive);
}

void RefreshTokenRequest::Describe(TypeBuilder<RefreshTokenRequest>& type) {
  type.Field("refreshToken", &RefreshTokenRequest::refreshToken);
}

AuthState AuthResponse::ToAuthState() const {
  // The identity token is marked valid whatever its text. An empty refreshToken becomes an invalid
  // RefreshToken, so the caller has to carry over the old one.
  return {user, RefreshToken::FromString(refreshToken), IdentityToken::FromString(idToken, idTokenTtl)};
}

void AuthResponse::Describe(TypeBuilder<AuthResponse>& type) {
  type.Base<MetaResponse>();
  type.Field("user", &AuthResponse::user);
  type.Field("idToken", &AuthResponse::idToken);
  type.Field("idTokenTtl", &AuthResponse::idTokenTtl);
  type.Field("refreshToken", &AuthResponse::refreshToken);
}

}  // namespace Tevo::Vaskor
