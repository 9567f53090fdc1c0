#pragma once

namespace Tevo::Vaskor {

/// Numbers and names are stored.
enum class AchievementType {
  TrophySet1,
  TrophySet2,
  CoinsFromFriends,
  OwnCharacters,
  CompleteMissions,
  CompleteDailyInRow,
  OwnBoards,
  TopRunMedal,
  PickupPowerups,
  OwnOutfits,
  ScoreNoCoinsSingleRun,
  MissionsSingleRun,
  TopRunRank1,
  SneakersActive,
  PickupCoinsSingleRun,
  PickupKeys,
  OpenMysteryBoxes,
  TopRunBeatFriends,
  ScoreNoDodgeSingleRun,
  WordysComplete,
  WordysCompleteSingleEvent,
  Jackpots,
  OpenSuperMysteryBoxes,
  TopRunRank0,
  ScoreSingleLane,
  WatchAdForKeys,
};

// How an achievement is counted. A number that names no type has none of these marks.

/// It asks for the trophy set that is named like the type.
constexpr bool IsTrophy(AchievementType type) {
  return type == AchievementType::TrophySet1 || type == AchievementType::TrophySet2;
}

constexpr bool KeepsProgressBetweenTiers(AchievementType type) {
  using enum AchievementType;
  return type == CoinsFromFriends || type == OwnCharacters || type == CompleteMissions || type == CompleteDailyInRow ||
         type == OwnBoards || type == TopRunMedal || type == OwnOutfits || type == TopRunRank1 || type == Jackpots ||
         type == TopRunRank0;
}

constexpr bool RequiresFacebook(AchievementType type) {
  return type == AchievementType::CoinsFromFriends || type == AchievementType::TopRunBeatFriends;
}

/// Progress that has not reached the goal is dropped when the run ends.
constexpr bool IsSingleRun(AchievementType type) {
  using enum AchievementType;
  return type == ScoreNoCoinsSingleRun || type == MissionsSingleRun || type == SneakersActive ||
         type == PickupCoinsSingleRun || type == ScoreNoDodgeSingleRun || type == ScoreSingleLane;
}

/// Its goals are seconds.
constexpr bool IsTimeBased(AchievementType type) { return type == AchievementType::SneakersActive; }

/// Passing the goal misses it.
constexpr bool IsTrackedExactly(AchievementType type) { return type == AchievementType::PickupCoinsSingleRun; }

}  // namespace Tevo::Vaskor
