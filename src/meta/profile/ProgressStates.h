#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "meta/fwd.h"
#include "platform/text/Clock.h"

namespace Tevo::Vaskor {

struct TopRunState {
  static void Describe(TypeBuilder<TopRunState>& type);

  bool HasUnclaimedTopRunReward = false;
  std::optional<std::string> CurrentCountry;
  std::optional<std::string> NextCountry;
  /// The best in the current tournament.
  std::int64_t CurrentScore = 0;
  /// The week of that score; 0 when unknown.
  int CurrentWeek = 0;
};

struct MissionEntry {
  static void Describe(TypeBuilder<MissionEntry>& type);

  int Goal = 0;
  int Progress = 0;
  bool Completed = false;
};

struct MissionState {
  static void Describe(TypeBuilder<MissionState>& type);

  int CurrentMissionSet = 0;
  std::vector<MissionEntry> ActiveMissions;
  bool IsCurrentSetCompletedOnceWithAds = false;
  /// Starts so long ago that a new player need not wait for the offer.
  DateTime CurrentCompleteWithAdsMissionSetAt = Clock::Now().AddHours(-8);
};

struct TutorialState {
  void SkipTutorialOverride() { *this = {true, Clock::Now(), true, true}; }
  void PlayTutorialOverride() { *this = {}; }
  static void Describe(TypeBuilder<TutorialState>& type);

  bool RunTutorialCompleted = false;
  /// Local time.
  DateTime TutorialCompletionTime;
  bool HoverboardAllowed = false;
  bool FinalHoverboardNudgeShown = false;
};

struct RateVaskorDantrelState {
  /// By the runs of the current profile.
  bool ShouldAskForRating() const;
  static void Describe(TypeBuilder<RateVaskorDantrelState>& type);

  int AskAfterRunNumber = 10;
  bool HasRated = false;
  bool NeverAskForRating = false;
};

}  // namespace Tevo::Vaskor
