/*
 * Checks how the engine's loop hands out time: fixed steps against the scaled clock, the frame
 * rate of a real-time run, hurried frames, and the work that still runs while paused or closing.
 * Small components and modules count what they are called for, and the tests compare the counts
 * with the time that passed. Stepped tests give each frame its length through Step; the others
 * restart the engine unstepped and need something inside the loop that asks it to quit.
 */
#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "platform/input/Input.h"
#include "platform/loop/Application.h"
#include "platform/loop/Hurry.h"
#include "platform/loop/Module.h"
#include "platform/objects/Component.h"
#include "platform/tasks/Workers.h"

namespace Platform {
namespace {

struct StepCounter : Component {
  void HandleFixedStep() override {
    ++Steps;
    // Inside a fixed step both deltas describe that step. At half speed 25 steps of 0.02 scaled
    // seconds cover one real second, so each adds 0.04 to Real.
    Scaled += Time::DeltaTime();
    Real += Time::UnscaledDeltaTime();
  }
  void HandleFrame() override { LastFrameDelta = Time::DeltaTime(); }
  int Steps = 0;
  double Scaled = 0, Real = 0, LastFrameDelta = 0;
};

using FrameLoop = Harness::EngineTest;

TEST_F(FrameLoop, FixedStepsFollowTheScaledClockAtAnyFrameRate) {
  const struct {
    const char* Name;
    int Frames;
    double FrameSeconds;
    float Scale;
    int Steps;
    double RealSeconds;
  } rows[] = {
      {"20 frames a second", 20, 1.0 / 20, 1, 50, 1},    {"120 frames a second", 120, 1.0 / 120, 1, 50, 1},
      {"half speed", 60, 1.0 / 60, 0.5f, 25, 1},         {"stopped", 60, 1.0 / 60, 0, 0, 0},
      {"a long frame is cut", 1, 2.5, 1, 17, 17 * 0.02},
  };
  for (const auto& row : rows) {
    SCOPED_TRACE(row.Name);
    RestartEngine();
    const auto* counter = SceneObject::Create()->AddComponent<StepCounter>();
    Time::SetTimeScale(row.Scale);
    // The counts below rest on steps of 0.02 seconds even after a length of zero was asked for.
    Time::SetFixedStep(0);
    Step(row.Frames, row.FrameSeconds);
    // This has to be read before the empty frame below, which overwrites it with zero. The frame
    // of 2.5 seconds is reported in full here, although only 17 fixed steps, or 0.34 seconds, are
    // run for it.
    EXPECT_NEAR(counter->LastFrameDelta, row.FrameSeconds * row.Scale, 1e-6);
    Step(1, 0);  // Nothing is left over for the next frame.
    EXPECT_EQ(counter->Steps, row.Steps);
    EXPECT_NEAR(counter->Scaled, row.Steps * 0.02, 1e-5);
    EXPECT_NEAR(counter->Real, row.RealSeconds, 1e-5);
  }
}

TEST_F(FrameLoop, ATimeScaleActsFromTheNextFrame) {
  struct Freezer : Component {
    void HandleFixedStep() override { Time::SetTimeScale(0); }
  };
  SceneObject* object = SceneObject::Create();
  object->AddComponent<Freezer>();
  const auto* counter = object->AddComponent<StepCounter>();
  // The first frame is three steps long and runs them all, although the first step already sets
  // the scale to zero. The second frame then adds none.
  Step(2, 3 * FrameSeconds);
  EXPECT_EQ(counter->Steps, 3);
}

TEST_F(FrameLoop, ARealTimeRunKeepsToItsFrameRateAndEndsOnRequest) {
  struct Quitter : Component {
    void HandleFrame() override {
      if (Time::FrameNumber() == 5) Application::Current().Quit(3);
    }
  };
  RestartEngine({.IsStepped = false});
  Application::Current().TargetFrameRate = 100;
  SceneObject::Create()->AddComponent<Quitter>();
  Engine().Run();
  EXPECT_EQ(Time::FrameNumber(), 5);
  // Five frames at 100 a second take 0.05 seconds; a millisecond is left for inaccuracy.
  EXPECT_GE(Time::UnscaledNow(), 0.049);
  EXPECT_EQ(Application::Current().ExitCode(), 3);
}

TEST_F(FrameLoop, HurriedFramesIgnoreTheFrameRateAndAreNotAllDrawn) {
  constexpr int HurriedFrames = 50;
  struct Loader : Module {
    void RunPhase(FramePhase phase) override {
      Pictures += phase == FramePhase::Draw;
      if (phase != FramePhase::Input) return;
      Time::FrameNumber() < HurriedFrames ? HurryNextFrame() : Application::Current().Quit();
    }
    int Pictures = 0;
  };
  RestartEngine({.IsStepped = false});
  Application::Current().TargetFrameRate = 2;  // At which every frame would be due for a picture.
  const Loader& loader = ModuleOf<Loader>();
  const double start = Time::RealTime();
  Engine().Run();
  const double seconds = Time::RealTime() - start;
  EXPECT_GT(loader.Pictures, 0);
  // Drawing is held to about 30 pictures a second of real time, with two more allowed for the
  // start and the end.
  EXPECT_LE(loader.Pictures, 2 + 30 * seconds);
  // At two frames a second the 50 frames would take 25 seconds.
  EXPECT_LT(seconds, HurriedFrames / 2);
}

Task<> SaveInSteps(std::string* story) {
  for (int step = 0; step < 3; ++step) {
    // Each round needs both a worker and another frame, so the word is written only if the loop
    // keeps turning for three rounds.
    const Future<void> written = RunOnWorker([] {});
    co_await written;
    co_await NextFrame();
  }
  *story += "saved ";
}

TEST_F(FrameLoop, VitalWorkGoesOnInAMinimisedWindowAndClosingIsToldAsOnAPhone) {
  RestartEngine({.IsStepped = false});
  std::string story;
  Application& application = Application::Current();
  application.SetPaused(true);
  const Future<void> save = Start(SaveInSteps(&story));
  application.MarkAsVital(save);
  // The source is polled by the loop even while paused, so it can end the run once the save is
  // done. The limit of 60 seconds keeps a save that hangs from hanging the test.
  Input::AddSource([&, end = Time::RealTime() + 60] {
    if (save.IsDone() || Time::RealTime() > end) application.Quit();
  });
  Engine().Run();
  EXPECT_EQ(std::exchange(story, ""), "saved ");
  // The game's clock stood still although frames went on for the save.
  EXPECT_EQ(Time::Now(), 0);

  // Resuming comes before the callbacks are added, so that this change of pause is not written
  // into the story.
  application.SetPaused(false);
  application.OnFocusChanged.Add([&](bool) { story += "focus "; });
  application.OnPauseChanged.Add([&](bool) { story += "pause "; });
  application.OnQuit.Add([&] {
    story += "quit ";
    // Work marked as vital only now, during quitting, must still be finished before the engine
    // goes.
    application.MarkAsVital(Start(SaveInSteps(&story)));
  });
  application.Close();
  RestartEngine();
  EXPECT_EQ(story, "focus pause quit saved ");
}

}  // namespace
}  // namespace Platform
