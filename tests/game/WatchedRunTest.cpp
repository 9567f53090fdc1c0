/*
 * Lets runs play for simulated minutes and checks the picture after each frame. WatchFrame
 * advances the game by one step and then tests the camera and the runner, and both tests call it
 * in a loop. The first leaves the run to the bot alone, and the second adds random keys and starts
 * again after each crash.
 */
#include <gmock/gmock.h>

#include <random>

#include "core/scene/Layers.h"
#include "harness/game/RunTest.h"
#include "platform/input/Input.h"
#include "platform/physics/Queries.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/Screen.h"
#include "run/boosters/BoosterSystem.h"
#include "runner/states/MotorState.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;

/// Watches every frame of the bot's runs, in windows of several shapes.
class WatchedRunTest : public Harness::RunTest, public WithParamInterface<std::pair<int, int>> {
 protected:
  static constexpr int FramesPerSecond = 50;

  void SetUp() override {
    const auto [width, height] = GetParam();
    // The width is also the seed, so each window gets its own run and repeats it every time.
    ASSERT_TRUE(StartsRunning(
        {.Save = Harness::Save::Veteran, .Seed = static_cast<std::uint64_t>(width), .Width = width, .Height = height}));
  }

  void WatchFrame() {
    // Taken before the step, because the height is compared only if the frame began within a run.
    const bool wasPlaying = State() == "Playing";
    const SceneObject& eye = *Camera::Main()->Owner();
    const float heightBefore = eye.Position().y;
    BotStep();
    if (State() == "Idle") return;

    SCOPED_TRACE(Format("at {0}", Distance()));
    if (wasPlaying) {
      ASSERT_NEAR(eye.Position().y, heightBefore, 6) << "The camera jolts.";
    }
    // Room for one is enough: any touch is a failure, and the name is read only then.
    std::array<Handle<Collider>, 1> touched;
    ASSERT_EQ(Physics::OverlapSphere(eye.Position(), 2.5f, touched, Layers::Environment.Mask()), 0)
        << touched[0]->Name();
    const Vector3 feet = Motor().DrawnPosition();
    ASSERT_GT(feet.y, -1);
    ASSERT_LT(std::abs(feet.x), 25);
    // Tests a point at his feet and one 12 above, and both must keep 2% away from each edge of the
    // picture.
    for (const float height : {0, 12}) {
      const Vector3 seen = Camera::Main()->WorldToViewportPoint(feet + Axis::Up * height);
      ASSERT_THAT((std::array{seen.x, seen.y}), Each(AllOf(Gt(0.02), Lt(0.98))));
    }
  }
};

TEST_P(WatchedRunTest, TheCameraShowsAllOfHimAndTouchesNothing) {
  for (int tier = 0; tier < 3; ++tier) Named<BoosterSystem>("BoosterSystem")->UseHeadstart();
  // 12,000 frames, or four minutes. The macro is needed because a failed ASSERT in WatchFrame
  // leaves only that function.
  for (int frame = 0; frame < 4 * 60 * FramesPerSecond; ++frame) ASSERT_NO_FATAL_FAILURE(WatchFrame());
  EXPECT_GT(Distance(), 25'000);
}

TEST_P(WatchedRunTest, WithAChildAtTheKeysHeRunsOnOrCrashesButNeverSticks) {
  using enum Platform::Key;
  int crashes = 0;
  Stumble().OnKilled.Add([&] { ++crashes; });

  std::mt19937 dice(GetParam().first);
  int stuckFrames = 0;
  for (int frame = 0; frame < 20 * 60 * FramesPerSecond; ++frame) {
    if (State() == "Idle") {
      ASSERT_TRUE(RunsAgain());
      // Goes through 0, 0.5 and 1 as crashes add up, so the runs differ in speed.
      Motor().AdjustSpeedTarget(crashes % 3 / 2.f);
    }
    if (!Motor().CanAccelerateForward()) Input::Inject::KeyPress(Space);  // A pad holds him until a tap.
    // One frame in 50 on average, so about one key a second.
    if (dice() % 50 == 0) Input::Inject::KeyPress(std::array{Left, Right, Up, Down}[dice() % 4]);
    const float before = Distance();
    ASSERT_NO_FATAL_FAILURE(WatchFrame());
    // Counts frames in a row that gain less than 0.5 while he is alive and running. Any other
    // frame sets it back to zero, and 25 in a row fail the test.
    stuckFrames = State() == "Playing" && Stumble().IsAlive() && Distance() < before + 0.5f ? stuckFrames + 1 : 0;
    ASSERT_LT(stuckFrames, FramesPerSecond / 2) << "at " << before;
  }
  // Without enough crashes the restarts would hardly have been tried.
  EXPECT_GT(crashes, 20);
}

INSTANTIATE_TEST_SUITE_P(Window, WatchedRunTest,
                         Values(std::pair(540, 960), std::pair(300, 1000), std::pair(1920, 800)),
                         [](const auto& info) { return Format("{0}x{1}", info.param.first, info.param.second); });

}  // namespace
}  // namespace Tevo::Vaskor
