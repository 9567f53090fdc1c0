/*
 * Sends a runner who does not steer down the real track for 2000 frames, asking for a board before
 * each one. Since he runs into whatever is in his lane, getting on depends on boards and automatic
 * revivals. His distance shows that he is still running, and the revivals show that he did crash.
 */
#include <gmock/gmock.h>

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "harness/game/GameTest.h"
#include "runner/powers/PowerConfig.h"

namespace Tevo::Vaskor {
namespace {

using Common::EventChannel;

using RealTrackTest = Harness::GameTest;

TEST_F(RealTrackTest, BoardsCarryARunnerWhoNeverSteersThroughEverything) {
  ASSERT_TRUE(StartsAtHome({.Save = Harness::Save::Veteran}));
  // With no cooldown and 100 boards in the wallet, neither waiting nor a lack of boards should
  // keep a double tap from starting the next one.
  Named<RunnerCore::Powers::PowerConfig>("OwnBoardPower")->BaseCooldown = 0;
  Profile().Wallet.AddCurrency(CurrencyType::Hoverboards, 100);
  int crashes = 0;
  Named<EventChannel>("PlayerAutoRevived")->AddListener([&] { ++crashes; });
  const Handle doubleTap = Named<EventChannel>("RunnerDoubleTapped");
  const Handle distance = Named<Common::FloatVariable>("RunDistance");
  Named<EventChannel>("PlayerStartedRun")->Raise();

  for (int second = 0; second < 40; ++second) {
    const float before = distance->Value();
    for (int frame = 0; frame < 50; ++frame) doubleTap->Raise(), Step();
    // Checked every 50 frames, so a runner who is stuck is noticed soon and not just at the end.
    ASSERT_GT(distance->Value(), before + 50) << "He is stuck or dead after " << crashes << " crashes.";
  }
  EXPECT_GT(crashes, 1);
}

}  // namespace
}  // namespace Tevo::Vaskor
