// The object model and the pools, each beside the plain C++ that would do the same with less safety.
#include <benchmark/benchmark.h>

#include <functional>

#include "assets/pooling/PoolManager.h"
#include "harness/AllocationCounter.h"
#include "platform/loop/Engine.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"

namespace {

using namespace Platform;
namespace PoolManager = Tevo::Components::Pooling::PoolManager;

// Sets frame callbacks, world matrices, events and pools against simpler counterparts with the
// same number of items. Measure is common to all of them, so the two sides of a pair differ in
// their set-up and in the round they pass. Benchmarks that use scene objects create their Engine
// first, so that it outlives everything made in it.
constexpr int ObjectCount = 10'000;
constexpr int ListenerCount = 8;

// One component for several roles: HandleFrame is what the frame callbacks time, Turn is the
// listener of the event, and Target gives the pooled trees references to carry. Angle is computed
// as it runs and is not among the described fields.
struct Spinner : Component {
  static void Describe(TypeBuilder<Spinner>& type) {
    type.Base<Component>();
    type.Field("Speed", &Spinner::Speed);
    type.Field("Target", &Spinner::Target);
  }
  void HandleFrame() override { Turn(1); }
  void Turn(int times) { Angle += Speed * static_cast<float>(times); }
  float Speed = 1, Angle = 0;
  Handle<SceneObject> Target;
};

/// Runs the benchmark and reports how often one round allocates.
template <class Round>
void Measure(benchmark::State& state, int itemsInARound, Round round) {
  // Two rounds go uncounted, so that what is allocated on first use, such as a pool's first
  // instance, does not appear as a cost of each round.
  round();
  round();
  const Harness::AllocationCounter allocations;
  for (auto _ : state) round();
  // Taken before the counters are filled, because adding those allocates as well.
  const auto count = static_cast<double>(allocations.Count());
  state.counters["allocations"] = benchmark::Counter(count, benchmark::Counter::kAvgIterations);
  state.SetItemsProcessed(state.iterations() * itemsInARound);
}

// The root and nine parts make ten. Each part refers to the root, so a copy has references within
// the tree to deal with.
SceneObject* TreeOfTen(SceneObject* root) {
  Register<Spinner>();
  for (int child = 0; child < 9; ++child) SceneObject::Create("Part", root)->AddComponent<Spinner>()->Target = root;
  return root;
}

void FrameCallbacks(benchmark::State& state) {
  Engine engine;
  for (int index = 0; index < ObjectCount; ++index) SceneObject::Create()->AddComponent<Spinner>();
  // A whole frame, so the engine's own work in it is part of the figure, spread over 10,000
  // objects.
  Measure(state, ObjectCount, [&] { engine.StepFrame(0.02); });
}

void FrameCallbacks_Rival_VirtualCalls(benchmark::State& state) {
  struct Base {
    virtual ~Base() = default;
    virtual void Update() = 0;
  };
  struct Plain : Base {
    void Update() override { benchmark::DoNotOptimize(Angle += 1); }
    float Angle = 0;
  };
  std::vector<std::unique_ptr<Base>> objects(ObjectCount);
  for (auto& object : objects) object = std::make_unique<Plain>();
  Measure(state, ObjectCount, [&] {
    for (const auto& object : objects) object->Update();
  });
}

void WorldMatrices(benchmark::State& state) {
  Engine engine;
  SceneObject* root = SceneObject::Create();
  std::vector<SceneObject*> objects{root};
  // Each object has up to four children, and its parent is already in the list because index / 4
  // is smaller than index. Object 9,999 hangs under 2,499, then 624, 156, 39, 9, 2 and the root,
  // seven levels deep.
  for (int index = 1; index < ObjectCount; ++index) objects.push_back(SceneObject::Create("", objects[index / 4]));
  Measure(state, ObjectCount, [&] {
    // Moving the root changes the matrix of every object below it, so no round can answer from the
    // last one's results.
    root->SetLocalPosition(root->LocalPosition() + Axis::Forward);
    for (const SceneObject* object : objects) benchmark::DoNotOptimize(object->LocalToWorld());
  });
}

void WorldMatrices_Rival_FlatArrays(benchmark::State& state) {
  std::vector<Vector3> positions(ObjectCount), scales(ObjectCount, Vector3(1));
  std::vector<Quaternion> rotations(ObjectCount);
  std::vector<Matrix4> worlds(ObjectCount);
  Measure(state, ObjectCount, [&] {
    // The same tree as above. Going upwards through the indices means that a parent's matrix is
    // ready before its children use it.
    for (int index = 1; index < ObjectCount; ++index)
      worlds[index] = glm::scale(glm::translate(worlds[index / 4], positions[index]) * glm::mat4_cast(rotations[index]),
                                 scales[index]);
    benchmark::DoNotOptimize(worlds.data());
    benchmark::ClobberMemory();
  });
}

void EventRaise(benchmark::State& state) {
  Engine engine;
  Event<int> event;
  for (int index = 0; index < ListenerCount; ++index)
    event.Add(SceneObject::Create()->AddComponent<Spinner>(), &Spinner::Turn);
  Measure(state, ListenerCount, [&] { event.Raise(1); });
}

void EventRaise_Rival_VectorOfFunctions(benchmark::State& state) {
  int total = 0;
  const std::vector<std::function<void(int)>> listeners(ListenerCount, [&](int amount) { total += amount; });
  Measure(state, ListenerCount, [&] {
    for (const auto& listener : listeners) listener(1);
    benchmark::DoNotOptimize(total);
  });
}

void PoolReuse(benchmark::State& state) {
  Engine engine;
  SceneObject* original = TreeOfTen(SceneObject::CreateTemplate("Train"));
  Measure(state, 1, [&] {
    // Given back at once, so the next round can take the same instance again instead of making
    // one.
    PoolManager::Despawn(PoolManager::Spawn(original));
    // The rival steps this frame too. Work that is put off until a frame then falls into the round
    // that caused it, on both sides.
    engine.StepFrame(0);
  });
}

void PoolReuse_Rival_FreshTemplateCopy(benchmark::State& state) {
  Engine engine;
  SceneObject* original = TreeOfTen(SceneObject::CreateTemplate("Train"));
  Measure(state, 1, [&] {
    Destroy(Instantiate(original));
    engine.StepFrame(0);
  });
}

BENCHMARK(FrameCallbacks);
BENCHMARK(FrameCallbacks_Rival_VirtualCalls);
BENCHMARK(WorldMatrices);
BENCHMARK(WorldMatrices_Rival_FlatArrays);
BENCHMARK(EventRaise);
BENCHMARK(EventRaise_Rival_VectorOfFunctions);
BENCHMARK(PoolReuse);
BENCHMARK(PoolReuse_Rival_FreshTemplateCopy);

}  // namespace
