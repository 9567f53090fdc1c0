#pragma once

#include <memory>

#include "core/channels/EventChannel.h"
#include "meta/AchievementType.h"
#include "meta/data/RewardItemData.h"

namespace Tevo::Vaskor {

/// How far the player has come with one achievement. Goal and reward are those of the tier being worked on.
struct Achievement {
  static constexpr int MaximumTiers = 4;

  /// From 0 to 1; 0 without a goal.
  float ProgressRatio() const;
  /// Its reward can be collected, or there is none left.
  bool IsTierCompleted() const;
  bool IsAchievementCompleted() const { return CurrentTier >= MaximumTiers; }
  bool IsLastTier() const { return CurrentTier == MaximumTiers - 1; }

  /// Negative when this one is shown first: what can be collected, then the furthest, and the finished ones last.
  int CompareTo(const Achievement& other) const;

  AchievementType Type{};
  int Goal = 0;
  int Progress = 0;
  /// Counts from 0, and is MaximumTiers once all are collected.
  int CurrentTier = 0;
  Meta::Data::RewardItemData NextReward;
  /// That this tier's goal is reached has been announced.
  bool Notified = false;
};

class EventChannelAchievement : public Common::EventChannelOf<std::shared_ptr<Achievement>> {};

}  // namespace Tevo::Vaskor
