#include <gmock/gmock.h>

#include "core/variables/Variables.h"
#include "harness/game/RunTest.h"
#include "platform/device/Memory.h"
#include "platform/objects/World.h"
#include "platform/rendering/FramePlan.h"
#include "platform/rendering/Graphics.h"
#include "platform/rendering/Renderer.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;

constexpr int StepsPerMinute = 3000;
/// Of the fastest flight.
constexpr float LongestStep = 15;
/// One who dives onto the very edge of a roof slips back a little before he is lifted onto it.
constexpr float LongestSlip = 1;

/// The longest stretch without scenery on one side (-1 or 1) of the track, as far as the fog lets one see.
float WidestGap(float runnerZ, float side) {
  constexpr float Behind = 100, Ahead = 2500;
  std::vector<std::pair<float, float>> pieces{{runnerZ + Ahead, runnerZ + Ahead}};
  for (const SceneObject* root : RootObjects()) {
    for (const Renderer* renderer : root->GetComponentsInChildren<Renderer>()) {
      const Bounds box = renderer->WorldBounds();
      const bool isSide = box.Center.x * side > 500 && box.Size.z < 300;
      if (isSide && renderer->IsRunning() && box.Min().z < runnerZ + Ahead)
        pieces.push_back({box.Min().z, box.Max().z});
    }
  }
  std::sort(pieces.begin(), pieces.end());
  float covered = runnerZ - Behind, widest = 0;
  for (const auto& [start, end] : pieces) {
    widest = std::max(widest, start - covered);
    covered = std::max(covered, end);
  }
  return widest;
}

class LongRunTest : public Harness::RunTest, public WithParamInterface<int> {
 protected:
  void RunMinutes(int minutes) {
    for (int step = 0; step < minutes * StepsPerMinute; ++step) {
      const float before = Distance();
      const bool wasPlaying = State() == "Playing" && Stumble().IsAlive();
      BotStep();
      ASSERT_NE(State(), "Idle") << "at " << before;
      if (wasPlaying && Stumble().IsAlive()) {
        ASSERT_THAT(Distance() - before, AllOf(Gt(-LongestSlip), Lt(LongestStep))) << "at " << before;
      }
      ASSERT_LE(ModuleOf<Graphics>().LastFrame().DrawCallCount(), 150) << "at " << before;
      ASSERT_LE(ModuleOf<Graphics>().LastFrame().TriangleCount(), 150'000) << "at " << before;
      if (step % 100 != 0) continue;
      for (const float side : {-1, 1}) ASSERT_LT(WidestGap(Feet().z, side), 20) << "at " << before;
    }
  }
};

TEST_P(LongRunTest, TheBotRunsForTenMinutesWithPowersAndRevivesAndNothingGrows) {
  ASSERT_TRUE(StartsRunning({.Save = Harness::Save::Veteran, .Seed = static_cast<std::uint64_t>(GetParam())}));
  int worldResets = 0, deaths = 0;
  Motor().OnWorldRepositioned.Add([&] { ++worldResets; });
  Stumble().OnKilled.Add([&] { ++deaths; });

  // By then he has top speed, and has met every kind of track and a revive.
  ASSERT_NO_FATAL_FAILURE(RunMinutes(3));
  Stumble().Kill({});
  ASSERT_NO_FATAL_FAILURE(RunMinutes(2));
  const std::int64_t objects = ModuleOf<World>().CountObjects(), bytes = Memory::BytesInUse();
  ASSERT_NO_FATAL_FAILURE(RunMinutes(5));

  EXPECT_EQ(worldResets, 2);
  EXPECT_LE(deaths, 4) << "One is the test's; super sneakers may cost the bot a few.";
  EXPECT_GT(Named<Common::IntVariable>("RunCoins")->Value(), 2000);
  // Pools fill up as rare things turn up for the first time.
  EXPECT_LT(ModuleOf<World>().CountObjects(), objects + 300);
  EXPECT_LT(Memory::BytesInUse(), bytes + 1'000'000);
  EXPECT_THAT(Lines.TakeWarnings(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Seed, LongRunTest, Range(1, 11), PrintToStringParamName());

}  // namespace
}  // namespace Tevo::Vaskor
