/*
 * Counts what a player has collected in the season, word and character hunts. The last two share
 * the cursor of LetterHuntState: the word is complete when GetCurrentLetter finds no letter at the
 * index, and IncrementLetterIndex reports that moment. The Describe methods name what is saved.
 * The current word, its reward and the time of the next word are not among it, so they must be set
 * again after a load.
 */
#include "meta/profile/HuntStates.h"

#include "core/time/DateTimeCache.h"
#include "meta/Describing.h"
#include "meta/IGameState.h"
#include "platform/maths/Scalar.h"
#include "platform/text/Unicode.h"

namespace Tevo::Vaskor {

void SeasonHuntState::Describe(TypeBuilder<SeasonHuntState>& type) {
  type.Field("tokensThisSeason", &SeasonHuntState::TokensPickedUpThisSeason, MinimumValue{0});
  type.Field("highestRewardThisSeason", &SeasonHuntState::HighestRewardLevelsReceivedThisSeason, MinimumValue{0});
  type.Field("thisSeasonTimeSlotId", &SeasonHuntState::ThisSeasonTimeSlotId);
  type.Field("claimedAsFallbackRewards", &SeasonHuntState::ClaimedAsFallbackRewards);
  type.Field("thisSeasonOccurrence", &SeasonHuntState::ThisSeasonOccurrence);
}

std::optional<char32_t> LetterHuntState::GetCurrentLetter() const {
  if (!CurrentWord) return std::nullopt;
  std::string_view rest = *CurrentWord;
  // The index counts code points, not bytes, so a letter of several bytes moves it by one.
  // TakeCodePoint shortens the rest at each turn, which ends the loop.
  for (int index = 0; !rest.empty(); ++index)
    if (const char32_t letter = TakeCodePoint(rest); index == CurrentLetterIndex) return letter;
  return std::nullopt;
}

bool LetterHuntState::IncrementLetterIndex() {
  // In a word of three letters, index 2 becomes 3 and the result is true. Without a word the
  // result is true as well.
  ++CurrentLetterIndex;
  return !GetCurrentLetter();
}

int WordHuntState::TimeLeftToNextWord() const {
  return TruncateToInt(DateTimeCache::TimeUntil(NextWordTime).TotalSeconds());
}

void WordHuntState::IncrementStreak() {
  ++CurrentStreak;
  if (const auto state = IGameState::Current()) state->RecordWordStreak(CurrentStreak);
}

void WordHuntState::Describe(TypeBuilder<WordHuntState>& type) {
  type.Field("lastCheckedWorkIndex", &WordHuntState::LastCheckedWordIndex, MinimumValue{0});
  type.Field("currentStreak", &WordHuntState::CurrentStreak, MinimumValue{0});
  type.Field("currentLetterIndex", &WordHuntState::CurrentLetterIndex, MinimumValue{0});
}

void CharacterHuntState::IncrementWordIndex(int cap) {
  // With a cap of 5, index 4 becomes 5, while 5 stays and keeps its letters. An index of 7 drops
  // to 5 and starts its letters anew.
  const int next = CurrentWordIndex < cap ? CurrentWordIndex + 1 : cap;
  if (next == CurrentWordIndex) return;
  CurrentWordIndex = next;
  CurrentLetterIndex = 0;
}

int CharacterHuntState::DequeueNextPendingCharacterReward() {
  if (PendingCharacterRewards.empty()) return -1;
  const int oldest = PendingCharacterRewards.front();
  PendingCharacterRewards.erase(PendingCharacterRewards.begin());
  return oldest;
}

void CharacterHuntState::Describe(TypeBuilder<CharacterHuntState>& type) {
  type.Field("currentOccurrence", &CharacterHuntState::CurrentOccurrence, MinimumValue{0});
  type.Field("currentWordIndex", &CharacterHuntState::CurrentWordIndex, MinimumValue{0});
  type.Field("currentLetterIndex", &CharacterHuntState::CurrentLetterIndex, MinimumValue{0});
  type.Field("pendingCharacterRewards", &CharacterHuntState::PendingCharacterRewards);
}

}  // namespace Tevo::Vaskor
