#pragma once

#include "account/players/MetaPlayer.h"

namespace Tevo::Vaskor {

class FriendMetaPlayer : public LeaderboardMetaPlayer {
 public:
  static void Describe(TypeBuilder<FriendMetaPlayer>& type);

  /// A name that was found is kept; an empty one is asked for again.
  void FetchName(Action<std::string> onNameFetched) override;
  void SetDummyName(std::string dummyName) { _name = std::move(dummyName); }
  void SetMetrics(const FriendMetrics& metrics);

  std::int64_t RunsSinceLastCollect() const { return Runs - LastClaimedRuns; }
  bool IsReadyToCollect(int runsNeeded) const { return !IsMe && RunsSinceLastCollect() >= runsNeeded; }

  int Runs = 0;
  /// `Runs`, as it was when the local player last collected the reward for this friend's runs.
  std::int64_t LastClaimedRuns = 0;

 private:
  std::string _name;
};

}  // namespace Tevo::Vaskor
