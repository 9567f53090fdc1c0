/*
 * Lays pickups, trails and walls into a bare world and checks how they are collected, pulled,
 * shifted and given back to their pools. The fixture loads the game's content, stands a runner on
 * a long floor and counts coin signals, and each test then places what it needs. Time passes
 * through Step and RunTo alone, so the order of laying, stepping and checking is part of every
 * test.
 */
#include <gmock/gmock.h>

#include "assets/pooling/PoolManager.h"
#include "core/channels/EventChannel.h"
#include "core/random/MTRandomGen.h"
#include "core/scene/Layers.h"
#include "core/variables/Variables.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "harness/Fields.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "platform/physics/Colliders.h"
#include "run/RunTypes.h"
#include "run/pickups/JetpackCoinSpawner.h"
#include "run/pickups/Magnetizable.h"
#include "run/pickups/PogostickPickup.h"
#include "runner/character/CharacterMotor.h"
#include "track/spawns/SpawnInfo.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using Harness::Field;

/// The bare runner on an endless floor.
class PickupsTest : public Harness::EngineTest {
 protected:
  PickupsTest() {
    RegisterRunTypes();
    Harness::OpenGameContent();
    // The box is 14 high and centred at y -7, which puts its upper face at y 0, the height the
    // pickups' positions are measured from.
    AddBox(Layers::Ground, {0, -7, 0}, {60, 14, 100'000});
    Motor = Instantiate(Resources::LoadTemplate("runner/Runner"))->GetComponent<CharacterMotor>();
    Motor->Teleport({});
    Resources::Load<Common::EventChannel>("signals/CoinPickedUp")->AddListener([this] { ++Coins; });
  }

  static SceneObject* AddBox(const Layers::Layer& layer, Vector3 position, Vector3 size) {
    SceneObject* object = SceneObject::Create();
    object->SetLayer(layer.Value());
    object->SetPosition(position);
    object->AddComponent<BoxCollider>()->SetSize(size);
    return object;
  }

  static SceneObject* Lay(const std::string& kind, Vector3 position) {
    return Resources::Load<Spawner>("track/spawns/" + kind + "Spawner")->SpawnItem(position, {}, nullptr);
  }

  // Moves the motor from inside the predicate, once per check and before its position is read. The
  // motor is started by the first call and runs on in later ones, so a test can call this
  // repeatedly with growing z.
  void RunTo(float z) {
    if (!Motor->IsActive()) Motor->StartMotor(0);
    ASSERT_TRUE(StepUntil([&] { return Motor->UpdateMovement(), Motor->WorldPlacerPosition().z >= z; }));
  }

  /// Starts a trail at z 100, and returns the holder of its coins.
  SceneObject* StartTrail(float target) {
    Trail = Resources::Load<JetpackCoinSpawner>("pickups/JetpackCoinSpawner");
    Trail->FlightHeight = 80;
    // The generator is replaced by one built from a fixed number, so the trail changes lanes in
    // the same way each time.
    Trail->TevoRandom.emplace(std::make_shared<Common::MTRandomGen>(3));
    SceneObject* coins = SceneObject::Create();
    Trail->Spawn({0, 0, 100}, nullptr, Motor);
    Trail->SetTarget(target, coins);
    return coins;
  }

  Handle<CharacterMotor> Motor;
  Handle<JetpackCoinSpawner> Trail;
  int Coins = 0;
};

TEST_F(PickupsTest, EachKindRaisesItsOwnChannelOnceAndReturnsToItsPool) {
  const std::pair<std::string, std::string> kinds[] = {{"Coin", "Coin"},
                                                       {"Key", "Key"},
                                                       {"Magnet", "Magnet"},
                                                       {"Jetpack", "Jetpack"},
                                                       {"SuperSneakers", "Sneakers"},
                                                       {"DoubleScore", "DoubleScore"},
                                                       {"DoubleCoins", "DoubleCoins"},
                                                       {"MysteryPowerup", "MysteryPowerup"},
                                                       {"MysteryBox", "MysteryBox"},
                                                       {"SuperMysteryBox", "SuperMysteryBox"}};
  std::vector<std::string> heard;
  for (const auto& kind : kinds)
    Resources::Load<Common::EventChannel>("signals/" + kind.second + "PickedUp")->AddListener([&] {
      // The captured kind refers to an element of kinds, not to a loop variable that dies, so the
      // listener can use it in the second loop.
      heard.push_back(kind.first);
    });

  float z = 0;
  for (const auto& [kind, channel] : kinds) {
    // The second one is the first again, from its pool.
    for (int round = 0; round < 2; ++round) {
      // Each pickup lies 40 beyond the last and the runner stops 20 behind it: the first is at z
      // 40, he stops at 60, and the next is laid ahead of him at 80.
      const Handle pickup = Lay(kind, {0, 8, z += 40});
      RunTo(z + 20);
      EXPECT_FALSE(pickup->IsActive()) << kind;
    }
    // The exchange empties the list for the next kind. An exact match of two entries, one per
    // round, also fails if a pickup raises a second channel of the table.
    EXPECT_THAT(std::exchange(heard, {}), ElementsAre(kind, kind));
  }
}

TEST_F(PickupsTest, APullSpeedsUpStandsStillInAPauseAndEndsInThePool) {
  const Handle coin = Lay("Coin", {0, 50, 30});
  SceneObject* goal = SceneObject::Create();
  goal->SetPosition({0, 50, 0});
  coin->GetComponentInChildren<Magnetizable>()->StartMagnetizer(goal, 150, false);
  Step(5);
  // The way covered grows with the square of the time. After 5 steps half the time is gone and a
  // quarter of the way is done, which leaves the coin at 30 * 0.75 = 22.5.
  EXPECT_NEAR(coin->Position().z, 30 * (1 - .5f * .5f), .01);

  const Handle paused = Resources::Load<Common::BoolVariable>("runner/RunPaused");
  paused->SetValue(true);
  // The whole pull takes about 10 steps, so if the 20 paused ones counted, the coin would already
  // be at the goal. With 5 + 4 steps counted it has 30 * (1 - 0.81) = 5.7 left, just above the 5
  // asked for below.
  Step(20);
  paused->SetValue(false);
  Step(4);
  EXPECT_GT(coin->Position().z, 5);
  // The goal moves while the coin is still on its way. The coin must arrive at the new place, so
  // the pull has to follow the goal rather than a position remembered at its start.
  goal->SetPosition({20, 50, 0});
  Step(2);
  EXPECT_EQ(coin->Position(), goal->Position());

  Components::Pooling::PoolManager::Despawn(coin);
  // The pool has to hand out the same object, or the next check would prove nothing about a pull
  // that survives despawning.
  ASSERT_EQ(Lay("Coin", {0, 50, 500}), coin.Get());
  Step(3);
  EXPECT_EQ(coin->Position().z, 500);
}

TEST_F(PickupsTest, WallsStopAPullAndOnlySneakersPullAPowerup) {
  // The wall fills x 9.5 to 10.5, between the goal at 0 and a pickup at 20, while one at -20 has a
  // free way.
  AddBox(Layers::Wall, {10, 50, 0}, {1, 20, 20});
  SceneObject* goal = SceneObject::Create();
  goal->SetPosition({0, 50, 0});
  const auto isPulled = [&](const char* kind, float x, bool bySneakers) {
    const Handle pickup = Lay(kind, {x, 50, 0});
    pickup->GetComponentInChildren<Magnetizable>()->StartMagnetizer(goal, 150, bySneakers);
    Step(3);
    return pickup->Position().x != x;
  };
  EXPECT_TRUE(isPulled("Coin", -20, false));
  EXPECT_FALSE(isPulled("Coin", 20, false));
  EXPECT_FALSE(isPulled("Key", -20, false));
  EXPECT_TRUE(isPulled("Key", -20, true));
}

TEST_F(PickupsTest, AFlightsTrailIsUnbrokenAlsoAcrossAShiftOfTheWorld) {
  const Handle coins = StartTrail(3100);
  Step(10);
  EXPECT_THAT(coins->ChildCount(), AllOf(Ge(11), Le(16))) << "One in each frame, and those between two lanes.";

  // A coin that was taken and lies on the track again must not be moved twice.
  Components::Pooling::PoolManager::Despawn(coins->Child(0));
  // Laying a coin right after the despawn takes the returned one from the pool again, now at a
  // place of its own outside the trail.
  const Handle reused = Lay("Coin", {0, 5, 777});
  Trail->WorldReposition(1000);
  EXPECT_EQ(reused->Position().z, 777);

  Step(100);
  // Coins lie every 30 from z 100 to the target at 3100, which makes 101, less the one taken
  // above. The last would lie exactly on the target, so a trail that ends just before it is
  // accepted too.
  ASSERT_THAT(coins->ChildCount(), AnyOf(99, 100));
  int coinsBetweenLanes = 0;
  for (int i = 0; i < coins->ChildCount(); ++i) {
    const Vector3 position = coins->Child(i)->Position();
    // The coin at z 100 was taken, so child 0 is the one from 130. The shift of 1000 must show
    // equally in coins laid before it and after it.
    EXPECT_NEAR(position.z, 130 + 30 * i - 1000, .01);
    EXPECT_EQ(position.y, 86);
    EXPECT_LE(std::abs(position.x), 20);
    // Lanes are 20 apart, so a step of at most 10 forces a coin at x 10 or -10 into each change of
    // lane. The first coin is compared with itself.
    EXPECT_LE(std::abs(position.x - coins->Child(std::max(i - 1, 0))->Position().x), 10);
    coinsBetweenLanes += std::abs(position.x) == 10;
  }
  // A trail that stayed in one lane would pass all checks of the loop, so this one asks for real
  // changes of lane.
  EXPECT_GT(coinsBetweenLanes, 5);
}

TEST_F(PickupsTest, ATrailShorterThanItsSpacingIsOneCoin) {
  // The first coin lies at z 100 and the next would lie at 130, one beyond the target.
  const Handle coins = StartTrail(129);
  Step(5);
  EXPECT_EQ(coins->ChildCount(), 1);
}

TEST_F(PickupsTest, APogostickThrowsHimThroughEveryCoinOfHisLaneAndLeavesNothingBehind) {
  const Handle spawner = Resources::Load<PogostickCoinSpawner>("pickups/PogostickCoinSpawner");
  // With the magnet as the sole entry, the extra item at the end of the coins is known not to be a
  // coin.
  Resources::Load<SpawnIdSet>("track/spawns/spawnIdSet_InTheAir")
      ->SetEntries({{Resources::Load<SpawnId>("track/spawns/spawnId_Magnet")}});
  Lay("Pogostick", {0, 8, 100});
  RunTo(125);
  EXPECT_GT(Motor->WorldPlacerPosition().y, 14);
  // This is a copy of the list, so the items can still be checked after the ride, whatever the
  // spawner does with its own.
  const auto laid = spawner->SpawnedTransforms;
  const int rows = Field<int>(*spawner, "_coinRows");
  // Each row has a coin for each of the three lanes, and one further pickup ends the list. The
  // runner keeps to his lane, so he collects one coin per row.
  ASSERT_THAT(laid, SizeIs(3 * rows + 1));
  EXPECT_THAT(laid.back()->Name(), Not(StartsWith("Coin")));

  RunTo(800);
  EXPECT_EQ(Coins, rows);
  EXPECT_TRUE(Motor->Grounded());
  for (const auto& item : laid) EXPECT_FALSE(item->IsActive());
}

}  // namespace
}  // namespace Tevo::Vaskor
