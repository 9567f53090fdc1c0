/*
 * Declares the messages that ask for, replace and identify friends by social provider. Requests
 * start with the provider None, so the sender has to set a real one.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "account/players/FriendMetaPlayer.h"
#include "account/records/ServiceResponse.h"

namespace Tevo::Vaskor {

using SocialID = MetaPlayerSocialID;

struct SocialProviderRequest {
  static void Describe(TypeBuilder<SocialProviderRequest>& type);

  SocialProviderID provider = SocialProviderID::None;
};

struct SocialIDRequest : SocialProviderRequest {
  static void Describe(TypeBuilder<SocialIDRequest>& type);

  std::string id;
};

/// Replaces the player's friends at one service; an empty list drops them all.
struct BefriendPlayersRequest {
  static void Describe(TypeBuilder<BefriendPlayersRequest>& type);

  std::vector<std::string> ids;
  SocialProviderID provider = SocialProviderID::None;
};

struct GetFriendsResponse : MetaResponse {
  // Drops null entries so that readers can use each friend without a check. The total stays as
  // received: three entries with one null leave two friends, and total is not lowered.
  void OnAfterDeserialize() { std::erase(friends, nullptr); }
  static void Describe(TypeBuilder<GetFriendsResponse>& type);

  std::vector<std::shared_ptr<FriendMetaPlayer>> friends;
  int total = 0;
};

struct WhoAmIResponse : MetaResponse {
  static void Describe(TypeBuilder<WhoAmIResponse>& type);

  std::string uid;
  std::vector<SocialID> socialIds;
};

}  // namespace Tevo::Vaskor
