// Rays and capsule sweeps along a track of boxes, beside Bullet's collision world with the same boxes and questions.
// Both sides count their hits, so that it shows when they disagree.
#include <benchmark/benchmark.h>
#include <btBulletCollisionCommon.h>

#include <deque>
#include <random>

#include "harness/AllocationCounter.h"
#include "harness/Content.h"
#include "platform/content/Resources.h"
#include "platform/loop/Engine.h"
#include "platform/maths/Rotation.h"
#include "platform/objects/Instantiate.h"
#include "platform/physics/Colliders.h"
#include "platform/physics/Queries.h"
#include "runner/RunnerTypes.h"
#include "runner/character/CharacterMotor.h"

namespace {

using namespace Platform;

// Puts the same thousand questions about the same boxes to the engine's physics and to Bullet,
// then times a runner among triggers in the engine alone. Track makes boxes and questions from a
// fixed seed. Ours and Bullet each build a world from it and offer the same two methods, which Ask
// calls through a pointer to member. Treadmill keeps the runner's track going by laying coins
// ahead of him and moving the world back in time.
constexpr float RayLength = 50, SweepLength = 8;
// The axis runs between the centres of the two round ends, so the whole capsule is 6.6 + 2 * 2.2 =
// 11 high.
constexpr float CapsuleRadius = 2.2f, CapsuleAxis = 6.6f;

/// Boxes in five lanes, laid in order of distance, every tenth tilted; and questions from all over that track.
struct Track {
  struct Box {
    Vector3 Center, Size;
    Quaternion Rotation;
  };

  explicit Track(int boxCount) {
    std::mt19937 random(1);
    const auto between = [&](float low, float high) { return std::uniform_real_distribution(low, high)(random); };
    // Grows with the number of boxes, so 20,000 of them lie as densely as 2,000 and only the world
    // gets larger.
    const float length = boxCount * 2.5f;
    for (int i = 0; i < boxCount; ++i) {
      // Box 13 is in lane 13 % 5 - 2 = 1, so at x = 20, and at z = 32.5. Lanes are 20 apart and
      // boxes 16 wide, which leaves gaps of 4 for questions to pass through.
      Boxes.push_back({{(i % 5 - 2) * 20.f, between(0, 30), i * 2.5f},
                       {16, between(2, 14), between(2, 12)},
                       FromEuler(i % 10 == 0 ? -26.f : 0, 0, 0)});
    }
    while (Questions.size() < 1000) {
      const Vector3 origin{between(-40, 40), between(0, 40), between(0, length)};
      // Rejected origins do not count, so the loop goes on until 1,000 are kept, and odd and even
      // ones still take turns between looking down and looking ahead.
      if (!HasRoomAt(origin)) continue;
      Questions.emplace_back(
          origin, Questions.size() % 2 ? Axis::Down : Vector3{between(-0.3f, 0.3f), between(-0.3f, 0.3f), 1});
    }
  }

  /// The two sides differ on what a question starts in.
  bool HasRoomAt(Vector3 point) const {
    // The box around the upright capsule, 4.4 by 11 by 4.4.
    const Bounds capsule{point, Vector3(0, CapsuleAxis, 0) + 2 * CapsuleRadius};
    return std::none_of(Boxes.begin(), Boxes.end(), [&](const Box& box) {
      // Spares the costlier test and loses nothing: half the diagonal of the largest box is 12.2,
      // and with the capsule's 2.2 that stays below 20.
      if (std::abs(box.Center.z - point.z) > 20) return false;
      return capsule.Intersects({box.Center, Bounds{{}, box.Size}.Transformed(glm::mat4_cast(box.Rotation)).Size});
    });
  }

  std::vector<Box> Boxes;
  std::vector<Ray> Questions;
};

class Ours {
 public:
  explicit Ours(const Track& track) {
    for (const auto& [center, size, rotation] : track.Boxes) {
      SceneObject* object = SceneObject::Create();
      object->SetPosition(center);
      object->SetRotation(rotation);
      object->AddComponent<BoxCollider>()->SetSize(size);
    }
    // No frame is stepped in this world, so the placed boxes have to be handed to the physics
    // here, before the first question.
    Physics::ApplyMoves();
  }

  bool CastRay(const Ray& ray) { return Physics::Raycast(ray, RayLength).has_value(); }
  bool SweepCapsule(const Ray& ray) {
    // The cast wants the centres of the round ends, 3.3 above and below the origin.
    const Vector3 toEnd = Axis::Up * (CapsuleAxis / 2);
    return Physics::CapsuleCast(ray.Origin - toEnd, ray.Origin + toEnd, CapsuleRadius, ray.Direction, SweepLength)
        .has_value();
  }

 private:
  // Members are constructed before the constructor's body runs, so the engine exists when the
  // boxes are created there.
  Engine _engine;
};

class Bullet {
 public:
  explicit Bullet(const Track& track) {
    for (const auto& [center, size, rotation] : track.Boxes) {
      btCollisionObject& object = _objects.emplace_back();
      // Bullet's boxes are given by half their size.
      object.setCollisionShape(&_shapes.emplace_back(Convert(size / 2.f)));
      object.setWorldTransform(btTransform({rotation.x, rotation.y, rotation.z, rotation.w}, Convert(center)));
      // The mask admits the default group, to which the callbacks of rays and sweeps belong unless
      // told otherwise.
      _world.addCollisionObject(&object, btBroadphaseProxy::StaticFilter, btBroadphaseProxy::DefaultFilter);
    }
    // Rebuilds the tree once all boxes are in, so that the order of insertion does not slow the
    // questions.
    _broadphase.optimize();
  }

  bool CastRay(const Ray& ray) {
    btCollisionWorld::ClosestRayResultCallback hit(Convert(ray.Origin), Convert(ray.PointAt(RayLength)));
    _world.rayTest(hit.m_rayFromWorld, hit.m_rayToWorld, hit);
    return hit.hasHit();
  }
  bool SweepCapsule(const Ray& ray) {
    btCollisionWorld::ClosestConvexResultCallback hit(Convert(ray.Origin), Convert(ray.PointAt(SweepLength)));
    // Bullet's capsule stands along the y axis already, so it needs no turning.
    const btQuaternion upright = btQuaternion::getIdentity();
    _world.convexSweepTest(&_capsule, btTransform(upright, hit.m_convexFromWorld),
                           btTransform(upright, hit.m_convexToWorld), hit);
    return hit.hasHit();
  }

 private:
  static btVector3 Convert(Vector3 vector) { return {vector.x, vector.y, vector.z}; }

  btCapsuleShape _capsule{CapsuleRadius, CapsuleAxis};
  // Deques, because the world and its objects hold plain pointers to the elements, and a growing
  // vector would move them.
  std::deque<btBoxShape> _shapes;
  std::deque<btCollisionObject> _objects;
  btDefaultCollisionConfiguration _configuration;
  btCollisionDispatcher _dispatcher{&_configuration};
  btDbvtBroadphase _broadphase;
  // Last, so that it is destroyed first, while all it points to is still there.
  btCollisionWorld _world{&_dispatcher, &_broadphase, &_configuration};
};

template <class World>
void Ask(benchmark::State& state, bool (World::*question)(const Ray&)) {
  const Track track(state.range(0));
  World world(track);
  int hits = 0;
  // Each question counts as one iteration, so the reported time is for a single ray or sweep.
  while (state.KeepRunningBatch(track.Questions.size())) {
    // Starts over with each batch, so the counter shows the hits of one pass and not a sum that
    // grows with the iterations.
    hits = 0;
    for (const Ray& ray : track.Questions) hits += (world.*question)(ray);
  }
  state.counters["hits in 1000"] = hits;
}

template <class World>
void RayAmongBoxes(benchmark::State& state) {
  Ask(state, &World::CastRay);
}
BENCHMARK(RayAmongBoxes<Ours>)->Arg(2'000)->Arg(20'000);
BENCHMARK(RayAmongBoxes<Bullet>)->Arg(2'000)->Arg(20'000);

template <class World>
void CapsuleSweepAmongBoxes(benchmark::State& state) {
  Ask(state, &World::SweepCapsule);
}
BENCHMARK(CapsuleSweepAmongBoxes<Ours>)->Arg(2'000)->Arg(20'000);
BENCHMARK(CapsuleSweepAmongBoxes<Bullet>)->Arg(2'000)->Arg(20'000);

// Uses Coins as a ring: Laid only counts up, and its remainder picks the coin that was laid
// longest ago. With 2,000 coins and two a step, each comes round again after 1,000 steps.
struct Treadmill : Component {
  void HandleFixedStep() override {
    Motor->UpdateMovement();
    for (int i = 0; i < 2; ++i) {  // Two pooled coins go from behind him to the far end in every step.
      SceneObject* coin = Coins[Laid % Coins.size()];
      // Off and on again around the move, so that the coin goes and comes as a pooled one would,
      // instead of sliding along.
      coin->SetActive(false);
      // The far end is 2,000 * 1.5 = 3,000 ahead of him, and the lanes take turns at -20, 0 and
      // 20.
      coin->SetPosition({(Laid++ % 3 - 1) * 20.f, 5, Motor->WorldPlacerPosition().z + Coins.size() * 1.5f});
      coin->SetActive(true);
    }
    // Keeps him and the coins, at most some 3,000 further on, above ground that ends at 60,000.
    // Runner and coins are shifted by the same distance, so their places relative to each other
    // stay as they were.
    if (Motor->WorldPlacerPosition().z < 50'000) return;
    Motor->WorldReposition(50'000);
    for (SceneObject* coin : Coins) coin->SetPosition(coin->Position() + Axis::Back * 50'000.f);
  }

  Handle<Tevo::RunnerCore::Character::CharacterMotor> Motor;
  std::vector<Handle<SceneObject>> Coins;
  int Laid = 0;
};

BoxCollider* MakeBox(const char* layer, Vector3 size) {
  SceneObject* object = SceneObject::Create();
  object->SetLayer(LayerTable::IndexOf(layer));
  return object->AddComponent<BoxCollider>([&](BoxCollider& box) { box.SetSize(size); });
}

/// A frame with one fixed step: the game's runner at top speed, through 2,000 trigger volumes that come and go.
void RunnerStepAmongPooledTriggers(benchmark::State& state) {
  Engine engine;
  Tevo::RegisterRunnerTypes();
  Harness::OpenGameContent();
  // Centred at -7 and 14 thick, so its top is at height 0.
  MakeBox("Ground", {60, 14, 120'000})->SetCenter({0, -7, 0});
  auto* treadmill = Instantiate(Resources::LoadTemplate("runner/Runner"))->AddComponent<Treadmill>();
  treadmill->Motor = treadmill->GetComponent<Tevo::RunnerCore::Character::CharacterMotor>();
  for (int i = 0; i < 2'000; ++i) {
    BoxCollider* coin = MakeBox("CharacterTrigger", {6, 6, 8});
    coin->SetTrigger(true);
    // Far below the track and spread out, until the treadmill lays them one after another.
    coin->Owner()->SetPosition({0, -1000, i * 2.f});
    treadmill->Coins.emplace_back(coin->Owner());
  }
  treadmill->Motor->StartMotor(1000);
  // 300 seconds of game time bring him up to speed. At one fixed step a frame, 30,000 coins are
  // laid in that time, so each of the 2,000 has gone round 15 times before the count begins.
  for (int i = 0; i < 15'000; ++i) engine.StepFrame(0.02);

  const Harness::AllocationCounter allocations;
  for (auto _ : state) engine.StepFrame(0.02);
  const auto count = static_cast<double>(allocations.Count());
  state.counters["allocations"] = benchmark::Counter(count, benchmark::Counter::kAvgIterations);
}
BENCHMARK(RunnerStepAmongPooledTriggers);

}  // namespace
