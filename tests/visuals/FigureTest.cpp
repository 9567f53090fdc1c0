/*
 * Poses figures at chosen moments of their animations and compares them with stored pictures,
 * after checking joints, triangle counts, the height of a roll and the controller's transitions.
 * The picture tests share a pattern: dress a figure, Freeze its animator, Pin it into the next
 * cell of a sheet, and call SheetLooksLike once at the end, which sizes the screen by the number
 * of pinned figures and takes the picture. Figures must stay alive until then. The transition
 * tests instead use Play, which advances the animator by hand without running the scene's frames.
 */
#include "art/figures/Skeleton.h"
#include "core/channels/EventChannel.h"
#include "harness/Pictures.h"
#include "platform/maths/Rotation.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/RenderSettings.h"
#include "platform/rendering/Screen.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "visuals/VisualsTest.h"

namespace Tevo::Vaskor {
namespace {

// The order matters: it decides which cell of the stored pictures each outfit gets, so a name
// inserted in the middle moves all that follow.
const std::string Characters[] = {"Dexlin", "Odalie", "Bram",  "Raptorio", "Suri",  "Tink",  "Wren",  "Rufus",
                                  "king",   "Lumra",  "Mabel", "Basil",    "Dusty", "Nimbo", "Sigrid"};

/// A state of an animator, and how far into it.
struct Moment {
  // Looked up layer by layer, so the name need not say which layer it is on.
  const char* State;
  float Time = 0;
  /// A parameter to set first.
  const char* Variant = nullptr;
  // Used only together with a Variant: {"Ride", 0, "BoardRideVariant", 2} sets that parameter to 2
  // before the state is played.
  int Number = 0;
};

class FigureTest : public VisualsTest {
 protected:
  // In units of the world. Eight columns at 11 pixels per unit make a picture 8 * 15 * 11 = 1320
  // pixels wide.
  static constexpr float CellWidth = 15, CellHeight = 17;

  /// By character and outfit.
  std::vector<std::pair<std::string, std::string>> AllOutfits() {
    std::vector<std::pair<std::string, std::string>> outfits;
    for (const std::string& name : Characters)
      for (const auto& outfit : Character(name).Outfits) outfits.emplace_back(name, outfit->OutfitId);
    return outfits;
  }

  // Holds the first layer that knows the state at the given moment and gives that layer full
  // weight. Other layers keep what they play, so a second call can put a move on top of an earlier
  // one. An unknown state fails the test but ends only this function, not its caller.
  static void Freeze(Animator& animator, const Moment& moment) {
    // Without this the frames that SheetLooksLike runs before its picture would carry the pose
    // onwards.
    animator.Speed = 0;
    // Set before the state is entered, because the variant has to be known when its clip is
    // chosen.
    if (moment.Variant) animator.SetInteger(moment.Variant, moment.Number);
    for (int layer = 0; layer < animator.LayerCount(); ++layer) {
      if (!animator.HasState(moment.State, layer)) continue;
      animator.Play(moment.State, layer, moment.Time);
      animator.Advance(0);  // While a layer has no weight, its selectors leave the variant alone.
      return animator.SetLayerWeight(layer, 1);
    }
    FAIL() << "No state " << moment.State;
  }

  static void Play(Animator& animator, float seconds) {
    // Fixed steps make the outcome independent of the machine: 0.5 seconds are 30 steps, and a
    // started step counts in full.
    for (int frame = 0; frame < seconds * 60; ++frame) animator.Advance(1 / 60.f);
  }

  static Bounds PosedBounds(SceneObject& figure) {
    Geometry posed;
    for (SkinnedMeshRenderer* renderer : figure.GetComponentsInChildren<SkinnedMeshRenderer>()) {
      // Each renderer writes to the tail just added: after 100 vertices, a mesh of 40 fills 100 to
      // 139. The span is taken after the resize, which may move the storage.
      posed.Vertices.resize(posed.Vertices.size() + renderer->SharedMesh()->VertexCount());
      renderer->Pose(std::span(posed.Vertices).last(renderer->SharedMesh()->VertexCount()));
    }
    return posed.MeasureBounds();
  }

  /// Puts a figure into the next cell of a contact sheet, which fills from the top left.
  void Pin(SceneObject* figure, int columns, Vector3 angles) {
    // The sheet hangs down from y = 0 and is centred on x = 0. With 8 columns the first figure
    // stands at (-52.5, -15), and the tenth, in column 1 of row 1, at (-37.5, -32). The 2 lifts a
    // figure's origin off the lower edge of its cell.
    figure->SetPosition(
        {(_pinned % columns - (columns - 1) / 2.f) * CellWidth, -(_pinned / columns + 1) * CellHeight + 2, 0});
    // The right-hand turn is applied first, so the figure turns about its own upright axis and is
    // then tilted towards or away from the camera, whichever way it faces.
    figure->SetRotation(FromEuler(angles.x, 0, 0) * FromEuler(0, angles.y, 0));
    ++_pinned;
  }

  testing::AssertionResult SheetLooksLike(const std::string& name, int columns, int pixelsPerUnit = 11) {
    constexpr float Distance = 600;
    // Whole-number division rounds the rows up: 24 figures in 8 columns give 31 / 8 = 3 rows and a
    // height of 51, while 25 would give 4.
    const float height = (_pinned + columns - 1) / columns * CellHeight;
    Screen::SetSize(int(columns * CellWidth * pixelsPerUnit), int(height * pixelsPerUnit));
    auto* camera = SceneObject::Create()->AddComponent<Camera>();
    camera->Owner()->SetPosition({0, -height / 2, -Distance});
    // The angle that makes the view exactly as high as the sheet at z = 0, about 4.9 degrees for a
    // height of 51. From so far away, figures at the edge are seen at nearly the same angle as
    // those in the middle.
    camera->FieldOfView = 2 * glm::degrees(std::atan(height / 2 / Distance));
    // Nothing stands in the first half of the way, and a far near plane leaves more depth
    // precision for the figures.
    camera->Near = Distance / 2;
    camera->Background = {.85f, .7f, .62f};
    RenderSettings::Current().Quality.SmoothsEdges = true;
    Step(12);  // For the particles.
    return Harness::MatchesStoredPicture(Screen::Capture(), "tests/visuals/pictures/" + name + ".png");
  }

  /// As the run's camera sees him, and as a screen does.
  const Vector3 FromBehind{-30, 0, 0}, FromTheFront{-4, 172, 0};

 private:
  // Gives both the next cell and the height of the sheet, so each figure in the picture has to
  // pass through Pin.
  int _pinned = 0;
};

TEST_F(FigureTest, TheTemplatesJointsAreWhereTheMeshExpectsThem) {
  const auto& bones = Dress().Model->GetComponent<SkinnedMeshRenderer>()->Bones;
  // An assertion, as the loop indexes the bones by the numbers of Art::Bone. They must therefore
  // match in order as well as in count.
  ASSERT_EQ(bones.size(), Art::BoneCount);
  for (int bone = 0; bone < Art::BoneCount; ++bone)
    EXPECT_LT(glm::distance(bones[bone]->Position(), Art::RestPositionOf(Art::Bone(bone))), 1e-4f)
        << bones[bone]->Name();
}

TEST_F(FigureTest, EveryoneKeepsTheBudgetAndRollsUnderABanner) {
  // Dexlin has to stay below 6, everyone else below 6.6.
  constexpr float Hem = 6, LittleMore = .6f;  // The hem is scalloped.
  for (const auto& [name, outfit] : AllOutfits()) {
    SCOPED_TRACE(name + " " + outfit);
    const Dressed figure = Dress(name, outfit);
    std::size_t triangles = 0;
    for (SkinnedMeshRenderer* renderer : figure.Root->GetComponentsInChildren<SkinnedMeshRenderer>())
      triangles += renderer->SharedMesh()->Data().Indices.size() / 3;
    EXPECT_LE(triangles, 8000);
    // Samples the roll at 0, 0.1 and so on to 0.9. A peak between two samples would go unnoticed.
    for (int moment = 0; moment < 10; ++moment) {
      Freeze(*figure.Animator, {"Roll", moment / 10.f});
      Step();
      EXPECT_LT(PosedBounds(*figure.Root).Max().y, name == "Dexlin" ? Hem : Hem + LittleMore) << moment;
    }
    // Leaves one figure at a time in the scene, however many outfits there are.
    Destroy(figure.Root);
  }
}

TEST_F(FigureTest, TheControllerFollowsARunAndEndsEveryRoll) {
  Animator& animator = *Dress().Animator;
  // Stands for a listener in the game: raised with the Roll trigger, lowered only by the event. It
  // shows whether a roll that is cut short still reports its end.
  bool isRolling = false;
  Resources::Load<Common::EventChannel>("signals/RollEnded")->AddListener([&] { isRolling = false; });
  // Each row goes on from where the last one stopped: its triggers are set together, its two flags
  // hold for its seconds, and then the state must match. A changed time or a new row thus shifts
  // all that follow. Some rows set rival triggers on purpose: Die, Stumble and Jump at once must
  // end in Crash, and Roll gives Dive in the air but Roll on the ground.
  const struct {
    std::vector<std::string> Triggers;
    bool Jumping, Falling;
    float Seconds;
    std::string State;
  } story[] = {
      {{}, false, false, 1, "Idle"},
      {{"Reset", "RunStart"}, false, false, .2f, "TakeOff"},
      {{}, false, false, .4f, "Run"},
      {{"DoubleJump"}, true, false, .3f, "Somersault"},
      {{}, true, true, .7f, "Fall"},
      {{}, false, false, .1f, "Land"},
      {{}, false, false, .3f, "Run"},
      {{}, false, true, .3f, "Fall"},
      {{"Roll"}, false, true, 1, "Dive"},
      {{"LaneChangeLeft"}, false, false, .5f, "Roll"},
      {{}, false, false, .4f, "Run"},
      {{"Roll"}, true, false, .2f, "Dive"},
      {{"Jump", "Launch"}, true, false, .8f, "Launch"},
      {{}, false, false, .5f, "Run"},
      {{"Roll"}, true, false, .2f, "Dive"},
      {{"Stumble"}, false, false, .2f, "Trip"},
      {{}, false, false, .6f, "Run"},
      {{"Die", "Stumble", "Jump"}, true, false, .5f, "Crash"},
      {{}, false, false, 2, "Dazed"},
      {{"RunStart", "Roll"}, false, false, .3f, "Roll"},
      {{"StumbleDeath"}, false, false, .5f, "Tumble"},
      {{"HitByMovingTrain"}, false, false, 2, "Flung"},
      {{"Reset"}, false, false, .1f, "Idle"},
  };
  animator.SetFloat("LandSpeed", -90);
  for (const auto& moment : story) {
    SCOPED_TRACE(moment.State + " in row " + std::to_string(&moment - story));
    for (const std::string& trigger : moment.Triggers) {
      animator.SetTrigger(trigger);
      isRolling |= trigger == "Roll";
    }
    // Set in every row, also to false, because flags keep their value until they are changed.
    animator.SetBool("Jumping", moment.Jumping);
    animator.SetBool("Falling", moment.Falling);
    Play(animator, moment.Seconds);
    // Ends the test at the first wrong state, since the later rows would start from the wrong
    // place.
    ASSERT_TRUE(animator.CurrentState().IsName(moment.State));
    // After {"Jump", "Launch"} has broken off a dive, for instance, the flag must be down already,
    // although the roll never ran to its end.
    EXPECT_EQ(isRolling, moment.State == "Roll" || moment.State == "Dive");
  }
}

TEST_F(FigureTest, TheSideOfAHitChoosesTheStumble) {
  Animator& animator = *Dress().Animator;
  // The sides run from -1 to 4: -1 and 2 trip him, 0 and 1 bump him left, 3 and 4 bump him right.
  // Each stumble starts a tenth of a second into the last, so one must be able to interrupt
  // another.
  for (int side = -1; const char* state : {"Trip", "BumpLeft", "BumpLeft", "Trip", "BumpRight", "BumpRight"}) {
    animator.SetInteger("StumbleHorizontalHit", side++);
    animator.SetTrigger("Stumble");
    Play(animator, .1f);
    EXPECT_TRUE(animator.CurrentState().IsName(state)) << state;
  }
}

TEST_F(FigureTest, TheMovesLookRightFromBehind) {
  const Moment moments[] = {
      {"Idle", .66f},     {"TakeOff", .4f},    {"Run", .12f},   {"Run", .37f},   {"LeanLeft", .25f}, {"Leap", .5f},
      {"StarJump", .55f}, {"Somersault", .5f}, {"Launch", .1f}, {"Fall"},        {"Dive"},           {"Roll", .02f},
      {"Roll", .2f},      {"Roll", .42f},      {"Roll", .64f},  {"Roll", .88f},  {"Land", .35f},     {"Trip", .25f},
      {"BumpLeft", .25f}, {"Crash", .05f},     {"Crash", .3f},  {"Tumble", .2f}, {"Flung", .1f},     {"Dazed"}};
  for (const Moment& moment : moments) {
    const Dressed figure = Dress();
    const std::string_view state = moment.State;
    figure.Animator->SetBool("Jumping", true);  // Or the moves in the air would land at once.
    figure.Props->ShowSprayCan(state == "Idle");
    if (state == "Roll") figure.Effects->ShowRollDirt();
    if (state == "BumpLeft") figure.Effects->ShowDizzyStars();
    // Gives the moves on upper layers a run beneath them. A state on the same layer simply
    // replaces it.
    Freeze(*figure.Animator, {"Run"});
    Freeze(*figure.Animator, moment);
    Pin(figure.Root, 8, FromBehind);
  }
  EXPECT_TRUE(SheetLooksLike("Moves", 8));
}

TEST_F(FigureTest, ThePowersLookRightFromBehindAndFromTheSide) {
  SceneObject* board = Make(R"({"children": [{"name": "Deck", "scale": [2.5, 0.58, 6.8], "components": [
    {"type": "MeshRenderer", "Mesh": "@PuffMesh", "Materials": [{"Shader": "@ToyShader", "Values": {"Colors": {"_Color": "#FF6B57"}}}]}]}]})");
  // The original is only there to be shown on the figures. Four rows reach from y = 0 down to -68,
  // so at 100 it is out of the picture.
  board->SetPosition({0, 100, 0});
  const Moment moments[] = {{"Ride"},
                            {"Ride", 0, "BoardRideVariant", 1},
                            {"Ride", 0, "BoardRideVariant", 2},
                            {"Mount", .3f},
                            {"Trick", .5f},
                            {"Trick", .3f, "BoardJumpVariant", 1},
                            {"Trick", .4f, "BoardJumpVariant", 2},
                            {"Trick", 0, "BoardJumpVariant", 3},
                            {"Duck"},
                            {"Grind"},
                            {"Bounce", .1f},
                            {"Bounce", .5f},
                            {"Fly"},
                            {"Boost", .4f},
                            {"Hold"},
                            {"Run", .3f}};
  for (const Vector3& angles : {FromBehind, Vector3(-10, 90, 0)})
    for (const Moment& moment : moments) {
      const Dressed figure = Dress();
      const std::string_view state = moment.State;
      figure.Animator->SetBool("Jumping", state == "Trick");
      figure.Animator->SetBool("Grinding", state == "Grind");
      figure.Animator->SetBool("HasMagnet", state == "Hold");
      Pin(figure.Root, 8, angles);
      Freeze(*figure.Animator, {"Run"});
      Freeze(*figure.Animator, moment);
      // The first ten moments are those on a board, so a new one belongs among them and the 10 has
      // to grow with it.
      if (&moment - moments < 10) figure.Props->ShowHoverboard(board);
      if (state == "Grind") figure.Effects->ShowGrind();
      // An owner is merely an object to count; the board serves because it is at hand.
      if (state == "Run") figure.Props->AddSneakerOwner(board);
      figure.Props->ShowPogostick(state == "Bounce");
      figure.Props->ShowJetpack(state == "Fly" || state == "Boost");
      figure.Props->ShowMagnet(state == "Hold");
    }
  EXPECT_TRUE(SheetLooksLike("Powers", 8));
}

TEST_F(FigureTest, EveryOutfitLooksRightInItsPoseAndTheMenuMovesToo) {
  for (const auto& [name, outfit] : AllOutfits()) {
    const Dressed figure = Dress(name, outfit, OutfitVisualMode::Thumbnail);
    // These figures are not frozen here: the frames that SheetLooksLike lets pass are what carries
    // them into their pose.
    figure.Animator->SetTrigger("ScrollPose");
    Pin(figure.Root, 8, FromTheFront);
  }
  for (const std::string& name : Characters) {
    const Dressed figure = Dress(name, "default", OutfitVisualMode::Idle);
    Freeze(*figure.Animator, {"Idle"});
    Pin(figure.Root, 8, FromTheFront);
  }
  // Pinned straight after the idle figures, so this group starts in whichever column comes next
  // and not on a new row.
  const Moment moments[] = {{"Idle"},  {"Wave", .22f}, {"Bow", .5f},        {"Twirl", .7f},
                            {"Dance"}, {"Celebrate"},  {"Celebrate", .25f}, {"HighscoreRun"}};
  for (const Moment& moment : moments) {
    const Dressed figure = Dress("Dexlin", "default", OutfitVisualMode::Idle);
    Freeze(*figure.Animator, moment);
    Pin(figure.Root, 8, FromTheFront);
  }
  EXPECT_TRUE(SheetLooksLike("Menus", 8));
}

TEST_F(FigureTest, EveryOutfitLooksRightRunning) {
  for (const auto& [name, outfit] : AllOutfits()) {
    const Dressed figure = Dress(name, outfit);
    Freeze(*figure.Animator, {"Run", .12f});
    Pin(figure.Root, 9, FromBehind);
  }
  // Nine columns here, which must be the same number that Pin was given, or cells and picture
  // would not fit each other.
  EXPECT_TRUE(SheetLooksLike("Runners", 9));
}

TEST_F(FigureTest, TheGuardAndHisDogLookRight) {
  const auto place = [](const std::string& name, SceneObject* group, float x, const Moment& moment) {
    SceneObject* chaser = Instantiate(Template("art/figures/" + name), group);
    chaser->SetLocalPosition({x, 0, -2});
    chaser->GetComponent<Animator>()->SetBool("Jumping", true);
    Freeze(*chaser->GetComponent<Animator>(), moment);
  };
  const auto pin = [&](SceneObject* group, Vector3 angles) {
    // Chasers stand up to 15.7 units apart, more than a cell is wide; scaled by 0.62 that is about
    // 9.7 of its 15.
    group->SetLocalScale(Vector3(.62f));
    Pin(group, 5, angles);
  };
  for (const Vector3& angles : {FromBehind, Vector3(-5, 130, 0)})
    for (const Moment& moment : {Moment{"Stand"}, {"Run"}, {"Run", .35f}, {"Run", .55f}, {"Jump", .4f}}) {
      SceneObject* group = SceneObject::Create();
      place("Guard", group, -4.5f, moment);
      place("Dog", group, 5.5f, moment);
      pin(group, angles);
    }
  for (const auto& [chasers, runner] : {std::pair("Scold", "Scolded"), std::pair("Laugh", "Licked")})
    for (const float time : {0.f, .5f}) {
      const Dressed caught = Dress();
      Freeze(*caught.Animator, {"Dazed"});
      Freeze(*caught.Animator, {runner, time});
      // Guard and dog become children of the runner, so one Pin places, turns and scales all three
      // together.
      place("Guard", caught.Root, -7.5f, {chasers, time});
      place("Dog", caught.Root, 8.2f, {chasers, time});
      pin(caught.Root, FromBehind);
    }
  EXPECT_TRUE(SheetLooksLike("Chasers", 5, 17));
}

}  // namespace

}  // namespace Tevo::Vaskor
