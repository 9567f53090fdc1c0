/*
 * Runs the frames on the main thread and carries the modules from their making to their end.
 * StepFrame advances the clocks and then takes input, fixed steps, callbacks, waiting work,
 * layout, drawing and audio in a set order; Run calls it in real time and decides on pauses and
 * pace. Quit notifies in two stages with a bounded wait for vital work between them, and the
 * destructor goes through it before taking anything down.
 */
#include "platform/loop/Engine.h"

#include <algorithm>
#include <chrono>
#include <thread>
#include <utility>

#include "platform/PlatformTypes.h"
#include "platform/loop/Application.h"
#include "platform/loop/Hurry.h"
#include "platform/loop/Time.h"
#include "platform/objects/World.h"
#include "platform/tasks/MainThread.h"
#include "platform/tasks/Scheduler.h"
#include "platform/tasks/WorkerPool.h"

namespace Platform {

namespace {

constexpr double PausedPollSeconds = 0.05;
constexpr auto VitalWorkPoll = std::chrono::milliseconds(2);
constexpr auto LongestWaitAtQuit = std::chrono::seconds(4);
/// Keeps a hurry that only waits, for a worker or the network, from taking a whole core.
constexpr double SecondsBetweenHurriedFrames = 0.001;
constexpr double SecondsBetweenHurriedPictures = 1.0 / 30;

struct Pace : Module {
  bool IsHurried = false;
  bool SkipsDrawing = false;
};

/// A frame of no length in which only waiting work moves.
void StepWork() {
  // Raises the frame number but adds nothing to the scaled or unscaled time.
  FrameClock::BeginFrame(0);
  ModuleOf<MainQueue>().RunPhase(FramePhase::Input);
  ModuleOf<Scheduler>().Resume(Wait::Moment::AfterFrameCallbacks);
  ModuleOf<WorkerPool>().DeliverResults();
  ModuleOf<MainQueue>().RunDueCalls();
  ModuleOf<Scheduler>().Resume(Wait::Moment::EndOfFrame);
  std::this_thread::sleep_for(VitalWorkPoll);
}

void SleepUntil(double realTime) {
  // A time that has passed gives a negative duration, for which sleep_for returns at once.
  std::this_thread::sleep_for(std::chrono::duration<double>(realTime - Time::RealTime()));
}

}  // namespace

void HurryNextFrame() { ModuleOf<Pace>().IsHurried = true; }

Engine::Engine(const EngineOptions& options) {
  MainThread::Claim();
  RegisterPlatformTypes();
  FrameClock::Reset(options.IsStepped);
  // Made first so that they end last: other modules use them in their destructors.
  ModuleOf<Application>();
  ModuleOf<MainQueue>();
  ModuleOf<WorkerPool>().SetWorkerCount(options.WorkerCount);
  ModuleOf<Scheduler>();
  ModuleOf<World>();
}

Engine::~Engine() {
  Quit();
  ModuleOf<WorkerPool>().FinishAll();
  ModuleOf<Scheduler>().StopAll();
  ModuleOf<World>().DestroyEverything();
  // Stopped and finished a second time, for whatever the destruction of the objects has started.
  ModuleOf<Scheduler>().StopAll();
  ModuleOf<WorkerPool>().FinishAll();
  Modules::EndAll();
  // Cleared only after the modules have ended, so that their destructors still see a quitting
  // application, while the next engine starts afresh.
  Application::_isQuitting = Application::_hasQuit = false;
  FrameClock::Reset(true);
}

void Engine::Quit() {
  // ReportQuit sets this flag, so the destructor's call does nothing after an explicit Quit.
  if (Application::IsQuitting()) return;
  Application& application = Application::Current();
  application.ReportQuit();
  const auto limit = std::chrono::steady_clock::now() + LongestWaitAtQuit;
  while (application.HasVitalWork() && std::chrono::steady_clock::now() < limit) StepWork();
  application.ReportQuitToModules();
}

void Engine::StepFrame(double realSeconds) {
  World& world = ModuleOf<World>();
  Scheduler& scheduler = ModuleOf<Scheduler>();

  FrameClock::BeginFrame(realSeconds);
  // The first frame reports the focus even though it has not changed.
  if (!std::exchange(_hasReportedFocus, true)) Application::Current().ReportFocus();
  Modules::RunPhase(FramePhase::Input);
  world.Run(Pass::Input);

  // Runs not at all in a short frame and several times in a long one.
  while (FrameClock::NextFixedStep()) {
    world.Run(Pass::FixedStep);
    Modules::RunPhase(FramePhase::Physics);
  }

  Modules::RunPhase(FramePhase::Pointers);
  world.Run(Pass::Frame);

  scheduler.Resume(Wait::Moment::AfterFrameCallbacks);
  ModuleOf<WorkerPool>().DeliverResults();
  ModuleOf<MainQueue>().RunDueCalls();
  Modules::RunPhase(FramePhase::Tweens);
  Modules::RunPhase(FramePhase::Animation);

  Modules::RunPhase(FramePhase::Layout);
  world.Run(Pass::LateFrame);
  Modules::RunPhase(FramePhase::Effects);

  Modules::RunPhase(FramePhase::Layout);
  // The exchange clears the flag, so a skip lasts for one frame.
  if (!std::exchange(ModuleOf<Pace>().SkipsDrawing, false)) Modules::RunPhase(FramePhase::Draw);
  Modules::RunPhase(FramePhase::Audio);
  scheduler.Resume(Wait::Moment::EndOfFrame);

  world.FreeDestroyed();
}

void Engine::Run() {
  Application& application = Application::Current();
  double lastFrameStart = Time::RealTime();
  double due = lastFrameStart, lastPicture = lastFrameStart;
  Pace& pace = ModuleOf<Pace>();
  while (!application.IsQuitRequested()) {
    if (application.IsPaused() && !application.RunsInBackground) {
      if (application.HasVitalWork())
        StepWork();
      else
        SleepUntil(Time::RealTime() + PausedPollSeconds);
      // Input goes on during a pause, because the window's events can end the pause or ask to
      // quit.
      Modules::RunPhase(FramePhase::Input);
      // Moves along with the pause, which would otherwise count into the length of the next frame.
      lastFrameStart = Time::RealTime();
      continue;
    }
    if (std::exchange(pace.IsHurried, false)) {
      SleepUntil(lastFrameStart + SecondsBetweenHurriedFrames);
      pace.SkipsDrawing = Time::RealTime() < lastPicture + SecondsBetweenHurriedPictures;
    } else if (application.TargetFrameRate > 0) {
      // Counted from when the last frame was due, so that oversleeping does not add up. A slow frame is not caught up.
      due = std::max(due + 1.0 / application.TargetFrameRate, Time::RealTime());
      // At 50 frames a second and a last due time of 10.00, a loop ready at 10.01 sleeps until
      // 10.02. One ready at 10.05 goes on at once, and 10.05 becomes the new due time.
      SleepUntil(due);
    }
    const double frameStart = Time::RealTime();
    // Read before StepFrame, which clears the flag.
    const bool draws = !pace.SkipsDrawing;
    // Lengths run from start to start, so the sleeps above are part of them.
    StepFrame(frameStart - std::exchange(lastFrameStart, frameStart));
    if (draws) lastPicture = Time::RealTime();
  }
}

}  // namespace Platform
