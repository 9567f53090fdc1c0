/*
 * Plays a run to its pause screen, then leaves the quit question by each button and by Escape,
 * checking after each that the pause screen responds again. Listeners on two event channels count
 * resumes and quits. The counters are never reset within the test, so later expectations are
 * running totals.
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
    ASSERT_TRUE(StartsAtHome({.Save = save}));
    // The listeners go on here, not in PauseWhenRunning, which the test runs twice: a second pair
    // would count each event double.
    Named<Common::EventChannel>("PlayerUnpausedRun")->AddListener([this] { ++_resumes; });
    Named<Common::EventChannel>("PlayerQuitRun")->AddListener([this] { ++_quits; });
    ASSERT_TRUE(Player().Presses("Play"));
    PauseWhenRunning();
  }
  void PauseWhenRunning() {
    ASSERT_TRUE(Shows("800_Game"));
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
  EXPECT_EQ(_resumes, 0);

  const auto backKey = Named<Common::EventChannel>("BackKey");
  Player().Types(Key::Escape);
  // Two back requests in a row must count as one resume.
  backKey->Raise();
  EXPECT_EQ(_resumes, 1);

  ASSERT_NO_FATAL_FAILURE(PauseWhenRunning());
  ASSERT_TRUE(Player().Presses("Quit"));
  EXPECT_EQ(_quits, 0);
  ASSERT_TRUE(Player().Presses("Negative"));
  // Once the quit is chosen, a late back request must not resume the run.
  backKey->Raise();
  EXPECT_EQ(_quits, 1);
  EXPECT_EQ(_resumes, 1);
}

}  // namespace
}  // namespace Tevo::Vaskor
