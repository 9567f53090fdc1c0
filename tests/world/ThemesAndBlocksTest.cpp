#include <gmock/gmock.h>

#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "harness/GameLayers.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "platform/physics/Queries.h"
#include "world/WorldTypes.h"
#include "world/blocks/Block.h"
#include "world/blocks/BlockCollider.h"
#include "world/themes/Theme.h"
#include "world/themes/ThemedAsset.h"
#include "world/themes/ThemedAssetPlacer.h"

namespace Tevo::RunnerCore::BuildingBlocks {
namespace {

using Harness::AddResource;
using namespace testing;

class WorldTest : public Harness::EngineTest {
 protected:
  WorldTest() {
    RegisterWorldTypes();
    Harness::UseGameLayers();
  }
};

class ThemeTest : public WorldTest {
 protected:
  ThemeTest() {
    AddResource("Lamp", R"({"type": "ThemedAssetType"})");
    for (const char* model : {"Gas", "Neon"})
      AddResource(model, R"({"type": "Template", "root": {"components": ["ThemedAsset"]}})");
    AddResource("Parent", R"({"type": "Theme", "groups": [["Street", [{"Type": "@Lamp", "Templates": ["@Gas"]}]]]})");
  }

  static Handle<Theme> Make(const std::string& name, const std::string& fields) {
    AddResource(name, R"({"type": "Theme", )" + fields + "}");
    return Resources::Load<Theme>(name);
  }
  static std::string LampsOf(const Handle<Theme>& theme) {
    std::string names;
    for (const auto& model : *theme->RequestAssets(Resources::Load<ThemedAssetType>("Lamp"))) names += model->Name();
    return names;
  }
};

TEST_F(ThemeTest, AChildInheritsReplacesOrClearsAType) {
  const std::pair<const char*, const char*> cases[] = {
      {R"("parentOverride": [{"Type": "@Lamp"}])", "Gas"},
      {R"("parentOverride": [{"Type": "@Lamp", "InheritParentAssets": false}])", ""},
      {R"("parentOverride": [{"Type": "@Lamp", "Templates": ["@Neon"]}])", "Neon"},
      {R"("groups": [["Own", [{"Type": "@Lamp", "Templates": ["@Neon", "@Gas"]}]]])", "NeonGas"}};
  int number = 0;
  for (const auto& [fields, lamps] : cases) {
    const Handle child = Make("Child" + std::to_string(++number), std::string(R"("parent": "@Parent", )") + fields);
    EXPECT_EQ(LampsOf(child), lamps) << fields;
  }
}

TEST_F(ThemeTest, UnknownTypesAndMissingTemplates) {
  const Handle theme = Make("Holes", R"("groups": [["", [{"Type": "@Lamp", "Templates": ["@Gas", null, "@Neon"]}]]])");
  EXPECT_EQ(LampsOf(theme), "GasNeon");
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Null ThemeAsset found for asset type Lamp")));
  EXPECT_EQ(theme->RequestAssets(CreateAsset<ThemedAssetType>("Bench")), nullptr);
  EXPECT_THAT(theme->RequestAssets(CreateAsset<ThemedAssetType>("Lamp")), Pointee(SizeIs(2)));
  EXPECT_THAT(theme->RequestAssets(nullptr), Pointee(IsEmpty()));
}

TEST_F(ThemeTest, AThemeThatIsItsOwnParentIsCutOff) {
  const Handle theme =
      Make("Loop", R"("parent": "@Loop", "groups": [["", [{"Type": "@Lamp", "Templates": ["@Gas"]}]]])");
  EXPECT_EQ(LampsOf(theme), "Gas");
  EXPECT_THAT(theme->GetOverridenParentGroups(), SizeIs(11));
  EXPECT_THAT(Lines.TakeErrors(), AllOf(SizeIs(2), Each(HasSubstr("More than 10 parents in Theme Loop"))));
}

TEST_F(ThemeTest, AnEditedOverrideTakesEffect) {
  const Handle child = Make("Child", R"("parent": "@Parent")");
  auto groups = child->GetOverridenParentGroups();
  groups.at(0).Entries.at(0).InheritParentAssets = false;
  child->SaveParentOverrideList(groups);
  child->RefreshCache();
  EXPECT_EQ(LampsOf(child), "");
}

TEST_F(ThemeTest, APlacerShowsOneModelOfTheScenesTheme) {
  AddResource("Square", R"({"type": "Template", "root": {"components": [
    {"type": "SimpleThemeManager", "CurrentTheme": "@Parent"},
    {"type": "ThemedAssetPlacer", "AssetType": "@Lamp", "placeOnEnable": true}]}})");
  SceneObject* square = Instantiate(Resources::LoadTemplate("Square"));
  square->SetActive(false);
  square->SetActive(true);
  ASSERT_EQ(square->ChildCount(), 1);
  EXPECT_EQ(square->Child(0)->Name(), "Gas(Clone)");
}

using BlockTest = WorldTest;

TEST_F(BlockTest, CollidersHaveTheBlocksSurface) {
  struct Case {
    const char* Config;
    float NearHeight, FarHeight, Underside;
    const char* Tag;
  };
  const Case cases[] = {{R"("ColliderType": "Box")", 28, 28, 0, ""},
                        {R"("GenerateThinCollider": true)", 28, 28, 14, ""},
                        {R"("ColliderType": "Ramp")", 7, 21, NAN, "Ramp"},
                        {R"("ColliderType": "ReverseRamp")", 21, 7, NAN, "Ramp"}};
  int number = 0;
  for (const Case& expected : cases) {
    SCOPED_TRACE(expected.Config);
    const std::string name = "Block" + std::to_string(++number);
    AddResource(name, std::string(R"({"type": "Template", "root": {"position": [-20, 0, 100], "components": [
      {"type": "Block", "size": [2, 2, 4], "config": {"type": "BlockConfig", )") +
                          expected.Config + "}}]}}");
    SceneObject* block = Instantiate(Resources::LoadTemplate(name));
    block->GetComponent<Block>()->Initialize({});

    const auto top = [](float x, float z) { return Physics::Raycast({{x, 99, z}, Axis::Down}); };
    EXPECT_NEAR(top(-29, 111.25f).value().Point.y, expected.NearHeight, 0.01f);
    EXPECT_NEAR(top(9, 133.75f).value().Point.y, expected.FarHeight, 0.01f);
    EXPECT_FALSE(top(11, 120) || top(-31, 120));
    EXPECT_EQ(top(0, 120).value().Collider->Owner()->Tag(), expected.Tag);
    if (!std::isnan(expected.Underside)) {
      EXPECT_NEAR(Physics::Raycast({{0, -9, 120}, Axis::Up}).value().Point.y, expected.Underside, 0.01f);
      EXPECT_NEAR(block->GetComponentInChildren<BlockCollider>()->DistanceToTopEdge(8), 20, 0.01f);
    }
    Destroy(block);
  }
}

TEST_F(BlockTest, NegativeModifiersAreFractions) {
  AddResource("Mud", R"({"type": "BlockConfig", "speedModifier": -4, "changeLaneSpeedModifier": -2})");
  EXPECT_EQ(Resources::Load<BlockConfig>("Mud")->SpeedModifier(), 0.25f);
  EXPECT_EQ(Resources::Load<BlockConfig>("Mud")->LaneChangeSpeedModifier(), 0.5f);
}

TEST_F(BlockTest, SlotsMergeIntoStreaks) {
  using enum ChunkBoundarySlot::SideType;
  auto* station = CreateAsset<BoundarySlotAssetType>("Station");
  std::vector<ChunkBoundarySlot> slots = {{Right, {2, 0, 0}}, {Left, {-2, 0, 0}, station}, {Left, {-3, 1, 4}},
                                          {Right, {2, 0, 4}}, {Left, {-4, 0, 8}},          {Left, {-5, 0, 12}}};
  const std::vector<BoundarySlotStreak> streaks = {
      {Left, {-2, 0, 0}, station, 2}, {Left, {-4, 0, 8}, {}, 1}, {Left, {-5, 0, 12}, {}, 1}, {Right, {2, 0, 0}, {}, 2}};
  EXPECT_TRUE(ComputeBoundaryStreaks(slots) == streaks);
  EXPECT_TRUE(slots[2] == (ChunkBoundarySlot{Left, {-2, 0, 4}, station}));

  station->CellDepth = 3;
  EXPECT_TRUE(ComputeBoundaryStreaks(slots) == std::vector{streaks.back()});
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("The constraint 'Station' has an incompatible cell depth"));
}

}  // namespace
}  // namespace Tevo::RunnerCore::BuildingBlocks
