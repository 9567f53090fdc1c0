/*
 * Builds a stretch of street from a city's bundle, with camera, sky, fog, tracks and houses, for
 * tests that draw it. The constructor lays out what stands still, and AddTraffic puts trains,
 * barriers and coins on the three tracks at x = -20, 0 and 20. Everything but the camera goes
 * through Place.
 */
#include "harness/Street.h"

#include "platform/content/Resources.h"
#include "platform/content/bundles/BundleFile.h"
#include "platform/maths/Rotation.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/RenderSettings.h"
#include "platform/storage/Path.h"

namespace Harness {

using namespace Platform;

Street::Street(const std::string& city)
    : City(AssetBundle::Open(Path::Join(BundleFile::BundlesFolder, "theme/" + city))) {
  Eye = SceneObject::Create("Camera")->AddComponent<Camera>();
  Eye->Owner()->SetPosition({0, 27.5f, -37});
  // Looks ahead and down by 9.6 for every 50 forward, about 11 degrees.
  Eye->Owner()->SetRotation(LookRotation({0, -9.6f, 50}));
  Eye->FieldOfView = 70;
  Eye->Near = 2;
  Eye->Far = 4000;

  Material* sky = dynamic_cast<Material*>(City->LoadAsset("Skybox"));
  // The fog takes the sky's horizon colour, so that distant things fade into the sky.
  RenderSettings::Current() = {.Skybox = sky,
                               .Fog = true,
                               .FogColor = sky->GetColor("_Horizon"),
                               .FogStartDistance = 300,
                               .FogEndDistance = 2500,
                               .GroundHeight = -5,
                               .Quality = {.SmoothsEdges = true}};
  Shader::SetGlobalFloat("_BendY", -1 / 15000.f);

  for (const char* layer : {"Skyline", "Clouds1"}) Place(layer, {0, 0, 1300});
  for (int i = 0; i < 12; ++i) {
    // Twelve pieces, 180 apart, from z = -135 to 1845. The six kinds of houses on each side thus
    // come round twice.
    const float z = 180.f * i - 135;
    Place("TrackBed", {0, 0, z});
    for (const float x : {-20.f, 0.f, 20.f}) Place("Rails", {x, 0, z});
    for (const std::string side : {"HousesLeft", "HousesRight"}) Place(side + std::to_string(i % 6 + 1), {0, 0, z});
  }
}

SceneObject* Street::Place(std::string_view name, Vector3 position) {
  Handle<SceneObject> original = dynamic_cast<SceneObject*>(City->LoadAsset(name));
  // What the city's bundle lacks comes from the shared art: "models/CoinModel" is then loaded as
  // "art/models/CoinModel".
  if (!original) original = Resources::LoadTemplate("art/" + std::string(name));
  // The original's own position is kept as an offset, so a piece modelled above the ground stays
  // above it.
  return Instantiate(original, {position + original->LocalPosition(), Quaternion()});
}

void Street::AddTrain(std::string_view kind, int livery, float x, float z) {
  // The names are put together from kind and livery: "Wagon" with 2 places "WagonNose2" and, 67.5
  // further on, "Wagon2".
  Place(std::string(kind) + "Nose" + std::to_string(livery), {x, 0, z});
  Place(std::string(kind) + std::to_string(livery), {x, 0, z + 67.5f});
}

void Street::AddTraffic() {
  for (int i = 0; i < 4; ++i) {
    // The same pattern repeats every 540, with the rounds starting at 0, 540, 1080 and 1620.
    const float z = 540.f * i;
    AddTrain("Wagon", i % 3 + 1, -20, z + 116);
    AddTrain("MovingWagon", i % 2 + 1, 20, z + 296);
    Place("Ramp", {-20, 0, z + 392});
    Place("Wagon2", {-20, 0, z + 448.25f});
    Place("BarrierLow", {0, 0, z + 128});
    Place("BarrierHigh", {20, 0, z + 150});
    Place("BarrierWall", {0, 0, z + 262});
    Place("Pad", {0, 0, z + 400});
    Place(i % 2 ? "models/MagnetModel" : "models/MysteryBoxModel", {-20, 8, z + 78});
    for (int k = 0; k < 7; ++k) {
      // An arc of seven coins: the height is 5 at both ends and 5 + 2 * 3 * 3 = 23 in the middle,
      // at z + 128, right above the low barrier.
      Place("models/CoinModel", {0, 5 + 2.f * k * (6 - k), z + 83 + 15 * k});
      // Two level rows on the right track, from z + 45 to z + 123 and from z + 440 to z + 518.
      for (const float start : {45.f, 440.f}) Place("models/CoinModel", {20, 5, z + start + 13 * k});
    }
  }
}

}  // namespace Harness
