#pragma once

#include "account/providers/GoogleSignInWrapper.h"
#include "account/social/SocialProvider.h"

namespace Tevo::Vaskor {

/// Gives no credential for this game's backend: its code signs in at the backend of the older edition.
class GoogleSocialProvider : public SocialProvider {
 public:
  Vaskor::SocialProviderID SocialProviderID() const override { return SocialProviderID::Google; }
  std::string PrettySocialProviderID() const override { return "Google"; }
  bool ProvidesAuthToken() const override { return false; }
  bool ProvidesFriends() const override { return false; }
  /// The server code of the last sign-in.
  const std::string& AuthToken() const { return _signInWrapper.AuthToken; }

  Task<bool> InitializeProviderAsync() override;
  void Disconnect(Action<> onDisconnected) override;
  Task<AuthSocialRequest> GetTevoAuthRequestAsync() override;

 protected:
  Task<> ConnectAsync() override;

 private:
  GoogleSignInWrapper _signInWrapper;
};

}  // namespace Tevo::Vaskor
