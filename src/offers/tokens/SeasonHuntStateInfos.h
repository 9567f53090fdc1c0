#pragma once

#include <optional>

#include "meta/data/RewardItemData.h"
#include "ui/navigation/NavigationContext.h"

namespace Tevo::Vaskor {

/// For the season hunt's track.
struct SeasonHuntWidgetStateInfo : UI::StateInfo {
  /// The track scrolls there when it is shown.
  std::optional<Meta::Data::RewardItemData> AutoScrollReward;
};

/// Goes with a reward's payload to say that it comes from the season hunt.
struct SeasonHuntRewardStateInfo : UI::StateInfo {};

}  // namespace Tevo::Vaskor
