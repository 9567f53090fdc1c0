/*
 * Walks a capsule through small worlds of boxes and checks where its feet end up and which
 * contacts it reports. Each test runs once at the origin and once 50'000 units down z, where
 * floats are coarse. Geometry is placed relative to the start and results are converted back, so
 * expectations are the same for both runs. Contacts arrive through a listener on the walker's own
 * object, emptied before each step.
 */
#include <random>

#include "PhysicsFixture.h"

namespace Platform {
namespace {

using namespace testing;

struct ContactLog : Component, IMoverListener {
  void HandleMoverContact(const Contact& contact) override { Contacts.push_back(contact); }
  std::vector<Contact> Contacts;
};

/// A walker on a wide floor. Places are given from its start, which lies at the origin or far down the track.
class Mover : public PhysicsTest, public WithParamInterface<float> {
 protected:
  BoxCollider* Block(Vector3 center, Vector3 size, Vector3 degrees = {}) { return Box(Start + center, size, degrees); }

  /// Rises from the floor at z = 10 to a height of 28; returns the z of its top.
  float Ramp(float degrees) {
    const float length = 28 / std::sin(degrees * DegreesToRadians);
    // The offset puts the box's upper front edge on the object's origin, so tilting turns it about
    // that edge, which stays on the floor at z = 10. At 30 degrees the length is 28 / 0.5 = 56 and
    // the top lies at z = 10 + 48.5.
    Block({0, 0, 10}, {20, 28, length}, {-degrees, 0, 0})->SetCenter({0, -14, length / 2});
    return 10 + length * std::cos(degrees * DegreesToRadians);
  }

  /// Keeps the contacts of the last step.
  void Walk(Vector3 motion, int steps = 1) {
    for (int i = 0; i < steps; ++i) {
      Log->Contacts.clear();
      Capsule->Move(motion);
    }
  }
  // Subtracts the 0.2 skin the walker floats above its support, so standing on the floor reads as
  // y = 0. PutFeet adds the same amount.
  Vector3 Feet() const { return Capsule->Owner()->Position() - Start - Vector3(0, 0.2f, 0); }
  void PutFeet(Vector3 feet) { Capsule->Owner()->SetPosition(Start + feet + Vector3(0, 0.2f, 0)); }
  static auto Near(float x, float y, float z) { return IsAt(x, y, z, 0.03f); }
  static auto Touch(Collider* collider, Vector3 normal) {
    return AllOf(Field(&Contact::Other, collider), Field(&Contact::Normal, IsWithin(1e-3, normal)));
  }

  // Members are initialised in order of declaration: Floor and Capsule need Start, and Log needs
  // Capsule, so they must not be reordered.
  const Vector3 Start{0, 0, GetParam()};
  Collider* Floor = Box(Start + Vector3(0, -7, 0), {400, 14, 400}, {}, "Ground");
  CapsuleMover* Capsule = Walker(Start);
  ContactLog* Log = Capsule->Owner()->AddComponent<ContactLog>();
};

INSTANTIATE_TEST_SUITE_P(NearAndFar, Mover, Values(0.f, 50'000.f));

TEST_P(Mover, ReportsTheFloorWhenStandingButNotWhenLeavingIt) {
  // A step without motion still has to report the support underfoot.
  Walk({});
  ASSERT_THAT(Log->Contacts, ElementsAre(Touch(Floor, Axis::Up)));
  EXPECT_THAT(Log->Contacts[0].Point - Start, Near(0, 0, 0));
  Walk({0, 1, 0});
  EXPECT_THAT(Log->Contacts, IsEmpty());
  // A single step far longer than the floor is thick must not pass through it.
  Walk({0, -500, 0});
  EXPECT_THAT(Feet(), Near(0, 0, 0));
}

TEST_P(Mover, FeelsNoSeamBetweenFloors) {
  for (int i = 0; i < 30; ++i) Block({0, 1, i * 11.25f}, {20, 2, 11.25f});
  PutFeet({0, 2, 0});
  for (int i = 0; i < 200; ++i) {
    // Alternates a firm and a faint downward push while crossing the joints; 200 steps of 1.37
    // make the 274 expected below.
    Walk({0, i % 2 ? -0.0002f : -0.09f, 1.37f});
    ASSERT_THAT(Log->Contacts, AllOf(Not(IsEmpty()), Each(Field(&Contact::Normal, IsWithin(0.003, Axis::Up))))) << i;
    ASSERT_NEAR(Feet().y, 2, 1e-3);
  }
  EXPECT_NEAR(Feet().z, 274, 0.4);
}

TEST_P(Mover, IsStoppedByWallsOfEveryHeightAndTouchesThemInTheMiddleOfItsUprightPart) {
  // The upright part runs between the sphere centres, from 0.2 + 2.2 = 2.4 to 0.2 + 11 - 2.2 = 9.
  // The contact lies in the middle of its overlap with the wall: (2.4 + 9) / 2 = 5.7 for the
  // tallest, (6 + 9) / 2 = 7.5 for the raised one.
  const struct {
    float Bottom, Top, ContactY;
  } walls[] = {{0, 28, 5.7f}, {0, 7, 4.7f}, {0, 3, 2.7f}, {6, 20, 7.5f}, {4, 5, 4.5f}};
  for (const auto& [bottom, top, contactY] : walls) {
    PutFeet({});
    // The front face lies at z = 20, so the feet stop at 20 minus radius and skin, 17.6. At 0.1
    // thick, the wall would be jumped by a mover that tested only its end position.
    Collider* wall = Block({0, (bottom + top) / 2, 20.05f}, {16, top - bottom, 0.1f});
    Walk({0, -0.1f, 100});
    EXPECT_THAT(Feet(), Near(0, 0, 17.6f)) << top;
    ASSERT_THAT(Log->Contacts, ElementsAre(Touch(Floor, Axis::Up), Touch(wall, Axis::Back)));
    EXPECT_THAT(Log->Contacts[1].Point - Start, Near(0, contactY, 20));
    Destroy(wall);
  }
}

TEST_P(Mover, NeverStepsUpAKerb) {
  Block({0, 0.5f, 20}, {16, 1, 20});
  Walk({0, -0.1f, 4}, 20);
  EXPECT_NEAR(Feet().y, 0, 1e-3);
  EXPECT_LT(Feet().z, 10);
}

TEST_P(Mover, SlidesAlongAWallAndFeelsItOnlyWhilePushing) {
  // The near face is at x = 11, so the walker is held at 11 - 2.4 = 8.6 while z still advances by
  // the full 5 * 4.
  Collider* wall = Block({20, 14, 0}, {18, 28, 300});
  Walk({4, -0.1f, 4}, 5);
  EXPECT_THAT(Feet(), Near(8.6f, 0, 20));
  EXPECT_THAT(Log->Contacts, Contains(Touch(wall, Axis::Left)));
  Walk({0, -0.1f, 4});
  EXPECT_THAT(Log->Contacts, ElementsAre(Touch(Floor, Axis::Up)));
}

TEST_P(Mover, ComesToRestInInnerCornersAndStillFallsInThem) {
  for (const float opening : {30.f, 90.f, 140.f}) {
    std::vector<BoxCollider*> walls;
    for (const float side : {-1.f, 1.f}) {
      walls.push_back(Block({0, 50, 40}, {2, 100, 200}, {0, -side * opening / 2, 0}));
      // Shifts each wall by half its thickness, so the two inner faces meet in a line at x = 0, z
      // = 40.
      walls.back()->SetCenter({side, 0, 0});
    }
    // A circle of radius 2.4 touching both faces has its centre 2.4 / sin(half the opening) from
    // that line: for 90 degrees 3.39, so z = 36.61.
    const float restZ = 40 - 2.4f / std::sin(opening / 2 * DegreesToRadians);
    PutFeet({1, 60, 0});
    // Fifty steps down by 1 from a height of 60 leave 10, and twenty more reach the floor. Being
    // wedged in the corner must not slow the fall.
    Walk({0, -1, 4}, 50);
    EXPECT_THAT(Feet(), IsAt(0, 10, restZ, 0.06f)) << opening;
    Walk({0, -1, 4}, 20);
    EXPECT_THAT(Feet(), IsAt(0, 0, restZ, 0.06f)) << opening;
    for (BoxCollider* wall : walls) Destroy(wall);
  }
}

TEST_P(Mover, GlancesOffAnOuterCorner) {
  // The edge stands at x = 1.2, half of the 2.4 reach, which gives a normal with x = -0.5. To get
  // past, the walker must be pushed to x = 1.2 - 2.4 = -1.2.
  Block({10.2f, 14, 30}, {18, 28, 20});
  Walk({0, -0.1f, 18.5f});
  EXPECT_THAT(Log->Contacts.back().Normal, IsAt(-0.5f, 0, -0.866f));
  Walk({0, -0.1f, 2}, 20);
  EXPECT_THAT(Feet().x, AllOf(Lt(-1.19f), Gt(-2)));
  EXPECT_GT(Feet().z, 50);
}

TEST_P(Mover, ClimbsARampAtFullPaceAndKeepsItsFeetOnTheRoof) {
  for (const float degrees : {10.f, 26.46f, 50.f}) {
    const float top = Ramp(degrees);
    Block({0, 14, top + 50}, {18, 28, 100});
    PutFeet({});
    // Enough steps to go at least three beyond the top, so the passage from ramp to roof is
    // covered.
    const int steps = static_cast<int>(top / 3.75f) + 4;
    for (int i = 0; i < steps; ++i) {
      Walk({0, -0.0002f, 3.75f});
      // The steepest ramp, 50 degrees, has a normal with y = cos 50 = 0.643, just above the bound.
      ASSERT_THAT(Log->Contacts, AllOf(Not(IsEmpty()), Each(Field(&Contact::Normal, Field(&Vector3::y, Gt(0.64f))))))
          << degrees << " " << i;
    }
    EXPECT_THAT(Feet(), Near(0, 28, steps * 3.75f)) << degrees;
    while (RootObjects().size() > 2) Destroy(RootObjects().back());
  }
}

TEST_P(Mover, StandsStillOnAGentleSlope) {
  Ramp(45);
  PutFeet({0, 30, 20});
  Walk({0, -2, 0}, 30);
  // The round bottom touches the slope beside its lowest point. At z = 20 the surface is 10 high,
  // and the feet hover 2.4 * (sqrt 2 - 1), about 0.99, above it.
  EXPECT_THAT(Feet(), Near(0, 10 + 2.4f * (std::sqrt(2.f) - 1), 20));
}

TEST_P(Mover, CannotClimbASteepSlopeAndSlipsOffIt) {
  // Just steeper than the 50 degrees climbed above, so the two tests together enclose the limit.
  Ramp(52);
  Walk({0, -0.1f, 4}, 20);
  // Here the lower sphere touches floor and slope at once: 10 - 2.4 * tan 26 is about 8.83.
  const float footOfSlope = 10 - 2.4f * std::tan(26 * DegreesToRadians);
  EXPECT_THAT(Feet(), Near(0, 0, footOfSlope));
  PutFeet({0, 30, 20});
  Walk({0, -2, 0}, 40);
  EXPECT_THAT(Feet(), IsAt(0, 0, footOfSlope, 0.1f));
}

TEST_P(Mover, DoesNotCreepUpAWallThatStandsOnARamp) {
  Ramp(30);
  Block({0, 30, 31}, {20, 60, 2});
  Walk({0, -0.1f, 4}, 10);
  const Vector3 stopped = Feet();
  EXPECT_NEAR(stopped.z, 27.6f, 0.02);
  // Pushing on without any downward motion must not turn into height gained between ramp and wall.
  Walk({0, 0, 4}, 20);
  EXPECT_THAT(Feet(), IsWithin(0.02, stopped));
}

TEST_P(Mover, BumpsItsHeadAndFitsUnderWhenLow) {
  Collider* ceiling = Block({0, 20, 0}, {20, 10, 20});
  Walk({0, 10, 1});
  // The ceiling's underside is at 15 and the capsule takes up 11 plus a skin at either end, 11.4,
  // leaving 3.6. The sideways part of the move is kept.
  EXPECT_THAT(Feet(), Near(0, 3.6f, 1));
  EXPECT_THAT(Log->Contacts, ElementsAre(Touch(ceiling, Axis::Down)));

  Block({0, 13, 30}, {16, 14, 2});
  // With both skins the capsule now needs 4.9, less than the 6 below the beam. The centre must
  // follow at half the height to keep the lowest point in place.
  Capsule->SetHeight(4.5f);
  Capsule->SetCenter({0, 2.25f, 0});
  PutFeet({});
  Walk({0, -0.1f, 50});
  EXPECT_THAT(Feet(), Near(0, 0, 50));
}

TEST_P(Mover, RollsOverAnEdgeCaughtInMidAir) {
  Block({0, 7, 20}, {16, 14, 20});
  // The feet start 0.9 below the top of the block, so the round bottom meets the edge and must
  // slide up over it without any upward motion being asked for.
  PutFeet({0, 13.1f, 0});
  Walk({0, 0, 4}, 5);
  EXPECT_GT(Feet().z, 12);
  EXPECT_GE(Feet().y, 13.99f);
}

TEST_P(Mover, LeavesAStartingOverlapTheShortestWay) {
  PutFeet({0, -4, 0});
  Walk({});
  EXPECT_THAT(Feet(), Near(0, 0, 0));

  // The near side lies at x = -2, so the way out to the left ends at -2 - 2.4 = -4.4.
  Collider* wagon = Block({7, 14, 0}, {18, 28, 60});
  Walk({});
  EXPECT_THAT(Feet(), Near(-4.4f, 0, 0));
  EXPECT_THAT(Log->Contacts, Contains(Touch(wagon, Axis::Left)));
}

TEST_P(Mover, SqueezedUnderACeilingItStaysOnTheFloor) {
  // The gap is 6 high and the capsule 11, so no position on the floor is free of overlap. It must
  // neither sink nor stop.
  Block({0, 13, 0}, {100, 14, 100});
  Walk({0, -0.1f, 1}, 5);
  EXPECT_THAT(Feet(), Near(0, 0, 5));
}

TEST_P(Mover, WhatItRunsIntoFollowsItsLayerNotItsSwitch) {
  Block({0, 14, 21}, {18, 28, 2});
  Block({0, 14, 11}, {18, 28, 2})->SetTrigger(true);
  // A disabled mover still collides when moved, but queries no longer find it, as the raycast
  // below shows.
  Capsule->SetEnabled(false);
  Walk({0, -1, 30});
  EXPECT_THAT(Feet(), Near(0, 0, 17.6f));
  EXPECT_FALSE(Physics::Raycast({Start + Vector3(0, 5, 0), Axis::Forward}, 100, Mask("Character")));

  // In this layer the wall no longer stops it, while the floor still carries it: 17.6 + 30 = 47.6.
  Capsule->Owner()->SetLayer(LayerTable::IndexOf("CharacterNoCollision"));
  Walk({0, -1, 30});
  EXPECT_THAT(Feet(), Near(0, 0, 47.6f));
}

TEST_P(Mover, NeverEndsInsideAnythingOnAWildWalk) {
  std::mt19937 random(11);
  const auto vector = [&](float size) {
    const auto draw = [&] { return (random() % 2001 / 1000.f - 1) * size; };
    return Vector3{draw(), draw(), draw()};
  };
  for (int i = 0; i < 25; ++i) Block(vector(30) * Vector3(1, 0.4f, 1), glm::abs(vector(20)) + 0.2f, vector(180));
  PutFeet({0, 50, 0});

  std::array<Handle<Collider>, 1> found;
  int crowdedSteps = 0;
  for (int i = 0; i < 600; ++i) {
    // Pulling back by a tenth of the distance keeps the random walk among the blocks.
    Walk(vector(8) - Feet() * 0.1f);
    crowdedSteps += Log->Contacts.size() > 1;
    for (const float height : {2.4f, 5.7f, 9.f}) {
      // Probes both ends and the middle of the upright part with a radius between the bare 2.2 and
      // the 2.4 with skin, so the skin may be dented by no more than 0.05.
      ASSERT_EQ(Physics::OverlapSphere(Start + Feet() + Vector3(0, height, 0), 2.35f, found, ~Mask("Character")), 0)
          << i;
    }
  }
  // Guards the test itself: a walk that rarely met several surfaces at once would prove little.
  EXPECT_GT(crowdedSteps, 50);
}

}  // namespace
}  // namespace Platform
