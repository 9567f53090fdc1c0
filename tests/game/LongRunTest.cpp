#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "harness/TrialGame.h"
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
/// Two at top speed: a pad pulls him onto its arc.
constexpr float LongestStep = 7.6f;

/// The longest stretch without a house on one side (-1 or 1) of the street, as far as the fog lets one see.
float WidestGap(float runnerZ, float side) {
  constexpr float Behind = 100, Ahead = 2500;
  std::vector<std::pair<float, float>> houses{{runnerZ + Ahead, runnerZ + Ahead}};
  for (const SceneObject* root : RootObjects()) {
    for (const Renderer* renderer : root->GetComponentsInChildren<Renderer>()) {
      const Bounds box = renderer->WorldBounds();
      const bool isHouse = box.Center.x * side > 50 && box.Size.y > 40 && box.Size.x < 100;
      if (isHouse && renderer->IsRunning() && box.Min().z < runnerZ + Ahead)
        houses.push_back({box.Min().z, box.Max().z});
    }
  }
  std::sort(houses.begin(), houses.end());
  float covered = runnerZ - Behind, widest = 0;
  for (const auto& [start, end] : houses) {
    widest = std::max(widest, start - covered);
    covered = std::max(covered, end);
  }
  return widest;
}

class LongRunTest : public Harness::EngineTest, public WithParamInterface<int> {
 protected:
  LongRunTest() {
    Game->Runner().OnWorldRepositioned.Add([this] { ++WorldResets; });
    Game->OnStumble.Add([this] { ADD_FAILURE() << "A stumble at " << Game->Distance(); });
  }

  void RunMinutes(int minutes) {
    for (int step = 0; step < minutes * StepsPerMinute; ++step) {
      const float before = Game->Distance();
      Step();
      ASSERT_EQ(Game->Phase(), TrialPhase::Running) << "at " << before;
      ASSERT_THAT(Game->Distance() - before, AllOf(Gt(0), Lt(LongestStep))) << "at " << before;
      ASSERT_LE(ModuleOf<Graphics>().LastFrame().DrawCallCount(), 150) << "at " << before;
      if (step % 100 != 0) continue;
      for (const float side : {-1, 1})
        ASSERT_LT(WidestGap(Game->Runner().WorldPlacerPosition().z, side), 20) << "at " << before;
    }
  }

  Harness::TrialGame Game{Engine(), "Demo", static_cast<std::uint64_t>(GetParam())};
  int WorldResets = 0;
};

TEST_P(LongRunTest, TheBotRunsForTenMinutesAndNothingGrows) {
  ASSERT_TRUE(Game.StepInto(TrialPhase::Running));
  ASSERT_TRUE(StepUntil([&] { return Game->Distance() > 0; }, 5));
  // By then he has top speed, and has met every kind of track.
  ASSERT_NO_FATAL_FAILURE(RunMinutes(4));
  const std::int64_t objects = ModuleOf<World>().CountObjects(), bytes = Memory::BytesInUse();
  ASSERT_NO_FATAL_FAILURE(RunMinutes(6));

  EXPECT_EQ(WorldResets, 2);
  EXPECT_GT(Game->Coins(), 2000);
  // Coins in an arc carry a component more, so the count follows what lies ahead.
  EXPECT_LT(ModuleOf<World>().CountObjects(), objects + 100);
  EXPECT_LT(Memory::BytesInUse(), bytes + 200'000);
  EXPECT_THAT(Lines.TakeWarnings(), IsEmpty());
  EXPECT_THAT(Lines.TakeInfos(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Seed, LongRunTest, Range(1, 11), PrintToStringParamName());

}  // namespace
}  // namespace Tevo::Vaskor
