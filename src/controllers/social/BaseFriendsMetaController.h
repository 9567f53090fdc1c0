#pragma once

#include "account/players/FriendMetaPlayer.h"
#include "controllers/BaseMetaController.h"

namespace Tevo::Vaskor {

/// The player's friends in the game, who are found through the social services. Each task gives true on success.
class BaseFriendsMetaController : public BaseMetaController {
 public:
  using BaseMetaController::BaseMetaController;

  virtual Task<bool> FetchAndCacheFriendsAsync() = 0;
  /// With all whom the linked services know.
  virtual Task<bool> BefriendAllFriendsAsync() = 0;
  virtual Task<bool> BefriendPlayersAsync(std::vector<SocialProfile> socialProfiles, SocialProviderID provider,
                                          bool refreshFriends) = 0;
  virtual Task<bool> LinkSocialIDAsync(std::string id, SocialProviderID provider) = 0;
  virtual Task<bool> UnlinkSocialIDAsync(SocialProviderID provider) = 0;

  /// As last fetched.
  std::vector<std::shared_ptr<FriendMetaPlayer>> Friends;
};

}  // namespace Tevo::Vaskor
