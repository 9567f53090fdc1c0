#include <gmock/gmock.h>

#include <random>

#include "core/scene/Layers.h"
#include "harness/EngineTest.h"
#include "harness/TrialGame.h"
#include "platform/input/Input.h"
#include "platform/physics/Queries.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/Screen.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;

/// Watches every frame of the bot's runs, in windows of several shapes.
class WatchedRunTest : public Harness::EngineTest, public WithParamInterface<std::pair<int, int>> {
 protected:
  static constexpr int FramesPerSecond = 60;

  WatchedRunTest() {
    Screen::SetSize(GetParam().first, GetParam().second);
    Step();
  }

  void WatchFrame() {
    const bool wasRunning = Game->Phase() == TrialPhase::Running;
    const SceneObject& eye = *Camera::Main()->Owner();
    const float heightBefore = eye.Position().y;
    Step(1, 1.0 / FramesPerSecond);
    SCOPED_TRACE(Format("at {0}", Game->Distance()));
    if (wasRunning) {
      ASSERT_NEAR(eye.Position().y, heightBefore, 4) << "The camera jolts.";
    }

    std::array<Handle<Collider>, 1> touched;
    ASSERT_EQ(Physics::OverlapSphere(eye.Position(), 3, touched, Layers::Environment.Mask()), 0);
    const Vector3 feet = Game->Runner().DrawnPosition();
    ASSERT_GT(feet.y, -1);
    ASSERT_LT(std::abs(feet.x), 25);
    for (const float height : {0, 12}) {
      const Vector3 seen = Camera::Main()->WorldToViewportPoint(feet + Axis::Up * height);
      ASSERT_THAT((std::array{seen.x, seen.y}), Each(AllOf(Gt(0.04), Lt(0.96))));
    }
  }

  Harness::TrialGame Game{Engine(), "Demo", static_cast<std::uint64_t>(GetParam().first)};
};

TEST_P(WatchedRunTest, TheCameraShowsAllOfHimAndTouchesNothing) {
  for (int frame = 0; frame < 3 * 60 * FramesPerSecond; ++frame) ASSERT_NO_FATAL_FAILURE(WatchFrame());
  EXPECT_GT(Game->Metres(), 2500);
}

TEST_P(WatchedRunTest, WithAChildAtTheKeysHeRunsOnOrCrashesButNeverSticks) {
  using enum Platform::Key;
  int crashes = 0;
  Game->OnCrash.Add([&] { ++crashes; });
  Game->OnStarted.Add([&] { Game->Runner().AdjustSpeedTarget(crashes % 3 / 2.f); });
  std::mt19937 dice(GetParam().first);
  int stuckFrames = 0;

  for (int frame = 0; frame < 20 * 60 * FramesPerSecond; ++frame) {
    if (dice() % 60 == 0) Input::Inject::KeyPress(std::array{Left, Right, Up, Down}[dice() % 4]);
    const float before = Game->Distance();
    ASSERT_NO_FATAL_FAILURE(WatchFrame());
    stuckFrames = Game->Phase() == TrialPhase::Running && Game->Distance() < before + 0.5f ? stuckFrames + 1 : 0;
    ASSERT_LT(stuckFrames, FramesPerSecond / 2) << "at " << before;
  }
  EXPECT_GT(crashes, 20);
}

INSTANTIATE_TEST_SUITE_P(Window, WatchedRunTest,
                         Values(std::pair(540, 960), std::pair(300, 1000), std::pair(1920, 800)),
                         [](const auto& info) { return Format("{0}x{1}", info.param.first, info.param.second); });

}  // namespace
}  // namespace Tevo::Vaskor
