#pragma once

#include "account/social/SocialProvider.h"
#include "platform/services/SignIn.h"

namespace Tevo::Vaskor {

/// The one service that gives friends. Names, friends and pictures come from its graph.
class FacebookSocialProvider : public SocialProvider {
 public:
  Vaskor::SocialProviderID SocialProviderID() const override { return SocialProviderID::Facebook; }
  std::string PrettySocialProviderID() const override { return "Facebook"; }
  bool ProvidesAuthToken() const override { return true; }
  bool ProvidesFriends() const override { return true; }

  Task<bool> InitializeProviderAsync() override;
  void Disconnect(Action<> onDisconnected) override;
  Task<AuthSocialRequest> GetTevoAuthRequestAsync() override;
  Task<SocialFriends> GetFriendsAsync() override;

 protected:
  Task<> ConnectAsync() override;
  /// The id stands in for a name that cannot be had.
  Task<std::string> RequestNameAsync(std::string userId) override;
  Task<Handle<Texture>> RequestProfileImageAsync(std::string userId, int size) override;

 private:
  void BeginSession();
  Task<> LearnName();
};

}  // namespace Tevo::Vaskor
