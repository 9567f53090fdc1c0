/*
 * Tests the real track content with the real runner, scheduler and route generation. The first
 * test drives a simulated player through the chunk templates, the second walks the schedule by
 * distance without building anything, and the third moves along a generated route and watches the
 * pools. The fixture loads the runner and the route configuration they start from. Two of them
 * feed a seeded random generator to the content, so a failure can be repeated.
 */
#include <gmock/gmock.h>

#include "assets/bundles/AssetBundleSystem.h"
#include "assets/pooling/PoolManager.h"
#include "core/random/MTRandomGen.h"
#include "core/scene/Layers.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "platform/objects/World.h"
#include "platform/physics/Queries.h"
#include "run/RunTypes.h"
#include "runner/character/CharacterMotor.h"
#include "runner/input/TevoInput.h"
#include "track/chunks/ChunkBuilder.h"
#include "track/chunks/VaskorChunk.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/sections/Scheduler.h"
#include "track/spawns/SpawnController.h"
#include "track/themes/ThemeSystem.h"
#include "world/WorldConstants.h"
#include "world/blocks/BlockCollider.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using namespace RunnerCore::WorldConstants;

/// Plays as a newcomer would: goes where the coins are, and jumps or rolls only for what stands right in his way.
class CoinFollower {
 public:
  // Takes the coins that exist at this moment, so the chunk must have been spawned before.
  CoinFollower(CharacterMotor& motor, const SceneObject& chunk) : _motor(motor) {
    for (const auto& collider : chunk.GetComponentsInChildren<Collider>())
      if (collider->Name().starts_with("Coin(")) _coins.push_back(collider->WorldBounds());
    // Sorted along the track, so that the first coin beyond the feet is also the nearest one
    // ahead.
    std::sort(_coins.begin(), _coins.end(), [](const Bounds& a, const Bounds& b) { return a.Center.z < b.Center.z; });
    // Kept apart because collected coins are erased from the list.
    _coinCount = _coins.size();
  }

  void Step() {
    // Steer and ClearTheWay measure from here, so it is read before either of them runs.
    _feet = _motor.WorldPlacerPosition();
    const Bounds body = _motor.GetComponent<Collider>()->WorldBounds();
    // A coin counts as collected once the body touches it. Missed coins stay in the list and lower
    // the share.
    std::erase_if(_coins, [&](const Bounds& coin) { return coin.Intersects(body); });
    if (!_motor.CanAccelerateForward()) TevoInput::Instance()->OnSingleTap.Raise();  // Held by a pad.
    Steer();
    if (_motor.Grounded()) ClearTheWay();
    // Comes last, so that a gesture made above already acts on this movement.
    _motor.UpdateMovement();
  }

  // With 3 of 10 coins left this gives 0.7. A chunk without coins counts as fully collected.
  float ShareOfCoins() const { return _coinCount ? 1 - static_cast<float>(_coins.size()) / _coinCount : 1; }

 private:
  // The lane's index times the cell width is its exact centre, so a coin beside the centre belongs
  // to a row between two lanes.
  static bool IsInALane(const Bounds& coin) { return coin.Center.x == GetLanePosition(coin.Center.x) * CellWidth; }

  void Steer() {
    // Missed coins are still in the list, so those behind the feet have to be passed over.
    const auto next =
        std::find_if(_coins.begin(), _coins.end(), [&](const Bounds& coin) { return coin.Center.z > _feet.z; });
    if (next == _coins.end() || _motor.IsChangingLane()) return;
    const int lane = GetLanePosition(_feet.x);
    int wanted = GetLanePosition(next->Center.x);
    // A slanting row points into the next lane.
    if (!IsInALane(*next) && next->Center.z - _feet.z < 12 && next + 1 != _coins.end()) {
      // A coin a quarter of a cell to the right still rounds to the present lane. If the one after
      // it lies further right, slant and offset are both positive and the lane to the right is
      // wanted. A row that leads back towards the feet gives a negative product and changes
      // nothing.
      const float slant = next[1].Center.x - next->Center.x;
      if (!IsInALane(next[1]) && (next->Center.x - _feet.x) * slant > 0) wanted = lane + (slant > 0 ? 1 : -1);
    }
    if (wanted == lane) return;

    // One lane at a time, even if the coin is two lanes away. The rest follows once this change is
    // done.
    const int step = wanted > lane ? 1 : -1;
    const Vector3 beside = _feet + Vector3(step * CellWidth, 6.5f, 0);
    // Looks for something close beside him, starting a little behind the feet. IsBlocked then
    // looks 50 units ahead within the other lane.
    const bool isBoxedIn = Physics::Raycast({_feet + Vector3(0, 6.5f, -3), Axis::Right * float(step)}, 15).has_value();
    if (!isBoxedIn && !IsBlocked(beside, 50))
      _motor.ProcessInput(step > 0 ? GestureInputType::Right : GestureInputType::Left);
  }

  void ClearTheWay() {
    // Distances are given in seconds of running, so he reacts equally early at any speed: 0.43 s
    // is 43 units at speed 100.
    const float speed = _motor.ForwardSpeedTarget();
    const auto isBlockedAt = [&](float height, float seconds) {
      return IsBlocked(_feet + Axis::Up * height, seconds * speed);
    };
    // The ray starts 9 above the feet and is 12 long, so it finds a floor down to 3 below them.
    const auto hasFloorAt = [&](float ahead) {
      return Physics::Raycast({_feet + Vector3(0, 9, ahead), Axis::Down}, 12).has_value();
    };
    // Applies only high above the ground. At speed 100 the floor must be missing 20 units ahead
    // and be there again at 72, so he does not jump where there is nothing to land on.
    const bool isAtGap = _feet.y > 27 && !hasFloorAt(0.2f * speed) && hasFloorAt(0.2f * speed + 52);
    // Jumps over what blocks him at height 3 but leaves 16 free, and rolls under what blocks 8 but
    // leaves 3 free. What blocks both 3 and 16 is left to Steer.
    if ((isBlockedAt(3, 0.43f) && !isBlockedAt(16, 0.43f)) || isAtGap)
      _motor.ProcessInput(GestureInputType::Up);
    else if (isBlockedAt(8, 0.3f) && !isBlockedAt(3, 0.3f))
      _motor.ProcessInput(GestureInputType::Down);
  }

  // A ramp is no obstacle, since he can run up it. Only the nearest hit is looked at, so what
  // stands behind a ramp is not seen yet.
  static bool IsBlocked(Vector3 from, float distance) {
    const auto hit = Physics::Raycast({from, Axis::Forward}, distance, Layers::Environment.Mask());
    return hit && hit->Collider->Owner()->Tag() != RunnerCore::BuildingBlocks::BlockCollider::RampTag;
  }

  CharacterMotor& _motor;
  Vector3 _feet;
  std::vector<Bounds> _coins;
  std::size_t _coinCount = 0;
};

class AuthoredTrackTest : public Harness::EngineTest {
 protected:
  AuthoredTrackTest() {
    // Types and content have to be in place before the first template is loaded below.
    RegisterRunTypes();
    Harness::OpenGameContent();
    Runner = Instantiate(Resources::LoadTemplate("runner/Runner"))->GetComponent<CharacterMotor>();
    Config = Resources::Load<RouteConfig>("track/RouteConfig");
  }

  std::vector<Handle<Chunk>> AllChunks() {
    // The scheduler has to be prepared before it is asked for its templates, and preparing takes a
    // generator.
    Common::TevoRandom unused;
    Config->Scheduler->OnPrepare(unused);
    auto chunks = Config->Scheduler->GetAllChunkTemplates();
    // These sections are loaded by path, such as track/IntroSection, and added to what the
    // scheduler returns.
    for (const std::string section : {"Intro", "Tutorial", "Landing"})
      for (const auto& chunk : Resources::Load<SectionConfig>("track/" + section + "Section")->GetChunkTemplates())
        chunks.push_back(chunk);
    return chunks;
  }

  CharacterMotor* Runner;
  Handle<RouteConfig> Config;
};

// As every chunk is entered from either outer lane and left on the ground, this holds for every joint as well.
TEST_F(AuthoredTrackTest, TheCoinsLeadThroughEveryChunkFromEveryLaneAtEverySpeed) {
  // Whichever kind of impact comes, the place of the latest is kept, for the message of the failed
  // check.
  std::optional<Vector3> impact;
  auto& events = *Runner->Events();
  for (auto* event : {&events.OnFrontalImpact, &events.OnLowerImpact, &events.OnUpperImpact, &events.OnSideImpact,
                      &events.OnLaneChangeFrontalImpact})
    event->Add([&] { impact = Runner->WorldPlacerPosition(); });
  // Ground in front of the chunk, as the runner starts at -20 and the chunk at 0.
  Instantiate(Resources::LoadTemplate("track/chunks/plain/Plain"), {{0, 0, -180}, {}});
  // Coins only: a power would carry him over what this is about.
  std::erase_if(Resources::Load<SpawnController>("track/spawns/SpawnController")->SpawnMapping,
                [](const auto& entry) { return !entry.SpawnId->Name().starts_with("spawnId_Coin"); });
  Common::TevoRandom random(std::make_shared<Common::MTRandomGen>(1));

  for (const auto& chunkTemplate : AllChunks()) {
    // One instance serves all six tries, three run times from two lanes, and is spawned and
    // despawned for each.
    Chunk* chunk = Instantiate(chunkTemplate);
    for (const float runTime : {0.f, 90.f, 180.f}) {
      for (const float startX : {-CellWidth, CellWidth}) {
        Runner->ResetMotor(false);
        Runner->Teleport({startX, 0, -20});
        Runner->StartMotor(runTime);
        for (int i = 0; i < 5; ++i) Runner->UpdateMovement();
        SCOPED_TRACE(
            Format("{0} from x {1} at speed {2:0}", chunkTemplate->Name(), startX, Runner->ForwardSpeedTarget()));
        chunk->Prepare(random);
        chunk->Spawn();

        // Made only after Spawn, because its constructor gathers the coins.
        CoinFollower player(*Runner, *chunk->Owner());
        // Forgets the impact of the try before, then runs until the next one or until 5 units
        // before the chunk's end. The player acts first and the engine steps after him.
        for (impact.reset(); !impact && Runner->WorldPlacerPosition().z < chunk->Depth() - 5; Step()) player.Step();
        EXPECT_FALSE(impact) << impact->x << ", " << impact->y << ", " << impact->z;
        // He must be back near the ground by then, since the next chunk is entered there.
        EXPECT_LT(Runner->WorldPlacerPosition().y, 4);
        EXPECT_GT(player.ShareOfCoins(), 0.7f);
        chunk->Despawn();
      }
    }
    Destroy(chunk->Owner());
  }
  EXPECT_THAT(Lines.TakeWarnings(), IsEmpty());
}

TEST_F(AuthoredTrackTest, TheScheduleHoldsHardChunksBackRepeatsNoneWithinAMinuteAndHasNewOnesInTheSixth) {
  constexpr float MinuteAtTopSpeed = 11400, SixthMinute = 49800;
  // Tells a chunk's folder by whether an object of its name can be loaded from there. Most answers
  // here are no, so a miss must not leave a warning, or the last check fails.
  const auto liesIn = [](const std::string& folder, const Chunk& chunk) -> bool {
    return Resources::LoadObject("track/chunks/" + folder + "/" + chunk.Name());
  };
  for (std::uint32_t seed = 1; seed <= 40; ++seed) {
    SCOPED_TRACE(seed);
    Common::TevoRandom random(std::make_shared<Common::MTRandomGen>(seed));
    Config->Scheduler->OnPrepare(random);
    std::map<const Chunk*, float> lastSeen;
    float requested = 0, newest = 0;
    // Grows by the depth of each chunk in the inner loop. A section is finished even if it passes
    // the end.
    for (float distance = -180; distance < SixthMinute + 3 * MinuteAtTopSpeed;) {
      for (const Chunk* chunk :
           Config->Scheduler->GetNextSection(int(distance), random, requested)->GetChunkTemplates()) {
        if (distance < 7000) {
          EXPECT_FALSE(liesIn("hard", *chunk) || liesIn("expert", *chunk)) << chunk->Name();
        }
        if (lastSeen.contains(chunk)) {
          // Measured from start to start: a chunk seen at 1000 may not come again before 12400.
          EXPECT_GE(distance - lastSeen[chunk], MinuteAtTopSpeed) << chunk->Name();
        } else if (distance < SixthMinute + MinuteAtTopSpeed) {
          // Ends up as the place of the last chunk seen for the first time before 61200. The check
          // after the loop wants it beyond 49800, so something new must still come within that
          // minute.
          newest = distance;
        }
        lastSeen[chunk] = distance;
        distance += chunk->Depth();
      }
    }
    EXPECT_GT(newest, SixthMinute);
  }
  EXPECT_THAT(Lines.TakeWarnings(), IsEmpty()) << "It has run dry.";
}

TEST_F(AuthoredTrackTest, TheCityIsDressedFarAheadFromWarmPoolsAndStopsGrowing) {
  Components::Pooling::PoolManager::SetBalancingEnabled(true);
  AssetBundleSystem::Instance()->Initialize();
  const Handle themes = Resources::Load<ThemeSystem>("track/ThemeSystem");
  themes->SelectDefault();
  ASSERT_TRUE(StepUntil([&] { return !themes->IsBusy(); }));
  const Handle route = Resources::Load<RouteGenerationSystem>("track/RouteGenerationSystem");
  // Clears what loading has logged, so that the check at the end covers the route alone.
  Lines.TakeWarnings();  // Of a first start.
  route->Initialize();
  Instantiate(Resources::LoadTemplate("track/Horizon"));
  Instantiate(Resources::LoadTemplate("track/spawns/PickupsPool"));
  route->PrepareTheme(themes->Theme());
  std::vector<std::string> newlyMade;
  // Collects the names of objects that had to be made because no pool held a spare one.
  Components::Pooling::PoolManager::OnObjectInstantiated().Add(
      route, [&](const SceneObject* instance) { newlyMade.push_back(instance->Name()); });

  std::vector<std::size_t> objectCounts;
  // The first run may still add objects. The second must end with the same count, or something is
  // left behind by each run.
  for (int run = 0; run < 2; ++run) {
    route->Prepare(5, Config);
    // The route works a little at each call, so it is processed before it is asked whether it is
    // done.
    ASSERT_TRUE(StepUntil([&] { return route->Process({}), !route->IsWorking(); }));
    Step(100);
    // What was made while preparing does not count, only what is made on the way.
    newlyMade.clear();
    for (float z = 0; z < 20000; z += 60) {
      route->Process({0, 0, z});
      Step();
      // The chunk 2001 units ahead must already have its graphics at each of the steps of 60.
      const Handle far = dynamic_cast<VaskorChunk*>(route->Context().ChunkBuilder->FindCurrentChunk({0, 0, z + 2001}));
      ASSERT_TRUE(far->GraphicsSpawned()) << z;
    }
    EXPECT_THAT(newlyMade, IsEmpty()) << "Raise their preload amounts.";
    objectCounts.push_back(ModuleOf<World>().CountObjects());
  }
  EXPECT_EQ(objectCounts[1], objectCounts[0]);
  EXPECT_THAT(Lines.TakeWarnings(), IsEmpty());
}

}  // namespace
}  // namespace Tevo::Vaskor
