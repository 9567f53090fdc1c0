/*
 * Drives the debug views of the running game by button names and checks what they change in the
 * profile, the run, the adverts, the stored preferences and the calls to a local server. Most
 * cases start the game, open a view by its name or by taps, press buttons in order and then read
 * the state directly. Some restart or relaunch the game to see what was stored. The cases at the
 * end launch two tester scenes by name instead, without a save. Conditions that a later step
 * depends on are asserted, so a failed step ends the case there.
 */
#include <filesystem>
#include <fstream>

#include "ads/AdManager.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "core/channels/EventChannel.h"
#include "debug/items/SchedulerDebugItem.h"
#include "debug/settings/DebugSpawnSettingsSlice.h"
#include "debug/testers/CharacterTester.h"
#include "device/DebugGameSettings.h"
#include "harness/GameDataSets.h"
#include "harness/LoopbackServer.h"
#include "harness/ServiceRecorder.h"
#include "harness/game/OnlineGameTest.h"
#include "net/gamedata/ClientManifestOverrideHandler.h"
#include "platform/animation/Animator.h"
#include "platform/content/PackagedFiles.h"
#include "platform/loop/Application.h"
#include "platform/storage/Preferences.h"
#include "visuals/model/CharacterGraphics.h"
#include "visuals/props/CharacterPropsController.h"

namespace Tevo::Vaskor {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// Gives the debug view's cases access to its drop-down lists and to the short notices it shows.
class DebugScreen : public OnlineGameTest {
 protected:
  // Finds a list by its object name, starting from the parent of the scheduler item, so the debug
  // view must be open when this is called. An unknown name throws, so a renamed list fails with
  // its name.
  static DropDown& List(const std::string& name) {
    for (const auto& list :
         FindFirstComponent<SchedulerDebugItem>()->Owner()->Parent()->GetComponentsInChildren<DropDown>())
      if (list->Name() == name) return *list;
    throw KeyNotFoundError(name);
  }

  // Collects notices from the moment of this call, so it has to come before the presses whose
  // notices a case expects. The listener writes into this fixture.
  void HearNotices() {
    Named<Common::EventChannelString>("GenericDropdownShow")->AddListener([this](const std::string& text) {
      Notices.push_back(text);
    });
  }

  // Holds the notices in the order they came. A case that checks them in stages empties the list
  // in between.
  std::vector<std::string> Notices;
};

TEST_F(DebugScreen, IsHiddenFromPlayersAndGrantsAndUnlocks) {
  ASSERT_TRUE(StartsWith(0, 0) && Opens("700_Settings"));
  // The ordinary settings show no way to the debug view, so the next line opens that view by name
  // instead.
  EXPECT_TRUE(Player().SeesNo("Debug"));
  ASSERT_TRUE(Opens("900_DebugSettings"));
  ASSERT_TRUE(Presses({"AddRun", "GiveCoins", "GiveKeys", "UnlockCharacters", "AddDay", "AddLetter", "Low"}));
  EXPECT_EQ(Balance(Coins), 10'000);
  EXPECT_EQ(Balance(Keys), 10'000);
  EXPECT_EQ(Profile().TotalRuns, 2);
  EXPECT_TRUE(Hub().CharactersController().IsOwned(CharacterOutfitIdentifier("Lumra")));
  EXPECT_EQ(Profile().WordHuntInfo.CurrentStreak, 1);
  EXPECT_EQ(Profile().WordHuntInfo.CurrentLetterIndex, 1);
  // The "Low" button sets a level and a rating together, and the label shows both.
  EXPECT_TRUE(Player().Reads("Rating", "Device Level: Low | Device Rating: 25"));

  ASSERT_TRUE(Presses({"UnlockCharacters"}));
  SetBalance(CurrencyType::SprayCan, 1000);
  ASSERT_TRUE(Presses({"GiveTokens"}));
  // The grant leads to the new character's view by itself: no step here opens it.
  EXPECT_TRUE(Shows("753_NewCharacter"));
}

TEST_F(DebugScreen, TheEnvironmentsSwitchLeadsThereByTapsAlsoFromTheTutorialWhichCanBeSkipped) {
  const Harness::TemporaryFolder package;
  // Prepares a copy of the packaged files in which the debug switch is on. The shipped text is
  // read first, and the folder is copied before the file is written, because the copy would fail
  // on a file that already exists. The stream closes at the end of its statement, so the text is
  // on disk before the folder is switched.
  const auto switchOn = [&] {
    constexpr const char* Client = "environments/environment_client";
    const std::string shipped = PackagedFiles::ReadText(Client).Content;
    std::filesystem::copy(PackagedFiles::Folder(), package.Path(), std::filesystem::copy_options::recursive);
    std::ofstream(package.Path() / Client)
        << Replace(shipped, R"("showDebugOptions": false)", R"("showDebugOptions": true)");
    PackagedFiles::SetFolder(package.Path());
  };
  // The switch has to be on before the first frame, so that the game starts with the changed
  // environment. The folder was declared first and outlives the run that reads from it.
  ASSERT_TRUE(StartsAtHome({.Save = Harness::Save::PastAgeGate, .BeforeFirstFrame = switchOn}));
  ASSERT_TRUE(Presses({"Play", "Pause", "Settings", "Debug"}) && Shows("900_DebugSettings"));
  // Skipping in the middle of the tutorial run ends that run, so the way home goes through the
  // view shown after a run.
  ASSERT_TRUE(Presses({"SkipTutorial", "Positive"}));
  ASSERT_TRUE(Shows("810_EndRun") && Presses({"GoHome"}) && Shows("100_Home"));
  ASSERT_TRUE(Presses({"Settings", "Debug", "Spawns"}) && Shows("901_DebugSpawns"));
}

TEST_F(DebugScreen, TheCalendarCapsTheDayAtTheMonthsLength) {
  ASSERT_TRUE(StartsWith(0, 0, 31) && Opens("900_DebugSettings"));
  // The values count from zero: 6 selects 2028 and 1 selects February. The day 31 from the start
  // is then cut to 29, since 2028 is a leap year, and the list of days shrinks with it.
  List("Year").SetValue(6);
  List("Month").SetValue(1);
  EXPECT_EQ(FindFirstComponent<SchedulerDebugItem>()->SelectedOverrideTime(), DateTime(2028, 2, 29));
  EXPECT_EQ(List("Day").Options().size(), 29u);
}

TEST_F(DebugScreen, NoCollisionHoldsAtOnceInARunWhoseChunkIsNamed) {
  ASSERT_TRUE(StartsAtHome());
  // Set after the start but before the next run, whose label for the current chunk is checked
  // below.
  Named<DebugGameSettings>("DebugGameSettings")->DebugCurrentChunk = true;
  ASSERT_TRUE(RunsAgain());
  StepSeconds(1.5);
  EXPECT_TRUE(Player().Reads("ChunkName", "Chunk: "));
  ASSERT_TRUE(Presses({"Pause"}) && Opens("900_DebugSettings") && Presses({"NoCollision", "Back", "Resume"}));
  // The wall's place is noted before it is put there. Getting 60 beyond it, 90 from here, shows
  // that the runner went through, and that the switch works in the run already under way.
  const float wall = Distance() + 30;
  PutWallAhead(30);
  EXPECT_TRUE(StepUntil([&] { return Distance() > wall + 60; }));
}

TEST_F(DebugScreen, ChosenPickupsOutlastARestartAndAloneGetWeights) {
  ASSERT_TRUE(StartsAtHome() && Opens("900_DebugSettings"));
  // Each kind is a toggle, so the two presses on the magnet cancel out and leave keys and the
  // super mystery box chosen.
  ASSERT_TRUE(Presses({"Spawns", "Kinds/Keys", "Kinds/Magnet", "Kinds/Magnet", "Kinds/SuperMysteryBox"}));
  ASSERT_TRUE(RestartsAtHome() && Opens("901_DebugSpawns"));
  std::vector<std::string> weighted;
  for (const auto& set : DebugSpawnSettingsSlice::ChosenChances().SpawnSets)
    for (const auto& [id, weight] : *set.SpawnChances)
      if (weight != 0) weighted.push_back(id);
  // Besides the two chosen pickups, the sets through which they are reached need a weight too, or
  // neither could be drawn. The match is exact and ordered, so the order of the sets matters as
  // well.
  EXPECT_THAT(weighted, ElementsAre("spawnIdSet_Selector_Default", "spawnIdSet_SuperMysteryBox", "spawnId_Key",
                                    "spawnId_SuperMysteryBox"));
  // Applying leads home. The short run then shows that spawning works when most weights are zero.
  ASSERT_TRUE(Presses({"Apply"}) && Shows("100_Home") && RunsAgain());
  StepSeconds(1);
}

TEST_F(DebugScreen, SkippingTheTutorialLeadsHomeAndClearingTheProfileStartsAnew) {
  ASSERT_TRUE(StartsAtHome({.Save = Harness::Save::PastAgeGate}) && Opens("900_DebugSettings"));
  // Declining the question must leave the tutorial unfinished, which is checked before it is
  // accepted.
  ASSERT_TRUE(Presses({"SkipTutorial", "Negative"}));
  EXPECT_FALSE(Profile().TutorialState.RunTutorialCompleted);
  ASSERT_TRUE(Presses({"SkipTutorial", "Positive"}) && Shows("100_Home"));
  EXPECT_TRUE(Profile().TutorialState.RunTutorialCompleted);

  // A marker that has to be gone after the profile is cleared, to show that the preferences go
  // with it.
  Preferences::SetInt("hasUser", 1);
  ASSERT_TRUE(Opens("900_DebugSettings") && Presses({"ClearProfile", "Positive"}));
  EXPECT_TRUE(Application::Current().IsQuitRequested());
  // Clearing asks the application to quit, and the fresh start shows in the next launch, which
  // begins at the age gate.
  Relaunch();
  EXPECT_FALSE(Preferences::HasKey("hasUser"));
  EXPECT_TRUE(Shows("020_AgeGate"));
}

TEST_F(DebugScreen, EndsTheWeekAndListsThePublishedGameDataOnce) {
  Server.PublishGameData(Harness::ShippedSetWith({}, "new"));
  // Starts from the settings for the local server and then names that same server as the reference
  // host as well, so both entries lead to one place and the version must still be listed once.
  const auto servers = Backend::JsonDict::Deserialize(Harness::ServerSettingsFor(Server));
  (*servers)["ReferenceHost"] = Server.SecureHost();
  ASSERT_TRUE(StartsAtHome({.Settings = {{"Servers", servers->Serialize()}}}) && Opens("900_DebugSettings"));
  ASSERT_TRUE(Presses({"EndWeek", "Override", "Negative"}));
  EXPECT_THAT(List("Version").Options(), testing::SizeIs(1));
  // Leaving and opening the view again must not fetch the list anew, as the count of one at the
  // end confirms. Accepting the choice asks the game to quit.
  ASSERT_TRUE(Presses({"Back"}) && Opens("900_DebugSettings") && Presses({"Override", "Positive"}));
  EXPECT_TRUE(Application::Current().IsQuitRequested());
  // The calls are taken once and kept, because both checks below need the same list.
  const auto calls = Server.TakeCalls();
  EXPECT_THAT(calls, Contains("POST tournament/end"));
  EXPECT_THAT(calls, Contains(HasSubstr("latest.json")).Times(1));
}

TEST_F(DebugScreen, PlaysTestAdvertsForcesOneNetworkAndEchoesToTheDevelopers) {
  // Receives what the game sends to the developers. It stands first so that its address is known
  // for the settings and it outlives the game's use of it.
  Harness::LoopbackServer echo;
  echo.On("/", {.Body = "ok"});
  ASSERT_TRUE(StartsAtHome({.Settings = {{"Servers", Format(R"({{"DeveloperEchoUrl": "{0}"}})", echo.Url())}}}));
  ASSERT_TRUE(Opens("900_DebugSettings"));
  HearNotices();
  // Two rewarded adverts in a row must both play, unlike the interstitial below, which is held
  // back by a cap.
  for (int round = 0; round < 2; ++round) ASSERT_TRUE(Presses({"WatchRewarded", "CloseAdvert"}));
  EXPECT_TRUE(Player().Reads("WatchRewarded", "Watch Rewarded Ad"));
  ASSERT_TRUE(Presses({"WatchInterstitial"}));
  // The exchange empties the list, so that the check at the end sees later notices only.
  EXPECT_THAT(std::exchange(Notices, {}), ElementsAre(HasSubstr("capped")));
  // One frame of 600 seconds takes the clock past the cap without stepping through it.
  Step(1, 600);
  ASSERT_TRUE(Presses({"WatchInterstitial", "CloseAdvert"}));
  EXPECT_TRUE(Player().Reads("WatchInterstitial", "Watch Interstitial"));

  // The first press turns interstitials off, so the second yields a notice and no advert. Of the
  // two forced networks the later one replaces the earlier.
  ASSERT_TRUE(Presses({"Interstitials", "WatchInterstitial", "ForceAdmob", "ForceVungle"}));
  EXPECT_EQ(AdManager::Instance().Debug().EnabledAdapterSegment(), Components::Ads::Data::AdAdapter::Vungle);
  // Must exist before the press that writes to the clipboard, or that call would not be recorded.
  Harness::ServiceRecorder services;
  // Sending to the server takes some frames, so the case waits for the third notice. The first
  // came from the disabled interstitial.
  ASSERT_TRUE(Presses({"AdvertisingId"}) && StepUntil([&] { return Notices.size() == 3; }));
  EXPECT_THAT(services.Take(), Contains(HasSubstr("Clipboard.Write")));
  EXPECT_THAT(Notices, ElementsAre(HasSubstr("Interstitials are disabled"), "Copied Advertising ID to clipboard.",
                                   HasSubstr("sent")));
}

class Testers : public Harness::GameTest {};

TEST_F(Testers, TheCharacterSceneStepsThroughOutfitsModesAndBoards) {
  Launch({.Save = Harness::Save::None, .Scene = "CharacterTester"});
  ASSERT_TRUE(Player().Reads("Caption", "Dexlin, default, Run") && Player().Presses("NextBoard"));
  const auto* props = FindFirstComponent<CharacterPropsController>();
  // The board may not be there in the frame of the press, so the case waits until it is present
  // and active.
  EXPECT_TRUE(StepUntil([&] { return props->Hoverboard && props->Hoverboard->IsActive(); }));
  // Kept to compare after the change of mode, which must replace the board by another object
  // instead of reusing it.
  const Handle<SceneObject> ridden = props->Hoverboard;
  ASSERT_TRUE(Player().Presses("NextMode") && Player().Reads("Caption", "Menu"));
  Step();
  EXPECT_NE(props->Hoverboard, ridden);

  // Only an outfit with an animator of its own idles, and does so without the board.
  auto& tester = *FindFirstComponent<CharacterTester>();
  // Lends the second outfit the current animator controller as its idle one. The first outfit
  // still has none, so the next mode keeps its board, while moving on to the second outfit hides
  // it.
  tester.CurrentCharacter->Outfits[1]->MenuConfig.IdleAnimator = tester.Character()->Animator()->Controller();
  ASSERT_TRUE(Player().Presses("NextMode"));
  Step();
  EXPECT_TRUE(props->Hoverboard->IsActive());
  ASSERT_TRUE(Player().Presses("NextOutfit"));
  Step();
  EXPECT_FALSE(props->Hoverboard->IsActive());
  ASSERT_TRUE(Player().Presses("NextCharacter"));
  // Changing the character goes back to the default outfit, although the second one was selected
  // before.
  EXPECT_TRUE(Player().Reads("Caption", "Basil, default"));
}

TEST_F(Testers, TheViewSceneNeedsNoStartUp) {
  Launch({.Save = Harness::Save::None, .Scene = "UITester"});
  ASSERT_TRUE(Shows("700_Settings"));
  EXPECT_TRUE(Player().Reads("Title", "Settings"));
  // A digit key opens a view directly in this scene, here the top run.
  Player().Types(Key('0'));
  EXPECT_TRUE(Shows("600_TopRun"));
  EXPECT_TRUE(Player().Presses("TournamentTab") && Player().Sees("SeeResult"));
}

}  // namespace
}  // namespace Tevo::Vaskor
