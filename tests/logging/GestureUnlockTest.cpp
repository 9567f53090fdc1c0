#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "logging/LoggingTypes.h"
#include "logging/viewer/GestureUnlock.h"
#include "platform/input/Input.h"
#include "platform/objects/SceneObject.h"
#include "platform/rendering/Screen.h"

namespace Tevo::Components::Logging {
namespace {

class GestureUnlockTest : public Harness::EngineTest {
 protected:
  GestureUnlockTest() {
    RegisterLoggingTypes();
    Screen::SetSize(1000, 1000);
  }

  /// Holds the finger at the end for some frames.
  void SwipeAlongTheBottom() {
    Input::Inject::TouchDown(0, {100, 100});
    Step();
    Input::Inject::TouchMove(0, {900, 100});
    Step(3);
    Input::Inject::TouchUp(0, {900, 100});
    Step();
  }
};

TEST_F(GestureUnlockTest, CanBeDrawnAgainAfterAListenerHasFailed) {
  int unlocks = 0;
  SceneObject::Create("Lock")->AddComponent<GestureUnlock>([&](GestureUnlock& lock) {
    lock.Gesture = {{.1f, .1f}, {.9f, .1f}};
    lock.OnUnlock.Add([&] {
      if (++unlocks == 1) throw Error("no viewer");
    });
  });
  for (int swipe = 0; swipe < 3; ++swipe) SwipeAlongTheBottom();
  EXPECT_EQ(unlocks, 2) << "It switches itself off after the first success.";
  EXPECT_THAT(Lines.TakeErrors(), testing::ElementsAre(testing::HasSubstr("no viewer")));
}

}  // namespace
}  // namespace Tevo::Components::Logging
