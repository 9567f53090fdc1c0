/*
 * Drives the runner with injected touches and keys and checks the gestures that come out, what the
 * motor does with them and where the camera goes. Touches and keys pass through one input handler,
 * which publishes gestures; the runner acts on them, or a refused one waits for a while. The
 * camera tests start from a settled run, because a driver component updates the camera in the late
 * frame and it needs time to come to rest. Both fixtures load the same filmed runner.
 */
#include "RunnerFixture.h"
#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "platform/input/Input.h"
#include "platform/physics/Collider.h"
#include "platform/rendering/Camera.h"
#include "runner/camera/CameraZone.h"
#include "runner/camera/RunnerCameraController.h"
#include "runner/input/TevoInput.h"
#include "runner/input/TevoInputHandler.h"
#include "runner/triggers/SpecialTriggers.h"

namespace Tevo::RunnerCore {
namespace {

using enum GestureInputType;
namespace Inject = Input::Inject;

class Gestures : public RunnerTest {
 protected:
  Gestures() {
    Restart("runner/FilmedRunner");
    Handler = SceneObject::Create()->AddComponent<TevoInputHandler>();
    // Taps arrive through OnSwipe as well, so this one listener records every gesture that the
    // tests compare.
    Handler->OnSwipe.Add([this](Gesture gesture) { _heard.push_back(gesture); });
  }

  /// What a finger publishes that goes down, moves by each of the offsets in turn and comes up.
  std::vector<Gesture> Stroke(std::initializer_list<Vector2> offsets) {
    Vector2 position(200, 400);
    Inject::TouchDown(0, position);
    Step();
    for (const Vector2& offset : offsets) {
      // The offsets add up, and each gets a step of its own so that the handler sees the finger at
      // every stop.
      Inject::TouchMove(0, position += offset);
      Step();
    }
    Inject::TouchUp(0, position);
    Step();
    // Hands over the gestures and leaves the list empty for the next stroke.
    return std::exchange(_heard, {});
  }
  std::vector<Gesture> Press(Key key) {
    Inject::KeyPress(key);
    Step(2);
    return std::exchange(_heard, {});
  }
  static int MoveCount() { return Resources::Load<Common::IntVariable>("runner/RunnerMoveCount")->Value(); }

  Handle<TevoInputHandler> Handler;

 private:
  std::vector<Gesture> _heard;
};

TEST_F(Gestures, AFingerSwipesOnceAsSoonAsItHasGoneFarEnough) {
  // The first move totals 20, which is too little. The second reaches 40 and gives Left at once,
  // and the 300 upwards that follow count for nothing because this finger has already swiped.
  EXPECT_THAT(Stroke({{-20, 0}, {-20, 10}, {0, 300}}), ElementsAre(Left));
  EXPECT_THAT(Stroke({{40, -10}}), ElementsAre(Right));
  // With equal offsets on both axes the vertical one wins.
  EXPECT_THAT(Stroke({{50, 50}}), ElementsAre(Up));
  EXPECT_THAT(Stroke({{-50, -50}}), ElementsAre(Down));
  // A move of 30 is still a tap, while 40 was a swipe.
  EXPECT_THAT(Stroke({{30, 0}}), ElementsAre(SingleTap, DelayedSingleTap));

  Destroy(Camera::Main());
  // Lets the last tap grow old, or the next would make a double tap with it. Without a main camera
  // even 300 does not count as a swipe.
  StepSeconds(1);
  EXPECT_THAT(Stroke({{300, 0}}), ElementsAre(SingleTap, DelayedSingleTap));
}

TEST_F(Gestures, EverySecondQuickTapIsADoubleTap) {
  int doubleTaps = 0;
  Handler->OnDoubleTap.Add([&] { ++doubleTaps; });
  EXPECT_THAT(Stroke({}), ElementsAre(SingleTap, DelayedSingleTap));
  Step(8);
  EXPECT_THAT(Stroke({}), ElementsAre(SingleTap, DoubleTap));
  // Taps are counted in pairs. The third opens a new pair, so it is no double tap however soon it
  // follows the second.
  EXPECT_THAT(Stroke({}), ElementsAre(SingleTap));
  EXPECT_THAT(Stroke({}), ElementsAre(SingleTap, DoubleTap));
  // Fifteen steps are too long for a pair, whereas the eight above were not.
  Step(15);
  EXPECT_THAT(Stroke({}), ElementsAre(SingleTap, DelayedSingleTap));
  EXPECT_EQ(doubleTaps, 2);
}

TEST_F(Gestures, ATouchThatBeginsOnTheInterfaceIsIgnoredEvenAfterACancelledOne) {
  Inject::TouchDown(0, {0, 0});
  Inject::TouchCancel(0);
  Step(3);
  // The test is true at x = 200, where Stroke puts the finger down, and false after the move to
  // 300. The swipe must still be ignored, so the place where a touch begins decides.
  Input::SetInterfaceTest([](int) { return Input::Touches().front().Position.x == 200; });
  EXPECT_THAT(Stroke({{100, 0}}), IsEmpty());
}

TEST_F(Gestures, KeysGiveTheSameGestures) {
  for (const auto& [key, gesture] : {std::pair{Key::Up, Up},
                                     {Key::Down, Down},
                                     {Key::Left, Left},
                                     {Key::Right, Right},
                                     {Key('W'), Up},
                                     {Key('S'), Down},
                                     {Key('A'), Left},
                                     {Key('D'), Right}}) {
    EXPECT_THAT(Press(key), ElementsAre(gesture));
  }
  // The first press opens the pair and its gestures are dropped; the second completes it.
  Press(Key::Space);
  EXPECT_THAT(Press(Key::Space), ElementsAre(SingleTap, DoubleTap));
  Handler->SetEnabled(false);
  EXPECT_THAT(Press(Key::Up), IsEmpty());
}

TEST_F(Gestures, ActInTheFirstFixedStepAndKeysOfOneFrameKeepTheirOrder) {
  Run();
  Vector3 before = Motor->WorldBodyCenterPosition();
  Inject::TouchDown(0, {200, 400});
  // The finger goes down and comes up 200 further on before a single step, so the whole swipe has
  // to be found in one frame.
  Inject::TouchUp(0, {400, 400});
  Step();
  EXPECT_GT(Motor->WorldBodyCenterPosition().x, before.x);

  StepSeconds(1);
  std::vector<Gesture> heard;
  Handler->OnSwipe.Add([&](Gesture gesture) { heard.push_back(gesture); });
  before = Motor->WorldBodyCenterPosition();
  Inject::KeyPress(Key::Left);
  Inject::KeyPress(Key::Up);
  Step();
  EXPECT_THAT(heard, ElementsAre(Left, Up));
  EXPECT_LT(Motor->WorldBodyCenterPosition().x, before.x);
  EXPECT_GT(Motor->WorldBodyCenterPosition().y, before.y);
}

TEST_F(Gestures, AnExclusiveGestureSilencesAllOthers) {
  int changes = 0;
  TevoInput::Instance()->OnExclusiveInputChanged.Add([&] { ++changes; });
  TevoInput::Instance()->SetExclusiveInput(Left);
  EXPECT_THAT(Stroke({{100, 0}}), IsEmpty());
  EXPECT_THAT(Stroke({}), IsEmpty());
  EXPECT_THAT(Press(Key::Up), IsEmpty());
  EXPECT_THAT(Stroke({{-100, 0}}), ElementsAre(Left));
  TevoInput::Instance()->SetExclusiveInput({});
  EXPECT_THAT(Press(Key::Up), ElementsAre(Up));
  // One change for setting the exclusive gesture and one for lifting it; the ignored strokes
  // between them raise none.
  EXPECT_EQ(changes, 2);
}

TEST_F(Gestures, ARefusedGestureWaitsHalfASecondForItsTurn) {
  // A step is 0.02 seconds, so half a second is 25 steps. A second swipe early in the jump runs
  // out before he lands, and one made later is still waiting and becomes a second jump.
  for (const auto& [stepsIntoJump, jumpCount] : {std::pair{5, 1}, {25, 2}}) {
    Run();
    const int movesBefore = MoveCount();
    Press(Key::Up);
    Step(stepsIntoJump);
    Press(Key::Up);
    StepSeconds(2);
    EXPECT_EQ(std::count(Moves.begin(), Moves.end(), "jump"), jumpCount);
    EXPECT_EQ(MoveCount() - movesBefore, jumpCount);
  }
}

TEST_F(Gestures, ARefusedDoubleTapGoesToItsChannelOnceAndAPauseDropsEverything) {
  int doubleTaps = 0;
  Resources::Load<Common::EventChannel>("runner/RunnerDoubleTapped")->AddListener([&] { ++doubleTaps; });
  Run();
  Press(Key::Space);
  Press(Key::Space);
  Step(10);
  // The steps before this give a repeated announcement time to show itself.
  EXPECT_EQ(doubleTaps, 1);

  Resources::Load<Common::BoolVariable>("runner/RunPaused")->SetValue(true);
  Press(Key::Left);
  EXPECT_THAT(Moves, IsEmpty());
}

struct CameraDriver : Component {
  // The late frame comes after the runner has moved, so the camera follows his newest position.
  void HandleLateFrame() override { GetComponent<RunnerCameraController>()->UpdateCamera(); }
};

class FollowCamera : public RunnerTest {
 protected:
  FollowCamera() {
    Restart("runner/FilmedRunner");
    Eye = Camera::Main()->Owner();
    Eye->AddComponent<CameraDriver>();
    Run();
    StepSeconds(2);
  }
  SceneObject* Zone(const std::string& fields) {
    SceneObject* zone = MakeObject(R"({"components": [{"type": "CameraZone", "size": [1, 2, 100], )" + fields + "}]}");
    // The step lets physics notice that he is inside the new zone.
    Step();
    return zone;
  }

  Handle<SceneObject> Eye;
};

TEST_F(FollowCamera, LooksOverHisShoulderAndFollowsThreeQuartersOfALaneChange) {
  Swipe(Right);
  StepSeconds(2);
  EXPECT_EQ(Eye->Parent(), nullptr);
  // His lane is at 20 and the camera goes three quarters of the way, to 15. It keeps 37 behind him
  // at a height of 27.5.
  EXPECT_LT(glm::distance(Eye->Position(), Vector3(15, 27.5f, Feet().z - 37)), 0.01);
  EXPECT_LT(Angle(Eye->Forward(), Vector3(0, -9.6f, 50)), 0.1);
}

TEST_F(FollowCamera, SitsOutAJumpButKeepsHimInThePictureOverARoofAndOffIt) {
  Swipe(Up);
  Step(20);
  EXPECT_NEAR(Eye->Position().y, 27.5, 0.01);

  const float ramp = Feet().z + 100;
  PlaceRamp(0, ramp);
  // Three wagons in a row behind the ramp form one long roof, so that the camera has time to rise
  // fully before he runs off the end.
  for (int i = 0; i < 3; ++i) Place(Wagon, 0, ramp + 56.25f + i * 67.5f);
  float highest = 0;
  for (int i = 0; i < 300; ++i) {
    Step();
    highest = std::max(highest, Eye->Position().y);
    const float feetOnScreen = Camera::Main()->WorldToViewportPoint(Feet()).y;
    // An assertion in each step catches a brief loss of the picture, which a check at the end
    // would miss.
    ASSERT_THAT(feetOnScreen, AllOf(Gt(0), Lt(0.6f))) << i;
  }
  EXPECT_NEAR(highest, 55.5, 0.1);
  EXPECT_NEAR(Eye->Position().y, 27.5, 0.1);
}

TEST_F(FollowCamera, TakesANewMiddleLaneWhenHeIsFarFromTheOld) {
  auto* controller = Eye->GetComponent<RunnerCameraController>();
  for (const auto& [x, middle] : {std::pair{40.f, 20.f}, {-40.f, -20.f}, {35.f, 0.f}, {-35.f, -20.f}}) {
    controller->ResetPosition();
    // A hundred updates bring the camera to rest. At x = 40 with the middle lane at 20 it ends at
    // 20 + 0.75 * 20 = 35.
    for (int i = 0; i < 100; ++i) controller->UpdateCamera({x, 0, 0});
    EXPECT_NEAR(Eye->Position().x, middle + 0.75f * (x - middle), 0.01) << x;
  }
}

TEST_F(FollowCamera, KeepsItsPlaceBehindHimThroughAPortal) {
  auto* controller = Eye->GetComponent<RunnerCameraController>();
  // The entrance has to be read before the teleport, since the camera works out its own shift from
  // where he went in.
  const Vector3 entrance = Motor->WorldBodyCenterPosition(), way(20, 0, 500);
  const Vector3 expected = Eye->Position() + way;
  Motor->Teleport(Feet() + way);
  controller->MoveThroughPortal(entrance);
  EXPECT_LT(glm::distance(Eye->Position(), expected), 0.01);

  // His new lane is its middle one now, so it does not swing back.
  for (int i = 0; i < 20; ++i) controller->UpdateCamera();
  EXPECT_NEAR(Eye->Position().x, expected.x, 0.01);
}

TEST_F(FollowCamera, TheLowestZoneCapsItUntilThatIsGone) {
  SceneObject* low = Zone(R"("topOffsetY": 13)");
  Zone(R"("topOffsetY": 8)");
  StepSeconds(2);
  // Both heights in this test fit a zone top of 28 less the offset: 28 - 13 = 15 while the lower
  // zone is there, and 28 - 8 = 20 without it.
  EXPECT_NEAR(Eye->Position().y, 15, 0.01);

  // He enters both a second time, without having left.
  Motor->SetColliderEnable(false);
  Step();
  Motor->SetColliderEnable(true);
  Step();
  low->SetActive(false);
  StepSeconds(2);
  EXPECT_NEAR(Eye->Position().y, 20, 0.01);

  Zone(R"("stopsCamera": true)");
  const Vector3 stopped = Eye->Position();
  Step(10);
  EXPECT_EQ(Eye->Position(), stopped);
}

TEST_F(FollowCamera, AZoneCapsItOnlyWhileHeIsInside) {
  MakeObject(Format(R"({{"position": [0, 0, {0}], "components": [
    {{"type": "CameraZone", "size": [3, 2, 12], "topOffsetY": 13}}]}})",
                    Feet().z + 50));
  float lowest = Infinity;
  for (int i = 0; i < 400; ++i) {
    Step();
    lowest = std::min(lowest, Eye->Position().y);
  }
  // The lowest height shows that the cap took hold, and the final one that it was lifted again
  // behind the zone.
  EXPECT_NEAR(lowest, 15, 0.1);
  EXPECT_NEAR(Eye->Position().y, 27.5, 0.01);
}

TEST_F(FollowCamera, ItsRayAZoneAndAProximityWallMarkWhereTheyAre) {
  SceneObject* zone = Zone(R"("topOffsetY": 8)");
  // The wall stands at 9000, far out of the runner's way, because it is here just to be drawn.
  SceneObject* wall = MakeObject(R"({"position": [0, 0, 9000], "components": ["ProximityTrigger"]})");
  std::vector<Marker> drawn;
  const auto listener = Markers::OnDrawn().Add([&](const Marker& marker) { drawn.push_back(marker); });
  Step();
  ASSERT_EQ(drawn.size(), 1u);
  EXPECT_EQ(drawn[0].To, Eye->Position() + Axis::Up);

  for (const SceneObject* marked : {zone, wall}) {
    marked->GetComponent<IMarked>()->DrawMarkers(true);
    const Bounds volume = marked->GetComponent<Collider>()->WorldBounds();
    EXPECT_EQ(std::pair(drawn.back().From, drawn.back().To), std::pair(volume.Min(), volume.Max()));
  }
  // The listener refers to the local list, so it must be gone before the test ends.
  Markers::OnDrawn().Remove(listener);
}

}  // namespace
}  // namespace Tevo::RunnerCore
