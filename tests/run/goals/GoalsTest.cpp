/*
 * Checks how events of a run and changes of the profile turn into progress of missions and
 * achievements. The tests feed the real mission and achievement systems by raising signals,
 * setting the run score, passing run time to the target helper and changing the wallet, and read
 * the progress back from the hub's controllers. Missions are swapped into the catalogue for each
 * test, while the goals of the achievements are set once in the fixture. Counting depends on
 * order: a run has to be started for its missions, and some goals are settled only when it ends.
 */
#include "assets/bundles/AssetBundleSystem.h"
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "core/scene/Layers.h"
#include "harness/AllocationCounter.h"
#include "harness/Content.h"
#include "harness/HubTest.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "platform/physics/Colliders.h"
#include "run/RunTypes.h"
#include "run/goals/AchievementSystem.h"
#include "run/goals/MissionSystem.h"
#include "run/goals/MissionTargetHelper.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {
namespace {

using namespace Meta::Data;
using Condition = MissionCondition;
using Target = MissionTarget;
using testing::ElementsAre;
using testing::IsEmpty;

/// The game's own systems and channels. Every achievement asks for 10, then 20, and so on.
class GoalsTest : public Harness::HubTest {
 protected:
  // The order matters: the goals are changed before the hub starts with the catalogue, and both
  // systems are initialized only once that hub exists.
  GoalsTest() : HubTest(false) {
    RegisterRunTypes();
    Harness::OpenGameContent();
    // Trophies are the exception to the goals of 10, 20, 30 and 40: each of their tiers asks for
    // 1.
    for (AchievementData& achievement : Catalogue->Achievements()->Achievements)
      for (int tier = 0; tier < 4; ++tier)
        achievement.Tiers[tier].Goal = IsTrophy(achievement.Type) ? 1 : 10 * (tier + 1);
    Harness::StartHub(Catalogue);
    Resources::Load<MissionSystem>("run/MissionSystem")->Initialize();
    Resources::Load<AchievementSystem>("run/AchievementSystem")->Initialize();
    Resources::Load<EventChannelAchievement>("signals/AchievementCompleted")
        ->AddListener([this](const std::shared_ptr<Achievement>& reached) { Reached.push_back(reached->Type); });
  }

  // Replaces the missions of the first story set only. The catalogue has to be announced before
  // the run starts, so that the run counts towards the new missions.
  void StartRunWith(std::vector<MissionData> missions) {
    Catalogue->Missions()->StorySets[0].Missions = std::move(missions);
    AnnounceCatalogue();
    Raise("PlayerStartedRun");
  }
  static void Raise(const std::string& channel, int times = 1) {
    while (times-- > 0) Resources::Load<Common::EventChannel>("signals/" + channel)->Raise();
  }
  static void SetScore(int score) { Resources::Load<Common::IntVariable>("signals/RunScore")->SetValue(score); }
  // The end is raised while the old score still stands, and the score is cleared before the next
  // start, so neither run sees the score of the other.
  static void StartNextRun() {
    Raise("GameEndedRun");
    SetScore(0);
    Raise("PlayerStartedRun");
  }
  static MissionTargetHelper& Targets() { return *Resources::Load<MissionTargetHelper>("run/MissionTargetHelper"); }

  /// -1 for a mission that is completed.
  static std::vector<int> Progress() {
    std::vector<int> progress;
    for (const auto& mission : Hub().MissionController().GetActiveMissions())
      progress.push_back(mission->IsCompleted ? -1 : mission->MissionProgress);
    return progress;
  }
  static Achievement& Model(AchievementType type) { return *Hub().AchievementsController().GetAchievement(type); }

  std::vector<AchievementType> Reached;
};

TEST_F(GoalsTest, ConditionsDecideWhatCountsAndWhatANewRunForgets) {
  // The goals of 99 are out of reach, so every mission keeps showing its count and none completes.
  StartRunWith({{Target::PickupCoins, Condition::WithJetpack, 99},
                {Target::CollectScore, Condition::WithoutCoins, 99},
                {Target::PickupCoins, Condition::SingleRun, 99},
                {Target::PickupPowerups, Condition::None, 99}});
  SetScore(5);
  for (const char* channel : {"CoinPickedUp", "JetpackPickedUp", "JetpackActivated", "CoinPickedUp",
                              "JetpackDeactivated", "CoinPickedUp", "KeyPickedUp", "DoubleScorePickedUp"})
    Raise(channel);
  SetScore(9);
  // Of the three coins only the one between activation and deactivation counts for the jetpack.
  // The score without coins stops at 5, where the first coin was taken, although the score goes on
  // to 9. The jetpack and the double score are powerups, but the key is not.
  EXPECT_THAT(Progress(), ElementsAre(1, 5, 3, 2));
  StartNextRun();
  SetScore(2);
  // Only the mission for a single run falls back to 0. The score without coins counts again in the
  // new run and adds its 2 to the 5.
  EXPECT_THAT(Progress(), ElementsAre(1, 7, 0, 2));
}

TEST_F(GoalsTest, ExactGoalsAndEarlyDeathsAreSettledAtTheEnd) {
  StartRunWith({{Target::PickupCoins, Condition::Exactly, 2},
                {Target::PickupCoins, Condition::Exactly, 3},
                {Target::LoseBefore, Condition::None, 2},
                {Target::LoseBefore, Condition::None, 1}});
  Raise("CoinPickedUp", 3);
  // Run time is what is passed in here, so the three seconds stepped afterwards do not count. He
  // dies at 1.1, which is before 2 but not before 1.
  Targets().HandleRunTime(1.1f);
  StepSeconds(3);  // In a pause.
  Raise("CharacterDied");
  // The mission for exactly 3 coins has its number but is still open, since another coin could
  // spoil it until the run has ended.
  EXPECT_THAT(Progress(), ElementsAre(3, 3, -1, 0));
  Raise("GameEndedRun");
  EXPECT_THAT(Progress(), ElementsAre(3, -1, -1, 0));
}

TEST_F(GoalsTest, TheWalletCountsOnceAlsoWhenTheProfileIsAnnouncedAgainOrReplaced) {
  StartRunWith({{Target::SpendCoins, Condition::None, 9999}, {Target::BuyMysteryBox, Condition::None, 9}});
  const auto boxes = Catalogue->Products()->GetProduct("mystery_box");
  boxes->Cost.Value = 300;
  boxes->Items[0].Value = 3;
  // Announcing the same profile again must not make its changes count twice. The purchase would
  // then show 600 coins and 6 boxes instead of 300 and 3.
  Hub().ProfileController().NotifyProfileLoaded();
  Hub().ShopController().TryPurchaseProduct(boxes, nullptr);
  EXPECT_THAT(Progress(), ElementsAre(300, 3));

  // A different profile takes over here. Progress starts from 0 and follows the new wallet, so
  // removing 7 coins shows as 7.
  Hub().ProfileController().SaveMigratedProfile(std::make_shared<ProfileState>());
  Profile().Wallet.RemoveCurrency(CurrencyType::Coins, 7);
  EXPECT_THAT(Progress(), ElementsAre(7, 0));
  // The trophies arrive one by one, but the set may be announced only once.
  for (const std::string& trophy : Hub().AchievementsController().GetTrophySet("TrophySet2")->Targets)
    Profile().AchievementInfo.TrophyCase.AddTrophy(trophy);
  EXPECT_THAT(Reached, ElementsAre(AchievementType::TrophySet2));
}

TEST_F(GoalsTest, TheLastMissionOfASetStartsTheNextFromNothing) {
  Catalogue->Missions()->StorySets[0].Reward = {RewardType::Currency, "Coins", 50};
  Catalogue->Missions()->StorySets[1].Missions = {{Target::CollectCoins, {}, 5}, {Target::PickupKeys, {}, 5}};
  StartRunWith({{Target::PickupKeys, Condition::None, 1}});
  Raise("KeyPickedUp");
  // The key that finished the first set must not count for the key mission of the second, and the
  // 50 coins of the reward do not count as collected.
  EXPECT_THAT(Progress(), ElementsAre(0, 0));
  EXPECT_EQ(Balance(CurrencyType::Coins), 350);
  EXPECT_EQ(Model(AchievementType::CompleteMissions).Progress, 1);
}

TEST_F(GoalsTest, TheRunnersMovesAndTheBarriersInHisLaneCount) {
  AssetBundleSystem::Instance()->Initialize();
  // The box is 14 high and centred at -7, so its top lies at height 0. Its width of 60 carries the
  // three lanes at -20, 0 and 20.
  SceneObject* floor = SceneObject::Create();
  floor->SetLayer(Layers::Ground.Value());
  floor->SetPosition({0, -7, 0});
  floor->AddComponent<BoxCollider>()->SetSize({60, 14, 10'000});
  // One barrier stands in his lane and one beside it. Only the first may count, so a single jump
  // gives a progress of 1 and not 2.
  for (const float x : {0, 20})
    Instantiate(Resources::LoadTemplate("track/pieces/LowBarrier"))->SetPosition({x, 0, 90});
  const Handle motor = Instantiate(Resources::LoadTemplate("run/MainRunner"))->GetComponent<CharacterMotor>();
  // The test drives the motor and the run time itself, once for each check of the condition. A
  // failed ASSERT in here leaves only this lambda, and the test goes on after it.
  const auto runTo = [&](float z) {
    ASSERT_TRUE(StepUntil([&] {
      motor->UpdateMovement();
      Targets().HandleRunTime(FrameSeconds);
      return motor->WorldPlacerPosition().z >= z;
    }));
  };
  motor->Teleport({});
  motor->StartMotor(0);
  StartRunWith({{Target::Jump, Condition::None, 9},
                {Target::DodgeBarriers, Condition::None, 9},
                {Target::Roll, Condition::OnLeftLane, 9},
                {Target::StayInLane, Condition::None, 9},
                {Target::BoardTrain, Condition::None, 9}});
  runTo(60);
  motor->Jump();
  runTo(180);
  motor->Dive();
  // The jump, the barrier and the time in one lane have counted. The dive has not, because he was
  // in the middle lane and the mission asks for the left one.
  EXPECT_THAT(Progress(), ElementsAre(1, 1, 0, 1, 0));
  motor->ChangeLane(-1);
  EXPECT_EQ(Progress()[3], 0);
  runTo(300);
  motor->Dive();
  EXPECT_EQ(Progress()[2], 1);

  Instantiate(Resources::LoadTemplate("track/pieces/Train3"))->SetPosition({-20, 0, 500});
  runTo(420);
  // He has to land on the train from above. The height of 28 further down confirms that he runs on
  // its roof, which is what counts as boarding.
  motor->ForceRelativeJump(70);
  runTo(680);
  EXPECT_NEAR(motor->WorldPlacerPosition().y, 28, 1);
  EXPECT_EQ(Progress()[4], 1);
}

TEST_F(GoalsTest, ScoreAchievementsStopAtTheFirstCoinDodgeOrLaneChange) {
  using enum AchievementType;
  SetScore(1);
  Raise("CoinPickedUp");
  SetScore(3);
  Raise("BlockerPassed");
  Targets().HandleCharacterChangedLane();
  SetScore(7);
  const auto progress = [] {
    return std::array{Model(ScoreNoCoinsSingleRun).Progress, Model(ScoreNoDodgeSingleRun).Progress,
                      Model(ScoreSingleLane).Progress};
  };
  // The coin stops the first at 1 and the dodge stops the second at 3. The third counts anew from
  // the lane change, which came at 3, so a score of 7 gives 4.
  EXPECT_THAT(progress(), ElementsAre(1, 3, 4));
  StartNextRun();
  SetScore(9);
  // Nothing is carried over from the last run: the 4 points in a single lane and these 9 would
  // otherwise pass the goal of 10.
  EXPECT_THAT(Reached, IsEmpty());
  SetScore(10);
  // One point past the goal, and another run after it, must not announce the achievements a second
  // time.
  SetScore(11);
  StartNextRun();
  EXPECT_THAT(Reached, ElementsAre(ScoreNoCoinsSingleRun, ScoreNoDodgeSingleRun, ScoreSingleLane));
}

TEST_F(GoalsTest, AnExactAchievementIsEarnedAtTheEndAndThenKeptUntilItIsCollected) {
  using enum AchievementType;
  // The first goal is 10, so 11 overshoots it and 9 falls short. Once 10 has earned it, the poor
  // run with 4 coins must not take it away.
  for (const auto& [coins, isEarned] : {std::pair(11, false), {9, false}, {10, true}, {4, true}}) {
    Raise("CoinPickedUp", coins);
    StartNextRun();
    EXPECT_EQ(Model(PickupCoinsSingleRun).IsTierCompleted(), isEarned) << coins;
  }
  EXPECT_THAT(Reached, ElementsAre(PickupCoinsSingleRun));

  Hub().AchievementsController().CollectAchievement(Model(PickupCoinsSingleRun));
  // Collecting moves on to the second tier, which asks for 20, so the same achievement is
  // announced again.
  Raise("CoinPickedUp", 20);
  StartNextRun();
  EXPECT_THAT(Reached, ElementsAre(PickupCoinsSingleRun, PickupCoinsSingleRun));
}

TEST_F(GoalsTest, SneakersCountTheirSecondsForOneRunOnly) {
  Raise("SneakersActivated");
  Targets().HandleRunTime(3.25f);
  StepSeconds(3);  // In a pause.
  Raise("SneakersDeactivated");
  // Of the 3.25 seconds only whole ones show, and the pause adds none.
  EXPECT_EQ(Model(AchievementType::SneakersActive).Progress, 3);
  Raise("SneakersActivated");
  Targets().HandleRunTime(2);
  // The run ends while the sneakers are still active. Their deactivation comes too late and must
  // not bring the 2 seconds back.
  Raise("GameEndedRun");
  Raise("SneakersDeactivated");
  EXPECT_EQ(Model(AchievementType::SneakersActive).Progress, 0);
}

TEST_F(GoalsTest, CharactersAndOutfitsAreCounted) {
  for (const char* id : {"bram", "bram.bathtime"})
    Hub().CharactersController().AddCharacter(CharacterOutfitIdentifier::FromID(id));
  EXPECT_EQ(Model(AchievementType::OwnCharacters).Progress, 2);
  EXPECT_EQ(Model(AchievementType::OwnOutfits).Progress, 1);
}

TEST_F(GoalsTest, AStepOfScoreAllocatesNothing) {
  StartRunWith({{Target::CollectScore, Condition::None, 999}});
  // Looked up before the counter exists, so that only the change of the score is measured. The
  // progress is read after the count because it builds a vector.
  const Handle score = Resources::Load<Common::IntVariable>("signals/RunScore");
  const Harness::AllocationCounter allocations;
  score->SetValue(1);
  EXPECT_EQ(allocations.Count(), 0);
  EXPECT_THAT(Progress(), ElementsAre(1));
}

}  // namespace
}  // namespace Tevo::Vaskor
