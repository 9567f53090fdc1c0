/*
 * Gives purchases away and keeps hunts and missions on the first entries of the game data. A
 * purchase changes what the player owns and only then reports success through its callback. The
 * refresh methods copy game data into the hunt state, the pickup methods move that state on and
 * raise events, and the missions are built anew for each loaded profile and each load of game
 * data. Where the data has nothing to offer, the hunt methods leave the state as it was.
 */
#include "controllers/offline/OfflineGameControllers.h"

#include "platform/console/Console.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

namespace {

// Only describes a purchase and grants nothing, so the caller must have handed over the goods
// before. The single item has the same type as the product.
PurchaseEventData GivenAway(ProductType type, std::string id) {
  return PurchaseEventData::BuildSuccess(
      std::make_shared<ProductData>(ProductData{.ProductType = type, .Items = {{std::move(id), type, 1}}}));
}

}  // namespace

// No price is looked up or taken. The callback comes last, so a screen that redraws from it
// already finds the character owned and selected.
void DummyCharactersMetaController::TryPurchaseCharacter(CharacterOutfitIdentifier id,
                                                         Action<PurchaseEventData> onPurchaseConcluded) {
  AddCharacter(id);
  SelectCharacter(id);
  RemoveGiftNotification(id);
  onPurchaseConcluded(GivenAway(ProductType::Character, id.ToString()));
}

void DummyBoardsMetaController::TryPurchaseBoardOrUpgrade(BoardUpgradeIdentifier id,
                                                          Action<PurchaseEventData> onPurchaseConcluded) {
  AddBoardOrUpgrade(id);
  UseBought(id);
  onPurchaseConcluded(GivenAway(ProductType::Hoverboard, id.ToString()));
}

void DummyCityMetaController::TryPurchaseCity(std::string cityId, Action<PurchaseEventData> onPurchaseConcluded) {
  const std::shared_ptr<MapCity> city = GetCity(cityId);
  // An unknown id is refused before anything is owned, and the callback still gets its answer.
  if (!city) return onPurchaseConcluded(PurchaseEventData::BuildNotForSale(cityId));
  SetCityPermanentlyOwned(city);
  onPurchaseConcluded(GivenAway(ProductType::City, cityId));
}

void DummyCityMetaController::HandleOnNewGameDataLoaded() {
  BaseCityMetaController::HandleOnNewGameDataLoaded();
  SelectIfNone(GetCity("newYork"));
}

void DummyHuntsMetaController::RefreshWordHunt() {
  const Meta::Data::WordHuntData& data = WordHuntData();
  // Both are needed below: the slot gives the word its end, and front() must not be called on an
  // empty list.
  if (!data.TimeSlot || data.Words.empty()) return;
  const TimeSlotStatus status = Manager.SchedulerController().GetTimeSlotStatus(data.TimeSlot);
  Console::WriteInfo("Word hunt slot starts at {0} until {1}. Today's word hunt starts at {2} and ends at {3}",
                     data.TimeSlot->StartTime, data.TimeSlot->EndTime(), status.StartTime, status.EndTime);
  Vaskor::WordHuntState& state = WordHuntState();
  state.CurrentWord = data.Words.front();
  // The word lasts as long as the slot's current window, so the next one is due when that window
  // ends.
  state.NextWordTime = status.EndTime;
  // The streak walks through the rewards and starts over: with 5 rewards, a streak of 7 gives
  // index 2. The check for an empty list also keeps the modulo from dividing by zero.
  if (const RewardList& rewards = data.RewardProgression; !rewards.empty())
    state.CurrentReward = rewards[state.CurrentStreak % rewards.size()];
}

void DummyHuntsMetaController::WordHuntLetterPickedUp() {
  // A completed word takes no more letters, so its completion is not announced twice.
  if (WordHuntState().HasCompletedWordHunt()) return;
  const bool isComplete = WordHuntState().IncrementLetterIndex();
  // The letter goes out before the completion, so listeners can show the last letter first.
  WordLetterUpdated.Raise();
  if (isComplete) WordHuntCompleted.Raise();
}

std::vector<std::string> DummyHuntsMetaController::GetCharacterSet() const {
  const auto& sets = CharacterHuntData().Sets;
  // The third set is the one used, so three must be there before index 2 may be read.
  if (sets.size() < 3) return {};
  const std::vector<std::string>& ids = sets[2]->Characters;
  // At most three ids: a set of two gives both, a set of five its first three. Without the minimum
  // the range could run past the end.
  return {ids.begin(), ids.begin() + std::min<std::size_t>(ids.size(), 3)};
}

void DummyHuntsMetaController::RefreshCharacterHunt() {
  const auto& sets = CharacterHuntData().Sets;
  if (sets.empty() || sets.front()->Characters.empty()) return;
  CharacterHuntState().CurrentWord = sets.front()->Characters.front();
  CharacterHuntState().CurrentReward = CharacterHuntData().Reward;
}

void DummyHuntsMetaController::CharacterHuntLetterPickedUp() {
  const bool isComplete = CharacterHuntState().IncrementLetterIndex();
  CharacterLetterUpdated.Raise();
  if (isComplete) CharacterHuntCompleted.Raise();
}

void DummyMissionMetaController::HandleOnProfileLoaded() {
  // Resets the state first, so that nothing from the profile before is left when the missions are
  // built.
  State() = {};
  MakeDummyMissions();
}

void DummyMissionMetaController::MakeDummyMissions() {
  // Without this, a second load of game data would add the same missions again.
  ActiveMissions.clear();
  if (const auto& story = MissionData().StorySets; !story.empty())
    for (const Meta::Data::MissionData& mission : story.front().Missions) AddActiveMission(mission, {});
  // Raised even without a story set, as the list has been emptied by then.
  ActiveMissionSetUpdated.Raise();
}

void DummyMissionMetaController::CompleteMission(std::shared_ptr<ActiveMission> mission, MissionCompletion completion) {
  // The progress is set first, so a mission with a goal of 500 stands at 500 when it is marked as
  // completed.
  mission->SetMissionProgress(mission->MissionGoal);
  mission->SetCompleted(true, completion);
}

}  // namespace Tevo::Vaskor
