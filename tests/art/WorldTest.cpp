/*
 * Checks the modelled world by measure and by picture. Models are compared with the boxes and
 * triangle counts expected of them, and whole views are placed on a street, captured and compared
 * with stored pictures. The fixture fixes the screen size, and the tests fix the shader values
 * they depend on, because a picture matches only if the same things stand in the same places.
 */
#include "art/ArtTypes.h"
#include "art/assets/CityPalette.h"
#include "art/assets/ModelMesh.h"
#include "device/DeviceTypes.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "harness/Pictures.h"
#include "harness/Street.h"
#include "platform/content/Resources.h"
#include "platform/maths/Rotation.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/FramePlan.h"
#include "platform/rendering/Graphics.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/rendering/Screen.h"
#include "platform/rendering/Shader.h"
#include "platform/text/Text.h"

namespace Tevo::Art {
namespace {

class WorldTest : public Harness::EngineTest {
 protected:
  WorldTest() {
    RegisterArtTypes();
    RegisterDeviceTypes();  // The effects follow the quality profile.
    Harness::OpenGameContent();
    Screen::SetSize(270, 480);
  }

  static testing::AssertionResult LooksLike(const std::string& name) {
    return Harness::MatchesStoredPicture(Screen::Capture(), "tests/art/pictures/" + name + ".png");
  }
};

// The two extreme corners of a model may each lie less than 2 units from those in the table. So
// the coin, flat in the table, may still have some thickness.
TEST_F(WorldTest, ModelsFitTheirCollidersAndTheirBudgets) {
  const struct {
    const char* Kind;
    Vector3 Min, Max;
    unsigned MostTriangles;
  } rows[] = {
      {"Wagon", {-9, 0, 0}, {9, 28, 67.5f}, 3900},   {"WagonNose", {-9, 0, 0}, {9, 28, 67.5f}, 6400},
      {"LowBarrier", {-8, 0, 0}, {8, 7, 2}, 1500},   {"WallBarrier", {-8, 0, 0}, {8, 14, 2}, 1500},
      {"HighBarrier", {-9, 0, 0}, {9, 21, 2}, 1500}, {"Bush", {-7.5f, 0, 0}, {7.5f, 6, 5}, 1500},
      {"Signal", {-1, 0, 0}, {1, 20, 2}, 400},       {"Tumbler", {-3, -3, -3}, {3, 9, 3}, 1000},
      {"Ramp", {-10, 0, 0}, {10, 28, 56.25f}, 1500}, {"Coin", {-2.7f, -2.7f, 0}, {2.7f, 2.7f, 0}, 490},
      {"Rails", {-8, 0, 0}, {8, 0, 180}, 600},
  };
  auto* palette = CreateAsset<CityPalette>();
  for (const auto& row : rows) {
    SCOPED_TRACE(row.Kind);
    auto* mesh = CreateAsset<ModelMesh>();
    mesh->Kind = *ModelKind::Named(row.Kind);
    mesh->Palette = palette;
    const SubMesh solid = mesh->Data().SubMeshAt(0);
    Geometry corners;
    // Vertices are gathered through the indices of the first submesh, so those used only by other
    // submeshes do not widen the bounds.
    for (unsigned i = 0; i < solid.Count; ++i)
      corners.Vertices.push_back(mesh->Data().Vertices[mesh->Data().Indices[i]]);
    const Bounds bounds = corners.MeasureBounds();
    EXPECT_LT(std::max(glm::distance(bounds.Min(), row.Min), glm::distance(bounds.Max(), row.Max)), 2);
    EXPECT_LE(solid.Count / 3, row.MostTriangles);
  }
}

TEST_F(WorldTest, ARunsFrameLooksRightAndKeepsItsBudget) {
  Harness::Street street;
  street.AddTraffic();
  street.Place("models/FigureShadow", {});
  street.Place("effects/RunDust", {});
  street.Place("effects/SpeedLines", {})->GetComponent<ParticleEffect>()->Play();
  // The lasting effects get 20 steps to fill the view. The two short ones are placed afterwards
  // and caught 6 steps into their run.
  Step(20);
  street.Place("effects/CoinSparkle", {0, 13, 9});
  street.Place("effects/PickupBurst", {-9, 8, 22});
  Step(6);
  EXPECT_TRUE(LooksLike("NewYork"));
  // These limits hold for the last frame drawn, with the street, its traffic and the effects
  // together.
  EXPECT_LE(ModuleOf<Graphics>().LastFrame().DrawCallCount(), 100);
  EXPECT_LE(ModuleOf<Graphics>().LastFrame().TriangleCount(), 150000);
}

TEST_F(WorldTest, PickupsLookRight) {
  Harness::Street street;
  street.Eye->FieldOfView = 36;
  street.Eye->Owner()->SetRotation({});
  // Stops the turning models at one fixed moment, so that they show the same side in each run.
  Shader::SetGlobalFloat("_RotationTime", .52f);
  int i = 0;
  for (const std::string name : {"Coin", "DoubleCoins", "Key", "Magnet", "Jetpack", "SuperSneakers", "Pogostick",
                                 "DoubleScore", "MysteryPowerup", "MysteryBox", "SuperMysteryBox", "Letter"}) {
    // Three to a row, 11 apart, filled from the top: number 7 goes to x = (7 % 3 - 1) * 11 = 0 and
    // y = 51 - 2 * 11 = 29. The division must stay a whole-number one for this.
    street.Place("models/" + name + "Model", {(i % 3 - 1) * 11.f, 51 - i / 3 * 11.f, 60})->SetLocalScale(Vector3(.9f));
    ++i;
  }
  EXPECT_TRUE(LooksLike("Pickups"));
}

// Runs once for each city name given at the end.
class OtherCity : public WorldTest, public testing::WithParamInterface<const char*> {};

TEST_P(OtherCity, IsMadeFromItsPaletteAlone) {
  // The name serves twice: in lower case it picks the street, and as written it names the stored
  // picture.
  Harness::Street street(ToLower(GetParam()));
  street.Place("MovingWagonNose2", {20, 0, 90});
  street.Place("Ramp", {-20, 0, 50});
  street.Place("Wagon1", {-20, 0, 106.25f});
  street.Place("Pad", {0, 0, 20});
  street.Place("BarrierWall", {0, 0, 120});
  Shader::SetGlobalFloat("_BendX", .00004f);
  EXPECT_TRUE(LooksLike(GetParam()));
}

// A city added here also needs a stored picture of the same name.
INSTANTIATE_TEST_SUITE_P(, OtherCity, testing::Values("Copenhagen", "Marrakesh", "Seoul"));

}  // namespace
}  // namespace Tevo::Art
