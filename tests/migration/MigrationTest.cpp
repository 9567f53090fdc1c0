/*
 * Tests how a save of the older edition is carried into the current profile. MigrationTest puts
 * save bytes where the helper looks for them and calls it directly, checking what is added, what
 * is kept and what is refused. RestoreTest starts the whole game with two loopback servers for
 * login and cloud save, and follows the path from local save to sign-in, login, download and
 * import. Both rely on one rule: a successful import marks the profile, and later attempts leave
 * it alone, while a failed attempt may be repeated.
 */
#include <set>

#include "OldSaves.h"
#include "account/providers/GoogleSocialProvider.h"
#include "account/social/SocialManager.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "harness/HubTest.h"
#include "harness/LoopbackServer.h"
#include "harness/game/GameTest.h"
#include "json/JsonApi.h"
#include "meta/data/AllSections.h"
#include "migration/MigrationTypes.h"
#include "migration/PelmoDataMappings.h"
#include "migration/PelmoMigrationHelper.h"
#include "migration/backend/PelmoServiceHelper.h"
#include "migration/save/PelmoPlatform.h"
#include "platform/content/SettingsText.h"
#include "platform/storage/Preferences.h"
#include "platform/text/Format.h"
#include "services/signin/LocalAccounts.h"

namespace Tevo::Vaskor {
namespace {

using Components::Json::JsonApi;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pair;

// Copies the entries into a vector, so that matchers can compare keys, values and their order.
auto EntriesOf(const auto& dictionary) { return std::vector(dictionary.begin(), dictionary.end()); }

void PutOnDevice(const std::string& bytes) {
  Files::Write(PelmoPlatform::GetCloudsaveFilename(), bytes, {.CreateFolders = true});
}

struct MigrationTest : Harness::HubTest {
  MigrationTest() { RegisterMigrationTypes(); }

  static PelmoMigrationHelper& Helper() { return PelmoMigrationHelper::Instance(); }
  // Replaces any save that an earlier call left at the same path. The result tells whether this
  // call imported something; the callback may be null.
  static bool Imports(const std::string& bytes) {
    PutOnDevice(bytes);
    return Helper().LoadAndMigrateOfflineProfile(nullptr);
  }
  static std::string ProfileText() { return JsonApi::Serialize(Profile()); }
  static AchievementState StateOf(AchievementType type) {
    const auto& states = Profile().AchievementInfo.Achievements;
    // A type without a state yields a default one, so an expectation fails on its values instead
    // of reading past the end.
    const auto state = std::ranges::find(states, type, &AchievementState::Type);
    return state == states.end() ? AchievementState() : *state;
  }
  // The type must be in the catalogue, as the result of the search is used unchecked.
  const auto& TiersOf(AchievementType type) const {
    return std::ranges::find(Catalogue->Achievements()->Achievements, type, &Meta::Data::AchievementData::Type)->Tiers;
  }
};

TEST_F(MigrationTest, TakesOverAllOfAVeteransSaveAndKeepsIt) {
  // A new profile already owns some currency and the import adds to it, so the expectations below
  // are relative to these balances.
  const int coins = Balance(CurrencyType::Coins), keys = Balance(CurrencyType::Keys);
  const int boards = Balance(CurrencyType::Hoverboards), boosters = Balance(CurrencyType::ScoreBoosters);
  // Shows that runs are added up: 2 here and 640 in the save make 642.
  Profile().TotalRuns = 2;
  ASSERT_TRUE(Imports(OldSave("veteran")));
  // After the restart the expectations see what was stored, not just what was in memory.
  RestartHub();

  const ProfileState& profile = Profile();
  EXPECT_TRUE(profile.IsMigrated);
  EXPECT_TRUE(profile.TutorialState.RunTutorialCompleted);
  EXPECT_EQ(profile.Highscore, 180'000);
  EXPECT_EQ(profile.TotalRuns, 642);
  EXPECT_EQ(Balance(CurrencyType::Coins), coins + 41'250);
  EXPECT_EQ(Balance(CurrencyType::Keys), keys + 17);
  EXPECT_EQ(Balance(CurrencyType::Hoverboards), boards + 30);
  EXPECT_EQ(Balance(CurrencyType::ScoreBoosters), boosters);
  EXPECT_EQ(Balance(CurrencyType::Hat), 12);
  EXPECT_TRUE(profile.UpgradeInfo.DoubleCoinsActive);
  EXPECT_THAT(EntriesOf(profile.UpgradeInfo.PowerupLevels),
              ElementsAre(Pair("jetpack", 3), Pair("magnet", 6), Pair("doubleScore", 1)));

  EXPECT_EQ(profile.CharacterInfo.SelectedCharacter.ToString(), "odalie.wedding");
  EXPECT_EQ(profile.CharacterInfo.OwnedCharacters.size(), 2u);
  EXPECT_THAT(profile.CharacterInfo.GetCharacter("odalie")->OwnedOutfits, ElementsAre("default", "wedding"));
  EXPECT_EQ(profile.BoardInventoryInfo.SelectedBoard, "kipper");
  // An upgrade with the value false keeps its entry and is not dropped.
  EXPECT_THAT(EntriesOf(profile.BoardInventoryInfo.GetBoard("kipper")->OwnedUpgrades),
              ElementsAre(Pair("jumper", true), Pair("vanity", false)));
  EXPECT_FALSE(profile.BoardInventoryInfo.GetBoard("default")->HasUpgrade("vanity"));

  EXPECT_EQ(profile.MissionInfo.CurrentMissionSet, 9);
  ASSERT_EQ(profile.MissionInfo.ActiveMissions.size(), 3u);
  EXPECT_EQ(profile.MissionInfo.ActiveMissions[1].Progress, 2);
  EXPECT_EQ(StateOf(AchievementType::PickupPowerups).Tier, 1);
  // Goals come from the catalogue, so changing them there does not break the test. Progress may
  // exceed the goal of the current tier, here by 7.
  EXPECT_EQ(StateOf(AchievementType::PickupPowerups).Progress, TiersOf(AchievementType::PickupPowerups)[1].Goal + 7);
  EXPECT_EQ(StateOf(AchievementType::OpenMysteryBoxes).Progress,
            TiersOf(AchievementType::OpenMysteryBoxes).back().Goal);
  EXPECT_THAT(profile.AchievementInfo.TrophyCase.TrophiesEarned, ElementsAre("trophy.headphones"));
  EXPECT_EQ(profile.GetLootBoxesOpened("super_mystery_box"), 5);
  EXPECT_EQ(profile.GetLootBoxesOpened("token_box"), 2);
}

TEST_F(MigrationTest, KeepsWhatIsBetterAlreadyAndImportsOnlyOnce) {
  // These values are better than those of the save, which has a highscore of 180,000, mission set
  // 9 and jetpack level 3.
  Profile().Highscore = 999'999;
  Profile().MissionInfo.CurrentMissionSet = 10;
  Profile().FreeStuffInfo.FreeTokenBoxClaimed = true;
  Profile().UpgradeInfo.PowerupLevels["jetpack"] = 5;
  ASSERT_TRUE(Imports(OldSave("veteran")));
  EXPECT_EQ(Profile().Highscore, 999'999);
  EXPECT_EQ(Profile().MissionInfo.CurrentMissionSet, 10);
  EXPECT_TRUE(Profile().FreeStuffInfo.FreeTokenBoxClaimed);
  EXPECT_EQ(Profile().UpgradeInfo.GetPowerupLevel("jetpack"), 5);

  // Comparing the whole profile as text also catches currency or runs that a second import would
  // add.
  const std::string once = ProfileText();
  EXPECT_FALSE(Imports(OldSave("veteran")));
  EXPECT_EQ(ProfileText(), once);
}

TEST_F(MigrationTest, ACheatersSaveGivesAProfileThatCanBePlayed) {
  const int keys = Balance(CurrencyType::Keys);
  ASSERT_TRUE(Imports(OldSave("cheater")));
  // Only a lower bound, because the starting balance is added to the imported coins. The runs
  // below come out at exactly one billion.
  EXPECT_GE(Balance(CurrencyType::Coins), 1'000'000'000);
  EXPECT_EQ(Balance(CurrencyType::Keys), keys);
  EXPECT_EQ(Profile().TotalRuns, 1'000'000'000);
  // Where the save's choice can't be used, selection falls back to a character, outfit and board
  // that can be played with.
  EXPECT_EQ(Profile().CharacterInfo.SelectedCharacter.Character, "Dexlin");
  EXPECT_EQ(Profile().CharacterInfo.GetCharacter("bram")->LastSelectedOutfit, "default");
  EXPECT_EQ(Profile().BoardInventoryInfo.SelectedBoard, "default");
  EXPECT_EQ(Profile().BoardInventoryInfo.NumberOfOwnedBoardUpgrades(), 0);
  // A tier equal to the number of tiers means that all are done. It is one past the last index, so
  // it must not be used to look up a tier.
  EXPECT_EQ(StateOf(AchievementType::PickupPowerups).Tier, std::ssize(TiersOf(AchievementType::PickupPowerups)));
}

TEST_F(MigrationTest, ADamagedSaveOrATagThatLeavesItsFolderChangesNothing) {
  // Refused saves must leave no partial import behind, so the whole profile is compared at the
  // end.
  const std::string before = ProfileText();
  for (const std::string& bytes : {OldSave("wrong-type"), OldSave("veteran").substr(0, 900), std::string()})
    EXPECT_FALSE(Imports(bytes));

  Preferences::SetString(PelmoPlatform::CloudsaveTagKey, "s");
  // A good save lies exactly where the tag 's/inner' would lead. The refusal below is thus due to
  // the tag and not to an absent file.
  Files::Write(PelmoPlatform::GetCloudsaveFilename() + "/inner", OldSave("veteran"), {.CreateFolders = true});
  Preferences::SetString(PelmoPlatform::CloudsaveTagKey, "s/inner");
  MigrationResult result;
  EXPECT_FALSE(Helper().LoadAndMigrateOfflineProfile([&](const MigrationResult& given) { result = given; }));
  EXPECT_EQ(result.ErrorMessage, "No valid local save");
  EXPECT_EQ(ProfileText(), before);
}

TEST_F(MigrationTest, WaitsForACatalogueWithAchievements) {
  // Takes the achievements out and keeps them for later. Since an import happens only once,
  // running it without them would lose the old progress for good.
  const auto all = std::exchange(Catalogue->Achievements()->Achievements, {});
  EXPECT_FALSE(Imports(OldSave("veteran")));
  // The refusal must not mark the profile, or the attempt with the full catalogue would be turned
  // down too.
  EXPECT_FALSE(Profile().IsMigrated);
  Catalogue->Achievements()->Achievements = all;
  EXPECT_TRUE(Imports(OldSave("veteran")));
}

TEST_F(MigrationTest, EveryOldIdLeadsToAnEntryOfTheCatalogue) {
  const PelmoDataMappings& mappings = PelmoDataMappings::Get();
  for (const auto& [oldId, id] : mappings.CharacterIDMapping)
    EXPECT_TRUE(Catalogue->Characters()->GetCharacter(id)) << id;
  for (const auto& [oldId, id] : mappings.BoardIDMapping) EXPECT_TRUE(Catalogue->Boards()->GetBoard(id)) << id;
  // Themes of old boards map to upgrades, which the catalogue lists under each board, so their ids
  // are collected from all boards first.
  std::set<std::string> upgrades;
  for (const auto& board : Catalogue->Boards()->Boards)
    for (const auto& upgrade : board->Upgrades) upgrades.insert(upgrade->ID);
  for (const auto& [oldId, id] : mappings.BoardThemeMapping) EXPECT_TRUE(upgrades.contains(id)) << id;
  for (const auto& [boxType, id] : mappings.MysteryBoxMapping)
    EXPECT_TRUE(Catalogue->LootBoxes()->LootBoxes.ContainsKey(id)) << id;
  for (const auto& [oldId, id] : mappings.PowerupMapping)
    EXPECT_TRUE(Catalogue->Shop()->Boosts.Upgrades.ContainsKey(id)) << id;
}

constexpr const char* Login = "/api/v3/user/login";
constexpr const char* CloudSave = "/api/v2/cloudsave";

// The data goes into the JSON text as it is, so it must not contain characters that need escaping.
// Base64 text meets this.
Harness::Answer SaveOf(const std::string& data) {
  return {.Body = R"({"result": {"status": "ok", "items": [{"data": ")" + data + "\"}]}}"};
}

/// The whole game, with the old backend's two services.
struct RestoreTest : Harness::GameTest {
  // By default both services succeed. A test overrides one of them by setting another answer for
  // the same path.
  RestoreTest() {
    Accounts.On(Login, {.Body = R"({"result": {"accessToken": "t0k", "expires": "2030-01-01T00:00:00Z"}})"});
    Saves.On(CloudSave, SaveOf(OldSave("veteran-packed")));
  }

  bool Starts() {
    // The loopback addresses are only known at run time, so they are handed to the game as a
    // settings text at launch.
    const std::string urls =
        R"({"AuthenticationUrl": ")" + Accounts.Url("") + R"(", "CloudSaveUrl": ")" + Saves.Url("") + "\"}";
    Launch({.Settings = {{"OlderEdition", urls}}});
    return PassesStartUp();
  }
  MigrationResult Restore() {
    // The optional tells an answer that has not come yet from one that reports failure. If none
    // arrives, the caller gets a default result after the failed expectation.
    std::optional<MigrationResult> result;
    PelmoMigrationHelper::Instance().LoadAndMigrateOfflineProfileWithOnlineFallback(
        [&](const MigrationResult& given) { result = given; });
    EXPECT_TRUE(StepUntil([&] { return result.has_value(); }));
    return result.value_or(MigrationResult());
  }

  Harness::LoopbackServer Accounts, Saves;
};

TEST_F(RestoreTest, FetchesTheCloudSaveOnceHoweverOftenItIsAskedFor) {
  ASSERT_TRUE(Starts());
  const int runs = Profile().TotalRuns;
  // Turns the trace on, so that the check for credentials at the end has the service messages to
  // look at.
  PelmoServiceHelper::Instance().ShowDebugLogs = true;
  // This request is still under way when Restore asks again. Its callback must not run, because
  // the later caller takes over the result.
  PelmoMigrationHelper::Instance().LoadAndMigrateOnlineProfile([](const MigrationResult&) { ADD_FAILURE(); });
  EXPECT_TRUE(Restore().Success);
  // The profile is already marked by now, so this attempt fails without another request.
  EXPECT_FALSE(Restore().Success);
  EXPECT_EQ(Profile().TotalRuns, runs + 640);
  EXPECT_FALSE(SocialManager::Instance().IsConnectedToAnySocialProviders());

  ASSERT_EQ(Accounts.Requests().size(), 1u);
  EXPECT_THAT(Accounts.Requests()[0].Body,
              testing::MatchesRegex(R"(\{"Google":\{"googleId":".+","serverAuthCode":".+"\}\})"));
  ASSERT_EQ(Saves.Requests().size(), 1u);
  // The token from the login answer has to reach the cloud save request.
  EXPECT_EQ(Saves.Requests()[0].Headers.Find("Authorization"), "PelmoAuth AccessToken=\"t0k\"");
  EXPECT_EQ(Saves.Requests()[0].Headers.Find("Pelmo-App-Identifier"), "vaskor_dantrel");
  EXPECT_THAT(Lines.TakeInfos(), testing::Each(testing::Not(testing::ContainsRegex("t0k|serverAuthCode"))))
      << "The trace shows a credential.";
}

TEST_F(RestoreTest, SaysWhyItFailedAndThenTakesALocalSaveWithoutAsking) {
  ASSERT_TRUE(Starts());
  // Each message names the step that failed. A 404 means that there is no such save or user, while
  // a 500, an unreadable body or a broken connection means that the step itself failed.
  const struct {
    const char* Path;
    Harness::Answer Answer;
    const char* Message;
  } rows[] = {
      {CloudSave, SaveOf("bm8gc2F2ZQ=="), "Failed to migrate profile"},
      {CloudSave, {.Body = R"({"result": {"items": []}})"}, "Failed to find cloud save"},
      {CloudSave, {.Status = 404}, "Failed to find cloud save"},
      {CloudSave, {.Status = 500}, "Failed to fetch cloud save"},
      {CloudSave, {.Body = "<html>"}, "Failed to fetch cloud save"},
      {Login, {.Status = 404, .Body = R"({"error": {"code": 7}})"}, "Failed to find user"},
      {Login, {.HangsUp = true}, "Failed to authenticate"},
      {Login, {.Body = "{}"}, "Failed to authenticate"},
  };
  // Answers stay in force for the rows after them. The cloud save rows come first because they
  // need a working login; once login fails, the save is not reached.
  for (const auto& row : rows) {
    (row.Path == Login ? Accounts : Saves).On(row.Path, row.Answer);
    EXPECT_EQ(Restore().ErrorMessage, row.Message);
  }
  // Login still gives its last bad answer here, so the new message shows that signing in to Google
  // comes before it.
  StandIns::LocalAccounts::Current().Google.Fails = true;
  EXPECT_EQ(Restore().ErrorMessage, "Failed to connect to google");
  SocialManager::Instance().Providers.pop_back();
  EXPECT_EQ(Restore().ErrorMessage, "Couldn't sign in to google");
  // None of the failures may mark the profile, otherwise the local save below would be refused.
  EXPECT_FALSE(Profile().IsMigrated);

  // With sign-in and login both failing, success can only come from the save on the device.
  PutOnDevice(OldSave("veteran"));
  EXPECT_TRUE(Restore().Success);
}

TEST_F(RestoreTest, TheFirstStartThatFindsAnOldSaveImportsItAndPlaysWithIt) {
  Launch({.Save = Harness::Save::PastAgeGate});
  ASSERT_TRUE(PassesStartUp());
  // A start that finds no old save leaves no mark, so the next start looks again.
  EXPECT_FALSE(Preferences::HasKey("migration.Pelmo"));
  PutOnDevice(OldSave("veteran"));

  ASSERT_TRUE(RestartsAtHome());
  EXPECT_EQ(CurrentView(), "100_Home");
  EXPECT_EQ(Profile().CharacterInfo.SelectedCharacter.ToString(), "odalie.wedding");
  EXPECT_EQ(Preferences::GetInt("migration.Pelmo"), 1);

  // Also when the preference is lost, as after a new installation.
  Preferences::DeleteKey("migration.Pelmo");
  Relaunch();
  ASSERT_TRUE(PassesStartUp());
  // The mark inside the profile has to prevent another import, which would bring the runs to 1280.
  EXPECT_EQ(Profile().TotalRuns, 640);
  const std::string events = Files::ReadText(DataFolder.Path() / "services/analytics.jsonl");
  ASSERT_THAT(events, HasSubstr("save_game_transfer"));
  // First and last position are equal only if the event was logged exactly once over all these
  // starts.
  EXPECT_EQ(events.find("save_game_transfer"), events.rfind("save_game_transfer"));
}

}  // namespace
}  // namespace Tevo::Vaskor
