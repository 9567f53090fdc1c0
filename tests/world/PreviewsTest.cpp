#include <gmock/gmock.h>

#include "harness/Content.h"
#include "harness/Pictures.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/LooseMeshes.h"
#include "platform/rendering/Stage.h"
#include "world/WorldTypes.h"
#include "world/blocks/Block.h"
#include "world/previews/RenderHelpers.h"
#include "world/themes/Theme.h"
#include "world/themes/ThemedAssetPlacer.h"

namespace Tevo {
namespace {

using RunnerCore::BuildingBlocks::Block;

/// A theme with two lamps: one of two squares, and one without a mesh.
class PreviewTest : public Stage {
 protected:
  PreviewTest() {
    RegisterWorldTypes();
    Resources::Add("Square", *Square);
    Resources::Add("Red", *Solid(Colors::Red));
    Resources::Add("Blue", *Solid(Colors::Blue));
    Harness::AddResource("Lamp", R"({"type": "BlockAssetType"})");
    Harness::AddResource("First", R"({"type": "Template", "root": {"components": ["ThemedAsset",
        {"type": "MeshRenderer", "mesh": "@Square", "materials": ["@Red", "@Blue"]}], "children": [
        {"name": "Arm", "position": [1, 1, 0], "components": [{"type": "MeshRenderer", "mesh": "@Square", "materials": ["@Blue"]}]}]}})");
    Harness::AddResource("Bare", R"({"type": "Template", "root": {"components": ["ThemedAsset"]}})");
    Harness::AddResource(
        "Town", R"({"type": "Theme", "groups": [["Street", [{"Type": "@Lamp", "Templates": ["@First", "@Bare"]}]]]})");
    Properties.CurrentTheme = Resources::Load<Theme>("Town");
    Placer->AssetType = Resources::Load<ThemedAssetType>("Lamp");
    Placer->Owner()->SetLocalScale(Vector3(1.5f));
  }
  static std::span<const LooseMesh> Drawn() { return ModuleOf<LooseMeshes>().OfThisFrame(); }

  PreviewDrawProperties Properties;
  ThemedAssetPlacer* Placer = Place<ThemedAssetPlacer>({-1, -1, 4});
};

TEST_F(PreviewTest, LooksLikeWhatWouldBePlacedAndLastsOneFrame) {
  const Pixels empty = Screen::Capture();
  Placer->DrawPreview(Properties);
  const Pixels preview = Screen::Capture();
  EXPECT_FALSE(Harness::LookAlike(preview, empty));
  Step();
  EXPECT_TRUE(Harness::LookAlike(Screen::Capture(), empty));

  Properties.Camera = Place<Camera>();
  Properties.Camera->SetEnabled(false);
  Placer->DrawPreview(Properties);
  EXPECT_TRUE(Harness::LookAlike(Screen::Capture(), empty));

  Placer->Place(Properties.CurrentTheme);
  EXPECT_TRUE(Harness::LookAlike(Screen::Capture(), preview));
}

TEST_F(PreviewTest, VariantsCountRoundAndAPlacementTurnsAboutTheShiftedOrigin) {
  for (const auto& [variant, subMeshes] : {std::pair(-3, 2u), {5, 0u}, {4, 2u}}) {
    Step();
    EXPECT_TRUE(Properties.DrawAssetVariant(Placer->AssetType, *Placer->Owner(), variant));
    EXPECT_EQ(Drawn().size(), subMeshes) << variant;
  }
  EXPECT_FALSE(Properties.DrawAsset(nullptr, *Placer->Owner()));

  Step();
  const Quaternion halfTurn = glm::angleAxis(glm::radians(180.f), Vector3(0, 0, 1));
  RenderHelpers::RenderTemplate({}, Resources::LoadTemplate("First"), *Eye->Owner(),
                                {{10, 0, 0}, halfTurn, Vector3(2)});
  EXPECT_LT(glm::distance(Vector3(Drawn().back().ToWorld[3]), Vector3(8, -2, 0)), 0.001f);
}

TEST_F(PreviewTest, ASelectedBlockShowsTwoJumpsFromItsRoof) {
  Harness::AddResource("Wall",
                       R"({"type": "Template", "root": {"components": [{"type": "Block", "size": [1, 2, 4]}]}})");
  const Block& block = *Instantiate(Resources::LoadTemplate("Wall"))->GetComponent<Block>();
  ModuleOf<PreviewSpeeds>().Range = [] { return Vector2(25, 35); };
  int jumps = 0;
  Markers::OnDrawn().Add([&](const Marker& marker) {
    jumps += marker.Shape == Marker::Shapes::Line && marker.From == Vector3(0, 28, 45);
  });
  block.DrawMarkers(false);
  EXPECT_EQ(jumps, 0);
  block.DrawMarkers(true);
  EXPECT_EQ(jumps, 2);
}

}  // namespace
}  // namespace Tevo
