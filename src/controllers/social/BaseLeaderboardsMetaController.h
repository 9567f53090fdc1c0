#pragma once

#include "account/players/FriendMetaPlayer.h"
#include "controllers/BaseMetaController.h"
#include "meta/data/ServiceData.h"

namespace Tevo::Vaskor {

/// A made-up rival, for a player without friends.
class DefaultLeaderboardMetaPlayer final : public LeaderboardMetaPlayer {
 public:
  void FetchName(Action<std::string> onNameFetched) override { onNameFetched(Name); }

  std::string Name;
};

/// The leaderboard among friends, and the coins for their runs.
class BaseLeaderboardsMetaController : public BaseMetaController {
 public:
  using Rows = std::vector<std::shared_ptr<LeaderboardMetaPlayer>>;

  BaseLeaderboardsMetaController(GameStateManager& manager, YelkoLocalStorage& localStorage,
                                 BaseFriendsMetaController& friendsMetaController)
      : BaseMetaController(manager, localStorage), FriendsMetaController(friendsMetaController) {}

  const Meta::Data::LeaderboardsData& LeaderboardsData() const { return *DataManager().Leaderboards(); }
  /// The friends, or the made-up rivals when there are none, and then the player. Sorted, the best comes first.
  Rows GetLeaderboards(bool sorted) const;
  std::shared_ptr<FriendMetaPlayer> GetMe() const;
  Rows GetDefaultLeaderboardEntries() const;

  virtual int FriendRunsNeeded() const = 0;
  virtual void CollectFriendRun(FriendMetaPlayer& friendMetaPlayer) = 0;

  Event<int> CollectedCoinsFromFriend;
  BaseFriendsMetaController& FriendsMetaController;
};

}  // namespace Tevo::Vaskor
