/*
 * Lets the bot play a new player's tutorial and two more runs, noting the views and clips on the
 * way, then restarts the game to see that high score and coins were kept.
 */
#include <gmock/gmock.h>

#include "harness/game/RunTest.h"
#include "platform/audio/AudioRecorder.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using EveningTest = Harness::RunTest;

TEST_F(EveningTest, ANewPlayerGoesThroughTheTutorialAndTwoRunsAndKeepsWhatHeEarned) {
  ASSERT_TRUE(StartsAtHome({.Save = Harness::Save::PastAgeGate}));
  AudioRecorder& recorder = AudioRecorder::Current();
  const int coinsBefore = Balance(CurrencyType::Coins);

  // He crashes as soon as he has run for two minutes, and again after each revive.
  std::vector<std::string> views;
  // The frame limit ends the loop if the bot gets stuck; the assertion below then prints the views
  // it passed.
  for (int frame = 0; frame < 30'000 && Profile().TotalRuns < 3; ++frame) {
    // A view is noted only when it changes, so a visit counts once however many frames it lasts.
    // The count of revives needs that.
    if (views.empty() || views.back() != CurrentView()) views.push_back(CurrentView());
    if (State() == "Playing" && Motor().ElapsedRunTime() > 120) Stumble().Kill({});
    BotStep();
  }
  ASSERT_EQ(Profile().TotalRuns, 3) << PrintToString(views);
  EXPECT_THAT(views,
              AllOf(IsSupersetOf({"101_FirstHome", "801_Tutorial", "810_EndRun"}), Contains("803_Revive").Times(6)));
  EXPECT_THAT(recorder.TakePlayedClips(), IsSupersetOf({"TapSound", "PickupSound", "TrainLoopSound", "ReviveSound"}));

  const std::int64_t highscore = Profile().Highscore;
  ASSERT_TRUE(RestartsAtHome());
  EXPECT_EQ(CurrentView(), "100_Home");
  EXPECT_GT(highscore, 1000);
  EXPECT_EQ(Profile().Highscore, highscore);
  EXPECT_GT(Balance(CurrencyType::Coins), coinsBefore + 500);
}

}  // namespace
}  // namespace Tevo::Vaskor
