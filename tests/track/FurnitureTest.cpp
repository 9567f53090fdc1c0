/*
 * Tests the things that stand on the track: moving trains with their sound, materials and lamps,
 * the passages that steer the camera, and the searches for entities. TrainTest builds a line with
 * one train and a runner whose position drives the train, then reads the result from the wagons'
 * shared material. The other tests author small objects and compare hits just inside and just
 * outside a border.
 */
#include "core/scene/Layers.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Renderer.h"
#include "runner/character/CharacterMotor.h"
#include "track/TrackTest.h"
#include "track/chunks/Chunk.h"
#include "track/entities/VaskorEntityHelper.h"
#include "track/furniture/CameraPassage.h"
#include "track/furniture/MovingTrain.h"
#include "track/furniture/MovingTrainBlinker.h"
#include "track/themes/ThemeConfig.h"
#include "track/themes/ThemeSystem.h"

namespace Tevo::Vaskor {
namespace {

// Stands in for the audio system and keeps the trains registered at the moment, so a test can see
// both the registration and its end.
struct TrainSounds : Asset, ITrainAudioSystem {
  void RegisterMovingTrain(MovingTrain* train) override { Trains.push_back(train); }
  void UnregisterMovingTrain(MovingTrain* train) override { std::erase(Trains, train); }
  std::vector<MovingTrain*> Trains;
};

class TrainTest : public TrackTest {
 protected:
  TrainTest() {
    // Sounds is already set here, as member initializers run before the constructor's body. The
    // name must be known before the line below refers to it as @Sounds.
    Resources::Add("Sounds", *Sounds);
    Author(R"(
      {"name": "Lamps", "type": "Material"}, {"name": "Themes", "type": "ThemeSystem"},
      {"name": "Wagon", "root": {"components": [{"type": "MeshRenderer", "Materials": ["@Lamps"]}]}},
      {"name": "Line", "extends": "Street", "root": {"children": [{"name": "Train", "position": [0, 0, 300],
        "components": [{"type": "MovingTrain", "speed": 0.5, "pickups": "#Cargo", "mainCharacterSystem": "@Main", "trainAudioSystem": "@Sounds"}],
        "children": [
          {"name": "Body", "components": ["TrainMaterialHelper"], "children": [{"use": "Wagon"}, {"use": "Wagon"}]},
          {"name": "Cargo", "position": [0, 30, 10]},
          {"name": "Blinker", "components": [{"type": "MovingTrainBlinker", "themeSystem": "@Themes",
            "config": {"type": "MovingTrainBlinkerConfig", "Duration": 0.4, "Loops": 2}}]}]}]}})");
    Runner = AddRunner();
    Runner->StartMotor(0);
    Line = Make("Line")->GetComponent<Chunk>();
    // The chunk is not dressed in these tests, so the event that its graphics are there is raised
    // by hand.
    Line->OnGraphicsSpawned.Raise(Line);
    Step();
  }

  Handle<Material> PaintOf(int wagon) const {
    return Line->Owner()->GetComponentsInChildren<Renderer>().at(wagon)->SharedMaterial();
  }
  // The wagons are shifted by a material property and not by their transforms, so the picture's
  // offset has to be read from the paint.
  float Shift() const { return PaintOf(0)->GetVector("_Displacement").z; }

  TrainSounds* Sounds = CreateAsset<TrainSounds>("Sounds");
  CharacterMotor* Runner;
  Chunk* Line;
};

// The offset is the distance to the runner times the speed: 300 * 0.5 = 150 at the start and 0
// when the runner is at 300. Cargo is moved by its transform instead and lands at 300 + 10 + 150 =
// 460.
TEST_F(TrainTest, ItsPictureMeetsTheRunnerAtItsColliderAndRollsOnAfterACrash) {
  // Both wagons share one cached copy of Lamps. The asset itself must stay without the offset, or
  // everything else painted with it would shift too.
  EXPECT_EQ(PaintOf(0), PaintOf(1));
  EXPECT_EQ(PaintOf(0)->Name(), "[CACHED]Lamps");
  EXPECT_FALSE(Get<Material>("Lamps")->HasValue("_Displacement"));
  EXPECT_EQ(Shift(), 150);
  EXPECT_EQ(Line->Owner()->FindChild("Train/Cargo")->Position(), Vector3(0, 30, 460));

  Runner->Teleport({0, 0, 300});
  Step();
  EXPECT_EQ(Shift(), 0);
  // From here the offset can no longer come from the runner's advance alone; the train has to go
  // on by itself, 50 in one second.
  Runner->SetCanAccelerateForward(false);
  StepSeconds(1);
  EXPECT_NEAR(Shift(), -50, 0.01f);
}

// Despawning ends the sound but keeps the material copy for the next use from the pool. Only
// destroying the chunk frees it.
TEST_F(TrainTest, ItIsHeardAndHoldsItsMaterialsOnlyAsLongAsItShould) {
  EXPECT_THAT(Sounds->Trains, SizeIs(1));
  // The handle does not keep the material alive; it turns false once the material is destroyed.
  const Handle paint = PaintOf(0);
  Line->Despawn();
  EXPECT_THAT(Sounds->Trains, IsEmpty());
  EXPECT_TRUE(paint);
  Destroy(Line->Owner());
  EXPECT_FALSE(paint);
}

// The theme names Lamps as its lights, and the wagons' copy of that material is what blinks. The
// asset keeps alpha 1 throughout, so other lamps stay lit.
TEST_F(TrainTest, ItsOwnLampsBlinkAndEndLitAlsoWhenTheyAreCutShort) {
  Get<ThemeConfig>("town_Config")->Lights = Get<Material>("Lamps");
  Get<ThemeSystem>("Themes")->SetTheme(Get<ThemeConfig>("town_Config"));
  Line->Owner()->GetComponentInChildren<MovingTrainBlinker>()->OnCharacterEnter();
  // Samples are taken ten steps apart, beginning five steps after the trigger. Two loops give dark
  // and lit twice, and the last two samples show that it stays lit.
  Step(5);
  for (const float alpha : {0, 1, 0, 1, 1, 1}) {
    EXPECT_EQ(PaintOf(0)->MainColor().a, alpha);
    EXPECT_EQ(Get<Material>("Lamps")->MainColor().a, 1);
    Step(10);
  }
  const Handle paint = PaintOf(0);
  Line->Owner()->GetComponentInChildren<MovingTrainBlinker>()->OnCharacterEnter();
  Step(5);
  // Makes sure that the despawn below really falls into a dark phase; otherwise the final check
  // would prove nothing.
  ASSERT_EQ(paint->MainColor().a, 0);
  Line->Despawn();
  EXPECT_EQ(paint->MainColor().a, 1);
}

using FurnitureTest = TrackTest;

// The volume reaches from z 100 to 200, both ends included, and its top is at 40 + 20 = 60. The
// tunnel lowers the camera from 70 to that top. The gate reads its curve by the runner's way
// through: at 150, halfway, it gives -4, so the camera sinks to 66 while the focus rises by 4.
TEST_F(FurnitureTest, TunnelsAndGatesSteerTheCameraWhileTheRunnerIsInside) {
  struct Environments : Asset, ICameraEnvironmentRegistry {
    void Register(ICameraEnvironment* environment) override { Registered.insert(environment); }
    void Unregister(ICameraEnvironment* environment) override { Registered.erase(environment); }
    std::set<ICameraEnvironment*> Registered;
  };
  // Created before the passages, which register themselves with it.
  const auto* camera = CreateAsset<Environments>();
  CharacterMotor* runner = AddRunner();
  Author(R"(
    {"name": "Volume", "root": {"components": [{"type": "BoxCollider", "center": [0, 40, 150], "size": [60, 40, 100], "isTrigger": true}]}},
    {"name": "Tunnel", "extends": "Volume", "root": {"components": [
      {"type": "TunnelController", "collider": "#", "mainCharacterSystem": "@Main"}]}},
    {"name": "Gate", "extends": "Volume", "root": {"components": [
      {"type": "GateController", "collider": "#", "mainCharacterSystem": "@Main",
       "cameraOffset": [[0, 0, -8, -8], [1, -8, -8, -8]]}]}})");

  struct Case {
    const char* Passage;
    float RunnerZ;
    bool Applies;
    float Height, Focus;
  };
  const Case cases[] = {{"Tunnel", 99, false, 70, 0},
                        {"Tunnel", 100, true, 60, 0},
                        {"Tunnel", 200, true, 60, 0},
                        {"Gate", 150, true, 66, 4},
                        {"Gate", 201, false, 70, 0}};
  for (const Case& expected : cases) {
    SCOPED_TRACE(expected.RunnerZ);
    auto* passage = Make(expected.Passage)->GetComponent<CameraPassage>();
    passage->OnCharacterEnter(runner);
    EXPECT_THAT(camera->Registered, ElementsAre(passage));
    runner->Teleport({0, 0, expected.RunnerZ});
    CameraContext context{.Position = {0, 70, 0}};
    EXPECT_EQ(passage->Apply(context), expected.Applies);
    EXPECT_FLOAT_EQ(context.Position.y, expected.Height);
    EXPECT_FLOAT_EQ(context.FocusOffset.y, expected.Focus);
    // Switching the passage off unregisters it, so the next case again finds exactly one.
    passage->Owner()->SetActive(false);
  }
}

// Only the first crate qualifies. The second is within 10 on each axis but about 12.7 away, the
// third lies on the excluded Ground layer, and Stone has a collider but no entity.
TEST_F(FurnitureTest, ASphereFindsOnlyEntitiesInItsReachAndOnItsLayers) {
  Author(R"({"name": "Crate", "root": {"components": ["BoxCollider", "VaskorEntity"]}},
            {"name": "Stone", "root": {"components": ["BoxCollider"]}})");
  SceneObject* near = Make("Crate");
  near->SetPosition({0, 0, 10});
  Make("Crate")->SetPosition({9, 0, 9});  // In the corner of the box around the sphere.
  Make("Crate")->SetLayer(Layers::Ground.Value());
  Make("Stone");

  // Starts with three empty handles, so the search has to replace the old content and not add to
  // it.
  std::vector<Handle<VaskorEntity>> found(3);
  VaskorEntityHelper::FindEntitiesWithinSphere({}, 10, found, ~Layers::Ground.Mask());
  EXPECT_THAT(found, ElementsAre(near->GetComponent<VaskorEntity>()));
}

// The search covers z 100 to 300, so the crates at 98 and 302 fall out, and the one at x 62 is too
// far to the side while 59 still counts. Lids have colliders as well, yet each crate is found
// once.
TEST_F(FurnitureTest, AReviveFindsTheEntitiesAheadAndChildCollidersKnowTheirKind) {
  Author(R"({"name": "Crate", "root": {
    "components": ["BoxCollider", {"type": "VaskorEntity", "entityType": {"type": "EntityType"}}],
    "children": [{"name": "Lid", "components": ["BoxCollider", "EntityChildCollider"]}]}})");
  for (const Vector3& position : {Vector3(0, 0, 98), {59, 59, 101}, {0, 0, 299}, {0, 0, 302}, {62, 0, 200}})
    Make("Crate")->SetPosition(position);

  const auto found = VaskorEntityHelper::FindEntitiesWithinBox({0, 0, 100}, 200);
  ASSERT_THAT(found, SizeIs(2));
  EXPECT_EQ(found[1]->Owner()->Position().z, 299);
  ASSERT_NE(found[0]->EntityType(), nullptr);
  EXPECT_EQ(found[0]->Owner()->GetComponentInChildren<EntityChildCollider>()->EntityType(), found[0]->EntityType());
}

}  // namespace
}  // namespace Tevo::Vaskor
