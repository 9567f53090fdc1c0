/*
 * Authors a miniature track world as JSON text and offers the helpers that track tests build on.
 * The constructor registers the types, sets up the layers, adds the "Main" asset and then feeds
 * the templates through Author, which wraps entries as a resource file of its own. Tests add
 * entries the same way, instantiate templates by name and read the outcome back as short strings
 * of template names.
 */
#include "track/TrackTest.h"

#include "core/random/MTRandomGen.h"
#include "core/random/TevoRandom.h"
#include "harness/Content.h"
#include "harness/GameLayers.h"
#include "platform/objects/Instantiate.h"
#include "runner/character/CharacterMotor.h"
#include "track/IMainCharacterSystem.h"
#include "track/TrackTypes.h"
#include "track/furniture/ICameraEnvironment.h"

namespace Tevo::Vaskor {
namespace {

// Looks its answers up on each call and keeps none, so a runner made long after this asset is
// still found.
struct MainSystem : Asset, IMainCharacterSystem {
  CharacterMotor* Motor() override { return FindFirstComponent<CharacterMotor>(); }
  ICameraEnvironmentRegistry* EnvironmentModifier() override {
    const auto registries = FindAssets<ICameraEnvironmentRegistry>();
    return registries.empty() ? nullptr : registries.front().Get();
  }
};

}  // namespace

// The types have to be registered before the JSON that names them is loaded.
TrackTest::TrackTest() {
  RegisterTrackTypes();
  Harness::UseGameLayers();
  Resources::Add("Main", *CreateAsset<MainSystem>("Main"));
  // The entries stand without outer brackets, since Author supplies these. "#Lane" is given for
  // the left, middle and right lane alike, so one placer serves all three.
  Author(R"(
    {"name": "Model", "root": {"components": ["ThemedAsset"]}},
    {"name": "West1", "extends": "Model"}, {"name": "West2", "extends": "Model"}, {"name": "East1", "extends": "Model"},
    {"name": "Rail0", "extends": "Model"}, {"name": "Rail1", "extends": "Model"}, {"name": "Rail2", "extends": "Model"},
    {"name": "Rail3", "extends": "Model"}, {"name": "Rail4", "extends": "Model"},
    {"name": "West", "type": "BoundarySlotAssetType", "Side": "Left", "preloadAmount": 2},
    {"name": "East", "type": "BoundarySlotAssetType", "Side": "Right", "preloadAmount": 2},
    {"name": "Rail", "type": "ThemedAssetType", "preloadAmount": 2},
    {"name": "Town", "type": "Theme", "groups": [["", [
      {"Type": "@West", "Templates": ["@West1", "@West2"]},
      {"Type": "@East", "Templates": ["@East1"]},
      {"Type": "@Rail", "Templates": ["@Rail0", "@Rail1", "@Rail2", "@Rail3", "@Rail4"]}]]]},
    {"name": "town_Config", "type": "ThemeConfig", "Theme": "@Town", "FogEndDistance": 700},
    {"name": "Street", "root": {
      "components": [
        {"type": "VaskorChunk", "chunkBlockRenderer": "#", "Tracks": ["#Rails"], "info": {"ExitAnchorOffset": [0, 0, 16],
          "BoundaryStreaks": [{"Side": "Left", "Length": 4}, {"Side": "Right", "Length": 4}]}},
        "ChunkBlockRenderer"],
      "children": [{"name": "Rails",
        "components": [{"type": "TrackControllerDynamic", "leftLane": "#Lane", "middleLane": "#Lane", "rightLane": "#Lane"}],
        "children": [{"name": "Lane", "components": [{"type": "ChunkAssetPlacer", "assetType": "@Rail"}]}]}]}},
    {"name": "A", "extends": "Street"}, {"name": "B", "extends": "Street"}, {"name": "C", "extends": "Street"})");
}

// The counter rises before use: the constructor's entries become "File1" and the next call's
// "File2", so no call replaces an earlier one.
void TrackTest::Author(const std::string& assets) {
  Harness::AddResource("File" + std::to_string(++_fileCount), R"({"type": "Template", "assets": [)" + assets + "]}");
}

SceneObject* TrackTest::Make(std::string_view templateName) {
  return Instantiate(Resources::LoadTemplate(templateName));
}

// Each call makes a generator of its own, so equal seeds give equal sequences and two results
// don't disturb each other.
Common::TevoRandom TrackTest::Seeded(std::uint32_t seed) {
  return Common::TevoRandom(std::make_shared<Common::MTRandomGen>(seed));
}

// Cuts the name at its first bracket: "Rail3(Clone)" gives "Rail3". Without a bracket, find
// returns npos and the whole name stays.
std::string TrackTest::KindOf(const Object* instance) {
  return instance ? instance->Name().substr(0, instance->Name().find('(')) : "none";
}

std::string TrackTest::Shown(const SceneObject* parent) {
  std::string kinds;
  // Tests the child's own switch, so a child still counts when its parent is off.
  for (const SceneObject* child : parent->Children())
    if (child->IsActiveSelf()) kinds += (kinds.empty() ? "" : " ") + KindOf(child);
  return kinds;
}

CharacterMotor* TrackTest::AddRunner() {
  // The capsule's centre, 5.5, is half its height of 11, which puts its foot at the runner's
  // origin.
  Author(R"({"name": "Runner", "root": {"layer": "Character", "components": [
    {"type": "CapsuleMover", "height": 11, "radius": 2.2, "center": [0, 5.5, 0]},
    "CharacterMotorEvents",
    {"type": "CharacterMotorAbilities", "config": "@RunnerConfig"},
    {"type": "CharacterCollision", "motor": "#", "controller": "#", "config": "@RunnerConfig"},
    {"type": "CharacterMotor", "events": "#", "abilities": "#", "collision": "#", "controller": "#", "config": "@RunnerConfig"}]}},
    {"name": "RunnerConfig", "type": "CharacterMotorConfig", "InitialTargetSpeed": 100, "ColliderHeight": 11})");
  auto* motor = Make("Runner")->GetComponent<CharacterMotor>();
  motor->ResetMotor(false);
  return motor;
}

}  // namespace Tevo::Vaskor
