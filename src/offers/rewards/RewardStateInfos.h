#pragma once

#include <memory>
#include <optional>
#include <string>

#include "meta/data/RewardItemData.h"
#include "ui/navigation/NavigationContext.h"

namespace Tevo::Vaskor {

/// The payload of every reward screen.
struct RewardSliceStateInfo : UI::StateInfo {
  Meta::Data::RewardItemData RewardData;
  /// Where the screen leads when it closes. Without one it goes back.
  Handle<UI::ViewConfig> NextView;
  /// Runs after the screen has navigated away.
  Action<> CloseCallback;
  /// Which of how many rewards in a row it is, from 1.
  int Number = 1, Count = 1;
};

/// The payload of the screen that names a reward, on top of the one that shows it.
struct RewardDetailsStateInfo : UI::StateInfo {
  Meta::Data::RewardItemData Reward;
  /// Counts in place of the reward's own.
  std::optional<int> Multiplier;
};

/// The payload of the popup that lists what a box can hold.
struct LootTableContentPopupStateInfo : UI::StateInfo {
  std::shared_ptr<Meta::Data::LootBoxData> LootBoxData;
};

/// Goes with a loot box that waits in a queue.
struct OpenLootboxStateInfo : UI::StateInfo {
  /// Opens all boxes of the origin, one after another.
  bool GoThroughQueue = true;
  Meta::Data::RewardOrigin Origin = Meta::Data::RewardOrigin::Default;
};

/// Goes with a loot box that was earned by collecting a character's name.
struct CharacterHuntRewardStateInfo : UI::StateInfo {
  int NameIndex = 0;
  /// Empty when the hunt no longer knows it.
  std::string CharacterName;
};

}  // namespace Tevo::Vaskor
