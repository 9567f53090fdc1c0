/*
 * Plays rides on hoverboards from the double tap to their end, and checks the loading of board
 * assets that lies behind them. The ride tests shorten or choose a board, start a run and compare
 * Condition texts taken before, during and after the ride. The loading tests send requests to the
 * HoverboardSystem, directly or through the queues and the picture widget, and look at the answers
 * once it is no longer busy. Loads take several steps, so what a test does between a request and
 * AwaitLoads happens while the load is under way.
 */
#include "controllers/owned/BaseBoardsMetaController.h"
#include "harness/Fields.h"
#include "offers/shortfall/NotEnoughOtherCurrecySystem.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "run/PowersFixture.h"
#include "run/boards/HoverboardLoadingQueues.h"
#include "run/boards/HoverboardRenderImage.h"
#include "run/boards/HoverboardSystem.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/powers/PowerConfig.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/widgets/RenderImage.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using Harness::Field;
using RunnerCore::Powers::PowerConfig;
using RunnerCore::Powers::PowerConfigSet;

class BoardsTest : public PowersFixture {
 protected:
  static HoverboardSystem& Boards() { return The<HoverboardSystem>("HoverboardSystem"); }
  // A failed ASSERT leaves only this helper. The calling test goes on, with the failure recorded.
  void AwaitLoads() {
    ASSERT_TRUE(StepUntil([] { return !Boards().IsBusy(); }));
  }
};

TEST_F(BoardsTest, ADoubleTapSpendsABoardOnlyWhenItStartsOne) {
  // One second of riding and one of cooling down make a full cycle of two seconds, on which the
  // steps below are based.
  The<PowerConfig>("OwnBoardPower").BaseDuration = The<PowerConfig>("OwnBoardPower").BaseCooldown = 1;
  // Adding the difference makes the balance exactly 2, whatever the profile held before.
  Profile().Wallet.AddCurrency(CurrencyType::Hoverboards, 2 - Balance(CurrencyType::Hoverboards));
  // The last run's board power must not start along with this one's.
  StartRun(), QuitRun(), StartRun();
  // The comma operator raises the tap first and then returns the balance that is left.
  const auto boardsAfterATap = [] { return Raise("RunnerDoubleTapped"), Balance(CurrencyType::Hoverboards); };

  EXPECT_EQ(boardsAfterATap(), 1);
  EXPECT_TRUE(Boards().HasActiveHoverboard());
  EXPECT_EQ(boardsAfterATap(), 1) << "While it runs.";
  // After 1.5 seconds the ride of 1 second is over and half of the cooldown is left, hence the .5.
  StepSeconds(1.5);
  EXPECT_NEAR(The<Common::FloatVariable>("HoverboardCooldown").Value(), .5, .05);
  EXPECT_EQ(boardsAfterATap(), 1) << "While it cools down.";
  // This brings the time since the first tap to 2.1 seconds, just past the full cycle, so the
  // second board can start.
  StepSeconds(.6);
  EXPECT_EQ(boardsAfterATap(), 0);
  // The second cycle is over as well, so now only the empty wallet keeps a board from starting.
  StepSeconds(2.1);
  EXPECT_EQ(boardsAfterATap(), 0);
  EXPECT_FALSE(Boards().HasActiveHoverboard());
}

TEST_F(BoardsTest, ACrashBreaksTheBoardAndTheNextOneKills) {
  StartRun();
  const std::string plain = Condition();
  StartBoard();
  Crash();
  Step(10);
  EXPECT_TRUE(Runner->Stumble()->IsAlive());
  EXPECT_GT(Feet().y, 5) << "He jumps on.";
  // The text equals the one from before the ride, so neither the powers nor the protection of the
  // board remain for the second crash.
  EXPECT_EQ(Condition(), plain);
  Crash();
  EXPECT_FALSE(Runner->Stumble()->IsAlive());
}

TEST_F(BoardsTest, TheEndOfAFreeBoardLeavesHisOwnUnderHim) {
  The<PowerConfig>("FreeBoardPower").BaseDuration = .2f;
  StartRun();
  StartBoard();
  const std::string riding = Condition();
  Boards().RequestRandomOwnedHoverboard();
  AwaitLoads();
  // Long enough for the free board's .2 seconds to run out, while his own board still has time
  // left.
  StepSeconds(.5);
  EXPECT_EQ(Condition(), riding);
}

TEST_F(BoardsTest, AFreeBoardThatLoadsAfterItsRunDoesNotStart) {
  StartRun();
  Boards().RequestRandomOwnedHoverboard();
  // Without a pending load the run would not end before the board arrives, and the test would miss
  // its case.
  ASSERT_TRUE(Boards().IsBusy());
  QuitRun();
  AwaitLoads();
  // A board that had started would protect him from a crash, which is what this flag tells.
  EXPECT_FALSE(Runner->Stumble()->AutoRevive());
}

TEST_F(BoardsTest, EachUpgradeGivesItsPowerForTheRideAlone) {
  const std::pair<std::string, std::string> rows[] = {
      {"kipper.jumper", "jump 34"},     {"piano.doubleJump", "jumps 2"},  {"express.speed", "speed 135"},
      {"comet.highSpeed", "speed 160"}, {"manta.lowrider", "height 5.4"}, {"rug.teleport", "lane change 0.08"},
      {"rug.glider", "gravity -1"},     {"kipper.vanity", "jump 20"},     {"piano.vanity", "jumps 3"}};
  // The ride is sampled at .8 seconds, inside its 1.2, and again at 1.3, just after it has ended.
  The<PowerConfig>("OwnBoardPower").BaseDuration = 1.2f;
  for (const auto& [board, shows] : rows) {
    SCOPED_TRACE(board);
    Equip(board);
    StartRun();
    const std::string plain = Condition();
    StartBoard();
    // The jump and the lane change come before the sample, so that he is in the air when the
    // glider's "gravity -1" is looked for.
    Motor().Jump();
    Motor().ChangeLane(1);
    StepSeconds(.8);
    EXPECT_THAT(Condition(), HasSubstr(shows));
    StepSeconds(.5);
    EXPECT_EQ(Condition(), plain);
    QuitRun();
  }
}

TEST_F(BoardsTest, NoLevelOfTheJetpackCostsABoardItsTime) {
  // The levels are read from the set itself, so a level added there is checked without a change to
  // this test.
  for (const auto& jetpack :
       Field<std::vector<Handle<PowerConfig>>>(The<PowerConfigSet>("JetpackLevels"), "_powerLevels"))
    for (const char* board : {"OwnBoardPower", "FreeBoardPower"})
      EXPECT_THAT(The<PowerConfig>(board).PausedBy, Contains(jetpack)) << board << " must list " << jetpack->Name();
}

TEST_F(BoardsTest, APauseUsesUpNothingOfAGlide) {
  Equip("rug.glider");
  StartRun();
  StartBoard();
  Motor().Jump();
  StepSeconds(.8);
  const float gravity = Motor().Abilities()->Gravity();
  // Makes sure that the glide is on. With ordinary gravity the comparison after the pause would
  // prove nothing.
  ASSERT_GT(gravity, -30);
  Raise("PlayerPausedRun");
  StepSeconds(3);
  EXPECT_EQ(Motor().Abilities()->Gravity(), gravity);
}

TEST_F(BoardsTest, ATeleporterRestsInFlightAndWorksAgainOnTheGround) {
  Equip("rug.teleport");
  StartRun();
  StartBoard();
  StepSeconds(.5);
  const std::string riding = Condition();
  ASSERT_THAT(riding, HasSubstr("lane change 0.08"));
  Take("Jetpack");
  StepSeconds(2);
  EXPECT_THAT(Condition(), Not(HasSubstr("lane change 0.08")));
  ASSERT_TRUE(StepUntil([&] { return !Motor().IsFlying(); }));
  // The whole text must come back, not just the lane change, so the wait also covers the other
  // things the flight altered. Both texts are printed if it does not.
  EXPECT_TRUE(StepUntil([&] { return Condition() == riding; }, 300)) << Condition() << "not\n" << riding;
}

TEST_F(BoardsTest, LoadsAreSharedAndEndAlsoWhenTheyFail) {
  std::vector<std::string> answers;
  // Each request should add exactly one answer: the name of the look, "other" if the load succeeds
  // but gives no menu look, or "error".
  const auto request = [&](const char* board, const char* variation, BoardVisualMode mode) {
    Boards().RequestBoardVariation<IHoverboardMenuVariationConfig>(
        board, variation, mode,
        [&](const auto& config) { answers.push_back(config ? config.AsObject()->Name() : "other"); },
        [&] { answers.push_back("error"); });
  };
  // An empty variation is refused within the call, so its error can be read before any step.
  request("kipper", "", BoardVisualMode::Menu);
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("Requesting invalid board variation: kipper..Menu"));
  request("kipper", "all", BoardVisualMode::Menu);
  request("kipper", "all", BoardVisualMode::Menu);
  request("kipper", "all", BoardVisualMode::Run);
  request("kipper", "wheels", BoardVisualMode::Menu);
  AwaitLoads();
  // Five requests must give five answers, and the two equal ones get one each. The order is left
  // open because the loads may end in any order.
  EXPECT_THAT(answers, UnorderedElementsAre("error", "kipper_all_Menu", "kipper_all_Menu", "other", "error"));
  Lines.TakeErrors();
}

TEST_F(BoardsTest, ABoardWithoutABundleGivesWayToTheDefault) {
  // The ID has to change before Equip, which loads the board through it.
  Catalogue->Boards()->GetBoard("rug")->BundleID = "lost";
  Equip("rug");
  EXPECT_THAT(Lines.TakeErrors(), Contains("Unable to load assets for board id rug"));
  EXPECT_EQ(Hub().BoardsController().SelectedBoard(), "default");
}

TEST_F(BoardsTest, TheQueuesLoadAllLooksAndUnloadAllButTheSelectedBoard) {
  const Handle menu = Resources::Load<HoverboardMenuLoadingQueue>("boards/HoverboardMenuLoadingQueue");
  const Handle thumbnails = Resources::Load<HoverboardThumbnailLoadingQueue>("boards/HoverboardThumbnailLoadingQueue");
  HoverboardMenuVariations own, other;
  menu->RequestAsset("default", [&](const auto& looks) { own = looks; });
  menu->RequestAsset("rug", [&](const auto& looks) { other = looks; });
  AwaitLoads();
  ASSERT_THAT(own, SizeIs(2));
  ASSERT_THAT(other, SizeIs(4));
  // Looks keep a fixed place in the list: the third of this board is the one that teleports.
  EXPECT_THAT(other[2]->PowerTypes(), ElementsAre(HoverboardPowerType::Teleport));

  // Cleaning up the thumbnail queue also unloads looks that the menu queue delivered. A handle to
  // an unloaded look turns false, while the selected "default" keeps its own.
  thumbnails->Cleanup();
  Step(5);
  EXPECT_TRUE(own[0]);
  EXPECT_FALSE(other[0]);
}

TEST_F(BoardsTest, AThumbnailThatIsScrolledAwayAndBackWhileItLoadsStays) {
  const Handle thumbnails = Resources::Load<HoverboardThumbnailLoadingQueue>("boards/HoverboardThumbnailLoadingQueue");
  Handle<IHoverboardThumbnailVariationConfig> shown;
  // Request, unload and request again happen without a step in between, so the unload meets a load
  // that is still running and must not take the second request's look away.
  thumbnails->RequestAsset("rug.glider", {});
  thumbnails->UnloadAsset("rug.glider");
  thumbnails->RequestAsset("rug.glider", [&](const auto& look) { shown = look; });
  AwaitLoads();
  Step(5);
  EXPECT_TRUE(shown);
  thumbnails->Cleanup();
}

TEST_F(BoardsTest, APictureShowsOnlyTheBoardThatWasAskedForLast) {
  const Handle picture = Instantiate(Resources::LoadTemplate("boards/BoardPicture"));
  const Handle image = picture->GetComponent<HoverboardRenderImage>();
  image->ShowBoard(BoardUpgradeIdentifier("kipper"));
  // Asked for while the first board is still loading. The single child below proves that the late
  // first model was not added beside this one.
  image->ShowBoard(BoardUpgradeIdentifier("rug", "glider"));
  EXPECT_TRUE(picture->FindChild("Thinking")->IsActive());
  AwaitLoads();
  EXPECT_FALSE(picture->FindChild("Thinking")->IsActive());
  ASSERT_EQ(picture->FindChild("Model/Pose")->ChildCount(), 1);
  EXPECT_THAT(picture->GetComponent<UI::RenderImage>()->Target()->Name(), StartsWith("GliderShown"));

  // Asking again for the board already shown must not start another load.
  image->ShowBoard(BoardUpgradeIdentifier("rug", "glider"));
  EXPECT_FALSE(Boards().IsBusy());
  image->ShowBoard(BoardUpgradeIdentifier("piano"));
  // The picture goes while its board loads, so the answer arrives when there is nothing left to
  // show it.
  Destroy(picture);
  AwaitLoads();
}

TEST_F(BoardsTest, WithoutABoardADoubleTapPausesTheRunAndOpensTheOffer) {
  // A known view takes the place of the offer's own, so that the current view can be compared with
  // it.
  const Handle offer = Resources::Load<UI::ViewConfig>("views/804_Empty");
  Harness::SetField(&The<NotEnoughOtherCurrecySystem>("NotEnoughOtherCurrecySystem"), "_notEnoughOtherCurrencyView",
                    offer);
  Profile().Wallet.RemoveCurrency(CurrencyType::Hoverboards, Balance(CurrencyType::Hoverboards));
  StartRun();
  Raise("RunnerDoubleTapped");
  // Read without a step in between: the pause must take hold within the tap itself, while the view
  // may take up to the limit given below.
  EXPECT_TRUE(The<Common::BoolVariable>("RunPaused").Value());
  EXPECT_TRUE(StepUntil([&] { return UI::UIManager::Instance()->NavigationManager()->CurrentView() == offer; }, 100));
  EXPECT_FALSE(Boards().HasActiveHoverboard());
}

}  // namespace
}  // namespace Tevo::Vaskor
