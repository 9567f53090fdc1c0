#pragma once

#include <optional>

#include "account/social/SocialProvider.h"
#include "platform/services/SignIn.h"

namespace Tevo::Vaskor {

/// A service that cannot be signed out of, and that is no longer offered to a player who has said no twice.
class GameCenterSocialProvider : public SocialProvider {
 public:
  static constexpr std::string_view TimesCancelledKey = "gameCenterTimesCancelled";
  static constexpr int TimesAllowedCancel = 2;

  Vaskor::SocialProviderID SocialProviderID() const override { return SocialProviderID::GameCenter; }
  std::string PrettySocialProviderID() const override { return "Game Center"; }
  bool IsAvailableOnPlatform() const override;
  bool IsAllowed() const override;
  bool ProvidesAuthToken() const override { return true; }
  bool ProvidesFriends() const override { return false; }

  Task<bool> InitializeProviderAsync() override;
  void Disconnect(Action<> onDisconnected) override;
  /// Without a signature the credential is the bare id, which the backend refuses.
  Task<AuthSocialRequest> GetTevoAuthRequestAsync() override;
  Task<SocialFriends> GetFriendsAsync() override;
  void ReportAchievementProgress(const std::string& achievementId, double progress, Action<bool> onReported) override;

  /// Replaces `identitySignatureValues`, and logs how that went.
  Task<bool> GetIdentityAsync();
  std::optional<GameCenterCredential> identitySignatureValues;

 protected:
  Task<> ConnectAsync() override;
  Task<std::string> RequestNameAsync(std::string userId) override;
  /// The service has one picture for all sizes.
  Task<Handle<Texture>> RequestProfileImageAsync(std::string userId, int size) override;

 private:
  Task<std::optional<SignInUser>> LoadUserAsync(std::string userId);
  /// Gives the reason when it fails.
  Task<std::optional<std::string>> GenerateIdentityVerificationSignature();

  int _timesCancelled = 0;
  bool _cancelledNow = false;
};

}  // namespace Tevo::Vaskor
