/*
 * Tries out small visual components one at a time: mesh animation and merging, blend shapes, fixed
 * transforms, camera shake, storyboards and material swaps. The mesh tests build on numbered
 * meshes whose vertices all lie at the height of their number, so the height of one vertex tells
 * which mesh is shown or how far a blend has come. Components are made from JSON, where "@M2"
 * names a mesh the fixture has registered.
 */
#include <gmock/gmock.h>

#include "harness/Fields.h"
#include "platform/animation/Timeline.h"
#include "platform/maths/Rotation.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "platform/rendering/Texture.h"
#include "platform/ui/graphics/Image.h"
#include "visuals/VisualsTest.h"
#include "visuals/effects/TeleportEffectHelper.h"
#include "visuals/meshes/BlendShapeListener.h"
#include "visuals/staging/MainCameraController.h"
#include "visuals/staging/StoryboardTrack.h"

namespace Tevo::Vaskor {
namespace {

class Tools : public VisualsTest {
 protected:
  /// The meshes "M0" to "M4", each with all its vertices at the height of its number.
  Tools() {
    for (int number = 0; number < 5; ++number) AddMesh("M" + std::to_string(number), 3, number);
  }

  // Needs at least 3 vertices, because the one triangle uses the first three; the rest are there
  // just to be counted.
  static void AddMesh(const std::string& name, std::size_t vertices, float height) {
    Mesh* mesh = CreateAsset<Mesh>(name);
    mesh->SetData({std::vector<Vertex>(vertices, {{0, height, 0}}), {0, 1, 2}});
    Resources::Add(name, *mesh);
  }

  // The height within the mesh, so the object's own position does not matter.
  static float HeightShownBy(SceneObject* object) {
    return object->GetComponent<MeshRenderer>()->SharedMesh()->Data().Vertices[0].Position.y;
  }

  /// The numbers of the meshes that are shown over some frames, without repeats.
  std::string Shown(SceneObject* object, int frames) {
    std::string shown;
    // Looks before it steps, so the first mesh is included. Only repeats in a row are dropped,
    // which is why "0123210" can come back to 0; a height between two numbers would be cut down to
    // the lower.
    for (int frame = 0; frame < frames; ++frame, Step())
      if (const char number = char('0' + HeightShownBy(object)); !shown.ends_with(number)) shown += number;
    return shown;
  }
};

TEST_F(Tools, AFlipBookWrapsAsItsModeSays) {
  // M4 is reached for good in "Once" alone: a loop goes from M3 back to M0, and "PingPong" turns
  // round at M3.
  for (const auto& [mode, pages] :
       {std::pair("Loop", "01230123"), std::pair("Once", "01234"), std::pair("PingPong", "0123210")}) {
    SceneObject* book = Make(
        R"({"components": ["MeshRenderer", {"type": "MeshFlipBook", "TargetMeshFilter": "#", "Animate": true, "LoopDuration": 0.41,
      "Meshes": ["@M0", "@M1", "@M2", "@M3", "@M4"], "WrapMode": ")" +
        std::string(mode) + R"("}]})");
    EXPECT_EQ(Shown(book, 40), pages);
  }
}

TEST_F(Tools, AMorpherBlendsBetweenNeighboursAndStartsOver) {
  SceneObject* blob = Make(
      R"({"components": ["MeshRenderer", {"type": "MeshMorpher", "TargetMeshFilter": "#", "Animate": true, "LoopDuration": 2, "MorphTargets": ["@M0", "@M1", "@M4"]}]})");
  // The times add up to 1, 1.5 and 2.2 seconds. Three targets share the 2 seconds as two stretches
  // of one: at 1 it is M1, at 1.5 halfway from 1 to 4, which is 2.5, and 2.2 wraps to 0.2 on the
  // way from M0 to M1.
  for (const auto& [seconds, height] : {std::pair(1.0, 1.0), std::pair(.5, 2.5), std::pair(.7, .2)}) {
    StepSeconds(seconds);
    EXPECT_NEAR(HeightShownBy(blob), height, 1e-3);
  }
}

TEST_F(Tools, AMeshAnimationThatDoesNotLoopShowsEachMeshOnceAndEnds) {
  SceneObject* flame = Make(
      R"({"children": [{"name": "Ash", "active": false}], "components": ["MeshRenderer", {"type": "MeshAnimation", "MeshFilter": "#", "Looping": false, "RandomStart": false,
    "DurationMin": 0.4, "DurationMax": 0.4, "Meshes": ["@M2", "@M3", "@M0", "@M1"], "OnEnded": [["#Ash", "SetActive", true]]}]})");
  EXPECT_EQ(Shown(flame, 14), "2301");
  EXPECT_FALSE(flame->Child(0)->IsActive());
  // The last mesh stays on display after the end, and the end itself is seen by the ash being
  // switched on.
  EXPECT_EQ(Shown(flame, 20), "1");
  EXPECT_TRUE(flame->Child(0)->IsActive());
}

TEST_F(Tools, AGroupMergesWhatSharesItsMaterialUpToTheLimit) {
  AddMesh("Large", 30000, 1);
  AddMesh("Small", 10000, 1);
  // Each part sits 2 above the group, which the merged height must take into account.
  const auto part = [](const std::string& name, const std::string& mesh, const std::string& material) {
    return R"({"name": ")" + name + R"(", "position": [0, 2, 0], "components": [{"type": "MeshRenderer", "Mesh": "@)" +
           mesh + R"(", "Materials": ["@)" + material + R"("]}]})";
  };
  SceneObject* group = Make(
      R"({"position": [0, 50, 0], "components": [{"type": "MeshCombineGroup", "Material": "@Toy"}], "children": [)" +
      part("A", "Large", "Toy") + "," + part("B", "M0", "Glow") + "," + part("C", "Large", "Toy") + "," +
      part("D", "Small", "Toy") + "]}");
  Step();
  // A and C make 60000 vertices. D has the right material, but its 10000 more would pass the
  // limit, and B glows, so both go on drawing themselves.
  EXPECT_EQ(group->GetComponent<MeshRenderer>()->SharedMesh()->VertexCount(), 60000);
  // 1 in the mesh and 2 from the child's position. The group's own 50 must not be baked in, as its
  // transform adds that when drawing.
  EXPECT_EQ(HeightShownBy(group), 3);
  std::string drawn;
  for (const SceneObject* child : group->Children())
    if (child->GetComponent<MeshRenderer>()->IsEnabled()) drawn += child->Name();
  EXPECT_EQ(drawn, "BD");
}

TEST_F(Tools, ABlendShapeTakesTheSizeOfItsControlsValue) {
  const Dressed figure = Dress();
  // A running clip could overwrite the positions that are set by hand below.
  figure.Animator->SetEnabled(false);
  figure.Model->Owner()->FindChild("EyeSwitch")->SetLocalPosition(Axis::Up);
  // Only the size of x counts: -0.3 gives a weight of 30, and neither the sign nor the 1 in y and
  // z changes it.
  figure.Model->BlendShapeControlTransform()->SetLocalPosition({-.3f, 1, 1});
  Step(2);
  EXPECT_FLOAT_EQ(
      figure.Model->Owner()->FindChild("HeadMesh")->GetComponent<SkinnedMeshRenderer>()->GetBlendShapeWeight(0), 30);
}

TEST_F(Tools, AFixedTransformHoldsAgainstItsParentAndACameraShakesOnlyItsPosition) {
  SceneObject* spinner =
      Make(R"({"components": [{"type": "RotationEffect", "Axis": [0, 1, 0], "Speed": 90}], "children": [
    {"name": "Level", "components": [{"type": "FixedTransform", "FixRotation": true}]},
    {"name": "Seat", "position": [0, 5, 0]}]})");
  auto* camera = SceneObject::Create()->AddComponent<MainCameraController>();
  // The seat lies on the axis of the turn, so it rotates without leaving (0, 5, 0) and a distance
  // from there is due to the shake.
  camera->CurrentTransformTarget = spinner->Child(1);
  camera->Shake();
  Step(2);
  EXPECT_GT(glm::distance(camera->Owner()->Position(), Vector3(0, 5, 0)), .1f);
  // After 50 frames in all the shake has died away and the spinner has made a quarter turn, which
  // the camera shares and the fixed child does not.
  Step(48);
  EXPECT_LT(glm::distance(camera->Owner()->Position(), Vector3(0, 5, 0)), 1e-4f);
  EXPECT_LT(Angle(camera->Owner()->Rotation(), FromEuler(0, 90, 0)), .1f);
  EXPECT_LT(Angle(spinner->Child(0)->Rotation(), {}), .1f);
}

TEST_F(Tools, AStoryboardSharesItsClipAmongItsFrames) {
  StoryboardClip clip, empty;
  clip.Duration = 2;
  // All of them are white; the test tells them apart by identity and not by look.
  for (int frame = 0; frame < 10; ++frame) clip.Template.Frames.emplace_back(CreateAsset<WhiteTexture>());
  auto* image = Make(R"({"components": ["Rectangle", "TextureImage"]})")->GetComponent<TextureImage>();
  // Ten frames in 2 seconds last 0.2 each: 0.9 falls into frame 4 and 1.81 into frame 9. At 2 the
  // division gives 10, which must be held to the last frame.
  for (const auto& [time, frame] : {std::pair(.9f, 4), std::pair(1.81f, 9), std::pair(2.f, 9)}) {
    // The second clip has no frames and no weight, so the mixer must pass it over.
    const TimelineInput inputs[] = {{&clip, time, 1}, {&empty, 0, 0}};
    StoryboardTrack().CreateTrackMixer()->ProcessFrame(inputs, image);
    EXPECT_EQ(image->MainTexture(), clip.Template.Frames[frame]);
  }
}

TEST_F(Tools, SwappedMaterialsAreRememberedOnlyWhereTheyDiffered) {
  using namespace TeleportEffectHelper;
  const Handle<Material> own = Material::Create(), effect = Material::Create();
  Renderer* renderer = SceneObject::Create()->AddComponent<MeshRenderer>();
  renderer->SetSharedMaterials({own, effect, own});
  // Slots 0 and 1 keep their material and report null. Slot 2 gets no new one, so the material it
  // loses is handed back.
  EXPECT_EQ(ReassignMaterial(*renderer, {own, effect}), (Materials{nullptr, nullptr, own}));
  const Materials kept = AssignMaterialToAll({renderer}, effect);
  // The second swap changes nothing and so remembers only nulls, and putting those back must leave
  // the effect in place. Just the first memory, in kept, can restore the old material.
  AssignMaterials({renderer}, AssignMaterialToAll({renderer}, effect));
  EXPECT_EQ(renderer->SharedMaterial(), effect);
  AssignMaterials({renderer}, kept);
  EXPECT_EQ(renderer->SharedMaterial(), own);
}

}  // namespace

}  // namespace Tevo::Vaskor
