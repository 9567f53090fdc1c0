#include "art/ArtTypes.h"
#include "art/figures/Skeleton.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "harness/Pictures.h"
#include "platform/animation/Animator.h"
#include "platform/content/Resources.h"
#include "platform/maths/Rotation.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/Screen.h"
#include "platform/rendering/SkinnedMeshRenderer.h"

namespace Tevo::Art {
namespace {

const std::string Characters[] = {"Dexlin", "Odalie", "Bram", "Raptorio", "Suri", "Tink"};

class FigureTest : public Harness::EngineTest {
 protected:
  FigureTest() {
    RegisterArtTypes();
    Harness::OpenGameContent();
  }

  static SceneObject* Place(const std::string& name, Vector3 position = {}, Quaternion rotation = {}) {
    return Instantiate(Resources::LoadTemplate("art/figures/" + name), {position, rotation});
  }

  static void Freeze(SceneObject* figure, std::string_view state, float normalizedTime) {
    figure->GetComponent<Animator>()->Speed = 0;
    figure->GetComponent<Animator>()->Play(state, Animator::AnyLayer, normalizedTime);
  }

  static void Play(Animator& animator, float seconds) {
    for (int frame = 0; frame < seconds * 60; ++frame) animator.Advance(1 / 60.f);
  }

  static Bounds PosedBounds(SceneObject& figure) {
    auto* renderer = figure.GetComponent<SkinnedMeshRenderer>();
    Geometry posed{std::vector<Vertex>(renderer->SharedMesh()->VertexCount())};
    renderer->Pose(posed.Vertices);
    return posed.MeasureBounds();
  }

  /// Looks along z from far away at a wall of this size, whose bottom middle is the origin.
  testing::AssertionResult WallLooksLike(const std::string& name, int width, int height, int pixelsPerUnit) {
    constexpr float Distance = 250;
    Screen::SetSize(width * pixelsPerUnit, height * pixelsPerUnit);
    auto* camera = SceneObject::Create()->AddComponent<Camera>();
    camera->Owner()->SetPosition({0, height / 2.f, -Distance});
    camera->FieldOfView = 2 * glm::degrees(std::atan(height / 2.f / Distance));
    camera->Near = Distance / 2;
    camera->Background = {.95f, .78f, .66f};
    Step(1);
    return Harness::MatchesStoredPicture(Screen::Capture(), "tests/art/pictures/" + name + ".png");
  }
};

TEST_F(FigureTest, TheTemplatesJointsAreWhereTheMeshExpectsThem) {
  const auto& bones = Place("DexlinFigure")->GetComponent<SkinnedMeshRenderer>()->Bones;
  ASSERT_EQ(bones.size(), BoneCount);
  for (int bone = 0; bone < BoneCount; ++bone) {
    EXPECT_EQ(bones[bone]->Name(), NameOf(Bone(bone)));
    EXPECT_LT(glm::distance(bones[bone]->Position(), RestPositionOf(Bone(bone))), 1e-4f) << bones[bone]->Name();
  }
}

TEST_F(FigureTest, EveryoneKeepsTheBudgetAndRollsUnderABanner) {
  for (const std::string& name : Characters) {
    SCOPED_TRACE(name);
    SceneObject* figure = Place(name + "Figure");
    EXPECT_LE(figure->GetComponent<SkinnedMeshRenderer>()->SharedMesh()->Data().Indices.size() / 3, 8000);
    float highest = 0;
    for (int moment = 0; moment < 19; ++moment) {
      Freeze(figure, "Roll", moment / 20.f);
      Step(1);
      highest = std::max(highest, PosedBounds(*figure).Max().y);
    }
    EXPECT_LT(highest, name == "Dexlin" ? 4.5f : 6);
  }
}

TEST_F(FigureTest, TheControllerFollowsARun) {
  Animator& animator = *Place("DexlinFigure")->GetComponent<Animator>();
  const struct {
    std::vector<const char*> Triggers;
    bool Jumping, Falling;
    float Seconds;
    const char* State;
  } story[] = {
      {{}, false, false, 8.5f, "Wave"},
      {{}, false, false, 2, "Idle"},
      {{"Reset", "RunStart"}, false, false, .3f, "Run"},
      {{"Jump"}, true, false, .3f, "Leap"},
      {{"DoubleJump"}, true, false, .3f, "Somersault"},
      {{}, true, true, .7f, "Fall"},
      {{}, false, false, .1f, "Land"},
      {{}, false, false, .3f, "Run"},
      {{}, false, true, .3f, "Fall"},
      {{"Roll"}, false, true, 1, "Dive"},
      {{"LaneChangeLeft"}, false, false, .5f, "Roll"},
      {{}, false, false, .4f, "Run"},
      {{"Jump", "Launch"}, true, false, .8f, "Launch"},
      {{}, false, false, .5f, "Run"},
      {{"Stumble"}, false, false, .2f, "Trip"},
      {{}, false, false, .6f, "Run"},
      {{"Die", "Stumble", "Jump"}, true, false, .5f, "Crash"},
      {{}, false, false, 5, "Dazed"},
      {{"RunStart", "Roll"}, false, false, .3f, "Roll"},
      {{"HitByMovingTrain"}, false, false, 2, "Dazed"},
      {{"Reset"}, false, false, .1f, "Idle"},
  };
  animator.SetFloat("LandSpeed", -90);
  for (const auto& moment : story) {
    for (const char* trigger : moment.Triggers) animator.SetTrigger(trigger);
    animator.SetBool("Jumping", moment.Jumping);
    animator.SetBool("Falling", moment.Falling);
    Play(animator, moment.Seconds);
    ASSERT_TRUE(animator.CurrentState().IsName(moment.State)) << moment.State << " in row " << &moment - story;
  }
}

TEST_F(FigureTest, NumbersChooseAmongJumpsAndStumbles) {
  Animator& animator = *Place("DexlinFigure")->GetComponent<Animator>();
  animator.SetBool("Jumping", true);
  const auto expectStates = [&](const char* trigger, const char* number, int value, std::vector<const char*> states) {
    for (const char* state : states) {
      animator.SetInteger(number, value++);
      animator.SetTrigger(trigger);
      Play(animator, .1f);
      EXPECT_TRUE(animator.CurrentState().IsName(state)) << state;
    }
  };
  expectStates("Jump", "JumpVariant", 0, {"Leap", "StarJump", "Somersault"});
  expectStates("Stumble", "StumbleHorizontalHit", -1,
               {"Trip", "BumpLeft", "BumpLeft", "Trip", "BumpRight", "BumpRight"});
}

TEST_F(FigureTest, TheMovesLookRightFromBehind) {
  const std::pair<const char*, float> moments[] = {
      {"Run", .12f},  {"Run", .37f},      {"Run", .87f},       {"LeanLeft", .25f},  {"LeanRight", .25f}, {"Roll", .1f},
      {"Leap", .5f},  {"StarJump", .55f}, {"Somersault", .5f}, {"Launch", .1f},     {"Fall", 0},         {"Dive", 0},
      {"Land", .35f}, {"Trip", .25f},     {"BumpLeft", .25f},  {"BumpRight", .25f}, {"Crash", .05f},     {"Dazed", 0}};
  for (int place = 0; const auto& [state, time] : moments) {
    SceneObject* figure =
        Place("DexlinFigure", {place % 6 * 13.f - 33.5f, 36 - place / 6 * 15.f, 0}, FromEuler(-30, 0, 0));
    figure->GetComponent<Animator>()->SetBool("Jumping", true);  // Or the moves in the air would land at once.
    Freeze(figure, "Run", 0);
    Freeze(figure, state, time);
    ++place;
  }
  EXPECT_TRUE(WallLooksLike("Moves", 82, 50, 10));
}

TEST_F(FigureTest, TheLineUpLooksRight) {
  for (float x = -31; const std::string& name : Characters) {
    Place("Dais", {x, 19, 0}, FromEuler(-8, 0, 0));
    Freeze(Place(name + "Figure", {x, 21.5f, 0}, FromEuler(5, 172, 0)), name == "Dexlin" ? "Wave" : "Idle", .22f);
    Freeze(Place(name + "Figure", {x - 1, 2.5f, 0}, FromEuler(-20, 0, 0)), "Run", .3f);
    x += 12.4f;
  }
  EXPECT_TRUE(WallLooksLike("LineUp", 76, 37, 16));
}

}  // namespace
}  // namespace Tevo::Art
