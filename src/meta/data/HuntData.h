#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "meta/data/RewardItemData.h"

namespace Tevo::Vaskor::Meta::Data {

struct WordHuntData {
  static void Describe(TypeBuilder<WordHuntData>& type);

  /// Each occurrence has its word.
  std::shared_ptr<TimeSlotData> TimeSlot;
  std::vector<std::string> Words;
  /// By the length of the streak.
  std::vector<RewardItemData> RewardProgression;
};

struct CharacterSetData {
  static void Describe(TypeBuilder<CharacterSetData>& type);

  std::string ID;
  /// An empty id is a place for a filler.
  std::vector<std::string> Characters;
};

struct CharacterHuntData {
  static void Describe(TypeBuilder<CharacterHuntData>& type);

  std::vector<std::shared_ptr<CharacterSetData>> Sets;
  std::shared_ptr<CharacterSetData> FillerSet;
  RewardItemData Reward;
  Currency SkipCost;
};

struct SeasonHuntRewardData {
  static void Describe(TypeBuilder<SeasonHuntRewardData>& type);

  RewardItemData Reward;
  /// Given instead when the player has the reward already.
  std::optional<RewardItemData> FallbackReward;
  int TokensRequired = 0;
};

struct SeasonPartData {
  static void Describe(TypeBuilder<SeasonPartData>& type);

  /// The first day of the season that belongs to the next part.
  int EndDay = 0;
  /// How many tokens can be had by the end of this part.
  int TotalTokens = 0;
  std::vector<std::shared_ptr<SeasonHuntRewardData>> Rewards;
};

struct SeasonHuntData {
  /// Null for a season without parts.
  std::shared_ptr<SeasonPartData> GetLastPart() const { return SeasonParts.empty() ? nullptr : SeasonParts.back(); }
  bool IsLastPart(const SeasonPartData& part) const { return GetLastPart().get() == &part; }
  /// The part of a day, counted from 0. Beyond the end it warns and gives the last one.
  std::shared_ptr<SeasonPartData> GetPartAt(int day) const;
  /// The rewards of all parts, in order.
  std::vector<std::shared_ptr<SeasonHuntRewardData>> GetRewards() const;
  static void Describe(TypeBuilder<SeasonHuntData>& type);

  std::shared_ptr<TimeSlotData> TimeSlot;
  std::string SeasonTokenId;
  std::vector<std::shared_ptr<SeasonPartData>> SeasonParts;
};

struct HuntData {
  static void Describe(TypeBuilder<HuntData>& type);

  WordHuntData WordHunt;
  CharacterHuntData CharacterHunt;
  std::vector<std::shared_ptr<SeasonHuntData>> SeasonHunts;
};

}  // namespace Tevo::Vaskor::Meta::Data
