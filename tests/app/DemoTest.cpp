#include "harness/EngineTest.h"
#include "harness/TrialGame.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {
namespace {

using DemoTest = Harness::EngineTest;

// The long runs are in tests/game. This one takes the whole game past the sanitizers.
TEST_F(DemoTest, RunsCrashesAndRunsAgain) {
  Harness::TrialGame game(Engine(), "Demo", 1);
  ASSERT_TRUE(game.StepInto(TrialPhase::Running));
  StepSeconds(12);
  ASSERT_EQ(game->Phase(), TrialPhase::Running);
  EXPECT_GT(game->Coins(), 20);

  game->Runner().Events()->OnFrontalImpact.Raise({});
  ASSERT_TRUE(game.StepInto(TrialPhase::Result));
  ASSERT_TRUE(game.StepInto(TrialPhase::Running));
  StepSeconds(1);
  EXPECT_NEAR(game->Metres(), 11, 1);
}

}  // namespace
}  // namespace Tevo::Vaskor
