/*
 * Runs the entity manager, its pool and the magnet system on a small package of authored JSON. A
 * job fetches an entity from the pool, and a separate call then gives it its kind and place. It
 * goes back when a cleanup finds it too far behind, or when everything is cleaned up; an object
 * that holds a reference delays the first but not the second. Because pooled entities are used
 * again, the tests also check that nothing of an earlier use clings to them.
 */
#include "RunnerFixture.h"
#include "assets/bundles/AssetBundleSystem.h"
#include "assets/pooling/PoolManager.h"
#include "assets/pooling/SpawnPool.h"
#include "harness/GameLayers.h"
#include "runner/RunnerTypes.h"
#include "runner/entities/EntityController.h"
#include "runner/entities/EntityManager.h"
#include "runner/entities/MagnetSystem.h"
#include "world/entities/EntityType.h"

namespace Tevo::RunnerCore::Entities {
namespace {

using namespace Components::Pooling;
using enum EntityController::SpawnStateType;

// The kinds differ in what they lack. Coin is complete and preloads three, Rock has a template
// without an EntityController, and Gem has no template at all. The container begins with a null
// slot, and a Coin may turn into a Gem but not into a Rock.
const AuthoredFiles Files = {
    {"resources/AssetBundleSystem.json",
     R"({"type": "Template", "root": {"components": [{"type": "AssetBundleSystem", "config": {}}]}})"},
    {"resources/Magnets.json", R"({"type": "MagnetSystem"})"},
    {"resources/Kinds.json", R"({"type": "EntityType", "assets": ["Gem",
        {"name": "Coin", "TemplateReference": "things:CoinTemplate", "PreloadAmount": 3},
        {"name": "Rock", "TemplateReference": "things:RockTemplate"}]})"},
    {"resources/All.json", R"({"type": "EntityContainer", "entityTypes": [null, "@Coin"]})"},
    {"bundles/things/RockTemplate.json", R"({"type": "Template", "root": {}})"},
    {"bundles/things/CoinTemplate.json", R"({"type": "Template", "root": {
        "components": [{"type": "EntityController", "validConversionTypes": ["@Gem"]}, "PhysicsBody",
                       {"type": "MagneticEntity", "magnetSystem": "@Magnets"}],
        "children": [{"name": "Reach", "layer": "Entity", "components": [{"type": "SphereCollider", "isTrigger": true}]}]}})"}};

class RunEntities : public Harness::EngineTest {
 protected:
  RunEntities() {
    // Types and layers are set up before the package, whose JSON refers to both by name. The
    // bundle system is described in the package, so it is initialized after that.
    RegisterRunnerTypes();
    Harness::UseGameLayers();
    _package.emplace(Files);
    Vaskor::AssetBundleSystem::Instance()->Initialize();
    Pool = PoolManager::Pools().Create("Entities");
    Manager = std::make_shared<EntityManager>(Pool);
  }

  static Handle<EntityType> Kind(const char* name) { return Resources::Load<EntityType>(name); }

  /// Null when the job has spawned nothing.
  EntityController* Spawn(const char* kind, float z) {
    EntityController* spawned = nullptr;
    // The callback writes to a local variable by reference, so the job has to finish before this
    // method returns.
    Await(Manager->SpawnJob(Kind(kind), {}, {}, [&](EntityController* entity) { spawned = entity; }));
    if (spawned) spawned->Spawn(Kind(kind), {0, 0, z});
    return spawned;
  }

  Handle<SpawnPool> Pool;
  std::shared_ptr<EntityManager> Manager;

 private:
  std::optional<Harness::TestPackage> _package;
};

TEST_F(RunEntities, PrewarmingSkipsAnEmptySlotAndFillsThePool) {
  PoolManager::SetBalancingEnabled(true);
  Await(Manager->PrewarmEntityPool(Resources::Load<EntityContainer>("All")));
  EXPECT_THAT(Lines.TakeWarnings(), Contains(StartsWith("Null entity in EntityContainer")).Times(1));
  // The end of the prewarming job is not the end of the pool's work, so the count has to wait
  // until the pool is idle.
  EXPECT_TRUE(StepUntil([] { return !PoolManager::Working(); }));
  EXPECT_EQ(PoolManager::FindTemplatePool("CoinTemplate")->DespawnedCount(), 3);
}

TEST_F(RunEntities, AKindWithoutAFitTemplateSpawnsNothing) {
  EXPECT_EQ(Spawn("Rock", 0), nullptr);
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Unable to load entity template Rock")));
  // Gem gets a reference to an existing bundle but a missing asset, which fails in another way
  // than Rock's unfit template and gives another message.
  Kind("Gem")->TemplateReference.AssetBundleName = "things";
  Kind("Gem")->TemplateReference.AssetName = "Nothing";
  EXPECT_EQ(Spawn("Gem", 0), nullptr);
  EXPECT_THAT(Lines.TakeErrors(), Contains(HasSubstr("Unable to load entity (Gem), 'Nothing' from bundle 'things' ")));
}

TEST_F(RunEntities, WhatIsMoreThanFiftyBehindGoesBackToThePoolUnlessItIsHeld) {
  // The cleanup at 200 puts the first 51 behind and the second exactly 50, which is not yet too
  // far.
  EntityController *behind = Spawn("Coin", 149), *near = Spawn("Coin", 150), *held = Spawn("Coin", 0);
  EXPECT_NEAR(near->Owner()->Forward().z, -1, 1e-5);
  held->AddReferenceObject(Pool);
  Manager->CleanupEntities(200);
  EXPECT_FALSE(Pool->IsSpawned(behind->Owner()));
  EXPECT_EQ(behind->Owner()->Position().y, -1000);
  EXPECT_EQ(near->SpawnState(), Spawned);
  // A held entity has begun to despawn but stays out of the pool until its holder lets go and a
  // further cleanup comes.
  EXPECT_EQ(held->SpawnState(), Despawning);
  EXPECT_TRUE(Pool->IsSpawned(held->Owner()));

  held->RemoveReferenceObject(Pool);
  Manager->CleanupEntities(200);
  EXPECT_FALSE(Pool->IsSpawned(held->Owner()));
}

TEST_F(RunEntities, TheyMoveWithTheWorld) {
  EntityController* coin = Spawn("Coin", 50'100);
  Manager->WorldReposition(50'000);
  EXPECT_EQ(coin->Owner()->Position().z, 100);
  // After the shift the coin is at 100, so 151 is 51 past it. With its old position it would still
  // lie ahead and be kept.
  Manager->CleanupEntities(151);
  EXPECT_EQ(coin->SpawnState(), Despawned);
}

TEST_F(RunEntities, CleaningUpAllOverridesHoldersAndAnnouncesEachStageOnce) {
  EntityController* coin = Spawn("Coin", 0);
  Texts heard;
  coin->OnDespawning.Add([&] { heard.push_back("despawning"); });
  coin->OnDespawned.Add([&] { heard.push_back("despawned"); });
  coin->AddReferenceObject(Pool);
  coin->AddReferenceObject(Kind("Gem"));
  Manager->CleanupAllEntities();
  // One holder lets go after the entity is already back in the pool. That must not announce the
  // despawning a second time.
  coin->RemoveReferenceObject(Pool);
  EXPECT_THAT(heard, ElementsAre("despawning", "despawned"));
  EXPECT_EQ(Pool->Count(), 0);
}

TEST_F(RunEntities, OneTurnsOnlyIntoTheKindsItAllows) {
  EntityController* coin = Spawn("Coin", 0);
  coin->ConvertToType(Kind("Rock"));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Unable to convert into Rock")));
  EXPECT_EQ(coin->EntityType(), Kind("Coin"));
  coin->ConvertToType(Kind("Gem"));
  EXPECT_EQ(coin->EntityType(), Kind("Gem"));
}

TEST_F(RunEntities, AMagnetFindsAndPullsThemUntilTheyAreReused) {
  EntityController* coin = Spawn("Coin", 10);
  Spawn("Coin", 40);
  const auto magnets = Resources::Load<MagnetSystem>("Magnets");
  std::vector<Handle<MagneticEntity>> found;
  // A reach of 20 around the origin takes in the coin at 10 and leaves out the one at 40.
  magnets->FindMagneticEntities({}, 20, found);
  ASSERT_THAT(found, ElementsAre(coin->GetComponent<MagneticEntity>()));

  found[0]->Magnetize(SceneObject::Create());
  Step(1, 0.1);
  magnets->UpdateMagneticEntities(5);
  EXPECT_FLOAT_EQ(coin->Owner()->Position().z, 6);
  magnets->UpdateMagneticEntities(-100);
  // The pull ends exactly on the magnet at 0 and does not carry the coin past it.
  EXPECT_EQ(coin->Owner()->Position().z, 0);

  // The magnetized coin at 0 is 70 behind and goes back, while the other at 40 is just 30 behind.
  // The next spawn must therefore return the same object, now without its magnet.
  Manager->CleanupEntities(70);
  ASSERT_EQ(Spawn("Coin", 100), coin);
  magnets->UpdateMagneticEntities(5);
  EXPECT_EQ(coin->Owner()->Position().z, 100);
}

}  // namespace
}  // namespace Tevo::RunnerCore::Entities
