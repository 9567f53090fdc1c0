/*
 * Pauses a real run and checks the ways out of the pause menu and the skipping of missions from
 * it. The fixture counts resume and quit events, so a test can tell a closed question from a
 * resumed run and notice an event that is raised twice. PauseARun starts the game and attaches the
 * counters, and PauseWhenRunning pauses again later in the same run.
 */
#include "controllers/goals/BaseMissionMetaController.h"
#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "harness/game/GameTest.h"

namespace Tevo::Vaskor {
namespace {

class Pause : public Harness::GameTest {
 protected:
  void PauseARun(Harness::Save save) {
    const auto makeAdvertDue = [] { Profile().MissionInfo.CurrentCompleteWithAdsMissionSetAt = {}; };
    ASSERT_TRUE(StartsAtHome({.Save = save, .EditSave = makeAdvertDue}));
    // Call PauseARun once per test: a second call would add the listeners again and count every
    // event twice.
    Named<Common::EventChannel>("PlayerUnpausedRun")->AddListener([this] { ++_resumes; });
    Named<Common::EventChannel>("PlayerQuitRun")->AddListener([this] { ++_quits; });
    ASSERT_TRUE(Player().Presses("Play"));
    PauseWhenRunning();
  }
  void PauseWhenRunning() {
    ASSERT_TRUE(Shows("800_Game"));
    // Gives up after 600 steps without failing, so a run that never starts cannot hang the test.
    for (int frame = 0; frame < 600 && !Named<Common::BoolVariable>("IsInPlayState")->Value(); ++frame) Step();
    ASSERT_TRUE(Player().Presses("Pause"));
    ASSERT_TRUE(Shows("802_Pause"));
  }

  int _resumes = 0, _quits = 0;
};

TEST_F(Pause, ItsButtonsWorkAgainAfterEveryWayOutOfTheQuestion) {
  ASSERT_NO_FATAL_FAILURE(PauseARun(Harness::Save::PastTutorial));
  ASSERT_TRUE(Player().Presses("Quit"));
  ASSERT_TRUE(Player().Presses("Positive"));
  ASSERT_TRUE(Shows("802_Pause"));

  ASSERT_TRUE(Player().Presses("Quit"));
  ASSERT_TRUE(Shows("090_Dialog"));
  Player().Types(Key::Escape);
  ASSERT_TRUE(Shows("802_Pause"));
  // Neither the button nor the escape key may resume the run: both only close the question.
  EXPECT_EQ(_resumes, 0);

  const auto backKey = Named<Common::EventChannel>("BackKey");
  Player().Types(Key::Escape);
  // A second back press directly after the first must not count as another resume.
  backKey->Raise();
  EXPECT_EQ(_resumes, 1);

  ASSERT_NO_FATAL_FAILURE(PauseWhenRunning());
  ASSERT_TRUE(Player().Presses("Quit"));
  // Pressing Quit only asks. The quit event follows the answer, and the back key raised right
  // after it must neither quit again nor resume.
  EXPECT_EQ(_quits, 0);
  ASSERT_TRUE(Player().Presses("Negative"));
  backKey->Raise();
  EXPECT_EQ(_quits, 1);
  EXPECT_EQ(_resumes, 1);
}

TEST_F(Pause, MissionsAreSkippedForCoinsAndOnceForAnAdvert) {
  ASSERT_NO_FATAL_FAILURE(PauseARun(Harness::Save::Veteran));
  EXPECT_TRUE(Player().Reads("SetName", "Set 1"));
  // Fetched once and read again after each skip, so a skip has to mark these very missions.
  const auto missions = Hub().MissionController().GetActiveMissions();
  const auto skipped = [&](MissionCompletion way) {
    return std::ranges::count_if(missions, [way](const auto& mission) { return mission->Completion == way; });
  };
  const int coins = Balance(CurrencyType::Coins);
  const int cost = Hub().MissionController().GetMissionSkipCost().Value;

  ASSERT_TRUE(Player().Presses("Skip"));
  EXPECT_EQ(skipped(MissionCompletion::Purchase), 1);
  EXPECT_TRUE(Player().Sees("Stop1/Done"));
  EXPECT_TRUE(Player().SeesNo("Stop2/Done"));

  ASSERT_TRUE(Player().Presses("SkipByAdvert"));
  ASSERT_TRUE(Player().Presses("CloseAdvert"));
  EXPECT_TRUE(Player().Sees("Stop2/Done"));
  EXPECT_EQ(skipped(MissionCompletion::Video), 1);
  EXPECT_TRUE(Player().SeesNo("SkipByAdvert"));
  // Only the first skip was paid in coins; the one by advert left the balance alone.
  EXPECT_EQ(Balance(CurrencyType::Coins), coins - cost);
  EXPECT_EQ(_resumes, 0);
}

}  // namespace
}  // namespace Tevo::Vaskor
