/*
 * Checks what the game screen shows during a run: score and counts, timers of the powers, booster
 * offers with their gauges, and the blinking multiplier. The fixture starts, crashes and quits
 * runs and hands out pickups, while the Player reads labels and presses buttons as they appear on
 * screen. Where text is not enough, the tests look at the components themselves, such as the order
 * of the timers, the state of the gears or the colour of a label.
 */
#include "harness/Player.h"
#include "meta/PlayerScore.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/inspection/ScreenState.h"
#include "run/PowersFixture.h"
#include "run/boosters/BoosterSystem.h"
#include "run/hud/GameScreen.h"
#include "run/hud/PowerupIndicator.h"
#include "run/hud/Speedometer.h"
#include "runner/powers/PowerConfig.h"
#include "ui/checks/ScreenAudit.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;

class HudTest : public PowersFixture {
 protected:
  // Takes the first match. If nothing by that name is on screen, at() throws and the test fails
  // there.
  static SceneObject& Shown(std::string_view name) { return *ScreenState().Find(name).at(0); }
  static PlayerScore& Score() { return The<PlayerScoreContainer>("PlayerScoreContainer").PlayerScore; }

  /// From the top down.
  static std::vector<std::string> Timers() {
    // Collects the indicators, drops those that are not shown and sorts the rest by height, so the
    // result follows the layout on screen and not the order of the objects.
    auto timers = FindFirstComponent<GameScreen>()->Owner()->GetComponentsInChildren<PowerupIndicator>();
    std::erase_if(timers, [](const auto& timer) { return !timer->IsShown(); });
    std::ranges::sort(timers, std::greater(), [](const auto& timer) { return timer->Owner()->Position().y; });
    std::vector<std::string> names;
    for (const auto& timer : timers) names.push_back(timer->Name());
    return names;
  }

  static std::vector<SpeedometerGear::GearState> Gears(std::string_view booster) {
    std::vector<SpeedometerGear::GearState> gears;
    for (const auto& gear : Shown(booster).GetComponentsInChildren<SpeedometerGear>()) gears.push_back(gear->State());
    return gears;
  }

  Harness::Player Player{Engine(), 100};
};

TEST_F(HudTest, TheScoreHasFiveDigitsAtLeastAndStartsAnewInEachRun) {
  StartRun();
  EXPECT_TRUE(Player.Reads("Score", "0000"));
  Take("Coin");
  Take("Key");
  EXPECT_TRUE(Player.Reads("Coins", "1"));
  EXPECT_TRUE(Player.Reads("Keys", "1"));
  Score().AddPoints(1'234'000);
  EXPECT_TRUE(Player.Reads("Score", "12340"));
  // Audited while the long score is on screen, as that is when the layout has the least room.
  EXPECT_THAT(UI::AuditScreen(), IsEmpty());
  EXPECT_TRUE(Player.SeesNo("Milestone")) << "Everybody is beaten.";

  QuitRun();
  StartRun();
  EXPECT_TRUE(Player.Reads("Score", "0000"));
  EXPECT_TRUE(Player.SeesNo("Keys"));
  EXPECT_TRUE(Player.Sees("Milestone/Missing"));
}

TEST_F(HudTest, TimersStackByTheirTimeLeftOutlastAPauseAndLeaveWithTheRun) {
  // Shortened so that it has the least time left, which puts it at the bottom, and so that it runs
  // out within the test.
  The<RunnerCore::Powers::PowerConfig>("DoubleCoinsPower").BaseDuration = 1.5f;
  StartRun();
  for (const char* kind : {"Magnet", "DoubleCoins", "SuperSneakers"}) Take(kind);
  StepSeconds(.6);
  EXPECT_THAT(Timers(), ElementsAre("SneakersTimer", "MagnetTimer", "DoubleCoinsTimer"));
  EXPECT_TRUE(Player.Reads("MysteryText", "Double coins!"));

  ASSERT_TRUE(Player.Presses("Pause"));
  StepSeconds(.5);
  Raise("PlayerUnpausedRun");
  for (const char* number : {"3", "2", "1"}) EXPECT_TRUE(Player.Reads("Countdown/Number", number));
  EXPECT_TRUE(Player.SeesNo("Countdown/Number"));
  // It had run for 0.6 of its 1.5 seconds before the pause, so 0.9 were left and 1.2 are enough to
  // end it. The other two go on.
  StepSeconds(1.2);
  EXPECT_THAT(Timers(), ElementsAre("SneakersTimer", "MagnetTimer"));

  StartBoard();
  Crash();
  StepSeconds(.5);
  EXPECT_TRUE(Player.Sees("BoardTimer/Clock")) << "It stays while it cools down.";
  QuitRun();
  // The board's timer was still showing when the run was quit, so this also proves that a new run
  // does not inherit it.
  StartRun();
  EXPECT_THAT(Timers(), IsEmpty());
}

TEST_F(HudTest, BoostersAreOfferedAtTheStartAndAfterAReviveButNotAfterAPause) {
  auto& wallet = Profile().Wallet;
  wallet.RemoveCurrency(CurrencyType::HeadStarts, Balance(CurrencyType::HeadStarts));
  // Adding the difference makes the stock exactly 2, whatever the profile started with.
  wallet.AddCurrency(CurrencyType::ScoreBoosters, 2 - Balance(CurrencyType::ScoreBoosters));
  StartRun();
  EXPECT_TRUE(Player.Reads("ScoreBooster/Stock", "2"));
  EXPECT_TRUE(Player.SeesNo("Headstart/Button"));
  ASSERT_TRUE(Player.Presses("ScoreBooster/Button"));
  // The first booster is used by its button and the second by its key. Together they light two of
  // the three gears.
  Player.Types(Platform::Key('Q'));
  EXPECT_TRUE(Player.Sees("ScoreBooster/More"));
  using enum SpeedometerGear::GearState;
  EXPECT_THAT(Gears("ScoreBooster"), ElementsAre(Active, Active, Inactive));
  EXPECT_THAT(UI::AuditScreen(), IsEmpty());

  StepSeconds(5.3);
  EXPECT_TRUE(Player.Reads("Multiplier", "x7"));
  Raise("PlayerPausedRun");
  StepSeconds(.5);
  Raise("PlayerUnpausedRun");
  StepSeconds(2);
  // The run goes on after a pause and does not start anew, so the offer must stay away. After the
  // revive below it has to return.
  EXPECT_TRUE(Player.SeesNo("ScoreBooster/Button"));
  EXPECT_TRUE(Player.SeesNo("ScoreBooster/Gauge"));

  Crash();
  StepSeconds(.5);
  Raise("ReviveWithKeys");
  EXPECT_TRUE(Player.Sees("ScoreBooster/Button"));
  EXPECT_TRUE(Player.Sees("Pause"));
}

TEST_F(HudTest, GaugesStayLitAfterAPause) {
  Profile().Wallet.AddCurrency(CurrencyType::HeadStarts, 2);
  StartRun();
  // Two uses light two gears. The pause comes between using and reading, so a gauge that forgot
  // its state would show them inactive.
  for (int press = 0; press < 2; ++press) The<BoosterSystem>("BoosterSystem").UseHeadstart();
  Raise("PlayerPausedRun");
  StepSeconds(.5);
  Raise("PlayerUnpausedRun");
  StepSeconds(.5);
  using enum SpeedometerGear::GearState;
  EXPECT_THAT(Gears("Headstart"), ElementsAre(Active, Active, Inactive));
}

TEST_F(HudTest, TheMultiplierBlinksForABoosterAndThenForADoubledScore) {
  Profile().Wallet.AddCurrency(CurrencyType::ScoreBoosters, 1);
  StartRun();
  const Handle label = Shown("Multiplier").GetComponent<Label>();
  // Read before anything is activated, as both the search for a blink and the final check compare
  // with it.
  const Color idle = label->Color();
  // A blink goes between ink and its colour.
  const auto brightestInASecond = [&] {
    Color brightest = idle;
    for (int frame = 0; frame < 50; ++frame)
      if (Step(); label->Color().g > brightest.g) brightest = label->Color();
    return brightest;
  };
  // Both begin together, but their blinks follow one another: blue for the booster first, then
  // green for the doubled score.
  The<BoosterSystem>("BoosterSystem").UseScoreBooster();
  Take("DoubleScore");
  const Color blue = brightestInASecond();
  EXPECT_GT(blue.b, .6f);
  StepSeconds(3);
  const Color green = brightestInASecond();
  EXPECT_GT(green.g, green.b);
  // Some ten seconds after both began the label has to be back at exactly its idle colour, not
  // stopped halfway through a blink.
  StepSeconds(5.2);
  EXPECT_EQ(label->Color(), idle);
}

}  // namespace
}  // namespace Tevo::Vaskor
