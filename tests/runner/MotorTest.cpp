/*
 * Steps a character motor over authored blocks and obstacles and checks its states, speeds, jumps,
 * lane changes and impacts. A test starts a run, sends gestures whose return value tells whether
 * they were accepted, advances in fixed steps of 0.02 seconds and then reads the logs of moves and
 * impacts. Those logs and the placed obstacles are shared within a test, which is why several
 * restart before trying another case. Most expected numbers follow from a base speed of 110, lanes
 * 20 apart and a capsule 11 high.
 */
#include "RunnerFixture.h"
#include "core/channels/EventChannel.h"
#include "core/scene/Layers.h"
#include "harness/Fields.h"
#include "harness/GameLayers.h"
#include "meta/IGameState.h"
#include "platform/physics/CapsuleMover.h"
#include "platform/types/TypeBuilder.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/character/CharacterCollision.h"
#include "runner/states/AirStates.h"
#include "runner/states/CarriedStates.h"
#include "runner/states/FlyingState.h"
#include "runner/states/GroundStates.h"
#include "runner/states/GuidedJumpStates.h"

namespace Tevo::RunnerCore {
namespace {

class Motion : public RunnerTest {
 protected:
  float CapsuleHeight() const { return Motor->GetComponent<CapsuleMover>()->Height(); }
  int StepsUntil(const std::function<bool()>& condition) {
    int steps = 0;
    // The condition is checked before each step, so one that already holds costs none. A condition
    // that is never met ends at 1000, which then fails the comparison instead of hanging the test.
    for (; !condition() && steps < 1000; ++steps) Step();
    return steps;
  }
  /// The greatest height of his feet until he lands.
  float Apex() {
    float apex = 0;
    // He must leave the ground first, or the loop below would stop before the jump has begun.
    Step(3);
    // The comma expression takes the height in every check, the last one included, before it looks
    // for the ground.
    StepsUntil([&] { return apex = std::max(apex, Feet().y), Motor->Grounded(); });
    return apex;
  }
};

TEST_F(Motion, TheContentAndTheHarnessAgreeOnTheLayers) {
  const auto describe = [] {
    Texts table;
    for (int i = 0; i < LayerCount; ++i) {
      table.push_back(std::string(LayerTable::NameOf(i)) + std::to_string(LayerTable::LayersMeeting(i)));
    }
    return table;
  };
  // The authored table has to be described first, because the next call replaces it with the
  // harness's own layers.
  const Texts authored = describe();
  Harness::UseGameLayers();
  EXPECT_EQ(describe(), authored);
  EXPECT_THAT(Types::UsedButNotRegistered(), IsEmpty());
}

TEST_F(Motion, HeStandsIdleUntilStarted) {
  Step(5);
  EXPECT_TRUE(Motor->IsIn<IdleState>());
  // The swipe is accepted but starts no jump, as his feet have not moved five steps later.
  EXPECT_TRUE(Swipe(Gesture::Up));
  Step(5);
  EXPECT_LT(glm::length(Feet()), 1e-5);
  EXPECT_EQ(Motor->ForwardSpeedTarget(), 0);
  EXPECT_EQ(Motor->SpeedModifier(), 1);
}

TEST_F(Motion, SpeedRisesOverThreeMinutesAndCarriesOnAfterARevive) {
  // Full speed comes after 180 seconds, and half that time gives half the rise, from 110 to 150. A
  // run time of 999 shows that it goes no further.
  for (const auto& [runTime, speed] :
       {std::pair{0.f, LowestSpeed}, {90.f, 150.f}, {180.f, HighestSpeed}, {999.f, HighestSpeed}}) {
    Motor->StartMotor(runTime);
    Step(2);
    EXPECT_NEAR(Motor->Velocity.z, speed, 0.02);
  }
  Motor->StartMotor(0);
  Motor->AdjustSpeedTarget(0.5f);
  EXPECT_EQ(Motor->ForwardSpeedTarget(), 150);
  Motor->AddSpeedBoost(10, 2);
  EXPECT_EQ(Motor->Velocity.z, 20);
  Motor->SetFixedSpeedBoost(999);
  // The boost asked for is far too large, so 260 is the limit that holds it.
  EXPECT_EQ(Motor->Velocity.z, 260);

  // With true the motor stays active, and with false it stops and its speed target falls to zero.
  Motor->ResetMotor(true);
  EXPECT_TRUE(Motor->IsActive());
  Motor->ResetMotor(false);
  Step();
  EXPECT_EQ(Motor->ForwardSpeedTarget(), 0);
}

struct Tutorial : Asset, IRunTutorial {
  bool IsRunTutorialActive() const override { return IsOn; }
  bool IsOn = true;
};

// The motor asks for the two debug answers at the end; the other members are there because the
// interface demands them.
struct DebugMenu : Vaskor::IGameState {
  std::shared_ptr<Vaskor::ProfileState> Profile() const override { return nullptr; }
  void SaveProfileLocally(bool) override {}
  void NotifiyUpgradesChanged() override {}
  void RecordWordStreak(int) override {}
  bool DebugCharacterNoCollision() const override { return true; }
  bool DebugCharacterNoAcceleration() const override { return true; }
};

TEST_F(Motion, TheTutorialAndTheDebugMenuHoldTheSpeed) {
  auto* tutorial = CreateAsset<Tutorial>();
  // Puts the tutorial into the motor's own field, where no setter is used.
  Harness::Field<Handle<IRunTutorial>>(*Motor, "_tutorialSystem") = tutorial;
  Motor->StartMotor(0);
  Step(10);
  EXPECT_EQ(Motor->ElapsedRunTime(), 0);
  tutorial->IsOn = false;
  Step(10);
  // Ten steps of 0.02 seconds. The ten steps taken during the tutorial have left no trace in the
  // run time.
  EXPECT_NEAR(Motor->ElapsedRunTime(), 0.2, 1e-5);

  Vaskor::IGameState::Install(std::make_shared<DebugMenu>());
  // The layers have to be worked out again for the new setting to reach a motor that is already
  // running.
  Motor->Collision()->UpdateLayers();
  Place(Wagon, 0, 50);
  EXPECT_TRUE(RunTo(200));
  // He has run on to 200, through the wagon, and the run time that speed depends on has not moved.
  EXPECT_NEAR(Motor->ElapsedRunTime(), 0.2, 1e-5);
}

TEST_F(Motion, ALaneChangeIsAHopOverTheSameDistanceAtEverySpeed) {
  for (const float speed : {LowestSpeed, HighestSpeed}) {
    Run(speed);
    const float startZ = Feet().z;
    EXPECT_TRUE(Swipe(Gesture::Left));
    // A second swipe the same way is refused while the change is under way.
    EXPECT_FALSE(Swipe(Gesture::Left));
    Step(3);
    EXPECT_GT(Feet().y, 0.5);
    StepsUntil([&] { return !Motor->IsChangingLane(); });
    EXPECT_NEAR(Feet().x, -20, 1e-3);
    // The distance is fixed and the time follows from it: 34 units take about 0.31 seconds at 110
    // and correspondingly less at the highest speed.
    EXPECT_NEAR(Feet().z - startZ, 34, 2);
    Step(2);
    EXPECT_THAT(Moves, UnorderedElementsAre("left", "fall", "in lane", "land"));
  }
}

TEST_F(Motion, ALaneChangeBeforeTheFirstStepTakesThePlainTime) {
  Motor->StartMotor(0);
  Swipe(Gesture::Right);
  // Between 15 and 16 steps make about 0.31 seconds, the time that 34 units take at 110. He has no
  // speed yet at the swipe, so the duration cannot come from his velocity.
  EXPECT_NEAR(StepsUntil([&] { return !Motor->IsChangingLane(); }), 15.5, 0.5);
  EXPECT_NEAR(Feet().x, 20, 1e-3);
}

TEST_F(Motion, ALaneChangeIsReversedFromEitherHalfButNotAtOnce) {
  // A change takes about fifteen steps, so 4 lies in its first half and 12 in its second. After
  // two steps a reversal is still too early.
  for (const int steps : {4, 12}) {
    Run();
    Swipe(Gesture::Right);
    Step(2);
    EXPECT_FALSE(Swipe(Gesture::Left));
    Step(steps - 2);
    EXPECT_TRUE(Swipe(Gesture::Left));
    // The way back takes as many steps as the way out had taken.
    EXPECT_NEAR(StepsUntil([&] { return !Motor->IsChangingLane(); }), steps, 1);
    EXPECT_NEAR(Feet().x, 0, 1e-3);
  }
}

TEST_F(Motion, ASwipeOffTheTrackHitsTheBoundaryOnce) {
  PlaceBlock({40, 0, 0}, "[1, 3, 100]");
  Run();
  Swipe(Gesture::Right);
  Step(20);
  EXPECT_TRUE(Swipe(Gesture::Right));
  // Both swipes are accepted, but the second must not add another impact to the one below.
  EXPECT_TRUE(Swipe(Gesture::Right));
  Step(20);
  EXPECT_THAT(Impacts, ElementsAre("side Right block"));
  EXPECT_NEAR(Feet().x, 20, 1e-3);
}

TEST_F(Motion, TheBlockUnderHimChangesHisSpeedAndMayForbidLaneChanges) {
  PlaceBlock({0, 0, -10}, "[1, 1, 4]", R"("speedModifier": -2, "changeLaneSpeedModifier": 0)");
  Run();
  // A block one unit high has its top at 14, so this sets him down on it.
  Motor->Teleport({0, 14, 0});
  Step(2);
  // A negative modifier divides: -2 turns 110 into 55. The lane change modifier of 0 forbids the
  // swipe below.
  EXPECT_EQ(Motor->Velocity.z, 55);
  EXPECT_FALSE(Swipe(Gesture::Left));
  EXPECT_TRUE(RunTo(100));
  EXPECT_EQ(Motor->Velocity.z, 110);
  EXPECT_TRUE(Swipe(Gesture::Left));
}

TEST_F(Motion, AShortGapIsRunOverWithoutFalling) {
  Destroy(Floor);
  // A position gives the underside of a block, so at -14 these two have their tops at 0, level
  // with the floor they replace.
  PlaceBlock({0, -14, -10}, "[1, 1, 4]");
  PlaceBlock({0, -14, 38}, "[1, 1, 4]");
  Run();
  EXPECT_TRUE(RunTo(70));
  EXPECT_THAT(Moves, IsEmpty());
  EXPECT_THAT(Impacts, IsEmpty());
}

TEST_F(Motion, HeJumpsOnceUnlessAnAbilityAllowsMore) {
  Run();
  EXPECT_TRUE(Swipe(Gesture::Up));
  Step(2);
  EXPECT_FALSE(Swipe(Gesture::Up));
  EXPECT_NEAR(Apex(), 19.5, 0.5);
  EXPECT_THAT(Moves, ElementsAre("jump", "fall", "land"));

  Grant(R"({"type": "JumpAbility", "jumpLimit": [true, 2], "airJumpHeight": [true, 5]})");
  Swipe(Gesture::Up);
  // The second jump is made near the top of the first. Its height of 5 on top of some 19 gives the
  // 24 expected below.
  StepsUntil([&] { return Motor->IsIn<FallingState>(); });
  EXPECT_TRUE(Swipe(Gesture::Up));
  EXPECT_FALSE(Swipe(Gesture::Up));
  EXPECT_NEAR(Apex(), 24, 0.7);
}

TEST_F(Motion, AJumpIsForgivenForHalfASecondAfterAnEdge) {
  // In steps of 0.02 seconds, 22 are 0.44 and 27 are 0.54, one on either side of the half second.
  for (const auto& [steps, mayJump] : {std::pair{22, true}, {27, false}}) {
    Run();
    // From a height of 200 he cannot reach the ground in the meantime, which would allow a jump
    // for another reason.
    Motor->Teleport({0, 200, 0});
    Step(steps);
    EXPECT_EQ(Swipe(Gesture::Up), mayJump);
    EXPECT_FALSE(Swipe(Gesture::Up));
  }
}

TEST_F(Motion, TheFirstSwipeUpAfterACrashIsSpentOnGettingUp) {
  IsDeadlyImpactHeeded = false;
  Run();
  SceneObject* wall = Place(Wall, 0, 10);
  Step(5);
  // With the wall gone, nothing but the crash itself can keep him from moving on.
  Destroy(wall);
  EXPECT_TRUE(Swipe(Gesture::Up));
  // The swipe was accepted and yet no jump is logged. The next one does jump.
  EXPECT_THAT(Moves, IsEmpty());
  Swipe(Gesture::Up);
  EXPECT_THAT(Moves, ElementsAre("jump"));
}

TEST_F(Motion, ADiveLandsInARollThatItsTimeCountsTowards) {
  Run();
  Swipe(Gesture::Up);
  Step(20);
  Swipe(Gesture::Down);
  EXPECT_EQ(Motor->Velocity.y, -160);
  // The condition itself swipes down again before each step until he is rolling, so the count is
  // the length of the dive.
  const int diving = StepsUntil([&] { return Swipe(Gesture::Down) && Motor->IsIn<RollingState>(); });
  EXPECT_EQ(CapsuleHeight(), 5.4f);
  EXPECT_NEAR(Feet().y, 0, 1e-3);
  // Dive and roll are counted together, about 0.71 seconds from the swipe to standing up. A longer
  // dive therefore leaves a shorter roll.
  EXPECT_NEAR(diving + StepsUntil([&] { return Motor->IsIn<RunningState>(); }), 35.5, 0.5);
  EXPECT_EQ(CapsuleHeight(), 11);
  EXPECT_THAT(Moves, ElementsAre("jump", "dive", "land", "roll", "unroll"));
}

TEST_F(Motion, ARollWaitsForItsAnimationAndForRoomAbove) {
  // The roll now lasts until it is cancelled, which lets the test choose the moment.
  Motor->Config()->SetEndRollAutomatically(false);
  // The block hangs 6 above the ground, which leaves room for the rolling height of 5.4 but not
  // for the full 11.
  PlaceBlock({0, 6, 200}, "[1, 1, 4]");
  Run();
  Swipe(Gesture::Down);
  EXPECT_TRUE(RunTo(205));
  Motor->CancelRolling();
  // A lane change would make him stand up, so it is refused under the block. In the open, further
  // down, the same swipe ends the roll.
  EXPECT_FALSE(Swipe(Gesture::Left));
  StepsUntil([&] { return Motor->IsIn<RunningState>(); });
  EXPECT_NEAR(Feet().z, 247, 1.5);

  Swipe(Gesture::Down);
  EXPECT_TRUE(Swipe(Gesture::Left));
  EXPECT_THAT(Moves, ElementsAre("roll", "unroll", "roll", "unroll", "left"));
}

TEST_F(Motion, AbilitiesCombineByTheirOwnRulesWhileTheyHaveUsers) {
  const CharacterMotorAbilities& values = *Motor->Abilities();
  Grant(R"({"type": "MovementAbility", "gravity": [true, -60], "minSpeed": [true, 50], "maxSpeed": [false, 1]})");
  ACharacterAbility* heavy = Grant(R"({"type": "MovementAbility", "gravity": [true, -80], "minSpeed": [true, 40],
                                       "gravityMultiplier": [true, 0.5]})");
  Grant(
      R"({"type": "JumpAbility", "jumpHeight": [true, 6], "jumpHeightMultiplier": [true, 1.5], "jumpLimit": [true, 0]})");
  Grant(R"({"type": "JumpAbility", "jumpHeightMultiplier": [true, 1.5]})");
  Grant(R"({"type": "LaneChangeAbility", "laneChangingDuration": [true, 0.9]})");
  Grant(R"({"type": "LaneChangeAbility", "laneChangingDuration": [true, 0.7]})");
  Grant(R"({"type": "CollisionAbility", "noCornerCollision": [true, true], "noLowerCollision": [true, true]})");
  Grant(R"({"type": "CollisionAbility", "noCornerCollision": [true, false], "colliderHeightMultiplier": [true, 2]})");
  Grant(R"({"type": "RollAbility", "diveSpeed": [true, -5]})");
  Step();
  Motor->SetFastDive(true);

  // Gravity is -80 times the multiplier of 0.5. The larger least speed counts, and a value whose
  // switch is false is passed over, so the highest speed stays at 190.
  EXPECT_EQ(values.Gravity(), -40);
  EXPECT_EQ(values.MinSpeed(), 50);
  EXPECT_EQ(values.MaxSpeed(), 190);
  // The multipliers are added, 1.5 + 1.5 = 3, which turns 6 into 18 and the air jump's 20 into 60.
  // A jump limit of 0 still leaves him one jump.
  EXPECT_EQ(values.JumpHeight(), 18);
  EXPECT_EQ(values.AirJumpHeight(), 60);
  EXPECT_EQ(values.JumpLimit(), 1);
  // The shorter duration wins. The collider doubles from 11 to 22, and one ability that says false
  // is enough to switch the corner rule off.
  EXPECT_EQ(values.LaneChangeDuration(), 0.7f);
  EXPECT_EQ(values.ColliderHeight(), 22);
  EXPECT_FALSE(values.NoCornerCollision());
  EXPECT_TRUE(values.NoLowerCollision());
  // The authored -5 is added to the fast dive's -220.
  EXPECT_EQ(values.DiveSpeed(), -225);

  // Registering the same user twice counts once, and removing one who was not registered changes
  // nothing. A single removal therefore ends the ability and leaves gravity at -60.
  heavy->RegisterUser(Motor);
  heavy->UnregisterUser(Floor);
  EXPECT_EQ(values.Gravity(), -40);
  heavy->UnregisterUser(Motor);
  EXPECT_EQ(values.Gravity(), -60);
}

TEST_F(Motion, AnAbilityAnnouncesItsFirstAndLastUserAndLosesADestroyedRunner) {
  std::vector<int> users;
  Motor->Abilities()->ShrinkAbility()->UserCountChanged.Add([&](int count) { users.push_back(count); });
  // Releasing before anyone has shrunk him announces nothing, and neither does the second request
  // to shrink. The 0 comes from destroying him.
  Motor->ShrinkColliders(false);
  Motor->ShrinkColliders(true);
  Motor->ShrinkColliders(true);
  Destroy(Motor->Owner());
  EXPECT_THAT(users, ElementsAre(1, 0));
}

TEST_F(Motion, WhatAClippedCornerDoesDependsOnTheObstacleAndHisAbilities) {
  const auto clip = [&](const std::function<void(float z)>& place) {
    Run();
    // The obstacle stands just 25 ahead in the lane he swipes towards, so he meets it with his
    // side while still between the lanes.
    place(Feet().z + 25);
    Swipe(Gesture::Right);
    Step(40);
    return Impacts;
  };
  EXPECT_THAT(clip([&](float z) {
                PlaceBlock({20, 0, z}, "[1, 2, 2]", R"("IsClimbable": false)");
              }),
              ElementsAre("corner CornerLeft block"));
  // The corner threw him back into the lane he came from.
  EXPECT_NEAR(Feet().x, 0, 1e-3);

  // Obstacles and impacts of the last case would otherwise carry over into this one.
  Restart();
  EXPECT_THAT(clip([&](float z) { Place(MovingTrain, 1, z); }),
              ElementsAre("corner CornerLeft MovingTrainEntity", "front Frontal MovingTrainEntity"));

  Restart();
  Grant(R"({"type": "CollisionAbility", "noCornerCollision": [true, true], "noLowerCollision": [true, true]})");
  // This wagon is placed by a fixed position, not by the distance passed in, so that he enters the
  // lane along its side.
  EXPECT_THAT(clip([&](float) { Place(Wagon, 1, -45); }), IsEmpty());
  EXPECT_NEAR(Feet().x, 20, 1e-3);
  Place(LowBarrier, 1, 150);
  EXPECT_TRUE(RunTo(200));
  EXPECT_THAT(Impacts, IsEmpty());
}

TEST_F(Motion, NoStateRaisesHimFromADeath) {
  // Each entry is sent just before he hits the obstacle, to see whether it can lift him out of his
  // death. The swipe without a gesture does nothing and serves for comparison.
  const std::function<void()> moves[] = {[&] { Motor->ForceJumpTo(0, 0, 1, 110); },
                                         [&] { Motor->ForceRelativeJump(0.1f); }, [&] { Swipe(Gesture::None); }};
  for (const Kind obstacle : {Wagon, HighBarrier}) {
    for (const auto& move : moves) {
      Restart();
      Run();
      Place(obstacle, 0, 6);
      move();
      Step(30);
      EXPECT_THAT(Impacts, SizeIs(1));
      // The difference of the pointers is the index of the move, which tells the cases apart when
      // one fails.
      EXPECT_TRUE(Motor->IsIn<DeathState>()) << obstacle << " " << &move - moves;
    }
  }
}

TEST_F(Motion, KilledOnARoofHeFallsToTheGround) {
  Place(Wagon, 0, -10);
  Run();
  Motor->Teleport({0, 28, 0});
  Step(2);
  Motor->SwitchState<DeathState>();
  StepSeconds(1);
  // Dying does not suspend his fall from the roof at 28, and the landing is still reported.
  EXPECT_THAT(Moves, ElementsAre("land"));
  EXPECT_NEAR(Feet().y, 0, 1e-3);
}

TEST_F(Motion, HeClingsToAClimbableWallUntilALaneChangeKnocksHimOff) {
  Motor->Config()->WallClimbEnabled = true;
  PlaceBlock({0, 0, 20}, "[1, 4, 1]", R"("IsClimbable": true)");
  Run();
  Swipe(Gesture::Up);
  Step(50);
  EXPECT_TRUE(Motor->IsIn<WallClimpingState>());
  EXPECT_GT(Feet().y, 5);
  Swipe(Gesture::Left);
  EXPECT_TRUE(Motor->IsIn<JumpingState>());
  // Knocked off the wall he must not gain speed forwards, though his lane change still has to
  // finish in fewer than 20 steps.
  EXPECT_FALSE(Motor->CanAccelerateForward());
  EXPECT_LT(StepsUntil([&] { return !Motor->IsChangingLane(); }), 20);
}

TEST_F(Motion, AForcedArcStartsWhereItIsLaidAndSurvivesAWorldReset) {
  Run(LowestSpeed, 50'000);
  // The arc is laid to begin at 50'050. Up to 50'040 he has to stay on the ground.
  Motor->ForceJumpTo(50'050, 0, 55, 80);
  EXPECT_TRUE(RunTo(50'040));
  EXPECT_NEAR(Feet().y, 0, 1e-3);
  Step(20);
  std::vector<float> shifts;
  Motor->OnWorldRepositioned.Add([&](float amount) { shifts.push_back(amount); });
  // The shift comes in the middle of the arc, so the arc's start has to move along with him.
  Motor->WorldReposition(50'000);
  EXPECT_THAT(shifts, ElementsAre(50'000));
  StepsUntil([&] { return Motor->IsIn<FallingState>(); });
  EXPECT_NEAR(Feet().y, 55, 0.2);
  // The start is at 50 after the shift, and the top lies at 80 * sqrt(0.5) = 56.6 beyond it, at
  // about 106.6.
  EXPECT_NEAR(Feet().z, 50 + 80 * std::sqrt(0.5f), 2.5);
}

TEST_F(Motion, ACustomJumpFollowsItsCurveAndMaySwallowDoubleTaps) {
  Run();
  Motor->ForceCustomJump(Feet().z, 0,
                         {.HeightCurve = {{{0, 0, 4, 4}, {0.5f, 1, 0, 0}, {1, 0.2f, -2, -2}}},
                          .Speed = 100,
                          .Height = 60,
                          .Distance = 200,
                          .ApexTime = 0.5f,
                          .DisableDoubleTapDuringJump = true,
                          .EnableFastDive = true},
                         true);
  // During the jump a double tap is accepted and swallowed. On the ground it is refused again, as
  // the end of this part shows.
  EXPECT_TRUE(Swipe(Gesture::DoubleTap));
  EXPECT_EQ(Motor->Abilities()->DiveSpeed(), -220);
  // Fifty steps are one second. The rise is then complete, and the fall is reported within the
  // next three steps.
  Step(50);
  EXPECT_NEAR(dynamic_cast<CustomJumpingState&>(*Motor->CurrentState()).JumpDelta(), 1, 0.01);
  EXPECT_THAT(TakeMoves(), ElementsAre("jump"));
  Step(3);
  EXPECT_THAT(Moves, ElementsAre("fall"));
  StepsUntil([&] { return Motor->IsIn<RunningState>(); });
  EXPECT_GT(Feet().z, 200);
  // The fast dive belonged to the jump, so the speed is back from -220 to the usual -160.
  EXPECT_EQ(Motor->Abilities()->DiveSpeed(), -160);
  EXPECT_FALSE(Swipe(Gesture::DoubleTap));

  // With the override on, an ordinary swipe up leads into the custom jump as well.
  Grant(R"({"type": "JumpAbility", "jumpCurveOverride": {"On": true}})");
  Swipe(Gesture::Up);
  EXPECT_TRUE(Motor->IsIn<CustomJumpingState>());
}

TEST_F(Motion, AFlightClimbsThroughObstaclesHoldsItsHeightAndEndsAtItsLandingPoint) {
  Run();
  // He climbs straight through this wagon, and the check for impacts at the end would show a
  // collision.
  Place(Wagon, 0, 10);
  Motor->Fly(90, 1, 200, 0.5f);
  Motor->ExtendFlight(90, 2, 200);
  EXPECT_FALSE(Swipe(Gesture::Up));
  EXPECT_TRUE(Swipe(Gesture::DoubleTap));
  Swipe(Gesture::Right);
  Step(50);
  // He is already in the right lane, so this swipe points off the track. In flight it gives
  // neither a move nor an impact.
  Swipe(Gesture::Right);
  EXPECT_NEAR(Feet().y, 90, 1e-3);
  EXPECT_TRUE(Motor->ColliderEnable());

  Motor->WorldReposition(100);
  // Two stretches of 200 less the shift of 100 make 300, and the remaining 2.2 is one step of 0.02
  // seconds at 110.
  EXPECT_NEAR(Motor->LandingPoint(), 302.2, 0.01);
  StepsUntil([&] { return !Motor->IsFlying(); });
  EXPECT_NEAR(Feet().z, 306, 3);
  EXPECT_EQ(Motor->LandingPoint(), 0);
  StepsUntil([&] { return Motor->Grounded(); });
  EXPECT_THAT(Moves, ElementsAre("fly", "right", "in lane", "flown", "fall", "land"));
  EXPECT_THAT(Impacts, IsEmpty());

  Motor->ExtendFlight(1, 1, 1);
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre("Trying to extend non-existing flight"));
}

TEST_F(Motion, AFlightThatIsCutShortLeavesHimSolid) {
  // The climb takes 0.1 seconds, so ten steps go past its end, while the reset cuts it off at
  // once. Both must give him back his solid layer.
  const std::function<void()> endings[] = {[&] { Step(10); }, [&] { Motor->ResetMotor(false); }};
  for (const auto& end : endings) {
    Run();
    Motor->Fly(90, 0.1f, 200, 1);
    EXPECT_EQ(Motor->Owner()->Layer(), Layers::CharacterNoCollision.Value());
    end();
    EXPECT_EQ(Motor->Owner()->Layer(), Layers::Character.Value());
    EXPECT_FALSE(Motor->IsFlying() || Motor->DisableBoundaryImpact());
  }
}

TEST_F(Motion, ATreadmillDrawsHimInAndLetsGoAtItsExitSpeed) {
  Run();
  const auto treadmill = std::make_shared<TreadmillingState>();
  treadmill->TargetPosition = {20, 0, 30};
  treadmill->ExitSpeed = 77;
  Motor->SwitchState(treadmill);
  // This swipe is accepted without taking him off the treadmill, as he still arrives at the target
  // below.
  EXPECT_TRUE(Swipe(Gesture::Up));
  Step(10);
  // On the way to the target a jump is refused. It works again once he is there, and he then
  // leaves at the exit speed.
  EXPECT_FALSE(Swipe(Gesture::Up));
  Step(30);
  EXPECT_LT(glm::distance(Feet(), treadmill->TargetPosition), 1e-3);
  EXPECT_TRUE(Swipe(Gesture::Up));
  EXPECT_EQ(Motor->Velocity.z, 77);
}

}  // namespace
}  // namespace Tevo::RunnerCore
