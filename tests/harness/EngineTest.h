#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <optional>

#include "harness/ConsoleRecorder.h"
#include "platform/loop/Engine.h"
#include "platform/tasks/Task.h"

namespace Harness {

/// A fresh engine whose frames the test steps. An error line that the test did not take fails it.
class EngineTest : public testing::Test {
 protected:
  /// One fixed step, so that a frame holds exactly one.
  static constexpr double FrameSeconds = 0.02;

  explicit EngineTest(const Platform::EngineOptions& options = {});
  ~EngineTest() override;
  /// Ends the test's engine while the members of its fixture still live: quitting saves, and ends a run.
  void TearDown() override { RestartEngine(); }

  void Step(int frames = 1, double frameSeconds = FrameSeconds);
  void StepSeconds(double seconds);
  /// Steps until the condition holds; false when it does not within the limit.
  [[nodiscard]] bool StepUntil(const std::function<bool()>& condition, int mostFrames = 1000);

  /// Starts a task, steps until it ends, and returns its value or throws its error.
  template <class T>
  T Await(Platform::Task<T> task, int mostFrames = 1000) {
    return Await(Platform::StartAwaited(std::move(task)), mostFrames);
  }
  template <class T>
  T Await(const Platform::Future<T>& future, int mostFrames = 1000) {
    EXPECT_TRUE(StepUntil([&] { return future.IsDone(); }, mostFrames)) << "The awaited work has not ended.";
    return future.Result();
  }

  /// Ends the engine and starts another, as a second start of the program would.
  void RestartEngine(const Platform::EngineOptions& options = {});
  Platform::Engine& Engine() { return *_engine; }

  /// `EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("…")));`
  ConsoleRecorder Lines;

 private:
  std::optional<Platform::Engine> _engine;
};

}  // namespace Harness
