/*
 * Puts single obstacles in front of a runner on a plain track and checks how he gets past them.
 * SetUp fixes the route before the first frame and then gathers mission reports in Counted. Put
 * places a piece relative to where he is at that moment, so the time between placing a piece and
 * pressing a key decides how they meet.
 */
#include <set>

#include "harness/game/RunTest.h"
#include "platform/input/Input.h"
#include "platform/objects/Instantiate.h"
#include "run/goals/MissionTargetHelper.h"
#include "track/chunks/Chunk.h"
#include "track/route/QuickPlayManager.h"
#include "world/entities/EntityType.h"

namespace Tevo::Vaskor {
namespace {

/// On a route of nothing but rails.
class TrackPieceTest : public Harness::RunTest {
 protected:
  void SetUp() override {
    const auto layOnlyRails = [] {
      const Handle plain = Resources::LoadTemplate("track/chunks/plain/Plain");
      RunnerCore::BuildingBlocks::QuickPlayChunkManager::SetAsset(plain->GetComponent<Chunk>());
    };
    ASSERT_TRUE(StartsRunning({.BeforeFirstFrame = layOnlyRails}));
    // Each report adds an entry, so the count of a target is the number of times it was reported.
    Named<MissionTargetHelper>("MissionTargetHelper")->TargetUpdate.Add([this](MissionTarget target, int) {
      Counted.insert(target);
    });
    StepSeconds(4);  // A run begins with a stumble.
  }

  // Only the distance is measured from his feet; sideways and height are positions in the world.
  // With his feet at z = 500, {10, 0, 20} lands at x = 10, z = 520.
  void Put(const std::string& piece, Vector3 ahead) {
    Instantiate(Resources::LoadTemplate("track/pieces/" + piece), {ahead + Axis::Forward * Feet().z, {}});
  }

  std::multiset<MissionTarget> Counted;
};

TEST_F(TrackPieceTest, BushesAndSignalsOnlyTripHimAndCountForMissions) {
  Put("Bush", {0, 0, 30});
  StepSeconds(4);
  EXPECT_EQ(Counted.count(MissionTarget::StumbleIntoBushes), 1u);

  Put("Signal", {10, 0, 20});
  StepSeconds(1);
  EXPECT_EQ(Counted.count(MissionTarget::StumbleIntoLights), 0u) << "It stands clear of the lane.";
  // Wherever in a change of lane he meets one.
  for (const float ahead : {12.f, 15.f, 18.f, 21.f}) {
    SCOPED_TRACE(ahead);
    Counted.clear();
    // He changes sides in each round, so the signal between the two lanes is met from the left and
    // from the right in turn.
    const bool goesRight = Feet().x < 10;
    Put("Signal", {10, 0, ahead});
    Input::Inject::KeyPress(goesRight ? Key::Right : Key::Left);
    StepSeconds(3.5f);
    EXPECT_EQ(Counted.count(MissionTarget::StumbleIntoLights), 1u);
    ASSERT_TRUE(Stumble().IsAlive());
    ASSERT_GT(Motor().Velocity.z, 100);
  }
}

TEST_F(TrackPieceTest, ATumblerTripsWhoeverBrushesItButNobodyWhoPasses) {
  int stumbles = 0;
  Stumble().OnStumble.Add([&](const DeathCause& cause) {
    ++stumbles;
    EXPECT_EQ(cause.EntityType->Name(), "TumblerEntity");
  });
  Put("Tumbler", {10, 0, 20});
  StepSeconds(1);
  EXPECT_EQ(stumbles, 0);
  // The same place between lanes as before, but this time he moves across it and must stumble
  // exactly once.
  Put("Tumbler", {10, 0, 16});
  Input::Inject::KeyPress(Key::Right);
  StepSeconds(1);
  EXPECT_EQ(stumbles, 1);
  EXPECT_TRUE(Stumble().IsAlive());
  EXPECT_GT(Motor().Velocity.z, 100);
}

TEST_F(TrackPieceTest, ATapPadHoldsHimThroughSwipesAndThenThrowsHimOverATrain) {
  Put("TapPadToGround", {0, 0, 30});
  Put("Train2", {0, 0, 110});
  StepSeconds(1);
  // By now the pad has him. Three swipes, a second apart, may shift him by less than 4.
  const Vector3 held = Feet();
  for (const auto key : {Key::Up, Key::Left, Key::Down}) {
    Input::Inject::KeyPress(key);
    StepSeconds(1);
    EXPECT_LT(glm::distance(Feet(), held), 4);
  }
  Input::Inject::KeyPress(Key::Space);
  StepSeconds(2);
  EXPECT_GT(Feet().z, held.z + 300);
  EXPECT_NEAR(Feet().x, 0, .1f);
  EXPECT_TRUE(Stumble().IsAlive());
  EXPECT_EQ(Counted.count(MissionTarget::JumpTrains), 1u);
}

TEST_F(TrackPieceTest, AHoopShootsHimFarOffTheEndOfARoof) {
  // Noted before he moves, and the hoop goes to the same distance.
  const float roofEnd = Feet().z + 115;
  Put("Train2", {0, 0, -20});
  Put("SpeedHoop", {0, 28, 115});
  Motor().Teleport(Feet() + Axis::Up * 28.5f);
  // Waits until he is past the roof and back near the ground, so the distance below is that of the
  // whole flight, between 120 and 150.
  ASSERT_TRUE(StepUntil([&] { return Feet().z > roofEnd && Feet().y < 1; }));
  EXPECT_NEAR(Feet().z - roofEnd, 135, 15);
}

}  // namespace
}  // namespace Tevo::Vaskor
