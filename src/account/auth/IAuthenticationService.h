#pragma once

#include <memory>
#include <optional>
#include <string>

#include "account/records/AuthRecords.h"
#include "meta/SocialProviderID.h"

namespace Tevo::Vaskor {

/// Keeps the player's account at the backend. A failure is a result: false, an empty text or an invalid token.
class IAuthenticationService {
 public:
  virtual ~IAuthenticationService() = default;

  virtual std::optional<std::string> UserId() const = 0;
  /// No social identity is linked, or there is no user.
  virtual bool IsUserAnonymous() const = 0;
  virtual bool IsTokenValid() const = 0;
  virtual void InitializeAuthentication() = 0;

  /// Makes a new account, and gives its identity token. When another sign-in succeeds before the answer comes, it gives
  /// that one's instead.
  virtual Task<std::string> SignInAnonymouslyAsync() = 0;
  virtual Task<bool> SignInUsingSocialProviderAsync(std::shared_ptr<SocialProvider> provider) = 0;
  /// When the identity has an account already, that account takes the place of the present one.
  virtual Task<bool> LinkSocialProviderAsync(std::shared_ptr<SocialProvider> provider) = 0;
  virtual Task<bool> UnlinkSocialProviderAsync(std::shared_ptr<SocialProvider> provider) = 0;
  virtual bool IsLinkedToSocialProvider(SocialProviderID provider) const = 0;
  virtual Task<IdentityToken> RefreshAuthenticationTokenAsync(bool forceRefresh) = 0;
  /// Forgets the user, here and on the disk.
  virtual void SignOut() = 0;
};

}  // namespace Tevo::Vaskor
