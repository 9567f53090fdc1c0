#pragma once

#include "account/social/SocialProvider.h"

namespace Tevo::Vaskor {

/// Signs in to the backend with a server code, of which each request needs a new one.
class PlayGamesSocialProvider : public SocialProvider {
 public:
  Vaskor::SocialProviderID SocialProviderID() const override { return SocialProviderID::PlayGames; }
  std::string PrettySocialProviderID() const override { return "Play Games"; }
  bool ProvidesAuthToken() const override { return true; }
  bool ProvidesFriends() const override { return false; }

  Task<bool> InitializeProviderAsync() override;
  void Disconnect(Action<> onDisconnected) override;
  Task<AuthSocialRequest> GetTevoAuthRequestAsync() override;
  Task<std::string> GetServerAuthCode();

 protected:
  Task<> ConnectAsync() override;

 private:
  void TakeOverLocalUser();
};

}  // namespace Tevo::Vaskor
