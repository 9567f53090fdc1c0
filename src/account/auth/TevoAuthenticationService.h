#pragma once

#include "account/auth/IAuthenticationService.h"
#include "account/auth/PersistentAuthStorage.h"

namespace Tevo::Vaskor {

class TevoAuthenticationService final : public IAuthenticationService {
 public:
  std::optional<std::string> UserId() const override;
  bool IsUserAnonymous() const override { return _authStorage.User.IsAnonymous(); }
  bool IsTokenValid() const override;
  void InitializeAuthentication() override;

  Task<std::string> SignInAnonymouslyAsync() override;
  Task<bool> SignInUsingSocialProviderAsync(std::shared_ptr<SocialProvider> provider) override;
  Task<bool> LinkSocialProviderAsync(std::shared_ptr<SocialProvider> provider) override;
  Task<bool> UnlinkSocialProviderAsync(std::shared_ptr<SocialProvider> provider) override;
  bool IsLinkedToSocialProvider(SocialProviderID provider) const override;
  Task<IdentityToken> RefreshAuthenticationTokenAsync(bool forceRefresh) override;
  void SignOut() override;

 private:
  /// Stores the answer, unless it has failed or lacks its user or token: what is stored is the only key to the account.
  Task<bool> RefreshAuthState(AuthResponse response);

  PersistentAuthStorage _authStorage;
  /// Grows with each sign-in, sign-out and new token.
  int _changes = 0;
};

}  // namespace Tevo::Vaskor
