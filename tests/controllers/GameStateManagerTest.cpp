/*
 * Tests the hub as a whole: what a new player starts with, what survives a restart, how the
 * controllers follow a replaced profile, and how they behave with an empty or built-in catalogue.
 * Most tests change the profile through a controller, restart the hub and read the result back, so
 * they check saving and loading together. Tests on the cold fixture start the hub themselves, and
 * those that pass true to StartHub cover the offline controllers. Fake callbacks write to Heard,
 * which shows both that something was called and how often.
 */
#include <filesystem>

#include "account/social/SocialManager.h"
#include "controllers/ControllersTest.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "controllers/social/BaseFriendsMetaController.h"
#include "controllers/social/BaseLeaderboardsMetaController.h"
#include "controllers/social/BaseMailboxMetaController.h"
#include "controllers/social/BasePromoCodesMetaController.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "meta/offline/DummyData.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "track/spawns/SpawnConditions.h"

namespace Tevo::Vaskor {
namespace {

using NewPlayerTest = ControllersTest;
using HubStartTest = ColdControllersTest;

TEST_F(NewPlayerTest, HasTheStartingThingsOnceAlsoAfterARestart) {
  // The restart sits in the loop's step, so the second pass checks a restarted hub. It also runs
  // after the last pass, so the warnings checked below cover two restarts.
  for (int start = 0; start < 2; ++start, RestartHub()) {
    EXPECT_EQ(Balance(Coins), 300);
    EXPECT_EQ(Characters().SelectedCharacter(), Outfit("Dexlin.default"));
    EXPECT_EQ(Boards().SelectedBoard(), "default");
    EXPECT_EQ(Cities().CurrentSelectedCity()->ID(), Cities().FeaturedCity()->ID());
    EXPECT_EQ(Cities().OwnedCitiesAmount(), 1);
    EXPECT_THAT(Missions().GetActiveMissions(), SizeIs(3));
    EXPECT_TRUE(SpawnConditions::Current().HasWordHuntLetterToFind());
    EXPECT_TRUE(SpawnConditions::Current().HasSeasonTokensToFind());
    EXPECT_FALSE(SpawnConditions::Current().HasCharacterHuntLetterToFind());
  }
  EXPECT_THAT(Lines.TakeWarnings(), IsEmpty());
}

// The profile is created while no game data is there, and the hub is then restarted with the
// catalogue. The same ProfileID proves that the first profile was loaded again, and 300 coins that
// the starting rewards were still granted, once.
TEST_F(HubStartTest, StartingRewardsSurviveAQuitBeforeTheyWereGranted) {
  Harness::PrepareEngineForHub();
  Hub().Initialize(Meta::GameDataManager::Instance(), false);
  Await(Hub().DoProfileInitialization([this] { Heard.push_back("done"); }, true));  // Without game data nobody reacts.
  const auto id = Profile().ProfileID;
  RestartHub();
  EXPECT_EQ(Profile().ProfileID, id);
  EXPECT_EQ(Balance(Coins), 300);
  EXPECT_THAT(Heard, ElementsAre("done"));
}

// The run's 40 coins move from the temporary wallet to the balance at the first restart: 300 + 40
// = 340. The second restart shows that they are not moved again, which would give 380.
TEST_F(NewPlayerTest, KeepsWhatAnInterruptedRunHadCollected) {
  Profile().TemporaryRunWallet.AddCurrency(Coins, 40);
  Hub().SaveProfileLocally(false);
  RestartHub();
  RestartHub();
  EXPECT_EQ(Balance(Coins), 340);
}

// Bram, kipper and rome go into the first profile only, so a controller that still held the old
// state would report them as owned. The new profile's set number 3 is an index from zero, hence
// StorySets[3].
TEST_F(NewPlayerTest, EveryControllerTurnsToAProfileThatReplacesTheFirst) {
  Characters().AddCharacter(Outfit("bram"));
  Boards().AddBoardOrUpgrade(Board("kipper"));
  Cities().SetCityPermanentlyOwned(Cities().GetCity("rome"));

  const auto other = std::make_shared<ProfileState>();
  other->MissionInfo.CurrentMissionSet = 3;
  other->CharacterInfo.AddCharacter(Outfit("odalie.cocoa"));
  // Subscribed just before the swap, so the one "selected" comes from the change of profile and
  // not from the additions above.
  Hear(Characters().OnSelectedCharacterChanged, "selected");
  Hub().ProfileController().SaveMigratedProfile(other);
  EXPECT_THAT(Heard, ElementsAre("selected"));
  EXPECT_TRUE(Characters().IsSelected("odalie", "cocoa"));
  EXPECT_FALSE(Characters().IsOwned(Outfit("bram")));
  EXPECT_FALSE(Boards().IsOwned(Board("kipper")));
  EXPECT_FALSE(Cities().GetCity("rome")->IsOwned());
  EXPECT_EQ(Missions().GetActiveMissions()[0]->MissionGoal, Catalogue->Missions()->StorySets[3].Missions[0].Goal);
}

TEST_F(NewPlayerTest, WhoRunsAsOneOfTheRivalsIsNotHisOwn) {
  const auto rivals = [] {
    std::vector<std::string> names;
    // GetName hands the name to a callback that writes to a local vector by reference, so it has
    // to answer before this lambda returns.
    for (const auto& row : Hub().LeaderboardsController().GetDefaultLeaderboardEntries())
      row->GetName([&](const std::string& name) { names.push_back(name); });
    return names;
  };
  EXPECT_THAT(rivals(), testing::AllOf(testing::Contains("Wren"), testing::Not(testing::Contains("Dexlin"))));
  Characters().AddCharacter(Outfit("wren"));
  Characters().SelectCharacter(Outfit("wren.default"));
  EXPECT_THAT(rivals(), testing::AllOf(testing::Contains("Dexlin"), testing::Not(testing::Contains("Wren"))));
}

// A score has to beat the best one: the second 500 only equals it and 20 is lower, so of four runs
// just 500 and 501 are announced.
TEST_F(NewPlayerTest, OnlyABetterScoreIsAHighScore) {
  Hub().ProfileController().OnHighscoreChanged.Add(
      [this](std::int64_t score) { Heard.push_back(std::to_string(score)); });
  for (const int score : {500, 500, 20, 501}) Hub().ProfileController().FinishRun(score);
  EXPECT_THAT(Heard, ElementsAre("500", "501"));
}

// Progress is made with the full catalogue, the hub then runs on an empty one, and the full one is
// put back. A controller that tidied away whatever it could not find in the catalogue would lose
// the board, the mission progress, the letter or the token.
TEST_F(NewPlayerTest, ACatalogueWithoutSectionsWipesNothing) {
  Boards().AddBoardOrUpgrade(Board("kipper"));
  Boards().SelectBoard("kipper");
  Missions().GetActiveMissions()[0]->SetMissionProgress(1);
  Missions().UpdateMissionState(false);
  Hunts().WordHuntLetterPickedUp();
  Hunts().SeasonTokenPickedUp();

  // Keeps the full catalogue for later while the empty one takes its place in a single step.
  const auto whole = std::exchange(Catalogue, std::make_shared<VaskorGameData>());
  RestartHub();
  Missions().UpdateMissionState(true);
  Hub().BreadcrumbsController().GatherNotifications();
  Rewards().OpenLootBox("mystery_box", [](const RewardList& rewards) { EXPECT_THAT(rewards, IsEmpty()); });
  // Each also accepts an empty list, so this does not demand an error; it only rules out other
  // messages.
  EXPECT_THAT(Lines.TakeErrors(), testing::Each("There are no repeatable mission sets available."));

  Catalogue = whole;
  RestartHub();
  EXPECT_EQ(Boards().SelectedBoard(), "kipper");
  EXPECT_EQ(Missions().CurrentMissionSet(), 0);
  EXPECT_EQ(Missions().GetActiveMissions()[0]->MissionProgress, 1);
  EXPECT_EQ(Hunts().WordHuntState().CurrentLetterIndex, 1);
  EXPECT_EQ(Hunts().SeasonHuntState().TokensPickedUpThisSeason, 1);
}

TEST_F(NewPlayerTest, AgeAndConsentDecideWhatIsAskedAndAllowed) {
  BaseDataProtectionMetaController& rules = Hub().DataProtectionController();
  // Consent can be given from 16 in general and from 13 in the region "dk", which is why 14 is
  // asked there while 15 in "de" is not.
  Catalogue->AgeGroups()->DataConsentAge = {16, {{"dk", 13}}};
  EXPECT_TRUE(rules.ShouldAskForDataConsent());
  EXPECT_FALSE(Hub().AreSocialProvidersAllowed());

  // The three answers follow different rules. At 15 in "de" social services are allowed although
  // the consent age is not reached, and at 14 in "dk" the age is still not safe although it is. A
  // Default consent is asked about even at 15, and a refusal is not asked about again.
  const struct {
    int Age;
    const char* Region;
    ConsentStatus Consent;
    bool IsAsked, IsSocial, IsSafe;
  } rows[] = {{15, "de", ConsentStatus::NotAsked, false, true, false},
              {15, "de", ConsentStatus::Default, true, true, false},
              {14, "dk", ConsentStatus::NotAsked, true, true, false},
              {12, "dk", ConsentStatus::NotAsked, false, false, false},
              {16, "de", ConsentStatus::Refused, false, true, true}};
  for (const auto& row : rows) {
    Hub().LocalStorage().Region = row.Region;
    rules.SetUserAge(row.Age);
    rules.SetConsent(row.Consent);
    EXPECT_EQ(std::tuple(rules.ShouldAskForDataConsent(), Hub().AreSocialProvidersAllowed(), rules.IsOfSafeAge()),
              std::tuple(row.IsAsked, row.IsSocial, row.IsSafe))
        << row.Age << row.Region;
  }
  // The last row left the consent at Refused, so this checks that the answer is saved.
  RestartHub();
  EXPECT_EQ(Hub().DataProtectionController().DataConsentState()->Consent, ConsentStatus::Refused);
}

TEST_F(NewPlayerTest, MeetsMadeUpRivalsUntilThereAreFriends) {
  BaseLeaderboardsMetaController& leaderboards = Hub().LeaderboardsController();
  // Higher than the made-up scores, which puts the player at one end of the list: last when the
  // flag is false, first when it is true.
  Profile().Highscore = 1'000'000'000;
  EXPECT_THAT(leaderboards.GetLeaderboards(false), SizeIs(Catalogue->Leaderboards()->DefaultLeaderboards.size() + 1));
  EXPECT_TRUE(leaderboards.GetLeaderboards(false).back()->IsMe);
  EXPECT_TRUE(leaderboards.GetLeaderboards(true).front()->IsMe);
  leaderboards.FriendsMetaController.Friends.emplace_back(new FriendMetaPlayer);
  // One friend replaces the made-up rivals, leaving two rows: the friend and the player.
  EXPECT_THAT(leaderboards.GetLeaderboards(true), SizeIs(2));
}

// The throwing listener makes both the profile initialization and the linking fail. The same
// callback serves both, so two entries in Heard mean one call for each, and each failure logs one
// error. Without the callback a caller waiting for the end of a step would be stuck.
TEST_F(HubStartTest, AStepThatFailsStillCallsBackOnce) {
  Harness::StartHub(Catalogue, true);
  Hub().OnProfileLoaded.Add([] { throw InvalidOperationError("A listener has failed."); });
  const auto done = [this] { Heard.push_back("done"); };
  Await(Hub().DoProfileInitialization(done, true));
  Hub().LinkToSocialProvider(SocialManager::Instance().GetSocialProvider(SocialProviderID::Facebook), done);
  EXPECT_THAT(Heard, SizeIs(2));
  EXPECT_THAT(Lines.TakeErrors(), SizeIs(2));
}

// The second attempt finds the service already linked. It still has to call back, but must not add
// a second entry to the list.
TEST_F(HubStartTest, AServiceWithFriendsIsLinkedOnce) {
  Harness::StartHub(Catalogue, true);
  for (int attempt = 0; attempt < 2; ++attempt) {
    Hub().LinkToSocialProvider(SocialManager::Instance().GetSocialProvider(SocialProviderID::Facebook),
                               [this] { Heard.push_back("done"); });
  }
  EXPECT_THAT(Heard, SizeIs(2));
  EXPECT_THAT(Profile().LinkedSocialProviders, ElementsAre(SocialProviderID::Facebook));
}

TEST_F(HubStartTest, OfflineControllersRunOnTheBuiltInCatalogueAndSaveNothing) {
  Harness::StartHub(std::make_shared<DummyData>(), true);
  Hub().BreadcrumbsController().GatherNotifications();
  EXPECT_EQ(Profile().ProfileID, "dummy-profile");
  EXPECT_EQ(Cities().CurrentSelectedCity()->ID(), "newYork");

  // The offline controller has to accept a missing callback here.
  Rewards().OpenLootBox("anything", nullptr);
  Cities().TryPurchaseCity("seoul", KeepResult());
  // Loading again must not replace the profile in memory; the purchase of seoul checked below
  // would be lost with it.
  Await(Hub().ProfileController().LoadOrCreateProfileAsync(true, false));  // The profile stays.
  EXPECT_EQ(Balance(Coins), 100);
  EXPECT_EQ(Balance(Hoverboards), 3);
  EXPECT_TRUE(Cities().GetCity("seoul")->IsOwned());

  const TopRunGroup& group = *Hub().TopRunController().ActiveTopRun;
  EXPECT_THAT(group.players, SizeIs(16));
  EXPECT_EQ(std::ranges::count(group.players, true, &MetaPlayer::IsMe), 1);
  Await(Hub().LeaderboardsController().FriendsMetaController.FetchAndCacheFriendsAsync());
  // The player adds one row to the friends, as in the test with a single friend, so 51 rows fit
  // fifty fetched friends.
  EXPECT_THAT(Hub().LeaderboardsController().GetLeaderboards(true), SizeIs(51));

  Hub().PromoCodeController().CodeDeclined.Add([this](int status) { Heard.push_back(std::to_string(status)); });
  Await(Hub().PromoCodeController().Redeem("FREE"));
  EXPECT_THAT(Heard, ElementsAre("502"));
  EXPECT_FALSE(Await(Hub().MailboxController().ClaimMail(std::make_shared<Mail>())));

  // Taken before looking for the file, so that a save left for the next step would be noticed.
  Step();
  EXPECT_FALSE(std::filesystem::exists(Hub().LocalStorage().FilePath()));
}

TEST_F(HubStartTest, OfflineControllersGiveCharactersAndBoardsAway) {
  Harness::StartHub(Catalogue, true);
  Characters().TryPurchaseCharacter(Outfit("odalie.cocoa"), KeepResult());
  // Checked before the board is bought, because that purchase overwrites Result.
  EXPECT_EQ(Result.Product->Items.front().Id, "odalie.cocoa");
  Boards().TryPurchaseBoardOrUpgrade(Board("rug.glider"), KeepResult());
  EXPECT_TRUE(Characters().IsSelected("odalie", "cocoa"));
  EXPECT_EQ(Boards().GetSelectedVariation(), Board("rug.glider"));
  // The balance is still the starting 300, so neither purchase took coins.
  EXPECT_EQ(Balance(Coins), 300);
}

TEST_F(HubStartTest, OfflineHuntsAndMissionsStayAtTheirFirstAndPayNothing) {
  Catalogue->Hunts()->WordHunt.RewardProgression = {CoinReward(1), CoinReward(2), CoinReward(3), CoinReward(4)};
  Harness::StartHub(Catalogue, true);
  // A streak of 6 with four rewards gives the third: 6 mod 4 = 2, and index 2 holds 3 coins.
  // Staying at the last reward would give 4.
  Hunts().WordHuntState().CurrentStreak = 6;
  Hunts().RefreshWordHunt();
  EXPECT_EQ(Hunts().WordHuntState().CurrentReward, CoinReward(3));

  Hear(Hunts().WordHuntCompleted, "word");
  Hear(Missions().MissionCompleted, "mission");
  // Twenty pickups are more than the word takes. "word" is still heard just once, so the surplus
  // letters neither complete it again nor begin another.
  for (int letter = 0; letter < 20; ++letter) Hunts().WordHuntLetterPickedUp();
  for (const auto& mission : Missions().GetActiveMissions())
    Missions().CompleteMission(mission, MissionCompletion::Video);
  EXPECT_THAT(Heard, ElementsAre("word", "mission", "mission", "mission"));
  // Completing the three missions raises their events, but the set stays at 0 and no coins reach
  // the run's wallet.
  EXPECT_EQ(Missions().CurrentMissionSet(), 0);
  EXPECT_FALSE(Profile().TemporaryRunWallet.HasCurrency(Coins));
}

}  // namespace
}  // namespace Tevo::Vaskor
