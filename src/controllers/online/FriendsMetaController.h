#pragma once

#include "controllers/social/BaseFriendsMetaController.h"

namespace Tevo::Vaskor {

/// Tells the backend whom the player knows at the social services, and fetches those of them who play.
class FriendsMetaController final : public BaseFriendsMetaController {
 public:
  using BaseFriendsMetaController::BaseFriendsMetaController;

  /// When it fails there are no friends until the next fetch.
  Task<bool> FetchAndCacheFriendsAsync() override;
  Task<bool> BefriendAllFriendsAsync() override;
  /// An empty list fails without a call.
  Task<bool> BefriendPlayersAsync(std::vector<SocialProfile> socialProfiles, SocialProviderID provider,
                                  bool refreshFriends) override;
  /// The caller notes the link in the profile.
  Task<bool> LinkSocialIDAsync(std::string id, SocialProviderID provider) override;
  Task<bool> UnlinkSocialIDAsync(SocialProviderID provider) override;

  Task<bool> GetFriendsAndBefriendAsync(std::shared_ptr<SocialProvider> socialProvider);
  Task<bool> RemoveFriendsFromProvider(SocialProviderID provider);

 protected:
  /// Another profile has collected other runs.
  void HandleOnProfileLoaded() override { RefreshClaimedRuns(); }

 private:
  void RefreshClaimedRuns();
  bool IsLinked(SocialProviderID provider) const;
};

}  // namespace Tevo::Vaskor
