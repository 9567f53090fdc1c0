// The game's own runner and numbers against the game's obstacles, on real physics.
#include "RunnerFixture.h"
#include "harness/AllocationCounter.h"
#include "runner/input/TevoInput.h"
#include "runner/states/GroundStates.h"
#include "world/entities/EntityType.h"

namespace Tevo::RunnerCore {
namespace {

struct Pace {
  const char* Name;
  float Speed;
  float StartZ;
};

class Course : public RunnerTest, public testing::WithParamInterface<Pace> {
 protected:
  // Speed is a member with its own initialiser, so it is already set when this body passes it to
  // Run.
  Course() { Run(Speed, GetParam().StartZ); }

  /// A fresh run on an empty track.
  void Again() {
    while (RootObjects().back()->GetComponent<Entities::IEntityProvider>()) Destroy(RootObjects().back());
    Run(Speed, GetParam().StartZ);
    // Run empties Moves but not Impacts. Clearing comes last so that a hit recorded during its
    // steps is not counted against the next case.
    Impacts.clear();
  }
  /// Where he would be after that time.
  float Ahead(float seconds) const { return Feet().z + Speed * seconds; }

  const float Speed = GetParam().Speed;
};

// The last pace starts at z 49,900, where neighbouring floats are about 0.004 apart, so the same
// checks also run with coarser positions. The floor ends at 60,000, which leaves room to run.
INSTANTIATE_TEST_SUITE_P(SlowAndFast, Course,
                         testing::Values(Pace{"Slowest", 110, 0}, Pace{"Fastest", 190, 0},
                                         Pace{"FastestFarOut", 190, 49'900}),
                         [](const auto& info) { return info.param.Name; });

TEST_P(Course, EachBarrierIsClearedByItsMoveOverAGenerousSpanOfTime) {
  const struct {
    Kind Barrier;
    Gesture Move;
    // Seconds between the swipe and the obstacle's near face, so Latest is the smaller number. At
    // speed 110, 0.12 means a swipe 13.2 units before the barrier.
    float Latest, Earliest;
  } cases[] = {{LowBarrier, Gesture::Up, 0.12f, 0.7f},
               {Wall, Gesture::Up, 0.24f, 0.58f},
               {HighBarrier, Gesture::Down, 0.04f, 0.66f}};
  for (const auto& [barrier, move, latest, earliest] : cases) {
    for (float notice = latest; notice <= earliest; notice += 0.023f) {
      Again();
      const float z = Ahead(notice);
      Place(barrier, 0, z);
      Swipe(move);
      EXPECT_TRUE(RunTo(Ahead(1)));
      EXPECT_THAT(Impacts, IsEmpty()) << barrier << " " << notice;
      EXPECT_TRUE(Motor->IsIn<RunningState>());
      EXPECT_NEAR(Feet().y, 0, 0.01);
    }
  }
}

// Both lanes are blocked at the same z. Dying is an accepted result and so is getting through; the
// failure is a runner who is still active but held near the obstacles.
TEST_P(Course, ALateChangeOfLaneNeverLeavesHimWedgedBetweenTwoObstacles) {
  for (const Kind pair : {Wall, HighBarrier, Wagon}) {
    for (float distance = 8; distance < 32; distance += 0.5f) {
      Again();
      const float z = Feet().z + distance;
      Place(pair, 0, z);
      Place(pair, 1, z);
      Swipe(Gesture::Right);
      Step(50);
      EXPECT_TRUE(!Motor->IsActive() || Feet().z > z + 10) << pair << " " << distance;
    }
  }
}

// RunTo returns false because the fixture's listener answers a deadly impact with DeathState,
// which leaves the motor inactive.
TEST_P(Course, TheWrongMoveOrNoneIsFatal) {
  const struct {
    Kind Obstacle;
    Gesture Move;
    const char* Impact;
  } cases[] = {{Wall, Gesture::None, "front Frontal WallEntity"},
               {Wall, Gesture::Down, "front Frontal WallEntity"},
               {HighBarrier, Gesture::None, "head Frontal nothing"},
               {Wagon, Gesture::None, "front Frontal WagonEntity"},
               {Wagon, Gesture::Up, "front Frontal WagonEntity"},
               {MovingTrain, Gesture::Down, "front Frontal MovingTrainEntity"}};
  for (const auto& [obstacle, move, impact] : cases) {
    Again();
    const float z = Ahead(0.2f);
    Place(obstacle, 0, z);
    Swipe(move);
    EXPECT_FALSE(RunTo(z));
    // The extra second lets a runner who was hit in mid-air come down before Grounded is checked,
    // and would also reveal a second impact after death.
    StepSeconds(1);
    EXPECT_THAT(Impacts, ElementsAre(impact));
    EXPECT_TRUE(Motor->IsIn<DeathState>() && Motor->Grounded()) << impact;
    EXPECT_NEAR(Feet().z, z - 2.4f, 0.02) << impact;
  }
}

TEST_P(Course, TheLowBarrierTripsHimOnceAndHeRunsOn) {
  // The notices span 0.02 s, the length of one step, in tenths. The contact therefore falls at
  // different points within a step: at speed 110 the offsets are 0.22 apart and a step covers 2.2.
  for (float notice = 0.2f; notice < 0.22f; notice += 0.002f) {
    Again();
    Place(LowBarrier, 0, Ahead(notice));
    EXPECT_TRUE(RunTo(Ahead(0.8f)));
    EXPECT_THAT(Impacts, ElementsAre("legs Frontal LowBarrierEntity")) << notice;
    EXPECT_NEAR(Feet().y, 0, 0.01) << notice;
  }
}

// The second gesture arrives while the banner is still over or just ahead of him. No impact shows
// that it did not act too early, and the entry in Moves shows that it was not lost.
TEST_P(Course, AMoveUnderABannerWaitsUntilHeIsPast) {
  for (const Gesture move : {Gesture::Up, Gesture::Left}) {
    Again();
    const float z = Ahead(0.3f);
    Place(HighBarrier, 0, z);
    Swipe(Gesture::Down);
    EXPECT_TRUE(RunTo(z - 1.5f));
    TevoInput::Instance()->OnGestureInput.Raise(move);
    EXPECT_TRUE(RunTo(Ahead(1)));
    EXPECT_THAT(Impacts, IsEmpty());
    EXPECT_THAT(Moves, Contains(move == Gesture::Up ? "jump" : "left"));
  }
}

TEST_P(Course, NoJumpLeavesHimHangingOnAnEdge) {
  for (const Kind barrier : {LowBarrier, Wall, HighBarrier}) {
    for (float notice = 0.03f; notice < 0.9f; notice += 0.011f) {
      Again();
      Place(barrier, 0, Ahead(notice));
      // Measured before the jump. After 1.2 s he must have passed the point due at 1.1 s, so at
      // speed 110 he may lose at most 11 of 132 units.
      const float nearly = Ahead(1.1f);
      Swipe(Gesture::Up);
      StepSeconds(1.2);
      EXPECT_TRUE(!Motor->IsActive() || Feet().z > nearly) << barrier << " " << notice;
      EXPECT_LE(Impacts.size(), 1u) << barrier << " " << notice << PrintToString(Impacts);
    }
  }
}

// The ramp rises 28 over 56.25 units, so halfway, at 28.125, his feet should be at 14. Two wagons
// of 67.5 follow, and the loop ends 120 units along their 135, before the edge. Empty Moves show
// that neither joint counts as a fall.
TEST_P(Course, ARampLeadsToTheRoofAndHeRunsOffItsEnd) {
  const float ramp = Ahead(0.3f), roof = ramp + 56.25f;
  PlaceRamp(0, ramp);
  Place(Wagon, 0, roof);
  Place(Wagon, 0, roof + 67.5f);

  const float startZ = Feet().z;
  // At speed 110 this is (33 + 56.25 + 120) / 110 / 0.02, cut down to 95 steps.
  const int steps = static_cast<int>((roof + 120 - startZ) / Speed / FrameSeconds);
  for (int i = 0; i < steps; ++i) {
    Step();
    ASSERT_NEAR(Feet().y, std::clamp((Feet().z - ramp) * 28 / 56.25f, 0.f, 28.f), 0.3) << Feet().z - ramp;
  }
  EXPECT_NEAR(Feet().z, startZ + steps * Speed * FrameSeconds, 0.2);
  EXPECT_THAT(Moves, IsEmpty());
  EXPECT_NEAR(Motor->LastGroundedY(), 28.2, 0.01);
  EXPECT_EQ(Motor->LastGroundEntityType()->Name(), "WagonEntity");

  StepSeconds(1);
  EXPECT_THAT(Moves, ElementsAre("fall", "land"));
  EXPECT_NEAR(Feet().y, 0, 0.01);
  EXPECT_THAT(Impacts, IsEmpty());
}

TEST_P(Course, ASwipeUpOnARampIsAJumpThatEnds) {
  for (const float along : {5, 30, 50}) {
    Again();
    const float ramp = Ahead(0.1f);
    PlaceRamp(0, ramp);
    // Four wagons reach 326.25 units past the ramp's start, so the run to 300 ends on a roof and
    // the last "land" cannot come from dropping off the end.
    for (int i = 0; i < 4; ++i) Place(Wagon, 0, ramp + 56.25f + i * 67.5f);
    EXPECT_TRUE(RunTo(ramp + along));
    TevoInput::Instance()->OnGestureInput.Raise(Gesture::Up);
    EXPECT_TRUE(RunTo(ramp + 300));
    EXPECT_EQ(Moves.front(), "jump") << along;
    EXPECT_EQ(Moves.back(), "land") << along;
    EXPECT_FALSE(Motor->IsAirJumping()) << along;
  }
}

TEST_P(Course, ARampEnteredFromTheSideLiftsHim) {
  const float ramp = Ahead(0.05f);
  PlaceRamp(1, ramp);
  Place(Wagon, 1, ramp + 56.25f);
  Swipe(Gesture::Right);
  // The wagon covers 56.25 to 123.75 past the ramp's start, so at 110 he should be on its roof in
  // the right lane.
  EXPECT_TRUE(RunTo(ramp + 110));
  EXPECT_THAT(Impacts, IsEmpty());
  EXPECT_NEAR(Feet().x, 20, 0.01);
  EXPECT_NEAR(Feet().y, 28, 0.01);
}

TEST_P(Course, TheSideOfATrainMakesHimStumbleBackIntoHisLane) {
  for (const int side : {-1, 1}) {
    Again();
    // The wagon reaches from 15 behind him to 52.5 ahead, so the swipe meets its side and not its
    // front.
    Place(Wagon, side, Feet().z - 15);
    Swipe(side < 0 ? Gesture::Left : Gesture::Right);
    EXPECT_TRUE(RunTo(Ahead(0.6f)));
    EXPECT_THAT(Impacts, ElementsAre(side < 0 ? "side Left WagonEntity" : "side Right WagonEntity"));
    EXPECT_NEAR(Feet().x, 0, 0.01);
    EXPECT_FALSE(Motor->IsChangingLane());
  }
}

TEST_P(Course, ALaneChangeIntoATrainNeverCostsTwoStumbles) {
  Texts seen;
  for (float distance = -70; distance < 40; distance += 0.43f) {
    Again();
    Place(Wagon, 1, Feet().z + distance);
    Swipe(Gesture::Right);
    StepSeconds(0.8);
    // A fatal hit is taken off the count, so one stumble followed by death passes as 2 - 1. The
    // subtraction is unsigned: an inactive motor with no impact wraps to a huge number and fails.
    EXPECT_LE(Impacts.size() - !Motor->IsActive(), 1u) << distance << PrintToString(Impacts);
    // Below -30 the wagon's tail is less than 37.5 ahead, so he may get into the right lane behind
    // it and x is not checked.
    EXPECT_TRUE(!Motor->IsActive() || distance < -30 || std::abs(Feet().x) < 0.01f) << distance;
    seen.insert(seen.end(), Impacts.begin(), Impacts.end());
  }
  // Guards the sweep itself: without these four kinds of contact, the limits above could pass
  // while hitting too little.
  EXPECT_THAT(seen, IsSupersetOf({"side CornerRight WagonEntity", "side Right WagonEntity",
                                  "corner CornerLeft WagonEntity", "front Frontal WagonEntity"}));
}

TEST_P(Course, SteadyRunningAllocatesNothingAndAJumpOnlyItsStates) {
  // The listeners append to Moves, so room is made beforehand to keep growth of the list out of
  // the count.
  Moves.reserve(100);
  for (int i = 0; i < 20; ++i) Place(Wagon, i % 2 ? 1 : -1, Ahead(i * 0.4f));
  Step(10);
  const Harness::AllocationCounter allocations;
  Step(100);
  EXPECT_EQ(allocations.Count(), 0);
  Swipe(Gesture::Up);
  Step(60);
  // The counter has run since before the 100 steady steps, so the limit covers those as well as
  // the jump.
  EXPECT_LE(allocations.Count(), 3);
}

}  // namespace
}  // namespace Tevo::RunnerCore
