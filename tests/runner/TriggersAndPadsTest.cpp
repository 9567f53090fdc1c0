/*
 * Sends the fixture's runner over triggers and pads and checks what they do to him. A piece is
 * built at z = 100 from the text of its components, and its trigger writes "enter" and "exit" into
 * one shared list, which a pass hands over and empties. The pad tests go on to read his speed,
 * height, landing place or motor state. The choice of an exit curve and the layout tool are tested
 * without a run.
 */
#include "RunnerFixture.h"
#include "platform/input/Input.h"
#include "runner/RunnerCoreManager.h"
#include "runner/pads/Pads.h"
#include "runner/pads/TeleportExitPad.h"
#include "runner/states/CarriedStates.h"
#include "runner/states/GroundStates.h"
#include "runner/states/GuidedJumpStates.h"
#include "runner/tools/AutoLayoutChildren.h"
#include "runner/triggers/CharacterTrigger.h"
#include "world/themes/ThemedAsset.h"

namespace Tevo::RunnerCore {
namespace {

using namespace BuildingBlocks;

class Pieces : public RunnerTest {
 protected:
  /// A piece of track at z = 100, whose trigger is listened to.
  SceneObject* Piece(const std::string& components) {
    // The text goes into a JSON array as it is, so a caller can pass several components parted by
    // commas.
    SceneObject* piece = MakeObject(R"({"position": [0, 0, 100], "components": [)" + components + "]}");
    if (auto* trigger = piece->GetComponent<TriggerBase>()) {
      // A motor other than the fixture's would be heard as "?" and so fail the comparison.
      trigger->OnCharacterEnter.Add(
          [this](CharacterMotor* motor) { Heard.push_back(motor == Motor.Get() ? "enter" : "?"); });
      trigger->OnCharacterExit.Add([this] { Heard.push_back("exit"); });
    }
    return piece;
  }
  // Runs from the start at 260 to z = 150, well past the piece at 100. The exchange empties the
  // list, so the next pass returns only its own events.
  Texts Pass() {
    Run(260);
    RunTo(150);
    return std::exchange(Heard, {});
  }
  // Each condition becomes a child and a reference to it by name: {30, 60} gives the curves "#C30"
  // and "#C60" and the children C30 and C60. The order of the conditions is the order of the
  // curves.
  TeleportExitPad* ExitPad(const std::vector<int>& conditions) {
    std::string curves, children;
    for (const int condition : conditions) {
      // Both lists grow together, so whether `curves` is empty decides the comma for the two of
      // them.
      const std::string comma = curves.empty() ? "" : ",", name = "C" + std::to_string(condition);
      curves += comma + "\"#" + name + "\"";
      children += comma + R"({"name": ")" + name + R"(", "components": [{"type": "TeleporterJumpCurve", "height": 30,
          "targetSpeed": 50, "characterSpeedCondition": )" +
                  std::to_string(condition) + "}]}";
    }
    return MakeObject(R"({"position": [20, 0, 300], "components": [{"type": "TeleportExitPad", "exitCurves": [)" +
                      curves + R"(]}], "children": [)" + children + "]}")
        ->GetComponent<TeleportExitPad>();
  }
  void TeleportTo(TeleportExitPad* pad) {
    const auto state = std::make_shared<TeleportingState>();
    state->ExitPad = pad;
    Motor->SwitchState(state);
    // Input is refused while he is teleporting; the teleport must then end by itself within the
    // limit of 22.
    EXPECT_FALSE(Swipe(Gesture::Up));
    EXPECT_TRUE(StepUntil([&] { return !Motor->IsIn<TeleportingState>(); }, 22));
  }

  Texts Heard;
};

TEST_F(Pieces, ATriggerFiresOnceForEachUseOfItsPiece) {
  SceneObject* piece = Piece(R"("CharacterTrigger")");
  EXPECT_THAT(Pass(), ElementsAre("enter", "exit"));
  EXPECT_THAT(Pass(), IsEmpty());
  // Switching the piece off and on counts as a new use and arms the trigger again.
  piece->SetActive(false);
  piece->SetActive(true);
  EXPECT_THAT(Pass(), ElementsAre("enter", "exit"));
}

TEST_F(Pieces, ARepeatableTriggerFiresAtEveryPassWhileItDetects) {
  SceneObject* piece = Piece(R"({"type": "CharacterTrigger", "triggerOnce": false})");
  // The events of the first pass are dropped; only the second can show that the trigger repeats.
  Pass();
  EXPECT_THAT(Pass(), ElementsAre("enter", "exit"));
  piece->GetComponent<CharacterTrigger>()->DetectCollisions = false;
  EXPECT_THAT(Pass(), IsEmpty());
}

TEST_F(Pieces, OnlyAForcedTriggerExitsWhenItGoesWithHimInside) {
  for (const bool isForced : {false, true}) {
    Heard.clear();
    SceneObject* piece =
        Piece(R"({"type": "CharacterTrigger", "forceComplete": )" + std::string(isForced ? "true}" : "false}"));
    // At 103 he has entered but not yet left, so an "exit" can only come from switching the piece
    // off. That also keeps this piece out of the next round.
    Run();
    RunTo(103);
    piece->SetActive(false);
    EXPECT_EQ(Heard, (isForced ? Texts{"enter", "exit"} : Texts{"enter"}));
  }
}

TEST_F(Pieces, ALowTriggerIsJumpedOverButAProximityWallIsNot) {
  Piece(R"({"type": "CharacterTrigger", "colliderType": "LowCell"})");
  Piece(R"({"type": "ProximityTrigger", "distance": 10})");
  Run();
  RunTo(78);
  Swipe(Gesture::Up);
  RunTo(84);
  EXPECT_THAT(Heard, IsEmpty());
  // The low trigger would add an "exit" of its own when run through, so a single "enter" is the
  // proximity wall's alone.
  RunTo(130);
  EXPECT_THAT(Heard, ElementsAre("enter"));
}

TEST_F(Pieces, ACustomTriggerReportsItsSetUpAndMendsItsLayer) {
  Piece(R"({"type": "CharacterTrigger", "colliderType": "Custom"}, {"type": "BoxCollider", "isTrigger": true})");
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(StartsWith("Changing layer on Character Trigger from 0 to")));
  EXPECT_THAT(Pass(), ElementsAre("enter", "exit"));
  // Without a collider beside it a custom trigger has nothing to detect with, which is reported as
  // soon as the piece is made.
  Piece(R"({"type": "CharacterTrigger", "colliderType": "Custom"})");
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(StartsWith("Missing collider on CharacterTrigger Made")));
}

TEST_F(Pieces, AThemedAssetRepeatsTheTriggerOfThePieceItStandsOn) {
  SceneObject* decoration = Piece(R"("ThemedAsset", {"type": "ThemedAssetCharacterTrigger", "asset": "#"})");
  auto* asset = decoration->GetComponent<ThemedAsset>();
  asset->OnAssetSpawned.Raise();
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("does not have a TriggerBase")));

  // Made without `Piece`, so nobody listens to this trigger itself: the "enter" heard below can
  // only be the decoration's repetition.
  SceneObject* piece = MakeObject(R"({"position": [0, 0, 100], "components": ["ProximityTrigger"]})");
  decoration->SetParent(SceneObject::Create("slot", piece));
  asset->OnAssetSpawned.Raise();
  EXPECT_THAT(Pass(), ElementsAre("enter"));
  decoration->SetActive(false);
  EXPECT_THAT(Pass(), IsEmpty());
  decoration->SetActive(true);
  asset->OnAssetDespawned.Raise();
  EXPECT_THAT(Pass(), IsEmpty());
}

// The amount is added before multiplying: (110 + 10) * 2 = 240, where the other order would give
// 230. The pad's 500 is cut to 260.
TEST_F(Pieces, SpeedTriggersAndPadsSetHisSpeedUpToTheCap) {
  for (const auto& [component, speed] :
       {std::pair{R"({"type": "SpeedTrigger", "trigger": "#", "additiveAmount": 10, "multiplerAmount": 2})", 240},
        {R"({"type": "SpeedPad", "speed": 500})", 260}}) {
    Heard.clear();
    SceneObject* piece = Piece(std::string(R"("CharacterTrigger", )") + component);
    Run();
    EXPECT_TRUE(StepUntil([&] { return !Heard.empty(); }));
    EXPECT_EQ(Motor->Velocity.z, speed);
    // The next round puts its piece in the same place, so this one has to go first.
    Destroy(piece);
  }
}

TEST_F(Pieces, AJumpPadThrowsHimOnTheSameArcAtEverySpeed) {
  auto* pad =
      Piece(R"("CharacterTrigger", {"type": "JumpPad", "height": 55, "targetSpeed": 150})")->GetComponent<JumpPad>();
  // The arc covers 150 * sqrt(2), about 212.13, from 105.625 on, so he lands near 317.76 whatever
  // speed he came with.
  const float landingZ = 105.625f + 150 * std::sqrt(2.f);
  for (const float speed : {LowestSpeed, HighestSpeed}) {
    // Arms the trigger again for the second speed.
    pad->Owner()->SetActive(false);
    pad->Owner()->SetActive(true);
    Run(speed);
    // The second move is announced at the top of the arc, which is where the height of 55 can be
    // read.
    EXPECT_TRUE(StepUntil([&] { return Moves.size() == 2; }));
    EXPECT_NEAR(Feet().y, 55, 0.2);
    EXPECT_TRUE(StepUntil([&] { return Motor->Grounded(); }));
    EXPECT_NEAR(Feet().z, landingZ, 4);
  }

  Vector3 previewEnd;
  // The preview is given the motor's own config before it is drawn, so that both can be held to
  // the same landing place.
  RunnerCoreManager::Instance()->DebugConfig->MotorConfig = Motor->Config();
  // The callback gets one line after another and overwrites the point, which leaves the end of the
  // last one.
  pad->DrawGizmo(pad->Owner()->Position(), [&](Vector3, Vector3 to) { previewEnd = to; });
  EXPECT_NEAR(previewEnd.z, landingZ, 0.01);
}

TEST_F(Pieces, ATapLaunchPadHoldsHimUntilATapOrUntilItIsGone) {
  SceneObject* pad = Piece(R"("CharacterTrigger", {"type": "TapLaunchPad", "trigger": "#"})");
  const auto tap = [&] {
    Input::Inject::KeyPress(Key::Space);
    Step(3);
  };
  Run();
  // He is still far from the pad, so this tap must not be kept for later: three seconds on he
  // stands on it without a move.
  tap();
  StepSeconds(3);
  EXPECT_NEAR(Feet().z, 105.625, 1e-3);
  EXPECT_THAT(Moves, IsEmpty());
  tap();
  EXPECT_TRUE(Motor->IsIn<DeterministicJumpingState>());
  EXPECT_NEAR(Motor->Velocity.z, 40, 0.1);

  pad->SetActive(false);
  pad->SetActive(true);
  Run();
  // At 110 he reaches the pad after about a second and is held. Once it is gone he has one more
  // second, enough to get from 105.6 past 200.
  StepSeconds(2);
  pad->SetActive(false);
  StepSeconds(1);
  // The pad is back but he has left it behind, so the tap launches nothing.
  pad->SetActive(true);
  tap();
  EXPECT_THAT(Moves, IsEmpty());
  EXPECT_GT(Feet().z, 200);
  EXPECT_TRUE(Motor->CanAccelerateForward());
}

TEST_F(Pieces, ATreadmillPadNotesHimAndLetsHimRunOn) {
  Piece(R"("CharacterTrigger", {"type": "TreadmillPad", "trigger": "#.", "exitSpeed": 55})");
  EXPECT_THAT(Pass(), ElementsAre("enter", "exit"));
  // The centre is logged relative to the piece: 5.625 here is 105.625 on the track.
  EXPECT_THAT(Lines.TakeInfos(), testing::Contains("Character entered treadmill. Center (0, 0, 5.625), exit speed 55"));
  EXPECT_TRUE(Motor->IsIn<RunningState>());
}

TEST_F(Pieces, TheExitCurveWithTheHighestConditionMetWins) {
  // A condition equal to the speed is met, as 60 is at 60. When none is met there is no curve,
  // noted as -1, unless forced. Forcing takes the curve listed first, whatever the speed: {50, 30,
  // 40} at 35 gives 50, although 30 is met.
  const struct {
    std::vector<int> Conditions;
    float Speed;
    bool IsForced;
    float Chosen;
  } cases[] = {{{30, 60}, 45, false, 30}, {{30, 60}, 60, false, 60},    {{30, 60}, 20, false, -1},
               {{30, 60}, 20, true, 30},  {{50, 30, 40}, 35, true, 50}, {{}, 35, true, -1}};
  for (const auto& [conditions, speed, isForced, chosen] : cases) {
    const TeleporterJumpCurve* curve = ExitPad(conditions)->GetExitCurveOrNull(speed, isForced);
    EXPECT_EQ(curve ? curve->CharacterSpeedCondition() : -1, chosen) << speed;
  }
}

TEST_F(Pieces, ATeleportEndsInTheExitsArcOrInTheStateHeWasIn) {
  // Stands in his lane just ahead, so that running on during a teleport would show up in
  // `Impacts`.
  Place(Wagon, 0, 30);
  Run();
  const MotorState* running = Motor->CurrentState();
  // He never reaches 500 here, so no curve is chosen and he goes back to the very state object he
  // came from.
  TeleportTo(ExitPad({500}));
  EXPECT_EQ(Motor->CurrentState(), running);
  EXPECT_LT(glm::distance(Feet(), Vector3(20, 0, 300)), 2.3);
  EXPECT_THAT(Moves, ElementsAre("in lane", "vanish", "appear"));

  Run();
  // His 110 meets the condition of 100, so he leaves on the curve, whose height is 30.
  TeleportTo(ExitPad({100}));
  EXPECT_TRUE(StepUntil([&] { return Feet().y > 29; }, 50));
  EXPECT_THAT(Impacts, IsEmpty());
}

// A piece that tells where the one after it begins.
struct Stretch : Component, IBackToBack {
  Vector3 ExitOffset() const override { return {20, 0, 180}; }
};

TEST_F(Pieces, TheLayoutToolLinesChildrenUpByName) {
  AutoLayoutChildren* layout = AutoLayoutChildren::GetAutoLayoutRoot();
  EXPECT_EQ(AutoLayoutChildren::GetAutoLayoutRoot(), layout);
  SceneObject* root = layout->Owner();
  for (const char* name : {"B", "C", "A"}) SceneObject::Create(name, root);
  layout->LayoutChildren();
  // Made as B, C, A, they are sorted to A, B, C. C is third and stands two spacings of 200 along
  // x.
  EXPECT_EQ(root->Child(2)->Name(), "C");
  EXPECT_EQ(root->Child(2)->Position(), Vector3(400, 0, 0));

  root->FindChild("A")->AddComponent<Stretch>();
  layout->BackToBack = true;
  layout->LayoutChildren();
  // B starts at A's exit offset. B has none of its own to add, so C lands on the same spot.
  EXPECT_EQ(root->Child(2)->Position(), Vector3(20, 0, 180));
}

}  // namespace
}  // namespace Tevo::RunnerCore
