/*
 * Plays the live version of the word, character and season hunts on state kept in the profile.
 * Refreshing picks the current word and reward, each letter pickup advances an index, and a
 * finished word pays into the wallet of the current run. The character hunt depends on a live
 * event: ApplyEventData must supply the character set before there is anyone to hunt. Pickups,
 * skips and redemptions end with a local save.
 */
#include "controllers/goals/HuntsMetaController.h"

#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "core/dates/TimeLeft.h"
#include "meta/Lookup.h"
#include "platform/console/Console.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

void HuntsMetaController::RefreshWordHunt() {
  const Meta::Data::WordHuntData& data = WordHuntData();
  Vaskor::WordHuntState& state = WordHuntState();
  if (data.Words.empty()) {
    state.CurrentWord.reset();
    return Console::WriteWarning("The game data has no words to hunt.");
  }

  const TimeSlotStatus status = Manager.SchedulerController().GetTimeSlotStatus(data.TimeSlot);
  // Words repeat in a cycle: with 5 words, occurrence 12 takes index 2.
  state.CurrentWord = ToLower(data.Words[status.Occurrence % data.Words.size()]);
  state.NextWordTime = status.EndTime;
  if (status.Happening && TimeLeft(status.Occurrence - state.LastCheckedWordIndex, 1) <= 0) {
    // The streak survives only if the last checked occurrence directly precedes this one: after
    // 10, occurrence 11 keeps it and 12 resets it.
    if (status.Occurrence - 1 > state.LastCheckedWordIndex) state.CurrentStreak = 0;
    state.CurrentLetterIndex = 0;
    state.LastCheckedWordIndex = status.Occurrence;
  }
  const RewardList& rewards = data.RewardProgression;
  state.CurrentReward.reset();
  // A streak beyond the list stays on the last reward: with 5 rewards, a streak of 7 takes index
  // 4.
  if (!rewards.empty()) state.CurrentReward = rewards[std::min<std::size_t>(state.CurrentStreak, rewards.size() - 1)];

  SaveLocally();
  Console::WriteInfo("Word of the day is {0}! Letters captured: {1}", state.CurrentWord, state.CurrentLetterIndex);
}

void HuntsMetaController::WordHuntLetterPickedUp() {
  Vaskor::WordHuntState& state = WordHuntState();
  if (state.HasCompletedWordHunt()) return;
  const bool isComplete = state.IncrementLetterIndex();
  WordLetterUpdated.Raise();
  if (isComplete) {
    // Pays the reward chosen at the last refresh, so the streak increase below does not alter this
    // payment.
    PayIntoRun(state, RewardOrigin::WordHunt);
    state.IncrementStreak();
    WordHuntCompleted.Raise();
  }
  SaveLocally();
}

void HuntsMetaController::PayIntoRun(const LetterHuntState& hunt, RewardOrigin origin) {
  // The amount goes to the temporary run wallet, not straight to the player's own. A hunt without
  // a reward pays nothing.
  if (hunt.CurrentReward)
    Manager.RewardsController().AddRewardToWallet(*hunt.CurrentReward, CurrentProfile().TemporaryRunWallet, origin);
}

void HuntsMetaController::ApplyEventData(const CharacterSetSelectionData& selection, int occurrence,
                                         const std::string& eventId) {
  if (occurrence != CharacterHuntState().CurrentOccurrence) {
    // Clears everything from the earlier occurrence, including character rewards that are still
    // pending.
    CharacterHuntState() = {};
    CharacterHuntState().CurrentOccurrence = occurrence;
    SaveLocally();
  }
  // The set and the event id have to be in place before the refresh, which reads both.
  BuildCharacterSet(selection);
  _characterHuntEventId = eventId;
  RefreshCharacterHunt();
}

void HuntsMetaController::BuildCharacterSet(const CharacterSetSelectionData& selection) {
  // Cleared first, so an unknown set id leaves nobody to hunt.
  _characterHuntSet.clear();
  const auto set = FindBy(CharacterHuntData().Sets, &CharacterSetData::ID, selection.Set);
  if (!set) return;
  const std::shared_ptr<CharacterSetData> fillerSet = CharacterHuntData().FillerSet;
  const std::vector<std::string> fillers = fillerSet ? fillerSet->Characters : std::vector<std::string>();
  // Empty places in the set are filled in turn from this index. With fillers A, B and C and index
  // 2, two empty places become C and A. Without fillers, empty places are dropped and the set gets
  // shorter.
  std::size_t nextFiller = std::max(selection.Index, 0);
  for (const std::string& id : set->Characters) {
    if (!id.empty())
      _characterHuntSet.push_back(id);
    else if (!fillers.empty())
      _characterHuntSet.push_back(fillers[nextFiller++ % fillers.size()]);
  }
}

void HuntsMetaController::RefreshCharacterHunt() {
  Vaskor::CharacterHuntState& state = CharacterHuntState();
  // An index outside the set leaves the word empty.
  state.CurrentWord.reset();
  if (state.CurrentWordIndex >= 0 && state.CurrentWordIndex < std::ssize(_characterHuntSet))
    state.CurrentWord = _characterHuntSet[state.CurrentWordIndex];
  state.CurrentReward = CharacterHuntData().Reward;

  if (!state.HasCompletedHunt()) {
    const DateTime end = Manager.LiveEventsController().GetTimeStatusForEvent(_characterHuntEventId).EndTime;
    Manager.CharactersController().AddCharacterNotification(*state.CurrentWord, UINotificationType::Event, end);
  }
  Manager.CharactersController().ForceRefreshAvailableCharacters();
}

void HuntsMetaController::CharacterHuntLetterPickedUp() {
  Vaskor::CharacterHuntState& state = CharacterHuntState();
  if (state.HasCompletedHunt()) return;
  const bool isComplete = state.IncrementLetterIndex();
  CharacterLetterUpdated.Raise();
  if (isComplete) {
    // Copied now, because moving on replaces the current word.
    _lastCharacterCompleted = *state.CurrentWord;
    PayIntoRun(state, RewardOrigin::CharacterEventHunt);
    // Records the finished character's index before it advances.
    state.PendingCharacterRewards.push_back(state.CurrentWordIndex);
    MoveOnToNextCharacter();
    // Listeners already see the next character as current; the finished one is in
    // LastCharacterCompleted.
    CharacterHuntCompleted.Raise();
  }
  SaveLocally();
}

void HuntsMetaController::CharacterHuntCharacterSkipped() {
  Vaskor::CharacterHuntState& state = CharacterHuntState();
  if (state.HasCompletedHunt()) return;
  // There is no character after the last one, so collecting all its letters completes the hunt.
  while (!state.HasCompletedHunt()) state.IncrementLetterIndex();
  MoveOnToNextCharacter();
  SaveLocally();
}

void HuntsMetaController::MoveOnToNextCharacter() {
  // Must run while CurrentWord still names the old character. Callers make sure that the hunt had
  // a word.
  Manager.CharactersController().RemoveCharacterNotification(*CharacterHuntState().CurrentWord,
                                                             UINotificationType::Event);
  // Passes the last valid index. The size is cast before subtracting, so an empty set gives -1
  // instead of wrapping round.
  CharacterHuntState().IncrementWordIndex(static_cast<int>(_characterHuntSet.size()) - 1);
  RefreshCharacterHunt();
}

int HuntsMetaController::TokensLeftInPool() const {
  const std::shared_ptr<SeasonPartData> part = CurrentSeasonPart();
  // The part's total is compared with the tokens of the whole season, so it has to be cumulative:
  // a total of 50 with 45 picked up leaves 5.
  return part ? part->TotalTokens - SeasonHuntState().TokensPickedUpThisSeason : 0;
}

void HuntsMetaController::SeasonTokenPickedUp() {
  BaseHuntsMetaController::SeasonTokenPickedUp();
  SaveLocally();
}

RewardList HuntsMetaController::RedeemAllSeasonHuntRewards() {
  RewardList granted = BaseHuntsMetaController::RedeemAllSeasonHuntRewards();
  // One save after the loop covers all the grants, and it also happens when nothing was due.
  SaveLocally();
  return granted;
}

}  // namespace Tevo::Vaskor
