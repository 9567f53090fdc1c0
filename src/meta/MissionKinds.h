/*
 * Classifies missions by what they count, under which conditions they count, and how they were
 * completed. Conditions are single bits that combine with the operator below, while targets and
 * completions hold one value at a time.
 */
#pragma once

namespace Tevo::Vaskor {

/// What a mission counts. Numbers and names are stored, the misspelt one too.
enum class MissionTarget {
  // Values follow from position: Jump is 12 and JumpTrains 13, so an entry inserted between them
  // would shift JumpTrains and everything after it.
  None,
  BeatHighScore,
  BuyMysteryBox,
  BoardTrain,
  CollectCoins,
  CollectHeadstarts,
  CollectHoverboards,
  CollectKeys,
  CollectScore,
  CollectScoreBoosters,
  CompleteWords,
  DodgeBarriers,
  Jump,
  JumpTrains,
  LoseBefore,
  PickupCoins,
  PickupJetpacks,
  PickupKeys,
  PickupMagnets,
  PickupMysteryBoxes,
  PickupPogoSticks,
  PickupPowerups,
  PickupScoreMultiplers,
  PickupSneakers,
  PickupWordTokens,
  Roll,
  SkipMissions,
  SpendCoins,
  SpendHeadstarts,
  SpendHoverboards,
  SpendKeys,
  SpendScoreBoosters,
  StayInLane,
  StumbleIntoBarriers,
  StumbleIntoBushes,
  StumbleIntoLights,
  StumbleIntoTrains,
};

/// Flags under which a mission counts.
enum class MissionCondition {
  None = 0,
  Exactly = 1 << 0,
  SingleRun = 1 << 1,
  OnLeftLane = 1 << 2,
  OnMiddleLane = 1 << 3,
  OnRightLane = 1 << 4,
  WithJetpack = 1 << 5,
  WithMagnet = 1 << 6,
  WithPogoStick = 1 << 7,
  WithSneakers = 1 << 8,
  WithScoreBooster = 1 << 9,
  WithoutCoins = 1 << 10,
  WithoutJumps = 1 << 11,
  WithoutRolls = 1 << 12,
  WithoutPowerups = 1 << 13,
  WithoutScoreBooster = 1 << 14,
};

// A scoped enum has no built-in |, hence the casts: OnLeftLane | WithJetpack is 4 | 32 = 36.
constexpr MissionCondition operator|(MissionCondition a, MissionCondition b) {
  return MissionCondition(static_cast<int>(a) | static_cast<int>(b));
}

enum class MissionCompletion { Incomplete, Objective, Purchase, Video };

}  // namespace Tevo::Vaskor
