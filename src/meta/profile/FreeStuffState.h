#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "meta/data/RewardItemData.h"
#include "platform/base/Dictionary.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor {

struct MiniOfferViewState {
  static void Describe(TypeBuilder<MiniOfferViewState>& type);

  int Views = 0;
  /// The day of the month on which they were counted.
  int Day = 0;
};

struct FreeStuffState {
  /// Starts the count anew on a new day. A counted offer that the catalogue no longer has is not available.
  bool CheckIfMiniOfferAvailable(std::string_view rewardId);
  /// Counts only for an offer that was checked before.
  void IncrementMiniOffersWatched(std::string_view rewardId);
  static void Describe(TypeBuilder<FreeStuffState>& type);

  /// By the id of a mini offer's reward, and by the placement of other adverts that have a daily limit.
  Dictionary<std::string, MiniOfferViewState> MiniOfferViewStates;
  std::vector<std::string> SocialMediaLinksClicked;
  DateTime LastCollectedFreeLootboxTime;
  /// Drawn once and kept until it is claimed.
  std::optional<Meta::Data::RewardItemData> DailyVideoRewardToClaimFromLootbox;
  bool FreeTokenBoxClaimed = false;
};

}  // namespace Tevo::Vaskor
