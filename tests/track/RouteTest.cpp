/*
 * Builds whole tracks from small authored assets and checks what stands afterwards: placement,
 * seeds, world resets, landings, theme changes and broken data. A run begins with Prepare, and its
 * work then moves on through repeated Process calls and steps until neither the route nor the
 * worker queue has anything left. The fixture keeps the runner's place in Z, so after moving it a
 * test has to process again before it looks at the chunks. Distances from the start are measured
 * against StartPos, which moves back with each world reset.
 */
#include "assets/pooling/PoolManager.h"
#include "core/channels/EventChannel.h"
#include "core/random/TevoRandomContainer.h"
#include "platform/rendering/RenderSettings.h"
#include "track/TrackTest.h"
#include "track/chunks/ChunkBuilder.h"
#include "track/chunks/VaskorChunk.h"
#include "track/route/QuickPlayManager.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/themes/ThemeConfig.h"

namespace Tevo::Vaskor {
namespace {

class RouteTest : public TrackTest {
 protected:
  // The route is initialized and given its city theme before a test calls Prepare. Tower stands
  // beside East1 in the theme but has a cooldown of 400 with a jitter of 300, which makes it the
  // rare piece that the scenery test looks for.
  RouteTest() {
    Author(R"(
      {"name": "Route", "type": "RouteGenerationSystem", "worldResetDistance": 4000, "pickupRandom": "@Pickups"},
      {"name": "Pickups", "type": "TevoRandomContainer"},
      {"name": "Land", "type": "EventChannelFloat"}, {"name": "Landed", "type": "EventChannelFloat"},
      {"name": "Field", "extends": "Street", "root": {
        "components": [{"type": "LandingChunkHelper", "landingPlacedEvent": "@Landed"}], "on": {"OnPrepared": [["#", "OnPrepared"]]}}},
      {"name": "Intro", "type": "SectionSequentialConfig", "Chunks": ["@Street"]},
      {"name": "Landing", "type": "SectionSequentialConfig", "Chunks": ["@Field"]},
      {"name": "Deck", "type": "SectionDeckConfig", "DeckChunks": ["@A", "@B", "@C"]},
      {"name": "One", "type": "SectionRandomOneConfig", "Chunks": ["@A", "@B"]},
      {"name": "Other", "type": "SectionRandomOneConfig", "Chunks": ["@B", "@C"]},
      {"name": "Mixed", "type": "RouteConfig", "Scheduler": {"type": "WeightedScheduler", "introSection": "@Intro",
        "landingSection": "@Landing", "scheduleLandingEvent": "@Land", "minimumRepeatDistance": 1,
        "entries": [["@Deck", 1], ["@One", 1], ["@Other", 1]]}},
      {"name": "Tower", "extends": "Model", "root": {"components": [
        {"type": "BoundaryAssetConfig", "FirstSpawnJitter": 300, "SpawnCooldown": 400, "SpawnCooldownJitter": 300}]}},
      {"name": "city_Config", "type": "ThemeConfig", "FogEndDistance": 900, "Theme": {"type": "Theme", "parent": "@Town",
        "groups": [["", [{"Type": "@East", "Templates": ["@East1", "@Tower"]}]]]}})");
    Components::Pooling::PoolManager::SetBalancingEnabled(true);
    Route = Get<RouteGenerationSystem>("Route");
    Route->Initialize();
    Route->PrepareTheme(Get<ThemeConfig>("city_Config"));
  }

  // Z returns to 0 first because Settle processes at Z, and a leftover position would build the
  // new run around the old place.
  void Begin(std::uint32_t seed, std::string_view config = "Mixed") {
    Z = 0;
    Route->Prepare(seed, Get<RouteConfig>(config));
    Settle();
  }
  /// One step of the run, with the world reset that run play would make.
  void Advance(float distance) {
    Z += distance;
    Route->Process({0, 0, Z});
    // The route and Z move back by the same amount, so Z minus the start still gives the distance
    // run: at 4020, Z falls to 20 and a start at 0 goes to -4000.
    if (Route->ShouldResetWorld()) {
      Route->WorldReposition(Route->WorldResetDistance());
      Z -= Route->WorldResetDistance();
    }
    Step();
  }
  // The route can be idle while the queue still holds work, so both are checked. A failed
  // assertion here leaves this helper only, and the calling test goes on.
  void Settle() {
    ASSERT_TRUE(StepUntil([&] {
      Route->Process({0, 0, Z});
      return !Route->IsWorking() && !Common::WorkerQueue::Instance()->HasQueuedWork();
    }));
  }
  const std::vector<Handle<Chunk>>& Chunks() const { return Route->Context().ChunkBuilder->Chunks(); }

  /// What each chunk that the runner passes holds, by its distance from the start.
  std::map<float, std::string> Run(float distance, float stride) {
    std::map<float, std::string> seen;
    while (Z - Route->StartPos().z < distance) {
      Advance(stride);
      for (const auto& chunk : Chunks()) {
        const float start = chunk->StartZ() - Route->StartPos().z;
        // emplace keeps the first sight of each chunk. The limit on start makes strides
        // comparable: steps of 47 end at 9024 and also pass the chunk at 9000, while steps of 30
        // stop at 9000 exactly.
        if (chunk->StartZ() < Z && start < distance) seen.emplace(start, KindOf(chunk) + ": " + Shown(chunk->Owner()));
      }
    }
    return seen;
  }

  RouteGenerationSystem* Route;
  float Z = 0;
};

TEST_F(RouteTest, ItWorksFromPrepareUntilTheFirstTrackStands) {
  // The second pass prepares over a track that already stands.
  for (int run = 0; run < 2; ++run) {
    Route->Prepare(1, Get<RouteConfig>("Mixed"));
    // Nothing calls Process here, so steps alone must leave the route working.
    Step(20);
    EXPECT_TRUE(Route->IsWorking());
    Settle();

    EXPECT_EQ(Chunks().front()->StartZ(), -180);
    // From -180 to 6120 is 6300 units, or 35 chunks of 180.
    EXPECT_EQ(Route->Context().ChunkBuilder->NextAnchorPosition().z, 6120);
    for (const auto& chunk : Chunks()) EXPECT_EQ(chunk.As<VaskorChunk>()->GraphicsSpawned(), chunk->StartZ() < 3000);
    EXPECT_EQ(RenderSettings::Current().FogEndDistance, 900);
  }
}

TEST_F(RouteTest, AThemeThatCutsTheFirstJobShortDoesNotEndTheWork) {
  Route->Prepare(1, Get<RouteConfig>("Mixed"));
  Route->Process({0, 0, 0});
  // The single Process call starts the first job and the new theme interrupts it. The route must
  // still count as working until another job has placed its chunks.
  Route->PrepareTheme(Get<ThemeConfig>("city_Config"));
  Step(20);
  EXPECT_TRUE(Route->IsWorking());
  Settle();
  EXPECT_FALSE(Chunks().empty());
}

TEST_F(RouteTest, OneSeedGivesOneTrackWhateverTheTimingAndTheRunsBefore) {
  Begin(7);
  const auto first = Run(9000, 30);
  EXPECT_EQ(Route->StartPos().z, -8000);

  Begin(8);
  EXPECT_NE(Run(9000, 150), first);

  // The small time budget cuts the work into more slices, and a stride of 47 moves the first reset
  // from 4020 to 4042. Neither may change what the seed gives.
  Common::WorkerQueue::Instance()->MaxTimePerIteration_ms = 0.5f;
  Begin(7);
  EXPECT_EQ(Run(9000, 47), first);
}

TEST_F(RouteTest, PickupsFollowTheSeedToo) {
  const auto firstDraw = [&](std::uint32_t seed) {
    Route->Prepare(seed, Get<RouteConfig>("Mixed"));
    // Each draw moves the generator on, so equal first draws need Prepare to seed the container
    // again.
    return Get<Common::TevoRandomContainer>("Pickups")->Random()->NextUint();
  };
  EXPECT_EQ(firstDraw(7), firstDraw(7));
  EXPECT_NE(firstDraw(7), firstDraw(8));
}

TEST_F(RouteTest, RareSceneryGoesOnAfterAWorldReset) {
  Begin(1);
  float lastTower = 0;
  for (const auto& [distance, shown] : Run(10000, 60)) {
    if (shown.find("Tower") != shown.npos) lastTower = distance;
    // The run resets at 4020 and 8040, and a cooldown kept in old coordinates would open a gap
    // there. As lastTower starts at 0, the first tower must also come before 2000.
    EXPECT_LT(distance - lastTower, 2000);
    // One space follows the colon and four part the names, so each chunk shows five pieces.
    EXPECT_EQ(std::count(shown.begin(), shown.end(), ' '), 5) << shown;
  }
}

TEST_F(RouteTest, AResetWaitsForTheChunkJob) {
  Begin(1);
  Route->Process({0, 0, 4000});
  EXPECT_FALSE(Route->ShouldResetWorld());
  Route->Process({0, 0, 4001});
  EXPECT_FALSE(Route->ShouldResetWorld());
  // This wait makes no Process call. The reset therefore comes up in the Process after it, once
  // the job has ended.
  ASSERT_TRUE(StepUntil([&] { return !Route->IsWorking(); }));
  Route->Process({0, 0, 4001});
  EXPECT_TRUE(Route->ShouldResetWorld());
}

TEST_F(RouteTest, ALeapAheadSpawnsNothingThatIsBackInItsPool) {
  Begin(1);
  // One jump to just short of the reset distance sends chunks back to their pool while others are
  // being built.
  Z = 3990;
  Settle();
  for (SceneObject* root : RootObjects()) {
    if (const auto* chunk = root->GetComponent<Chunk>(); chunk && root->IsActive()) {
      EXPECT_EQ(std::count(Chunks().begin(), Chunks().end(), chunk), 1);
      EXPECT_LE(root->ChildCount(), 5);
    }
  }
}

TEST_F(RouteTest, ALandingIsPlacedNearItsRequestInsideAndBeyondTheTrack) {
  Begin(1);
  Run(4500, 100);
  float landing = 0;
  Get<Common::EventChannelFloat>("Landed")->AddListener([&](float z) { landing = z; });
  for (const float ahead : {2000.f, 9000.f}) {
    // The request is a distance from the start, not a world position. After 4500 units Z is 500
    // and the start is at -4000, so 2000 ahead is raised as 6500.
    Get<Common::EventChannelFloat>("Land")->Raise(Z + ahead - Route->StartPos().z);
    Settle();
    EXPECT_THAT(landing - Z - ahead, AllOf(Ge(0), Lt(1500)));
    const Handle chunk = Route->Context().ChunkBuilder->FindCurrentChunk({0, 0, landing + 1});
    EXPECT_EQ(KindOf(chunk), "Field");
    EXPECT_EQ(chunk.As<VaskorChunk>()->GraphicsSpawned(), landing < Z + 3000);
  }
}

TEST_F(RouteTest, TheCityCanChangeInTheMiddleOfAChunkJob) {
  Common::WorkerQueue::Instance()->MaxTimePerIteration_ms = 0.5f;
  Route->Prepare(1, Get<RouteConfig>("Mixed"));
  // The comma runs Process before each size check, so the wait ends with a few chunks placed and
  // the job still under way.
  ASSERT_TRUE(StepUntil([&] { return Route->Process({}), Chunks().size() > 3; }));
  std::string updates;
  Route->OnThemeUpdate.Add([&](const Handle<ThemeConfig>& theme) { updates += theme->Name(); });

  // The second change asks for the theme already in place and must not raise another update.
  for (int change = 0; change < 2; ++change) {
    Route->PrepareTheme(Get<ThemeConfig>("town_Config"));
    Begin(2);
  }
  EXPECT_EQ(updates, "town_Config");
  EXPECT_EQ(RenderSettings::Current().FogEndDistance, 700);
  EXPECT_EQ(Components::Pooling::PoolManager::FindTemplatePool("Tower"), nullptr);
  EXPECT_THAT(Shown(Chunks().front()->Owner()), EndsWith("East1 East1"));

  // Also under a route that stands.
  Route->PrepareTheme(Get<ThemeConfig>("city_Config"));
  Settle();
  Begin(3);
}

TEST_F(RouteTest, DataThatNeverAdvancesEndsTheRoute) {
  Author(R"({"name": "Flat", "extends": "Street", "root": {"set": {"#.info.ExitAnchorOffset": [0, 0, 0]}}})");
  // The first section has no chunks to give, and the second gives one whose exit lies on its
  // entrance. The text lengths keep the config names apart: Broken0 and Broken7.
  const std::pair<std::string, const char*> cases[] = {{"", "RouteGenerator: Section Bad returned null chunk"},
                                                       {R"("@Flat")", "Chunk Flat has no length and cannot be placed"}};
  for (const auto& [chunks, error] : cases) {
    const std::string name = "Broken" + std::to_string(chunks.size());
    Author(R"({"name": ")" + name + R"(", "type": "RouteConfig", "Scheduler": {"type": "WeightedScheduler",
      "introSection": "@Intro", "fallbackSection": {"type": "SectionSequentialConfig", "name": "Bad", "Chunks": [)" +
           chunks + "]}}}");
    Begin(1, name);
    EXPECT_THAT(Lines.TakeErrors(), AllOf(Contains(error), Contains(HasSubstr("The route ends here"))));
    EXPECT_THAT(Chunks(), SizeIs(1));
    // Goes on processing a route that has already ended behind its intro chunk.
    Run(100, 10);
  }
}

TEST_F(RouteTest, QuickPlayOverridesTheScheduler) {
  Author(R"({"name": "Unplanned", "type": "RouteConfig"})");
  const auto kinds = [&] {
    std::set<std::string> found;
    for (const auto& chunk : Chunks()) found.insert(KindOf(chunk));
    return found;
  };
  Begin(1, "Unplanned");
  EXPECT_THAT(kinds(), IsEmpty());
  QuickPlaySectionConfigManager::SetAsset(Get<SectionConfig>("One"));
  Begin(1, "Unplanned");
  EXPECT_THAT(kinds(), ElementsAre("A", "B"));

  auto* chunkHolder = QuickPlayChunkManager::GetOrCreateInstance();
  EXPECT_EQ(chunkHolder->Name(), "QuickPlay_Chunk");
  EXPECT_TRUE(chunkHolder->TryAssignFromObject(Resources::LoadTemplate("C")));
  // The quick play section is still set, and the chunk wins over it.
  Begin(1, "Unplanned");
  EXPECT_THAT(kinds(), ElementsAre("C"));

  SceneObject* noChunk = SceneObject::Create();
  EXPECT_FALSE(QuickPlaySectionConfigManager::GetOrCreateInstance()->TryAssignFromObject(noChunk));
  // The section holder refuses an object without a chunk, but the chunk holder accepts it and is
  // emptied.
  EXPECT_TRUE(chunkHolder->TryAssignFromObject(noChunk));
  EXPECT_EQ(chunkHolder->QuickPlayAsset(), nullptr);
}

TEST_F(RouteTest, ReviveSpotsAndAMissingTheme) {
  Begin(1);
  // 200 lies between the chunk borders at 180 and 360, and the spot is the far one. Past the
  // track's end the given point itself is used, raised by 70 and moved 112.5 ahead.
  EXPECT_EQ(Route->FindReviveSpot({5, 5, 200}), Vector3(0, 0, 360));
  EXPECT_EQ(Route->FindReviveSpot({5, 5, 9000}), Vector3(5, 75, 9112.5f));
  Route->PrepareTheme(nullptr);
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(StartsWith("FATAL: Theme cannot be null")));
}

}  // namespace
}  // namespace Tevo::Vaskor
