#pragma once

#include <optional>
#include <string>
#include <vector>

#include "meta/data/RewardItemData.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor {

struct SeasonHuntState {
  static void Describe(TypeBuilder<SeasonHuntState>& type);

  int TokensPickedUpThisSeason = 0;
  /// The tokens that the last granted reward asked for.
  int HighestRewardLevelsReceivedThisSeason = 0;
  /// The season that these counts belong to.
  std::optional<std::string> ThisSeasonTimeSlotId;
  std::vector<int> ClaimedAsFallbackRewards;
  /// Which return of a repeating season they belong to; -1 when unknown.
  int ThisSeasonOccurrence = -1;
};

/// A word that is collected letter by letter.
struct LetterHuntState {
  /// `nullopt` without a word, and once it is complete.
  std::optional<char32_t> GetCurrentLetter() const;
  /// True when that completed the word.
  bool IncrementLetterIndex();

  int CurrentLetterIndex = 0;

  // Not saved: the hunts controller fills them in after each load.
  std::optional<std::string> CurrentWord;
  std::optional<Meta::Data::RewardItemData> CurrentReward;
};

struct WordHuntState : LetterHuntState {
  bool HasCompletedWordHunt() const { return !GetCurrentLetter(); }
  /// In whole seconds; negative once the time has passed.
  int TimeLeftToNextWord() const;
  /// Also tells the achievements.
  void IncrementStreak();
  static void Describe(TypeBuilder<WordHuntState>& type);

  int LastCheckedWordIndex = 0;
  int CurrentStreak = 0;
  /// Local time; not saved.
  DateTime NextWordTime;
};

struct CharacterHuntState : LetterHuntState {
  bool HasCompletedHunt() const { return !GetCurrentLetter(); }
  /// Starts on the next name. At the cap nothing changes.
  void IncrementWordIndex(int cap);
  /// -1 when none is pending.
  int DequeueNextPendingCharacterReward();
  static void Describe(TypeBuilder<CharacterHuntState>& type);

  int CurrentOccurrence = 0;
  int CurrentWordIndex = 0;
  /// The names whose reward is earned and not yet shown, oldest first.
  std::vector<int> PendingCharacterRewards;
};

}  // namespace Tevo::Vaskor
