/*
 * Checks raycasts, casts, overlaps and closest points against shapes whose answers can be worked
 * out by hand or measured in a second way. Only the last test steps the engine; the others ask
 * right after changing something, so queries have to see changes without a step in between. That
 * last test plays a long run with recycled colliders and counts allocations.
 */
#include <random>

#include "PhysicsFixture.h"
#include "harness/AllocationCounter.h"
#include "platform/objects/Instantiate.h"

namespace Platform {
namespace {

using namespace testing;
using Physics::Triggers;
using Queries = PhysicsTest;

TEST_F(Queries, LayersAreFoundByNameAndMeetBothWays) {
  EXPECT_EQ(LayerTable::NameOf(LayerTable::IndexOf("Ground")), "Ground");
  EXPECT_EQ(LayerTable::IndexOf(""), -1);
  // An unknown name yields a mask with just the top bit set.
  EXPECT_EQ(Mask("Nowhere"), 0x80000000u);
  EXPECT_EQ(LayerTable::LayersMeeting(LayerTable::IndexOf("Ground")), Mask("Character") | Mask("CharacterNoCollision"));

  auto* settings = CreateAsset<PhysicsSettings>();
  settings->Layers = {"Air", "Water"};
  // "Fire" is not among the layers, so it is reported by name, while the valid partner beside it
  // still takes effect.
  settings->Meetings["Air"] = {"Fire", "Water"};
  LayerTable::Use(*settings);
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("\"Fire\"")));
  EXPECT_EQ(LayerTable::LayersMeeting(0), Mask("Water"));
}

TEST_F(Queries, RaysHitEveryShapeExactlyAlsoFarFromTheOrigin) {
  for (const float z : {0.f, 50'000.f}) {
    Box({0, 0, z + 10}, {2, 2, 2}, {0, 45, 0});
    // The largest scale counts for the radius, which becomes 5: a ray 3 beside the centre enters 4
    // before it, at distance 6 with normal (0.6, 0, -0.8).
    Place<SphereCollider>("Environment", {10, 0, z + 10})->Owner()->SetLocalScale({1, 10, 2});
    auto* lying = Place<CapsuleCollider>("Environment", {30, 0, z + 10});
    lying->SetHeight(10);
    // Lies along x from 25 to 35, with its round end centred at 34.5. The ray at 34 meets the
    // straight part at 9.5, the one at 34.8 the cap 0.3 off centre, at 10 - 0.4 = 9.6.
    lying->Owner()->SetRotation(FromEuler(0, 0, 90));

    const struct {
      float X, Distance;
      Vector3 Normal;
    } cases[] = {{0.5f, 10.5f - std::sqrt(2.f), Normalized(Vector3(1, 0, -1))},
                 {13, 6, {0.6f, 0, -0.8f}},
                 {34, 9.5f, {0, 0, -1}},
                 {34.8f, 9.6f, {0.6f, 0, -0.8f}}};
    for (const auto& [x, distance, normal] : cases) {
      const auto hit = Physics::Raycast({{x, 0, z}, Axis::Forward}, 20);
      ASSERT_TRUE(hit) << x << " " << z;
      EXPECT_NEAR(hit->Distance, distance, 1e-4);
      EXPECT_THAT(hit->Normal, IsWithin(1e-4, normal));
      // Looser than the distance check because floats near 50'000 are about 0.004 apart.
      EXPECT_THAT(hit->Point, IsAt(x, 0, z + distance, 0.005f));
      // A ray that ends just short of the surface must miss, so the length limit is exact as well.
      EXPECT_FALSE(Physics::Raycast({{x, 0, z}, Axis::Forward}, distance - 0.001f));
    }
  }
}

TEST_F(Queries, SkipWhatTheyStartInOtherLayersTriggersAndWhatIsOff) {
  // The ray starts inside this box and the sphere, and neither may count as a hit.
  Box({0, 0, 0}, {4, 4, 4});
  Place<SphereCollider>("Environment", {});
  Collider* ground = Box({0, 0, 10}, {4, 4, 2}, {}, "Ground");
  Collider* trigger = Box({0, 0, 20}, {4, 4, 2});
  trigger->SetTrigger(true);
  Box({0, 0, 30}, {4, 4, 2})->SetEnabled(false);
  Box({0, 0, 40}, {4, 4, 2})->Owner()->SetActive(false);
  Destroy(Box({0, 0, 45}, {4, 4, 2}));
  Collider* wall = Box({0, 0, 50}, {4, 4, 2});

  const Ray ray({}, Axis::Forward);
  EXPECT_EQ(Physics::Raycast(ray)->Collider, ground);
  EXPECT_EQ(Physics::Raycast(ray, Infinity, Mask("Environment"))->Collider, wall);
  EXPECT_EQ(Physics::Raycast(ray, Infinity, Mask("Environment"), Triggers::Include)->Collider, trigger);
  EXPECT_FALSE(Physics::Raycast({{}, {}}));

  // The direction has length 7, yet the distance is in world units: the wall's face at 49 less the
  // radius 0.5 gives 48.5.
  const auto cast = Physics::CapsuleCast({0, -1, 0}, {0, 1, 0}, 0.5f, {0, 0, 7}, 100, Mask("Environment"));
  EXPECT_EQ(cast->Collider, wall);
  EXPECT_FLOAT_EQ(cast->Distance, 48.5f);
}

TEST_F(Queries, SeeMovesOfAncestorsAndChangesOfLayerAndSizeAtOnce) {
  SceneObject* chunk = SceneObject::Create();
  BoxCollider* box = Box({0, 0, 10}, {2, 2, 2});
  box->Owner()->SetParent(chunk);
  const auto distance = [] {
    // A miss yields the distance of a default RayHit, so 0 in the checks below means that nothing
    // was hit.
    return Physics::Raycast({{}, Axis::Forward}, Infinity, Mask("Environment")).value_or(RayHit{}).Distance;
  };
  EXPECT_EQ(distance(), 9);
  chunk->SetPosition({0, 0, 100});
  EXPECT_EQ(distance(), 109);
  box->SetSize({2, 2, 20});
  EXPECT_EQ(distance(), 100);
  chunk->SetActive(false);
  // Moved while inactive: once it is back, the box must be found at its new place, 210 - 10 = 200.
  chunk->SetPosition({0, 0, 200});
  chunk->SetActive(true);
  EXPECT_EQ(distance(), 200);
  // A position that is not a number makes the box unhittable, but a valid one must bring it back.
  chunk->SetPosition({0, std::nanf(""), 0});
  EXPECT_EQ(distance(), 0);
  chunk->SetPosition({0, 0, 300});
  EXPECT_EQ(distance(), 300);
  chunk->SetLayerOfTree(0);
  EXPECT_EQ(distance(), 0);
}

TEST_F(Queries, ResultsComeByDistanceThenAge) {
  std::vector<Collider*> level;
  // As 7 and 20 share no factor, i * 7 % 20 takes each value once, out of order. The boxes thus
  // differ in x but not in distance, and only their age can decide the order.
  for (int i = 0; i < 20; ++i) level.push_back(Box({(i * 7 % 20) * 0.1f, 0, 10}, {8, 2, 2}));
  Collider* near = Box({0, 0, 5}, {1, 1, 1});

  std::vector<RayHit> hits;
  Physics::RaycastAll({{}, Axis::Forward}, 100, hits);
  ASSERT_EQ(hits.size(), 21u);
  EXPECT_EQ(hits[0].Collider, near);
  for (int i = 0; i < 20; ++i) EXPECT_EQ(hits[i + 1].Collider, level[i]);
  // Starts beyond the nearer box, so twenty equal distances remain and the oldest collider wins.
  EXPECT_EQ(Physics::Raycast({{0, 0, 7}, Axis::Forward})->Collider, level[0]);

  std::array<Handle<Collider>, 3> found;
  // All twenty boxes overlap the sphere, but the count stops at the array's size and the oldest
  // fill it.
  EXPECT_EQ(Physics::OverlapSphere({0, 0, 10}, 1, found), 3);
  EXPECT_THAT(found, ElementsAre(level[0], level[1], level[2]));
}

TEST_F(Queries, OverlapsAndClosestPointsFollowTheTrueShapeNotItsBounds) {
  Collider* diamond = Box({}, {10, 2, 10}, {0, 45, 0});
  std::array<Handle<Collider>, 4> found;
  // The point lies inside the bounds, which reach 7.07 along x and z, but 8.485 - 5 = 3.485 from
  // the slanted face. The two radii sit on either side of that.
  EXPECT_EQ(Physics::OverlapSphere({6, 0, 6}, 3.4f, found), 0);
  EXPECT_EQ(Physics::OverlapSphere({6, 0, 6}, 3.5f, found), 1);
  // Turned this way the long side runs parallel to the face and misses; turned the other way it
  // points at the face and reaches it.
  EXPECT_EQ(Physics::OverlapBox({6, 0, 6}, {9, 1, 1}, FromEuler(0, 45, 0), found), 0);
  EXPECT_EQ(Physics::OverlapBox({6, 0, 6}, {9, 1, 1}, FromEuler(0, -45, 0), found), 1);

  EXPECT_THAT(diamond->WorldBounds().Size, IsAt(14.142f, 2, 14.142f));
  EXPECT_THAT(diamond->ClosestPoint({6, 5, 6}), IsAt(3.5355f, 1, 3.5355f));
  // A point inside the shape is its own closest point.
  EXPECT_THAT(diamond->ClosestPoint({1, 0, 1}), IsAt(1, 0, 1));
  EXPECT_THAT(Place<SphereCollider>("Wall", {0, 20, 0})->ClosestPoint({3, 24, 0}), IsAt(0.3f, 20.4f, 0));
}

TEST_F(Queries, CapsuleCastsAgreeWithDistancesMeasuredPointByPoint) {
  std::mt19937 random(7);
  const auto vector = [&](float size) {
    const auto draw = [&] { return (random() % 2001 / 1000.f - 1) * size; };
    return Vector3{draw(), draw(), draw()};
  };
  int hitCount = 0;
  for (int round = 0; round < 150; ++round) {
    BoxCollider* box = Box(vector(4), glm::abs(vector(8)) + 0.1f, vector(180));
    const Vector3 first = Vector3(0, 0, -20) + vector(3), second = first + vector(4);
    const Vector3 direction = Normalized(Axis::Forward + vector(0.1f));
    // Measures the cast independently: the smallest distance from 41 points on the moved capsule's
    // axis to the box, less the radius of 1. Zero means touching.
    const auto gapAfter = [&](float distance) {
      float gap = Infinity;
      for (int i = 0; i <= 40; ++i) {
        const Vector3 point = Lerp(first, second, i / 40.f) + direction * distance;
        gap = std::min(gap, glm::distance(point, box->ClosestPoint(point)) - 1);
      }
      return gap;
    };

    if (const auto hit = Physics::CapsuleCast(first, second, 1, direction, 40)) {
      ++hitCount;
      EXPECT_NEAR(gapAfter(hit->Distance), 0, 0.01) << round;
      // Slightly earlier the capsule must still be clear, so the reported distance is the first
      // touch and not a later one.
      EXPECT_GT(gapAfter(hit->Distance - 0.05f), 0) << round;
      // Going out from the hit along the normal and back to the nearest point must lead to the hit
      // again, which checks point and normal together.
      EXPECT_THAT(box->ClosestPoint(hit->Point + hit->Normal), IsWithin(1e-3, hit->Point)) << round;
    } else {
      for (float distance = 12; distance < 30; distance += 2) EXPECT_GT(gapAfter(distance), 0) << round;
    }
    Destroy(box->Owner());
  }
  // Makes sure that both branches, hit and miss, were exercised often.
  EXPECT_THAT(hitCount, AllOf(Gt(40), Lt(130)));
}

TEST_F(Queries, ACopyOfATemplateHasItsOwnCollider) {
  auto* original = SceneObject::CreateTemplate("Crate")->AddComponent<BoxCollider>();
  original->SetSize({2, 2, 6});
  original->SetCenter({0, 0, 10});
  // The template's collider must not be found by queries; only the copy's is, with its face at 10
  // - 3 = 7.
  EXPECT_FALSE(Physics::Raycast({{}, Axis::Forward}));
  Instantiate(original);
  EXPECT_EQ(Physics::Raycast({{}, Axis::Forward})->Distance, 7);
}

TEST_F(Queries, ASteadyRunWithPooledCollidersAllocatesNothing) {
  Box({0, -7, 5000}, {60, 14, 10'100}, {}, "Ground");
  CapsuleMover* walker = Walker({});
  std::vector<SceneObject*> coins;
  for (int i = 0; i < 30; ++i) {
    Collider* coin = Box({0, 5, i * 8.f}, {4, 4, 4}, {}, "CharacterTrigger");
    coin->SetTrigger(true);
    coins.push_back(coin->Owner());
  }
  std::array<Handle<Collider>, 8> found;
  const auto run = [&](int steps) {
    for (int i = 0; i < steps; ++i) {
      walker->Move({0, -0.1f, 4});
      const Vector3 position = walker->Owner()->Position();
      for (SceneObject* coin : coins) {
        // Thirty coins 8 apart span 240, so a coin left behind rejoins at the far end of the row.
        // It is switched off in one step and moved in the next.
        if (!coin->IsActive()) coin->SetPosition(coin->Position() + Vector3(0, 0, 240));
        coin->SetActive(coin->Position().z > position.z - 10);
      }
      Physics::Raycast({position, Axis::Down});
      Physics::OverlapSphere(position, 20, found, AllLayers, Triggers::Include);
      Step();
    }
  };
  // Warm-up: 70 steps cover 280 units, and the last coin falls behind at 242, so each coin has
  // been recycled once before counting starts.
  run(70);
  const Harness::AllocationCounter allocations;
  run(130);
  EXPECT_EQ(allocations.Count(), 0);
}

}  // namespace
}  // namespace Platform
