/*
 * Keeps the clocks in one struct, which BeginFrame advances by a frame's length and NextFixedStep
 * then works off in equal steps. A new scale or step waits in its Next field until BeginFrame
 * takes it over, so that a frame keeps its values throughout.
 */
#include "platform/loop/Time.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cmath>

namespace Platform {

namespace {

constexpr int MostFixedStepsInAFrame = 17;
/// A power of two, so that differences of readings are exact.
constexpr double SteppedReadingMilliseconds = 1.0 / 16;
/// A frame as long as a step holds one step, whichever way float and double round them.
constexpr double Tolerance = 1e-6;

struct Clocks {
  float NextScale = 1;
  float NextStep = 0.02f;
  float Scale = 1;
  float Step = 0.02f;

  std::int64_t Frame = 0;
  double Delta = 0;
  double UnscaledDelta = 0;
  double Now = 0;
  double UnscaledNow = 0;

  double Backlog = 0;  // Scaled time that no fixed step has covered yet.
  int StepsThisFrame = 0;
  bool IsInFixedStep = false;
  double SteppedBudget = 0;
};

Clocks clocks;
// These two are atomic, unlike the clocks, because any thread may call RealTime.
std::atomic<bool> isStepped = true;
std::atomic<double> steppedRealTime = 0;

double SteadySeconds() {
  static const auto start = std::chrono::steady_clock::now();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

}  // namespace

namespace Time {

float DeltaTime() { return clocks.IsInFixedStep ? clocks.Step : static_cast<float>(clocks.Delta); }

float UnscaledDeltaTime() {
  // The scale cannot be 0 here, since NextFixedStep enters no step without a positive one.
  return clocks.IsInFixedStep ? clocks.Step / clocks.Scale : static_cast<float>(clocks.UnscaledDelta);
}

double Now() { return clocks.IsInFixedStep ? clocks.Now - clocks.Backlog : clocks.Now; }
double UnscaledNow() { return clocks.UnscaledNow; }
double RealTime() { return isStepped ? steppedRealTime.load() : SteadySeconds(); }
std::int64_t FrameNumber() { return clocks.Frame; }

float TimeScale() { return clocks.NextScale; }
void SetTimeScale(float scale) { clocks.NextScale = scale > 0 ? scale : 0; }
float FixedStep() { return clocks.NextStep; }

void SetFixedStep(float seconds) {
  if (seconds > 0) clocks.NextStep = seconds;
}

bool IsStepped() { return isStepped; }

double BudgetMilliseconds() {
  // Each stepped reading adds 1/16 ms, so a TimeBudget of 1 ms is spent at its 16th check if
  // nobody else reads the clock.
  return isStepped ? clocks.SteppedBudget += SteppedReadingMilliseconds : SteadySeconds() * 1000;
}

}  // namespace Time

namespace FrameClock {

void Reset(bool stepped) {
  clocks = {};
  isStepped = stepped;
  steppedRealTime = 0;
  // The first call fixes the zero of the steady clock; later resets do not move it.
  SteadySeconds();
}

void BeginFrame(double realSeconds) {
  clocks.Scale = clocks.NextScale;
  clocks.Step = clocks.NextStep;
  ++clocks.Frame;
  clocks.UnscaledDelta = realSeconds;
  clocks.Delta = realSeconds * clocks.Scale;
  clocks.UnscaledNow += realSeconds;
  clocks.Now += clocks.Delta;
  clocks.Backlog += clocks.Delta;
  clocks.StepsThisFrame = 0;
  steppedRealTime = clocks.UnscaledNow;
}

bool NextFixedStep() {
  // At the limit, whole steps still owed are dropped and the fraction stays. With steps of 0.25
  // and a backlog of 5.125, 17 steps cover 4.25, and of the remaining 0.875 only 0.125 is kept.
  if (clocks.StepsThisFrame == MostFixedStepsInAFrame) clocks.Backlog = std::fmod(clocks.Backlog, clocks.Step);
  clocks.IsInFixedStep =
      clocks.Scale > 0 && clocks.StepsThisFrame < MostFixedStepsInAFrame && clocks.Backlog + Tolerance >= clocks.Step;
  if (!clocks.IsInFixedStep) return false;
  // The tolerance can admit a step slightly longer than the backlog, which must not fall below 0.
  clocks.Backlog = std::max(0.0, clocks.Backlog - clocks.Step);
  ++clocks.StepsThisFrame;
  return true;
}

}  // namespace FrameClock

}  // namespace Platform
