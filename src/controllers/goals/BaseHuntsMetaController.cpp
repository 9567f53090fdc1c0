/*
 * Runs the season token hunt: it finds the active season, counts tokens, announces reached rewards
 * and grants them. Picking up a token merely announces a reward; granting happens in the redeem
 * methods, which compare the token count with the highest step already paid. Both numbers live in
 * the profile, while the active season and its start are set by RefreshSeasonHunt, which therefore
 * has to run before the other season methods give useful answers.
 */
#include "controllers/goals/BaseHuntsMetaController.h"

#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "platform/console/Console.h"
#include "platform/maths/Scalar.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

void BaseHuntsMetaController::RefreshHunts() {
  RefreshWordHunt();
  RefreshSeasonHunt();
}

bool BaseHuntsMetaController::IsCurrentHuntCharacter(std::string_view characterId) const {
  // The completion check must come first, because CurrentWord is optional and is dereferenced
  // after it.
  return !CharacterHuntState().HasCompletedHunt() && EqualsIgnoringCase(*CharacterHuntState().CurrentWord, characterId);
}

std::shared_ptr<SeasonHuntData> BaseHuntsMetaController::CurrentSeasonHuntData() const {
  const std::shared_ptr<SeasonHuntData> season = FindSeasonByClock();
  if (!season) Console::WriteWarning("Cannot find a current season hunt! Returning null");
  return season;
}

std::shared_ptr<SeasonHuntData> BaseHuntsMetaController::FindSeasonByClock() const {
  // If several seasons overlap, the first in the catalogue wins.
  for (const auto& season : DataManager().Hunts()->SeasonHunts)
    if (Manager.SchedulerController().GetTimeSlotStatus(season->TimeSlot).Happening) return season;
  return nullptr;
}

std::shared_ptr<SeasonHuntData> BaseHuntsMetaController::FindSeasonOfProfile() const {
  const auto isOfProfile = [this](const std::shared_ptr<SeasonHuntData>& season) {
    return season && season->TimeSlot && season->TimeSlot->ID == SeasonHuntState().ThisSeasonTimeSlotId;
  };
  for (const auto& season : DataManager().Hunts()->SeasonHunts)
    if (isOfProfile(season)) return season;
  return isOfProfile(_activeSeasonHunt) ? _activeSeasonHunt : nullptr;  // New game data may have dropped it.
}

bool BaseHuntsMetaController::IsOver(const SeasonHuntData& season) const {
  const TimeSlotStatus status = Manager.SchedulerController().GetTimeSlotStatus(season.TimeSlot);
  // A season can repeat in the same slot: if occurrence 2 was played and the slot now reports 3,
  // the played one is over although the slot is happening. A negative number skips this
  // comparison.
  const int played = SeasonHuntState().ThisSeasonOccurrence;
  return !status.Happening || (played >= 0 && status.Occurrence != played);
}

bool BaseHuntsMetaController::HasSeasonChanged() const {
  return _activeSeasonHunt ? IsOver(*_activeSeasonHunt) : FindSeasonByClock() != nullptr;
}

// It starts from the season that the profile names, which may have ended while the game was closed.
void BaseHuntsMetaController::RefreshSeasonHunt() {
  _activeSeasonHunt = FindSeasonOfProfile();
  if (!_activeSeasonHunt || IsOver(*_activeSeasonHunt)) {
    // Has to precede the reset below, which wipes the token count that these rewards are based on.
    if (_activeSeasonHunt) RedeemAllSeasonHuntRewards();
    _activeSeasonHunt = CurrentSeasonHuntData();
    // The old counts stay in the profile here. A later refresh can find that season again, but
    // steps already noted as received are skipped.
    if (!_activeSeasonHunt) return;
    SeasonHuntState() = {.ThisSeasonTimeSlotId = _activeSeasonHunt->TimeSlot->ID};
  }
  const TimeSlotStatus status = Manager.SchedulerController().GetTimeSlotStatus(_activeSeasonHunt->TimeSlot);
  SeasonHuntState().ThisSeasonOccurrence = status.Occurrence;
  _seasonStart = status.StartTime;
}

double BaseHuntsMetaController::SeasonDay() const {
  return (Manager.SchedulerController().CurrentTime() - _seasonStart).TotalDays();
}

std::shared_ptr<SeasonPartData> BaseHuntsMetaController::CurrentSeasonPart() const {
  // The fraction is cut off, so day 2.9 asks for the part at day 2.
  return _activeSeasonHunt ? _activeSeasonHunt->GetPartAt(TruncateToInt(SeasonDay())) : nullptr;
}

std::shared_ptr<SeasonHuntRewardData> BaseHuntsMetaController::GetNextAllowedRewardData() const {
  return GetNextAllowedRewardData(SeasonDay());
}

std::shared_ptr<SeasonHuntRewardData> BaseHuntsMetaController::GetNextAllowedRewardData(double currentDay) const {
  if (!_activeSeasonHunt) return nullptr;
  const auto& parts = _activeSeasonHunt->SeasonParts;
  // The end day is exclusive: with parts ending on days 7 and 14, day 6.9 falls in the first and
  // day 7.0 in the second.
  const auto part = std::ranges::find_if(parts, [&](const auto& candidate) { return currentDay < candidate->EndDay; });
  if (part == parts.end()) return nullptr;
  const int tokens = SeasonHuntState().TokensPickedUpThisSeason;
  // With 30 tokens, a part total of 50 and steps at 20, 40 and 60, this gives the step at 40. Once
  // 40 tokens are reached, the step at 60 lies above the total and the result is null.
  for (const auto& reward : _activeSeasonHunt->GetRewards())
    if (tokens < reward->TokensRequired && reward->TokensRequired <= (*part)->TotalTokens) return reward;
  return nullptr;
}

void BaseHuntsMetaController::SeasonTokenPickedUp() {
  // Taken before the count goes up. At 39 tokens the step at 40 is still ahead; after the
  // increment it would no longer be found.
  const std::shared_ptr<SeasonHuntRewardData> next = GetNextAllowedRewardData();
  const int tokens = ++SeasonHuntState().TokensPickedUpThisSeason;
  if (next && next->TokensRequired == tokens) {
    const auto track = _activeSeasonHunt->GetRewards();
    // The search compares pointers, so the track must hold the same object that was returned as
    // next.
    const int place = static_cast<int>(std::ranges::find(track, next) - track.begin()) + 1;
    bool isFallback = false;
    // Stored before the events are raised, so that listeners can read it through
    // NewSeasonHuntReward.
    _newSeasonHuntReward = GetActualSeasonHuntReward(*next, isFallback);
    SeasonHuntRewardGiven.Raise();
    SeasonHuntPartCompleted.Raise(tokens, place);
  }
  if (!HasTokensLeftInPool()) SeasonHuntOutOfTokens.Raise();
}

std::optional<RewardItemData> BaseHuntsMetaController::GetActualSeasonHuntReward(const SeasonHuntRewardData& reward,
                                                                                 bool& isFallback) const {
  isFallback = !Manager.RewardsController().IsRewardAvailable(reward.Reward);
  return isFallback ? reward.FallbackReward : reward.Reward;
}

bool BaseHuntsMetaController::IsSeasonHuntReward(RewardType type, std::string_view id) const {
  if (!_activeSeasonHunt) return false;
  return std::ranges::any_of(_activeSeasonHunt->GetRewards(), [&](const auto& step) {
    // Only the text before the separator is compared, so an outfit reward matches its character.
    // An ID without a separator is compared whole.
    const std::string_view whole = step->Reward.ID;
    return step->Reward.Type == type && whole.substr(0, whole.find(CharacterOutfitIdentifier::StringSeparator)) == id;
  });
}

std::optional<RewardItemData> BaseHuntsMetaController::RedeemNextSeasonHuntReward() {
  if (!_activeSeasonHunt) return std::nullopt;
  Vaskor::SeasonHuntState& state = SeasonHuntState();
  for (const auto& step : _activeSeasonHunt->GetRewards()) {
    // Stopping here relies on the steps being sorted by rising token requirement.
    if (state.TokensPickedUpThisSeason < step->TokensRequired) break;
    // With 45 tokens, steps at 20, 40 and 60, and 20 already received, the step at 20 is skipped
    // and 40 is granted. The next call stops at 60 and returns nothing.
    if (step->TokensRequired <= state.HighestRewardLevelsReceivedThisSeason) continue;

    bool isFallback = false;
    const std::optional<RewardItemData> reward = GetActualSeasonHuntReward(*step, isFallback);
    // Noted first, because granting may save.
    state.HighestRewardLevelsReceivedThisSeason = step->TokensRequired;
    // A step with neither an available reward nor a fallback stays noted as received, and the
    // search goes on.
    if (!reward) continue;
    if (isFallback) state.ClaimedAsFallbackRewards.push_back(step->TokensRequired);
    Manager.RewardsController().AddRewardToWallet(*reward, RewardOrigin::SeasonHunt);
    return reward;
  }
  return std::nullopt;
}

RewardList BaseHuntsMetaController::RedeemAllSeasonHuntRewards() {
  // The loop ends because each grant raises the highest received step.
  RewardList granted;
  while (const std::optional<RewardItemData> reward = RedeemNextSeasonHuntReward()) granted.push_back(*reward);
  return granted;
}

}  // namespace Tevo::Vaskor
