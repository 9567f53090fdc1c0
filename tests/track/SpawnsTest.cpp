/*
 * Checks how spawn infos are drawn and how the chosen spawners place, move and clear their items.
 * Controller turns a spawn info and a distance into a spawner, or into nothing when a repeat
 * distance or a condition forbids it, while Data changes the weights and distances behind those
 * draws. The later tests follow spawned items through speed changes, flights, signals and world
 * resets.
 */
#include "assets/pooling/PoolManager.h"
#include "core/channels/EventChannel.h"
#include "runner/character/CharacterMotor.h"
#include "track/TrackTest.h"
#include "track/chunks/VaskorChunk.h"
#include "track/entities/Despawners.h"
#include "track/spawns/CurveSpawner.h"
#include "track/spawns/SpawnConditions.h"
#include "track/spawns/SpawnController.h"
#include "track/spawns/SpawnDataSystem.h"
#include "track/spawns/SpawnLocation.h"

namespace Tevo::Vaskor {
namespace {

using Chances = Dictionary<std::string, int>;

class SpawnTest : public TrackTest {
 protected:
  // Outer holds Inner, and Inner can give Magnet alone because Coins has weight 0. A draw from
  // Outer thus has one possible result, which makes the repeat distance of 1000 on Magnet visible
  // without chance.
  SpawnTest() {
    Author(R"(
      {"name": "Item", "root": {}}, {"name": "Dice", "type": "TevoRandomContainer"},
      {"name": "Faster", "type": "EventChannel"},
      {"name": "Single", "type": "SingleSpawner", "template": "@Item"},
      {"name": "Arc", "type": "CurveSpawner", "template": "@Item", "poolName": "ItemPool", "baseNumItems": 3,
       "scaleWithSpeed": true, "repositionWithSpeed": true, "speedChangeEventChannel": "@Faster", "scaleT": 0,
       "mainCharacterSystem": "@Main", "curve": {"type": "Spawning.Curve", "zScale": 100, "yScale": 10}},
      {"name": "Magnet", "type": "SpawnId", "MinimumRepeatDistance": 1000},
      {"name": "Coins", "type": "SpawnId"}, {"name": "Token", "type": "SpawnId"},
      {"name": "Word", "type": "SpawnId"}, {"name": "Name", "type": "SpawnId"},
      {"name": "Inner", "type": "SpawnIdSet", "randomContainer": "@Dice", "spawnIds": [["@Coins", 0], ["@Magnet", 3]]},
      {"name": "Outer", "type": "SpawnIdSet", "randomContainer": "@Dice", "spawnIds": [["@Inner"]]},
      {"name": "Data", "type": "SpawnDataSystem", "spawnInfoLibrary": {"type": "SpawnInfoLibrary",
       "allSpawnInfo": ["@Magnet", "@Coins", "@Token", "@Word", "@Name", "@Inner", "@Outer"]}},
      {"name": "Spawns", "type": "SpawnController", "tevoRandomContainer": "@Dice", "seasonTokenSpawnId": "@Token",
       "wordHuntLetterSpawnId": "@Word", "characterHuntLetterSpawnId": "@Name", "SpawnMapping": [
        ["@Magnet", "@Single"], ["@Coins", "@Arc"], ["@Token", "@Single"], ["@Word", "@Single"], ["@Name", "@Single"]]})");
    Controller = Get<SpawnController>("Spawns");
    Data = Get<SpawnDataSystem>("Data");
  }

  // Gives the name of the mapped spawner, not of the spawn id, so Magnet shows as "Single" and a
  // refused draw as "none".
  std::string Draw(std::string_view info, float z) {
    return KindOf(Controller->SpawnerForSpawnInfo(*Get<SpawnInfo>(info), z));
  }
  // Joins names and weights in entry order, so the expected strings also fix the order of the
  // entries.
  static std::string WeightsOf(std::string_view set) {
    std::string weights;
    for (const auto& entry : Get<SpawnIdSet>(set)->Entries())
      weights += entry.SpawnInfo->Name() + std::to_string(entry.Weight);
    return weights;
  }

  SpawnController* Controller;
  SpawnDataSystem* Data;
};

TEST_F(SpawnTest, SpawnersMarkWhereTheirItemsWouldLie) {
  std::vector<float> spheres;
  int lines = 0;
  Markers::OnDrawn().Add([&](const Marker& marker) {
    if (marker.Shape == Marker::Shapes::Line) ++lines;
    if (marker.Shape == Marker::Shapes::Sphere) spheres.push_back(marker.To.z);
  });
  Get<Spawner>("Arc")->DrawGizmos({0, 0, 1000}, true);
  Get<Spawner>("Single")->DrawGizmos({}, false);
  EXPECT_EQ(lines, 20);
  // The arc spreads three items over its zScale of 100 around 1000, at 950, 1000 and 1050; each
  // marker ends 2 beyond its item.
  EXPECT_THAT(spheres, testing::ElementsAre(952, 1002, 1052, 0.3f));
}

TEST_F(SpawnTest, ADrawThatComesTooSoonLeavesItsPlaceEmpty) {
  EXPECT_EQ(Draw("Outer", 5000), "Single");
  // The draw at 5000 blocks Magnet for 1000 units: 5999 is too soon and 6000 is just far enough.
  EXPECT_EQ(Draw("Outer", 5999), "none");
  EXPECT_EQ(Draw("Outer", 6000), "Single");
  // A spawn id asked for by name is not held to its distance, but it still counts as the latest
  // spawn.
  EXPECT_EQ(Draw("Magnet", 6001), "Single");
  EXPECT_EQ(Get<SpawnInfo>("Outer")->GetRandomUnfilteredSpawnId(), Get<SpawnId>("Magnet"));

  // The spawn at 6001 moves to 1, so 1000 is one unit short and 1001 is allowed. Had the direct
  // draw not been recorded, the last spawn would lie at 0 and 1000 would pass.
  Controller->WorldReposition(6000);
  EXPECT_EQ(Draw("Outer", 1000), "none");
  EXPECT_EQ(Draw("Outer", 1001), "Single");
  Controller->ResetSpawnDistances();
  // A set has a distance of its own. At 2999 Magnet's 1000 has long passed, so it is Inner's 3000
  // that refuses.
  Get<SpawnInfo>("Inner")->MinimumRepeatDistance = 3000;
  EXPECT_EQ(Draw("Outer", 0), "Single");
  EXPECT_EQ(Draw("Outer", 2999), "none");
}

TEST_F(SpawnTest, HuntItemsComeOnlyWhileTheirHuntNeedsThem) {
  // Each id is paired with a pointer to the condition member that guards it, so one loop can
  // switch on the right one.
  const std::pair<const char*, std::function<bool()> SpawnConditions::*> hunts[] = {
      {"Token", &SpawnConditions::HasSeasonTokensToFind},
      {"Word", &SpawnConditions::HasWordHuntLetterToFind},
      {"Name", &SpawnConditions::HasCharacterHuntLetterToFind}};
  for (const auto& [id, condition] : hunts) {
    // Leaves the tested id as Outer's one entry, so a refusal has nothing else to fall back on.
    Data->OverwriteSpawnChances({{"Outer", 0, Chances{{id, 1}}}});
    EXPECT_EQ(Draw("Outer", 0), "none") << id;
    SpawnConditions::Current().*condition = [] { return true; };
    EXPECT_EQ(Draw("Outer", 0), "Single") << id;
  }
}

TEST_F(SpawnTest, GameDataReplacesAndLiveEventsAmend) {
  Data->OverwriteSpawnChances(
      {{"Nowhere"}, {"Outer", 70}, {"Inner", 5, Chances{{"Word", 2}, {"Odd", 1}, {"Coins", -1}}}});
  // Outer came without chances and keeps its entries, while Inner's are replaced as a whole:
  // Magnet is gone, the unknown Odd is skipped and -1 becomes 0.
  EXPECT_EQ(WeightsOf("Outer") + WeightsOf("Inner"), "Inner1Word2Coins0");
  EXPECT_EQ(Get<SpawnInfo>("Outer")->MinimumRepeatDistance, 70);
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre("Did not find a matching spawn ID set for game data entry [Nowhere].",
                                                StartsWith("Can't find spawn info for Odd.")));

  Data->Initialize();
  SpawnConditions::Current().OnModifySpawnChances.Raise(
      {{"Nowhere"}, {"Inner", 0, Chances{{"Word", -7}, {"Outer", 1}, {"Magnet", 4}}}});
  // Live events change or add single entries and leave the others, so Coins stays. Inner cannot
  // take Outer, which already holds Inner and would close a circle. The unknown set passes without
  // a warning here.
  EXPECT_EQ(WeightsOf("Inner"), "Word0Coins0Magnet4");
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("cannot hold Outer")));
}

TEST_F(SpawnTest, LiveEventsLeaveNothingBehind) {
  Data->Initialize();
  Data->OverwriteSpawnChances({{"Inner", 5, Chances{{"Word", 2}}}});
  // Covers weights and distances of both sets and the distance of a plain id, the values that the
  // events below change.
  const auto state = [&] {
    return Format("{0} {1} {2} {3} {4}", WeightsOf("Outer"), WeightsOf("Inner"),
                  Get<SpawnInfo>("Outer")->MinimumRepeatDistance, Get<SpawnInfo>("Inner")->MinimumRepeatDistance,
                  Get<SpawnInfo>("Magnet")->MinimumRepeatDistance);
  };
  const std::string before = state();
  for (int day = 0; day < 2; ++day) {
    for (const float distance : {10.f, 20.f})  // Two events may change the same.
      SpawnConditions::Current().OnModifySpawnChances.Raise({{"Magnet", distance},
                                                             {"Outer", distance, Chances{{"Magnet", 4}}},
                                                             {"Inner", distance, Chances{{"Word", 9}}}});
    // The later event wins; weights and distances are set, not added up.
    EXPECT_EQ(state(), "Inner1Magnet4 Word9 20 20 20");
    SpawnConditions::Current().OnLiveEventsCleared.Raise();
    // Clearing goes back to the values from the game data, not to those between the two events.
    // The second day shows that the saved values survive one round.
    EXPECT_EQ(state(), before);
  }
}

TEST_F(SpawnTest, HugeWeightsKeepTheirShares) {
  // The three weights add up to 6442450941, too much even for an unsigned 32-bit integer. A sum
  // that wrapped would shut some ids out.
  Data->OverwriteSpawnChances({{"Inner", 0, Chances{{"Coins", INT_MAX}, {"Word", INT_MAX}, {"Name", INT_MAX}}}});
  std::set<std::string> drawn;
  for (int i = 0; i < 100; ++i) drawn.insert(KindOf(Get<SpawnInfo>("Inner")->GetRandomUnfilteredSpawnId()));
  EXPECT_THAT(drawn, ElementsAre("Coins", "Name", "Word"));
}

TEST_F(SpawnTest, AnArcStretchesWithTheRunnersSpeed) {
  CharacterMotor* runner = AddRunner();
  SceneObject* spot = SceneObject::Create();
  spot->SetPosition({20, 0, 500});
  Get<Spawner>("Arc")->Spawn(spot->Position(), spot, nullptr);
  ASSERT_EQ(spot->ChildCount(), 3);
  // At first the middle item sits on the spot itself, at half the yScale of 10.
  EXPECT_EQ(spot->Child(1)->Position(), Vector3(20, 5, 500));

  runner->SetForwardSpeedTarget(200);
  Get<Common::EventChannel>("Faster")->Raise();
  // With scaleT 0 the start of the arc stays at 450 and the rest stretches away from it, from a
  // length of 100 to 200. Heights do not change.
  EXPECT_EQ(spot->Child(0)->Position(), Vector3(20, 0, 450));
  EXPECT_EQ(spot->Child(2)->Position(), Vector3(20, 10, 650));

  const SceneObject* item = spot->Child(0);
  DespawnChildren(*spot);
  // A despawned item must lose the components that followed the speed, or it would bring them
  // along when it is used again.
  EXPECT_THAT(item->Components(), IsEmpty());
  Get<Spawner>("Arc")->Spawn(spot->Position(), spot, nullptr);
  // At the higher speed the arc holds twice its base of 3 items. Six listeners, one for each, show
  // that the first three have stopped listening.
  EXPECT_EQ(spot->ChildCount(), 6);
  EXPECT_EQ(Get<Common::EventChannel>("Faster")->ListenerCount(), 6);
}

TEST_F(SpawnTest, LocationsUnderAFlightAreEmptied) {
  Author(R"(
    {"name": "Spot", "root": {"components": [{"type": "SpawnLocation", "spawnInfo": "@Magnet", "mainCharacterSystem": "@Main"}]}},
    {"name": "Spots", "extends": "Street", "root": {
      "set": {"#.configurationCollection": {"type": "ConfigurationCollection", "spawnController": "@Spawns"}},
      "children": [
        {"use": "Spot", "position": [0, 0, 199]},
        {"use": "Spot", "position": [0, 0, 100], "set": {"#.alwaysDisableWhenFlyingOver": true}},
        {"use": "Spot", "position": [0, 0, 999]},
        {"use": "Spot", "position": [0, 0, 1001]}]}})");
  CharacterMotor* runner = AddRunner();
  auto* chunk = Make("Spots")->GetComponent<Chunk>();
  const auto items = [&] {
    std::string counts;
    for (const auto& spot : chunk->Owner()->GetComponentsInChildren<SpawnLocation>())
      counts += std::to_string(spot->Owner()->ChildCount());
    return counts;
  };
  chunk->Spawn();
  EXPECT_EQ(items(), "1111");
  runner->Fly(70, 10, 100, 1);
  // The flight clears 999 but not 1001. The spot at 199 is near enough to its start to be kept,
  // and the one at 100 goes because it asks to be disabled in any case.
  EXPECT_EQ(items(), "1001");
  chunk->Despawn();
  EXPECT_EQ(items(), "0000");
  EXPECT_EQ(runner->Events()->OnFlightStarted.ListenerCount(), 0);
  chunk->Spawn();
  // The flight is still on, so locations that spawn during it must check for it themselves and not
  // wait for the event.
  EXPECT_EQ(items(), "1001");
}

class DespawnerTest : public SpawnTest {
 protected:
  // Takes the component as JSON, either an object or a quoted type name. The holder is returned as
  // a handle so that a test can see when it has been destroyed.
  template <class T>
  Handle<T> MakeHolding(const std::string& component) {
    Author(R"({"name": "Holder", "root": {"components": [)" + component + "]}}");
    auto* holder = Make("Holder")->GetComponent<T>();
    Item = Get<Spawner>("Single")->SpawnItem({0, 0, 900}, {}, nullptr);
    holder->Add(Item);
    return holder;
  }

  Handle<SceneObject> Item;
};

TEST_F(DespawnerTest, OneLetsGoSomeTimeAfterItsSignal) {
  const Handle holder =
      MakeHolding<EventDespawner>(R"({"type": "EventDespawner", "eventChannel": "@Faster", "delay": 1})");
  holder->Init();
  // Waits longer than the delay before the signal, which shows that the delay counts from the
  // signal and not from Init.
  StepSeconds(2);
  Get<Common::EventChannel>("Faster")->Raise();
  StepSeconds(0.9);
  EXPECT_TRUE(Item->IsActive());
  StepSeconds(0.2);
  // Both must be gone: the item inactive and the holder destroyed.
  EXPECT_FALSE(Item->IsActive() || holder);
}

TEST_F(DespawnerTest, OneLetsGoWhenTheRunnerHasPassedAcrossAWorldReset) {
  CharacterMotor* runner = AddRunner();
  const Handle holder = MakeHolding<CharacterDistanceDespawner>(R"("CharacterDistanceDespawner")");
  holder->Init(runner, 1000);
  // The world moves back by 800, which takes the item from 900 to 100 and the limit from 1000 to
  // 200. The runner is therefore still short of it at 199 and past it at 201.
  runner->WorldReposition(800);
  runner->Teleport({0, 0, 199});
  Step();
  EXPECT_EQ(Item->Position().z, 100);
  EXPECT_TRUE(Item->IsActive());
  runner->Teleport({0, 0, 201});
  Step();
  EXPECT_FALSE(Item->IsActive() || holder);
}

}  // namespace
}  // namespace Tevo::Vaskor
