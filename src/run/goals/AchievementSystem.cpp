/*
 * Keeps the progress of the achievements up to date. Initialize subscribes to the run, the
 * controllers and the trophy case. Later events either add to a progress through Advance or
 * overwrite it through SetProgress, and CheckAchievementCompletion announces a goal that is
 * reached. Types that are tracked exactly and grow through Advance are checked only when the run
 * ends. The two flags and the start time of the sneakers belong to one run, and are cleared when
 * the next begins.
 */
#include "run/goals/AchievementSystem.h"

#include "controllers/Hub.h"
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/social/BaseLeaderboardsMetaController.h"
#include "platform/maths/Scalar.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "run/goals/MissionTargetHelper.h"

namespace Tevo::Vaskor {

namespace {

// Turns the number of the current set into the missions done before it, so it must agree with the
// size of the sets.
constexpr int MissionsInSet = 3;

}  // namespace

void AchievementSystem::Describe(TypeBuilder<AchievementSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_missionTargetHelper", &AchievementSystem::_missionTargetHelper);
  type.Field("_runStarted", &AchievementSystem::_runStarted);
  type.Field("_sneakersEnabled", &AchievementSystem::_sneakersEnabled);
  type.Field("_sneakersDisabled", &AchievementSystem::_sneakersDisabled);
  type.Field("_gameEndedRunEvent", &AchievementSystem::_gameEndedRunEvent);
  type.Field("_achievementCompleteEvent", &AchievementSystem::_achievementCompleteEvent);
  type.Field("_isInPlayState", &AchievementSystem::_isInPlayState);
}

void AchievementSystem::Initialize() {
  if (std::exchange(_isInitialized, true)) return;
  ListenToRun();
  ListenToControllers();
  ListenToTrophyCase();
  CountCharacters();
}

// The channels and the helper are used without a test, so they must be set before Initialize is
// called.
void AchievementSystem::ListenToRun() {
  _runStarted->AddListener(this, &AchievementSystem::OnRunStarted);
  _gameEndedRunEvent->AddListener(this, &AchievementSystem::OnRunEnded);
  _sneakersEnabled->AddListener(this, &AchievementSystem::OnSneakersEnabled);
  _sneakersDisabled->AddListener(this, &AchievementSystem::OnSneakersDisabled);
  _missionTargetHelper->Initialize();
  _missionTargetHelper->TargetUpdate.Add(this, &AchievementSystem::OnTargetUpdate);
  _missionTargetHelper->TargetReset.Add(this, &AchievementSystem::OnTargetReset);
}

// What can be read as a total, such as the owned boards, is set anew, so a repeated event does no
// harm. Boxes, jackpots and friends' coins are known only from their events, and are added up.
void AchievementSystem::ListenToControllers() {
  using enum AchievementType;
  GameStateManager& hub = GameStateManager::Instance();
  hub.AchievementsController().AchievementsUpdated.Add(this, &AchievementSystem::ListenToTrophyCase);
  hub.MissionController().MissionCompleted.Add(this, &AchievementSystem::OnMissionCompleted);
  hub.HuntsController().CharacterHuntCompleted.Add(this, &AchievementSystem::OnCharacterHuntCompleted);
  hub.CharactersController().OnCharacterAdded.Add(this, &AchievementSystem::CountCharacters);
  hub.CharactersController().OnOutfitAdded.Add(this, &AchievementSystem::CountCharacters);
  hub.BoardsController().OnBoardAdded.Add(this, [this] {
    SetProgress(OwnBoards, static_cast<int>(Hub::Profile()->BoardInventoryInfo.OwnedBoards.size()));
  });
  hub.RewardsController().MysteryBoxOpened.Add(this, [this] { AdvanceAndSave(OpenMysteryBoxes, 1); });
  hub.RewardsController().SuperMysteryBoxOpened.Add(this, [this] { AdvanceAndSave(OpenSuperMysteryBoxes, 1); });
  hub.RewardsController().JackpotAquired.Add(this, [this] { AdvanceAndSave(Jackpots, 1); });
  hub.LeaderboardsController().CollectedCoinsFromFriend.Add(
      this, [this](int coins) { AdvanceAndSave(CoinsFromFriends, coins); });
}

// Called for each profile, because the trophy case belongs to it.
void AchievementSystem::ListenToTrophyCase() {
  auto& updated = Hub::Achievements().AchievementsState().TrophyCase.TrophiesUpdated;
  // The event that leads here may come again for the same trophy case. Removing first keeps the
  // handler from being added twice.
  updated.Remove(this, &AchievementSystem::OnTrophiesUpdated);
  updated.Add(this, &AchievementSystem::OnTrophiesUpdated);
}

void AchievementSystem::OnRunStarted() {
  _hasPickedUpCoin = false;
  _hasDodgedBarrier = false;
  _sneakersOnSince.reset();
}

void AchievementSystem::OnRunEnded() {
  OnSneakersDisabled();  // The time with sneakers counts for this run, although they are removed only after it.
  // The list is copied, because announcing a goal calls listeners that might change it during the
  // loop.
  for (const auto& achievement : std::vector(Hub::Achievements().AllAchievements())) {
    // Advance leaves these types unchecked, so an exact goal that it has fed is announced here.
    if (IsTrackedExactly(achievement->Type)) CheckAchievementCompletion(achievement);
    if (IsSingleRun(achievement->Type) && !achievement->IsTierCompleted()) achievement->Progress = 0;
  }
}

void AchievementSystem::OnSneakersEnabled() {
  // A second pickup keeps the first start: on at 10 s, again at 15 s and off at 22 s count as 12
  // s, not as 7.
  if (!_sneakersOnSince) _sneakersOnSince = _missionTargetHelper->RunTime();
}

// The start is taken away as it is read, so a second call adds nothing. Each stretch loses its
// fraction of a second: two of 2.6 s add 2 + 2 = 4.
void AchievementSystem::OnSneakersDisabled() {
  if (const std::optional<double> since = std::exchange(_sneakersOnSince, std::nullopt))
    Advance(AchievementType::SneakersActive, static_cast<int>(_missionTargetHelper->RunTime() - *since));
}

void AchievementSystem::OnTargetUpdate(MissionTarget target, int amount) {
  switch (target) {
    // One gain can serve three achievements. Before the first coin and the first barrier, 500
    // points go to all three; after a coin, ScoreNoCoinsSingleRun gains nothing more in this run.
    case MissionTarget::CollectScore:
      if (!_hasPickedUpCoin) Advance(AchievementType::ScoreNoCoinsSingleRun, amount);
      if (!_hasDodgedBarrier) Advance(AchievementType::ScoreNoDodgeSingleRun, amount);
      return Advance(AchievementType::ScoreSingleLane, amount);
    case MissionTarget::DodgeBarriers: _hasDodgedBarrier = true; return;
    case MissionTarget::PickupCoins:
      _hasPickedUpCoin = true;
      return Advance(AchievementType::PickupCoinsSingleRun, amount);
    // Keys and powerups are saved at each pickup. Score and coins go through Advance alone, which
    // saves only when a goal is announced.
    case MissionTarget::PickupKeys: return AdvanceAndSave(AchievementType::PickupKeys, amount);
    case MissionTarget::PickupPowerups: return AdvanceAndSave(AchievementType::PickupPowerups, amount);
    default: return;
  }
}

void AchievementSystem::OnTargetReset(MissionTarget target) {
  // The score in one lane starts again together with the time in the lane, unless its goal has
  // been reached.
  if (target != MissionTarget::StayInLane) return;
  const auto achievement = Hub::Achievements().GetAchievement(AchievementType::ScoreSingleLane);
  if (achievement && !achievement->IsTierCompleted()) achievement->Progress = 0;
}

void AchievementSystem::OnTrophiesUpdated() {
  const BaseAchievementsMetaController& controller = Hub::Achievements();
  // A set is found by the achievement's type written as text, so its name must match what Format
  // makes of the type. Types without a set are passed over.
  for (const auto& achievement : std::vector(controller.AllAchievements()))
    if (const auto* set = controller.GetTrophySet(Format("{0}", achievement->Type)))
      SetProgress(achievement->Type, controller.AchievementsState().TrophyCase.IsSetComplete(set->Targets) ? 1 : 0);
}

void AchievementSystem::OnMissionCompleted() {
  const BaseMissionMetaController& missions = Hub::Missions();
  const auto completed = std::ranges::count(missions.GetActiveMissions(), true, &ActiveMission::IsCompleted);
  // A total over the sets: with CurrentMissionSet at 4 and two missions completed it is 3 * 4 + 2
  // = 14.
  SetProgress(AchievementType::CompleteMissions,
              MissionsInSet * missions.CurrentMissionSet() + static_cast<int>(completed));
  // A purchase outside a run can complete a mission too, and must not count for a single run.
  if (_isInPlayState->Value()) Advance(AchievementType::MissionsSingleRun, 1);
  Hub::Achievements().SaveState(true);
}

void AchievementSystem::OnCharacterHuntCompleted() {
  SetProgress(AchievementType::WordysCompleteSingleEvent, Hub::Hunts().CharacterHuntState().CurrentWordIndex);
  AdvanceAndSave(AchievementType::WordysComplete, 1);
}

// Called from Initialize as well, so that what the profile already owns is counted.
void AchievementSystem::CountCharacters() {
  const CharacterRosterState& roster = Hub::Characters().CharacterInfo();
  SetProgress(AchievementType::OwnCharacters, static_cast<int>(roster.OwnedCharacters.size()));
  SetProgress(AchievementType::OwnOutfits, roster.NumberOfOwnedOutfits());
  Hub::Achievements().SaveState(true);
}

void AchievementSystem::Advance(AchievementType type, int amount) {
  const auto achievement = Hub::Achievements().GetAchievement(type);
  // A goal within a single run that was reached stays as it is until it is collected. Another run must not add to it.
  if (!achievement || (IsSingleRun(type) && achievement->Notified)) return;
  // Added as doubles, since the sum of two large ints could overflow.
  achievement->Progress = TruncateToInt(static_cast<double>(achievement->Progress) + amount);
  if (!IsTrackedExactly(type)) CheckAchievementCompletion(achievement);  // Exact goals are checked when the run ends.
}

void AchievementSystem::AdvanceAndSave(AchievementType type, int amount) {
  Advance(type, amount);
  Hub::Achievements().SaveState(true);
}

void AchievementSystem::SetProgress(AchievementType type, int progress) {
  const auto achievement = Hub::Achievements().GetAchievement(type);
  if (!achievement) return;
  achievement->Progress = progress;
  CheckAchievementCompletion(achievement);
}

void AchievementSystem::CheckAchievementCompletion(const std::shared_ptr<Achievement>& achievement) {
  if (achievement->Notified || achievement->IsAchievementCompleted() || !achievement->IsTierCompleted()) return;
  // Set before the event, so that a listener that leads back here finds the goal already
  // announced, and it is not raised twice.
  achievement->Notified = true;
  _achievementCompleteEvent->Raise(achievement);
  Hub::Achievements().SaveState(true);
}

}  // namespace Tevo::Vaskor
