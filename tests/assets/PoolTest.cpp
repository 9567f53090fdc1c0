/*
 * Checks how pooled scene objects are handed out, taken back, limited and balanced, by driving a
 * live pool manager and reading the resulting objects, counts and log lines. The Pools fixture
 * gives its tests one template, "Coin", and one spawn pool, "Loot"; the instances themselves are
 * kept in a template pool that belongs to the template. Spawning takes a parked instance or makes
 * a new one, and despawning parks it again. The Balancing fixture adds the background pass that
 * preloads and culls a little in each frame, so its tests must step the engine until the manager
 * has stopped working.
 */
#include <gmock/gmock.h>

#include "assets/pooling/PoolComponents.h"
#include "assets/pooling/PoolManager.h"
#include "harness/AllocationCounter.h"
#include "harness/EngineTest.h"
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioSource.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Pooling {
namespace {

using testing::ElementsAre;
using testing::FloatEq;
using testing::HasSubstr;

// Keeps a trace of the messages an instance receives: "+" with the pool's name for a spawn, "-"
// for a despawn. Describe publishes both methods under their names.
struct Token : Component {
  static void Describe(TypeBuilder<Token>& type) {
    type.Base<Component>();
    type.Operation("OnSpawned", &Token::OnSpawned);
    type.Operation("OnDespawned", &Token::OnDespawned);
  }
  void OnSpawned(SpawnPool* pool) { Messages += "+" + pool->poolName; }
  void OnDespawned() { Messages += "-"; }
  std::string Messages;
};

class Pools : public Harness::EngineTest {
 protected:
  // The initialisers of _coin and _pool run before this body, so the template and the pool already
  // exist when the types are registered. Token is added to the template after its own
  // registration.
  Pools() {
    RegisterPoolingTypes();
    Register<Token>();
    _coin->AddComponent<Token>();
  }
  // Looks the pool up through the current value of _coin, so a test that replaces the template
  // gets the new template's pool from its next call.
  TemplatePool& Coins() { return *_pool->GetTemplatePool(_coin); }

  SceneObject* _coin = SceneObject::CreateTemplate("Coin");
  SpawnPool* _pool = PoolManager::Pools().Create("Loot");
};

TEST_F(Pools, TheLastDespawnedIsReusedFirstAndOnlyNewOnesStartAtTheGroup) {
  _pool->Group()->SetPosition({5, 0, 0});
  SceneObject* first = _pool->Spawn(_coin);
  SceneObject* second = _pool->Spawn("Coin");
  EXPECT_EQ(second->Path(), "LootPool/Coin(Clone)002");
  EXPECT_EQ(second->Position(), Vector3(5, 0, 0));
  // The order matters: second is parked last, so it must be the one that comes out next.
  _pool->Despawn(first);
  PoolManager::Despawn(second);
  EXPECT_FALSE(second->IsActive());

  // The template pool stays with "Loot", where the template was first spawned, but a spawn through
  // "Other" still draws on it. That is why "Other" counts no template pools of its own and refuses
  // to create one for the same template.
  SpawnPool* other = PoolManager::Pools().Create("Other");
  EXPECT_EQ(other->Spawn(_coin->GetComponent<Token>())->Owner(), second);
  EXPECT_EQ(second->Parent(), other->Group());
  // A reused instance does not keep the place (5, 0, 0) where it was first spawned.
  EXPECT_EQ(second->Position(), Vector3());
  EXPECT_EQ(other->TemplatePoolCount(), 0);
  EXPECT_THROW(other->CreateTemplatePool(std::make_shared<TemplatePool>(_coin)), InvalidOperationError);
}

TEST_F(Pools, AtTheLimitASpawnFailsOrTakesBackTheOldest) {
  _pool->sendSpawnMessages = true;
  Coins().limitInstances = true;
  Coins().limitAmount = 2;
  SceneObject* oldest = _pool->Spawn(_coin);
  _pool->Spawn(_coin);
  // With two of two instances out, the third spawn returns null and leaves an info line instead of
  // an error.
  EXPECT_EQ(_pool->Spawn(_coin), nullptr);
  EXPECT_THAT(Lines.TakeInfos(), ElementsAre(HasSubstr("LIMIT REACHED")));
  Coins().limitFIFO = true;
  EXPECT_EQ(_pool->Spawn(_coin), oldest);
  // Taking back the oldest is a full despawn and spawn: "+Loot" from its first use, "-" when it is
  // recalled, "+Loot" when it is handed out again.
  EXPECT_EQ(oldest->GetComponent<Token>()->Messages, "+Loot-+Loot");
}

TEST_F(Pools, WrongDespawnsOnlyWriteErrors) {
  SceneObject* instance = _pool->Spawn(_coin);
  // A delay of zero parks the instance at once, so the next call is already the duplicate. The
  // count of one at the end shows that the duplicate did not park it twice.
  _pool->Despawn(instance, 0.0f);
  _pool->Despawn(instance);
  _pool->Despawn(SceneObject::Create("Stranger"));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("already been despawned"), HasSubstr("Stranger not found")));
  EXPECT_EQ(Coins().DespawnedCount(), 1);
}

TEST_F(Pools, ATimedDespawnIsDroppedWhenTheInstanceGoesInactive) {
  SceneObject* kept = _pool->Spawn(_coin);
  SceneObject* timed = _pool->Spawn(_coin);
  _pool->Despawn(kept, 0.09f);
  _pool->Despawn(timed, 0.09f);
  kept->SetActive(false);
  // Four steps are too short for the delay of 0.09 s, so both still count as spawned, the inactive
  // one included. The fifth step passes it: timed leaves, while kept has lost its timer and stays.
  Step(4);
  EXPECT_EQ(_pool->Count(), 2);
  Step();
  EXPECT_THAT(_pool->Spawned(), ElementsAre(kept));
}

TEST_F(Pools, CopiesOfAnUnloadedTemplateAreNotHandedOutForTheNextOfItsName) {
  // Handles are used because they can still be asked about an object after its destruction, which
  // a bare pointer cannot.
  const Handle<SceneObject> parked = _pool->Spawn(_coin), spawned = _pool->Spawn(_coin);
  _pool->Despawn(parked);
  Destroy(_coin);
  _coin = SceneObject::CreateTemplate("Coin");
  SceneObject* fresh = _pool->Spawn(_coin);
  // This copy of the old template was still in use when the new template took over the name. It
  // survives until it is given back, and then must be destroyed and not parked for the new "Coin".
  // The total of two is therefore fresh and the one spawned after it.
  _pool->Despawn(spawned);
  EXPECT_TRUE(parked.WasDestroyed() && spawned);
  EXPECT_NE(_pool->Spawn(_coin), fresh);
  EXPECT_TRUE(spawned.WasDestroyed());
  EXPECT_EQ(Coins().TotalCount(), 2);
}

TEST_F(Pools, InstancesDestroyedElsewhereAreReplaced) {
  SceneObject* parked = _pool->Spawn(_coin);
  // Destroyed while spawned, this instance must be passed over by DespawnAll without an error.
  // Only the one destroyed while parked is reported, and the next spawn replaces it, so the total
  // is one.
  Destroy(_pool->Spawn(_coin));
  _pool->DespawnAll();
  Destroy(parked);
  EXPECT_TRUE(_pool->Spawn(_coin)->IsActive());
  EXPECT_EQ(Coins().TotalCount(), 1);
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("didn't delete a despawned instance")));
}

TEST_F(Pools, InstancesThatWentWithTheirParentMakeRoomForOthers) {
  Coins().limitInstances = true;
  Coins().limitAmount = 2;
  SceneObject* chunk = SceneObject::Create();
  for (int coin = 0; coin < 2; ++coin) _pool->Spawn(_coin, chunk);
  // Both instances are children of chunk and go with it, without any call to the pool. The next
  // spawn has to notice that the two places under the limit are free again.
  Destroy(chunk);
  EXPECT_TRUE(_pool->Spawn(_coin));
  EXPECT_EQ(_pool->Count(), 1);
}

TEST_F(Pools, APoolIsFoundUnderTheNameItWasGivenAndTakesItsInstancesWithIt) {
  SpawnPool* pool = PoolManager::Pools().Create("CoinPool");
  EXPECT_EQ(PoolManager::Pools()["CoinPool"], pool);
  // "CoinPool" is filed as "Coin", without the ending, so this second name is a duplicate and
  // gives null.
  EXPECT_EQ(PoolManager::Pools().Create("Coin"), nullptr);
  EXPECT_EQ(PoolManager::Pools().ToString(), "[Loot, Coin]");

  // The instance hangs under a parent outside the pool's group, so destroying the group alone
  // would not reach it.
  const Handle<SceneObject> farAway = pool->Spawn(_coin, SceneObject::Create());
  EXPECT_TRUE(PoolManager::Pools().Destroy("CoinPool"));
  EXPECT_FALSE(farAway);
  // The template's pool went with "CoinPool", and "Loot" never had one for it, so the manager
  // falls back to its default pool.
  EXPECT_EQ(PoolManager::Spawn(_coin)->Parent()->Name(), "DefaultPool");
}

TEST_F(Pools, AnObjectOfTheSceneJoinsItsPoolWhenItStarts) {
  // Called for its effect: the template pool must exist before the placed object starts, because
  // the item names it only by text.
  Coins();
  SceneObject* placed = SceneObject::Create("Placed");
  placed->AddComponent<PreRuntimePoolItem>([](PreRuntimePoolItem& item) {
    item.poolName = "Loot";
    item.templateName = "Coin";
  });
  Step();
  EXPECT_EQ(_pool->Spawn(_coin), placed);
}

TEST_F(Pools, AnEffectParksItselfWhenItsParticlesHaveGone) {
  _coin->AddComponent<ParticleEffect>()->Burst = 3;
  _coin->AddComponent<ParticleSystemRecycler>();
  _pool->Spawn(_coin);
  StepSeconds(0.5);
  EXPECT_EQ(_pool->Count(), 1);
  StepSeconds(1);
  EXPECT_EQ(_pool->Count(), 0);
}

TEST_F(Pools, AWarmPoolAllocatesNothing) {
  SceneObject* parent = SceneObject::Create();
  const auto work = [&] {
    // The first run makes the twenty instances and the second takes them out of the pool again, a
    // path the first never used. Counting begins after both, so it sees only reuse.
    for (int coin = 0; coin < 20; ++coin) _pool->Spawn(_coin, {1, 2, 3}, {}, parent);
    _pool->DespawnAll();
  };
  work();
  work();
  const Harness::AllocationCounter allocations;
  work();
  EXPECT_EQ(allocations.Count(), 0);
}

TEST_F(Pools, ASpawnedSoundPlaysAndReturnsWhenItFallsSilent) {
  const Handle<AudioSource> original = _coin->AddComponent<AudioSource>();
  original->PlaysOnWake = false;
  // The clip is a tenth of a second of silence. The source still plays after four steps and is
  // back in the pool after six. With PlaysOnWake off, it is the spawn that has to start it.
  original->SetClip(AudioClip::Create("Clink", std::vector<float>(MixRate / 10)));
  Coins().limitInstances = true;
  Coins().limitAmount = 3;
  AudioSource* heard = _pool->Spawn(original);
  AudioSource* takenBack = _pool->Spawn(original, Vector3(1, 2, 3), Quaternion());
  AudioSource* destroyed = _pool->Spawn(original.Get(), _pool->Group());
  EXPECT_EQ(_pool->Spawn(original), nullptr);

  Step(2);
  _pool->Despawn(takenBack->Owner());  // Its watcher must not despawn it a second time.
  // Its watcher must also cope with an instance that no longer exists. The limit of three is used
  // up by these sources, hence the null from the fourth spawn.
  Destroy(destroyed->Owner());
  Step(2);
  EXPECT_TRUE(heard->IsPlaying());
  EXPECT_TRUE(_pool->IsSpawned(heard->Owner()));
  Step(2);
  EXPECT_FALSE(_pool->IsSpawned(heard->Owner()));
}

class Balancing : public Pools {
 protected:
  // With no time to spend, the pass does one operation a frame, which makes its progress countable
  // in steps.
  Balancing() { PoolManager::SetBalancingBudgetMS(0); }
  // The action keeps a reference, so the vector must live until the balancing pass has made its
  // last report.
  Action<float> Into(std::vector<float>& reports) {
    return [&reports](float progress) { reports.push_back(progress); };
  }
  void Finish() {
    ASSERT_TRUE(StepUntil([] { return !PoolManager::Working(); }));
  }
};

TEST_F(Balancing, WaitsToBeEnabledThenDoesOneOperationAFrameOnASpentBudget) {
  std::vector<float> reports;
  Coins().preloadAmount = 4;
  PoolManager::BeginBalancing(Into(reports));
  Step(3);
  EXPECT_EQ(Coins().TotalCount(), 0);
  PoolManager::SetBalancingEnabled(true);
  Step(2);
  EXPECT_EQ(Coins().DespawnedCount(), 2);
  Finish();
  // Four instances give a report at the start and one after each quarter; the second 1 announces
  // the end of the pass.
  EXPECT_THAT(reports, ElementsAre(0, 0.25f, 0.5f, 0.75f, 1, 1));
}

TEST_F(Balancing, FillsByPriorityAndPassesOverAPoolAtItsLimit) {
  // With 5, "Loot" is served after "Urgent", which keeps its default. The keys ask for nine but
  // stop at their limit of two, and the pass goes on to the coin: K, K, C.
  _pool->spawnPriority = 5;
  Coins().preloadAmount = 1;
  TemplatePool* keys = PoolManager::Pools().Create("Urgent")->GetTemplatePool(SceneObject::CreateTemplate("Key"));
  keys->preloadAmount = 9;
  keys->limitInstances = true;
  keys->limitAmount = 2;
  std::string made;
  PoolManager::OnObjectInstantiated().Add([&](SceneObject* instance) { made += instance->Name()[0]; });
  PoolManager::SetBalancingEnabled(true);
  Finish();
  EXPECT_EQ(made, "KKC");
}

TEST_F(Balancing, ASecondBeginEndsTheFirstPass) {
  std::vector<float> first, second;
  Coins().preloadAmount = 3;
  PoolManager::SetBalancingEnabled(true);
  PoolManager::BeginBalancing(Into(first));
  Step();
  PoolManager::BeginBalancing(Into(second));
  Finish();
  // One of three coins was made before the second call, so the first pass reports 0 and 1/3 and is
  // then closed with 1. The second finds two coins left to make and counts in halves.
  EXPECT_THAT(first, ElementsAre(0, FloatEq(1.0f / 3), 1));
  EXPECT_THAT(second, ElementsAre(0, 0.5f, 1, 1));
}

TEST_F(Balancing, ADespawnAboveTheLimitCullsTheNewest) {
  PoolManager::SetBalancingEnabled(true);
  // Enabling starts a pass by itself. It is run to its end here, so the culling below comes from
  // the despawns.
  Finish();
  Coins().cullDespawned = true;
  Coins().cullAbove = 3;
  for (int coin = 0; coin < 5; ++coin) _pool->Spawn(_coin);
  const auto spawned = _pool->Spawned();
  _pool->DespawnAll();
  Finish();
  // Five are parked and three may stay, so the two spawned last are destroyed.
  EXPECT_THAT(Coins().Despawned(), ElementsAre(spawned[0], spawned[1], spawned[2]));
}

TEST_F(Balancing, ClearingTheDefaultPoolEndsItAndItCanStartAgain) {
  Coins().preloadAmount = 5;
  PoolManager::SetBalancingEnabled(true);
  Step(2);
  // Two of the five coins exist by now. Clearing the default pool stops the pass although the
  // coins belong to "Loot", and the next pass adds only the three still wanting.
  PoolManager::GetDefaultSpawnPool()->Clear();
  EXPECT_FALSE(PoolManager::Working());
  PoolManager::TriggerPoolBalancing();
  Finish();
  EXPECT_EQ(Coins().TotalCount(), 5);
  EXPECT_EQ(_pool->logLevelAdjust, 0);
}

}  // namespace
}  // namespace Tevo::Components::Pooling
