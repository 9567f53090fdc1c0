/*
 * Tests how track chunks are placed, linked, recycled and dressed with scenery. ChunkTest holds
 * one ChunkBuilder, a pool of models and an adapter for the theme in use; Place takes a chunk
 * through the builder and its own Prepare, and Dress spawns it and runs its dressing routine to
 * the end. TunnelTest lays whole rows this way to check what depends on the neighbouring chunks. A
 * theme must be in use before Place, which hands its config to Prepare. Many expected positions
 * follow from a chunk length of 180, which is 16 cells of 11.25.
 */
#include "assets/pooling/PoolManager.h"
#include "platform/physics/Queries.h"
#include "track/TrackTest.h"
#include "track/chunks/ChunkBlockRenderer.h"
#include "track/chunks/ChunkBuilder.h"
#include "track/chunks/RunnerCoreThemeAdapter.h"
#include "track/chunks/VaskorChunk.h"
#include "track/furniture/TrackController.h"
#include "track/sections/Sections.h"
#include "track/themes/ThemeConfig.h"
#include "world/blocks/Block.h"
#include "world/themes/Theme.h"
#include "world/themes/ThemedAsset.h"

namespace Tevo::Vaskor {
namespace {

class ChunkTest : public TrackTest {
 protected:
  // Each call makes a new adapter and resets its spawn states, so distances counted for rare
  // scenery under one theme do not carry over to the next.
  void UseTheme(std::string_view config) {
    Config = Get<ThemeConfig>(config);
    Adapter = std::make_shared<RunnerCoreThemeAdapter>(Config->Theme);
    Adapter->ResetSpawnStates(Dice);
  }
  /// The town with more entries, and with those fields in its boundary config.
  void ExtendTown(const std::string& entries, const std::string& boundaries = R"("TrackInfos": [])") {
    // Both arguments are spliced into the JSON as they stand, so a caller with several entries
    // must supply the commas. The config has to be authored before UseTheme can look it up by
    // name.
    Author(R"({"name": "city_Config", "type": "ThemeConfig", "Boundaries": {"type": "BoundaryConfig", )" + boundaries +
           R"(}, "Theme": {"type": "Theme", "parent": "@Town", "groups": [["", [)" + entries + "]]]}}");
    UseTheme("city_Config");
  }

  // The named chunk must hold a VaskorChunk, as the cast is unchecked. The caller gets a pooled
  // object that the builder may hand out again after a cleanup.
  VaskorChunk* Place(std::string_view name, SectionConfig* section = nullptr, BoundarySlotAssetType* left = nullptr) {
    auto* chunk = static_cast<VaskorChunk*>(Builder.BeginChunkPlacement(Get<Chunk>(name)));
    // Written on every placement, also with null, so that a reused chunk does not keep the side
    // type of its earlier use.
    chunk->ChunkBlockRenderer()->Constraints = ConstraintPair{left};
    chunk->Prepare(Dice, Config, section);
    Builder.FinishChunkPlacement();
    return chunk;
  }
  SteppedRoutine StartDressing(Chunk* chunk) {
    chunk->Spawn();
    return SteppedRoutine(chunk->ChunkBlockRenderer()->SpawnBlockAssets(Adapter, Models, 0, chunk->Random()));
  }
  /// Returns the number of steps.
  int Dress(Chunk* chunk) {
    int steps = 0;
    // Step returns false once the routine has ended, so that last call is not counted.
    for (SteppedRoutine job = StartDressing(chunk); job.Step();) ++steps;
    return steps;
  }
  std::string Layout() const {
    std::string layout;
    for (const auto& chunk : Builder.Chunks()) layout += KindOf(chunk);
    return layout;
  }

  void SetUp() override { UseTheme("town_Config"); }

  // The fixed seed makes each run draw the same numbers.
  Common::TevoRandom Dice = Seeded(1);
  ChunkBuilder Builder{Components::Pooling::PoolManager::Pools().Create("Chunks")};
  Components::Pooling::SpawnPool* Models = Components::Pooling::PoolManager::Pools().Create("Blocks");
  ThemeConfig* Config = nullptr;
  std::shared_ptr<RunnerCoreThemeAdapter> Adapter;
};

// The chunks cover 0 to 180, 180 to 360 and 360 to 540. A position exactly on a border lies in
// neither neighbour: at 180 there is no current chunk, and B, which starts right there, does not
// count as next, so C is found.
TEST_F(ChunkTest, LookUpsAndCleanupAreStrict) {
  Chunk *a = Place("A"), *b = Place("B"), *c = Place("C");
  EXPECT_EQ(Builder.FindCurrentChunk({0, 0, 180}), nullptr);
  EXPECT_EQ(Builder.FindCurrentChunk({0, 0, 181}), b);
  EXPECT_EQ(Builder.FindNextChunk({0, 0, 180}), c);
  EXPECT_EQ(Builder.FindPreviousChunk({0, 0, 360}), a);

  // A chunk goes once it lies more than 300 behind. A ends at 180, so it survives 480 and is
  // removed at 481.
  Builder.CleanupPassedChunks(480);
  EXPECT_EQ(Layout(), "ABC");
  Builder.CleanupPassedChunks(481);
  EXPECT_EQ(Layout(), "BC");
  // The pool hands back the same object, whose old link to B must be gone on both ends.
  EXPECT_EQ(Place("A"), a);
  EXPECT_TRUE(a->Previous == c && !a->Next && !b->Previous);
}

// C goes behind the first chunk of the first section whose opening chunk does not end before z.
// The sections open with chunks ending at 180 and 540, so -50 picks First, 200 and 540 pick
// Second, and from 541 on no section is left and C goes to the end.
TEST_F(ChunkTest, AnInsertedChunkFollowsTheFirstOfTheNextSection) {
  SectionConfig *first = CreateAsset<SectionDeckConfig>("First"), *second = CreateAsset<SectionDeckConfig>("Second");
  const std::pair<float, const char*> cases[] = {
      {-50, "ACABBB"}, {200, "AABCBB"}, {540, "AABCBB"}, {541, "AABBBC"}, {5000, "AABBBC"}};
  for (const auto& [z, layout] : cases) {
    Builder.CleanAllChunks();
    // Puts the anchor back to zero, since the starts checked below count from there.
    Builder.Prepare({});
    for (const char* name : {"A", "A", "B", "B", "B"}) Place(name, *name == 'A' ? first : second);
    Builder.BeginChunkInsertPlacement(Get<Chunk>("C"), z);
    Builder.FinishChunkPlacement();

    EXPECT_EQ(Layout(), layout) << z;
    EXPECT_EQ(Builder.NextAnchorPosition().z, 6 * 180);
    float start = 0;
    // Chunks behind the inserted one must have moved by 180, so every start is checked together
    // with the links in both directions.
    for (const Chunk* chunk = Builder.Chunks().front(); chunk; chunk = chunk->Next, start += 180) {
      EXPECT_EQ(chunk->StartZ(), start);
      EXPECT_TRUE(!chunk->Next || chunk->Next->Previous.Get() == chunk);
    }
    EXPECT_EQ(start, 6 * 180);
  }
  // This reports the last case, where C lies at 900 to 1080. It has no section of its own from the
  // test, yet the range of Second reaches over it.
  Builder.PrintSpawnedSections();
  EXPECT_THAT(Lines.TakeInfos(), Contains("Spawned Sections:\n\n[0, 360] First\n[360, 1080] Second"));
}

// The disabled box around z 50 stands in the way of the ray, so a hit at 90 shows both that the
// colliders moved with the chunk and that the reset did not switch this one on.
TEST_F(ChunkTest, AWorldResetMovesCollidersAndKeepsTheirSwitches) {
  Author(R"({"name": "Walls", "extends": "Street", "root": {"children": [
    {"name": "On", "position": [0, 0, 90], "components": [{"type": "Block", "size": [1, 1, 1]}]},
    {"name": "Off", "position": [0, 0, 50], "components": [{"type": "BoxCollider", "size": [9, 9, 9], "enabled": false}]}]}})");
  Builder.Prepare({0, 0, 50000});
  Place("Walls");
  Builder.WorldReposition(50000);
  EXPECT_NEAR(Physics::Raycast({{0, 1, 0}, Axis::Forward}).value().Distance, 90, 0.01f);
  // The chunk placed at 50000 ended at 50180, and the anchor has to move back with it.
  EXPECT_EQ(Builder.NextAnchorPosition().z, 180);
}

// Bare has a Chunk but no VaskorChunk, so it is made directly and not through Place. It lists
// slots but no streaks, which makes the chunk compute one for each side and warn about it.
TEST_F(ChunkTest, APlainChunkComputesItsStreaksAndBuildsItsWallsOnce) {
  Author(R"({"name": "Bare", "root": {"components": ["ChunkBlockRenderer", {"type": "Chunk", "chunkBlockRenderer": "#",
    "info": {"ExitAnchorOffset": [0, 0, 4], "BoundarySlots": [["Left", [-2, 0, 0]], ["Right", [2, 0, 0]]]}}]}})");
  auto* chunk = Make("Bare")->GetComponent<Chunk>();
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("Computing them at runtime")));
  EXPECT_THAT(chunk->Info().BoundaryStreaks, SizeIs(2));
  chunk->Spawn();
  // A second Spawn must find the walls of the first, or there would be four children.
  chunk->Spawn();
  ASSERT_EQ(chunk->Owner()->ChildCount(), 2);
  for (const int side : {0, 1}) {
    EXPECT_NEAR(Physics::Raycast({{0, 1, 9}, side ? Axis::Right : Axis::Left}).value().Distance, 30, 0.01f);
    EXPECT_EQ(chunk->Owner()->Child(side)->GetComponent<Block>()->GetRevivePosition({}).x, side ? 20 : -20);
  }
}

// The theme gives a template for each kind of place: the block's own type, both sides, and the
// placer inside each Lit, which can only be filled after that Lit has been spawned.
TEST_F(ChunkTest, DressingFillsBlocksSidesAndPlacersAndGivesAllBack) {
  Author(R"(
    {"name": "Crate", "type": "BlockAssetType"}, {"name": "Lamp", "type": "ThemedAssetType"},
    {"name": "Lit", "extends": "Model", "root": {"children": [
      {"name": "Post", "components": [{"type": "ChunkAssetPlacer", "assetType": "@Lamp"}]}]}},
    {"name": "Yard", "extends": "Street", "root": {"children": [{"name": "Box", "components": [{"type": "Block",
      "visualVariant": 5, "assetType": "@Crate", "config": {"type": "BlockConfig", "UseBlockModel": true}}]}]}})");
  ExtendTown(
      R"({"Type": "@Crate", "Templates": ["@Rail0", "@Rail1", "@Rail2"]}, {"Type": "@Lamp", "Templates": ["@Model"]},
                {"Type": "@West", "Templates": ["@Lit"]})");
  VaskorChunk* chunk = Place("Yard");
  EXPECT_EQ(Dress(chunk), 1 + 4 + 1 + 1);
  EXPECT_TRUE(chunk->GraphicsSpawned());
  // Each side of 16 cells takes two models of 8, so the second Lit, child 3, starts at 8 * 11.25 =
  // 90.
  EXPECT_EQ(Shown(chunk->Owner()), "Rails Box Lit Lit East1 East1");
  // Variant 5 with only three templates still gives a valid one, the last.
  EXPECT_EQ(Shown(chunk->Owner()->FindChild("Box")), "Collider Rail2");
  EXPECT_EQ(Shown(chunk->Owner()->Child(3)->FindChild("Post")), "Model");
  EXPECT_EQ(chunk->Owner()->Child(3)->LocalPosition(), Vector3(0, 0, 90));

  int despawned = 0;
  // Subscribes while the models are still out, because cleaning the chunks empties this list.
  for (const auto& model : Models->Spawned())
    model->GetComponent<ThemedAsset>()->OnAssetDespawned.Add([&] { ++despawned; });
  Builder.CleanAllChunks();
  EXPECT_EQ(despawned, 8);
  EXPECT_EQ(Models->Count(), 0);
}

// A routine may outlive the chunk's use. Since the pool returns the same object, a mere check that
// the chunk is alive or spawned again would let the old routine dress the new use. It is tried
// both before its first step and in the middle.
TEST_F(ChunkTest, DressingEndsWithItsUseOfTheChunk) {
  for (const int stepsBefore : {0, 2}) {
    VaskorChunk* chunk = Place("A");
    SteppedRoutine job = StartDressing(chunk);
    for (int i = 0; i < stepsBefore; ++i) job.Step();
    Builder.CleanAllChunks();
    ASSERT_EQ(Place("A"), chunk);
    EXPECT_FALSE(job.Step());
    EXPECT_EQ(Models->Count(), 0);
    EXPECT_FALSE(chunk->GraphicsSpawned());
    Builder.CleanAllChunks();
  }
}

// With depth 0 a side could be filled forever without getting on, so West is refused with an
// error. East takes 12 of the 16 cells, and nothing fits the remaining 4.
TEST_F(ChunkTest, SceneryThatDoesNotFitOrAdvanceLeavesItsSideBare) {
  Get<BoundarySlotAssetType>("West")->CellDepth = 0;
  Get<BoundarySlotAssetType>("East")->CellDepth = 12;
  VaskorChunk* chunk = Place("A");
  Dress(chunk);
  EXPECT_EQ(Shown(chunk->Owner()), "Rails East1");
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("The boundary type 'West' has no depth",
                                              "Couldn't find a Boundary asset for side Right and length 4"));
}

// Every Tower moves the distance from which the next is allowed: 500 gives 600, and 600 gives 700.
// The calls therefore depend on their order and on the adapter keeping its state between them.
TEST_F(ChunkTest, RareSceneryKeepsItsDistances) {
  Author(R"({"name": "Tower", "extends": "Model", "root": {"components": [
    {"type": "BoundaryAssetConfig", "FirstSpawn": 500, "SpawnCooldown": 100, "SpawnCooldownJitter": 1}]}})");
  ExtendTown(R"({"Type": "@West", "Templates": ["@Tower"]})");
  const std::pair<int, const char*> steps[] = {{499, "none"}, {500, "Tower"}, {599, "none"}, {600, "Tower"}};
  for (const auto& [distance, model] : steps)
    EXPECT_EQ(KindOf(Adapter->GetBoundaryAsset(SideType::Left, 8, distance, Dice).Template), model) << distance;
  const auto& west = *Get<BoundarySlotAssetType>("West");
  // Asking by type shares the cooldown with asking by side, so the Tower found at 600 still blocks
  // 699 here.
  EXPECT_EQ(KindOf(Adapter->GetBoundaryAsset(west, 699, Dice)), "none") << "Also where the section names the kind.";
  EXPECT_EQ(KindOf(Adapter->GetBoundaryAsset(west, 700, Dice)), "Tower");
  // Common scenery is there also behind what was dressed before, and before the start.
  for (const int distance : {900, 100, -180})
    EXPECT_EQ(KindOf(Adapter->GetBoundaryAsset(SideType::Right, 8, distance, Dice).Template), "East1");
}

class TunnelTest : public ChunkTest {
 protected:
  // Does not call the base version, as ExtendTown puts its own theme in use. The slot types come
  // first because the theme's entries refer to them.
  void SetUp() override {
    Author(R"({"name": "Tunnel", "type": "BoundarySlotAssetType", "CellDepth": 32},
              {"name": "Bridge", "type": "BoundarySlotAssetType", "CellDepth": 32},
              {"name": "Mouth", "extends": "Model"}, {"name": "Exit", "extends": "Model"})");
    ExtendTown(R"({"Type": "@Tunnel", "Templates": ["@Model"]}, {"Type": "@Bridge", "Templates": ["@Model"]})", R"(
      "TrackInfos": [["@Tunnel", true, true], ["@Bridge", false]],
      "TransitionInfo": [["@Tunnel", "@Mouth", "Entering"], ["@Tunnel", "@Exit", "Exiting", 1, ["@Bridge"]]])");
  }

  /// One chunk for each letter: T lies in a tunnel, B on a bridge, and - in the open.
  void Build(std::string_view sides) {
    for (const char side : sides)
      Place("A", nullptr, side == '-' ? nullptr : Get<BoundarySlotAssetType>(side == 'T' ? "Tunnel" : "Bridge"));
    // Dressing waits until the whole row stands, because the look of a chunk also depends on the
    // one after it.
    for (Chunk* chunk : Builder.Chunks()) Dress(chunk);
  }
  std::string Transitions() const {
    std::string marks;
    for (const auto& chunk : Builder.Chunks()) {
      const std::string shown = Shown(chunk->Owner());
      marks += shown.find("Mouth") != shown.npos ? '(' : shown.find("Exit") != shown.npos ? ')' : '.';
    }
    return marks;
  }
};

// Within the row, a tunnel's first chunk shows variant 3, its middle 1, its last 2 and a lone one
// 4. Open track shows 0, and so do the tunnel chunks at both ends of the row, which have a
// neighbour on one side only. The lane on the bridge is inactive and gives the space.
TEST_F(TunnelTest, RailsJoinTheirShadowsAcrossChunks) {
  Build("T-TTT-T-BT");
  std::string variants;
  for (const auto& chunk : Builder.Chunks()) {
    const SceneObject* lane = chunk->Owner()->FindChild("Rails/Lane");
    variants += lane->IsActive() ? Shown(lane).back() : ' ';
  }
  EXPECT_EQ(variants, "00312040 0");
}

// Mouth stands on the first tunnel chunk, Exit on the open chunk after the last. No Exit follows
// the tunnel that runs into the bridge, since the Exit entry lists Bridge as an exception.
// Repeating the row on pooled chunks would reveal marks left from an earlier use.
TEST_F(TunnelTest, TransitionsDoNotDependOnAChunksEarlierUse) {
  for (int use = 0; use < 3; ++use) {
    Build("-TT-TB-T");
    EXPECT_EQ(Transitions(), ".(.)(..(");
    Builder.CleanAllChunks();
  }
}

// Tracks are ordered by their z and not by their place in the list: Short at 5 comes before Last
// at 9. The rails take 180 and Short takes 4 * 11.25 = 45, so Last is moved to 225.
TEST_F(ChunkTest, TracksThatAreNotListedAreLaidEndToEnd) {
  Author(R"({"name": "Loose", "extends": "Street", "root": {"set": {"#.Tracks": []}, "children": [
    {"name": "Last", "position": [0, 0, 9], "components": [{"type": "TrackControllerStatic", "hasShadow": true}]},
    {"name": "Short", "position": [0, 0, 5], "components": [{"type": "TrackController", "cellDepth": 4}]}]}})");
  const VaskorChunk* chunk = Place("Loose");
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(StartsWith("There are no tracks defined in Loose")));
  EXPECT_EQ(chunk->Tracks.at(2)->Position(), 180 + 45);
  EXPECT_TRUE(chunk->Tracks.at(2)->HasShadow());
}

}  // namespace
}  // namespace Tevo::Vaskor
