/*
 * Handles the map as a player would, with injected touches, hovering and scrolling, and reads the
 * result from the camera rig, the focused city and the popup. Places are in pixels on a screen 540
 * wide. Input takes effect as frames are stepped, so the helpers and tests step between gestures.
 */
#include "harness/game/MapTest.h"
#include "platform/maths/Scalar.h"
#include "screens/worldmap/config/MapCityDataEventVariable.h"

namespace Tevo::Vaskor {
namespace {

using namespace Input::Inject;

const Vector2 MiddleOfScreen(270, 480), OpenSky(270, 860);

class MapHandling : public MapTest {
 protected:
  /// In ten frames. The finger stays down.
  void Pull(int finger, Vector2 from, Vector2 way) {
    // Starts at a tenth of the way, because the caller's TouchDown has already put the finger at
    // the start. The last move lands on from + way, where the caller then lifts it.
    for (int frame = 1; frame <= 10; ++frame) {
      TouchMove(finger, from + way * (frame / 10.f));
      Step(1, 1 / 60.);
    }
  }
  void Tap(Vector2 place) {
    // Down and up come without a frame between them, the shortest possible tap.
    TouchDown(0, place);
    TouchUp(0, place);
    Step(3);
  }
  // DeltaAngle gives a signed angle, so a rotation of 326.1 reads as -33.9.
  static float Tilt() { return DeltaAngle(0, Rig().CurrentRotation().x); }
  static float Turn() { return Rig().CurrentRotation().y; }
  static std::string Focused() {
    const auto& city = Named<MapCityDataEventVariable>("FocusedCity")->Value();
    return city ? city->ID : "";
  }
};

TEST_F(MapHandling, TheGlobeFollowsAFingerSpinsOnAndZooms) {
  ASSERT_TRUE(StartsOnTheMap());
  EXPECT_LT(glm::distance(OnScreen("sydney"), MiddleOfScreen), 1);
  EXPECT_NEAR(Tilt(), -33.9, .01);
  EXPECT_EQ(Rig().CurrentFOV(), 35);
  EXPECT_TRUE(Player().Reads("CityPopup/CityName", "Sydney"));

  const Vector2 grip = MiddleOfScreen + Vector2(0, 20), way(40, -30);
  TouchDown(0, grip);
  Step();
  Pull(0, grip, way);
  // The finger rests for three frames before it lifts, and the globe then stays put. The next drag
  // is let go right after its last move, and the globe spins on.
  Step(3);
  EXPECT_LT(glm::distance(OnScreen("sydney") - MiddleOfScreen, way), 12) << "The ground keeps up with the finger.";
  TouchUp(0, grip + way);
  const float heldStill = Turn();
  EXPECT_TRUE(Player().SeesNo("CityPopup/Card"));
  EXPECT_EQ(Turn(), heldStill);
  EXPECT_EQ(Focused(), "") << "A drag from a city is no tap.";

  TouchDown(0, OpenSky);
  Step();
  Pull(0, OpenSky, {-100, -780});
  TouchUp(0, OpenSky + Vector2(-100, -780));
  const float letGo = Turn();
  StepSeconds(3);
  EXPECT_NEAR(Tilt(), 60, .01);
  EXPECT_LT(DeltaAngle(letGo, Turn()), -5) << "It spins on.";
  const float atRest = Turn();
  Step(5);
  EXPECT_EQ(Turn(), atRest);

  TouchDown(0, {250, 480});
  TouchDown(1, {290, 480});
  Step(2);
  // The gap between the fingers grows from 40 to 140, which zooms in and must not turn the globe.
  Pull(1, {290, 480}, {100, 0});
  EXPECT_NEAR(Rig().CurrentFOV(), 25, 1.1);
  EXPECT_EQ(Turn(), atRest);
  ReleaseAll();
  Step(2);
  Hover(MiddleOfScreen);
  Scroll({0, -100});
  Step(3);
  EXPECT_EQ(Rig().CurrentFOV(), 62);
}

TEST_F(MapHandling, ATapTurnsToWhatLiesUnderItUntilAFingerStopsTheTurn) {
  ASSERT_TRUE(StartsOnTheMap());
  // London is on the far side, behind the sea.
  Tap(OnScreen("london"));
  EXPECT_EQ(Focused(), "");

  ASSERT_TRUE(LooksAt("london"));
  // London sits .205 of the width left of the middle, at 540 * .295 = 159.3.
  EXPECT_NEAR(OnScreen("london").x, 540 * (.5 - .205), 1) << "The list pushes the globe aside.";
  ASSERT_TRUE(Player().Presses("ListToggle"));
  StepSeconds(1);
  Tap(OnScreen("reykjavik"));
  EXPECT_EQ(Focused(), "reykjavik");
  StepSeconds(.32);
  // Reykjavik lies north of 60 degrees, but the tilt stops at 60, as it did after the long drag in
  // the test above.
  EXPECT_NEAR(Tilt(), 60, .01);
  EXPECT_TRUE(Player().Reads("CityPopup/CityName", "Reykjavik"));
  Tap(OpenSky);
  StepSeconds(1);
  EXPECT_TRUE(Player().SeesNo("CityPopup/Card")) << "The sky has clicked the city of the tap before.";

  // To the far side takes the longest, and zooms out on the way.
  ASSERT_TRUE(Player().Presses("FeaturedCity"));
  // The turn is still under way here, so the tap on the sky has something to stop. The popup must
  // then stay away, since the city was never reached.
  StepSeconds(.66);
  EXPECT_GT(Rig().CurrentFOV(), 50);
  Tap(OpenSky);
  const float stopped = Turn();
  StepSeconds(1.5);
  EXPECT_EQ(Turn(), stopped);
  EXPECT_TRUE(Player().SeesNo("CityPopup/Card"));
}

}  // namespace
}  // namespace Tevo::Vaskor
