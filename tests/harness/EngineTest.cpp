/*
 * Owns a test's engine: replaces it on demand, steps it frame by frame, and finally turns error
 * lines nobody took into failures.
 */
#include "harness/EngineTest.h"

#include <cmath>

#include "harness/PromptAnswers.h"
#include "platform/loop/Module.h"

namespace Harness {

EngineTest::EngineTest(const Platform::EngineOptions& options) { RestartEngine(options); }

EngineTest::~EngineTest() {
  // The engine ends first, so that errors it prints while shutting down are counted too.
  _engine.reset();
  for (const std::string& line : Lines.TakeErrors()) ADD_FAILURE() << "Unexpected error line: " << line;
}

void EngineTest::RestartEngine(const Platform::EngineOptions& options) {
  _engine.reset();
  Platform::Modules::EndAll();  // Those that a test without an engine has left.
  _engine.emplace(options);
  Platform::ModuleOf<PromptAnswers>();
}

void EngineTest::Step(int frames, double frameSeconds) {
  for (int frame = 0; frame < frames; ++frame) _engine->StepFrame(frameSeconds);
}

// Rounded to whole frames: 0.1 s at 0.02 s a frame makes 5.
void EngineTest::StepSeconds(double seconds) { Step(static_cast<int>(std::lround(seconds / FrameSeconds))); }

bool EngineTest::StepUntil(const std::function<bool()>& condition, int mostFrames) {
  // The condition is asked again after the last frame, so it may come true on that one.
  for (int frame = 0; frame < mostFrames && !condition(); ++frame) Step();
  return condition();
}

}  // namespace Harness
