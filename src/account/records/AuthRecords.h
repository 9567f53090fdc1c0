#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "account/records/ServiceResponse.h"

namespace Tevo::Vaskor {

/// An account at the backend.
struct User {
  /// A social identity that signs in to the account.
  struct Link {
    static void Describe(TypeBuilder<Link>& type);

    std::string id;
    /// The provider's link word, such as "facebook".
    std::string type;
  };

  static User Invalid() { return {}; }
  static User MakeUser(std::string id) { return {std::move(id)}; }
  bool IsValid() const { return !id.empty(); }
  bool IsAnonymous() const { return links.empty(); }
  bool HasProviderLink(std::string_view provider) const;
  static void Describe(TypeBuilder<User>& type);

  std::string id;
  std::vector<Link> links;
};

/// Valid for a long time; the backend gives new identity tokens for it.
struct RefreshToken {
  static RefreshToken Invalid() { return {}; }
  static RefreshToken FromString(std::string data) { return {std::move(data)}; }
  bool IsValid() const { return !Data.empty(); }
  static void Describe(TypeBuilder<RefreshToken>& type);

  std::string Data;
};

/// Valid for a short time; every call carries it as its bearer token.
struct IdentityToken {
  static IdentityToken Invalid() { return {}; }
  static IdentityToken FromString(std::string data, int ttl) { return {std::move(data), true, ttl}; }
  static void Describe(TypeBuilder<IdentityToken>& type);

  std::string Data;
  bool IsValid = false;
  /// Seconds.
  int TimeToLive = 0;
};

struct AuthState {
  Vaskor::User User;
  RefreshToken Refresh;
  IdentityToken Identity;
};

struct RefreshTokenRequest {
  static void Describe(TypeBuilder<RefreshTokenRequest>& type);

  std::string refreshToken;
};

/// The answer to every sign-in, link, unlink and refresh.
struct AuthResponse : MetaResponse {
  AuthState ToAuthState() const;
  static void Describe(TypeBuilder<AuthResponse>& type);

  User user;
  std::string idToken;
  int idTokenTtl = 0;
  /// Empty keeps the old one.
  std::string refreshToken;
};

}  // namespace Tevo::Vaskor
