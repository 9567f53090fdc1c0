/*
 * Holds achievements and trophy sets as plain records. An achievement has a type and a list of
 * tiers, each pairing a goal with its reward; a trophy set lists its targets under an ID.
 */
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "meta/AchievementType.h"
#include "meta/data/RewardItemData.h"

namespace Tevo::Vaskor::Meta::Data {

struct AchievementTierData {
  static void Describe(TypeBuilder<AchievementTierData>& type);

  // Described with a minimum of 0.
  int Goal = 0;
  RewardItemData Reward;
};

struct AchievementData {
  static void Describe(TypeBuilder<AchievementData>& type);

  AchievementType Type{};
  std::vector<AchievementTierData> Tiers;
};

struct AchievementDataCollection {
  static void Describe(TypeBuilder<AchievementDataCollection>& type);

  std::vector<AchievementData> Achievements;
};

/// A set of trophies, named like the achievement that asks for it.
struct TrophyData {
  static void Describe(TypeBuilder<TrophyData>& type);

  std::string Id;
  std::vector<std::string> Targets;
};

struct TrophyDataCollection {
  // The result belongs to this collection and must not outlive it.
  const TrophyData* GetDataById(std::string_view id) const;
  static void Describe(TypeBuilder<TrophyDataCollection>& type);

  std::vector<TrophyData> Sets;
};

}  // namespace Tevo::Vaskor::Meta::Data
