#pragma once

#include <cstdint>

namespace Platform {

/// The frame's clocks, in seconds. All but RealTime stand still within a frame or fixed step.
namespace Time {

/// Scaled length of this frame; inside a fixed step, the step.
float DeltaTime();
/// Real length of this frame; inside a fixed step, the step divided by the time scale.
float UnscaledDeltaTime();
/// Scaled time since start; inside a fixed step, that step's.
double Now();
double UnscaledNow();
/// Moves within a frame; in a stepped run it is the sum of the given frame lengths. Any thread may read it.
double RealTime();
/// 0 before the first frame.
std::int64_t FrameNumber();

/// A new scale or step is read back at once and acts from the next frame on.
float TimeScale();
void SetTimeScale(float scale);
float FixedStep();
/// A step of 0 or less keeps the last positive one.
void SetFixedStep(float seconds);

/// True when frames are stepped with given lengths (tests, headless runs), and nothing may depend on the machine.
bool IsStepped();

/// The budget clock, in milliseconds: it measures how much of a frame a piece of work has used. In a stepped run every
/// reading costs a fixed time instead, so that the same work is done in the same frames on every machine.
double BudgetMilliseconds();

}  // namespace Time

/// A share of one frame for work that is done in slices.
class TimeBudget {
 public:
  explicit TimeBudget(double milliseconds) : _start(Time::BudgetMilliseconds()), _limit(milliseconds) {}
  double ElapsedMilliseconds() const { return Time::BudgetMilliseconds() - _start; }
  bool IsSpent() const { return ElapsedMilliseconds() >= _limit; }

 private:
  double _start;
  double _limit;
};

/// How the engine moves the clocks.
namespace FrameClock {
void Reset(bool isStepped);
void BeginFrame(double realSeconds);
/// Enters the next fixed step of this frame; false when none is due.
bool NextFixedStep();
}  // namespace FrameClock

}  // namespace Platform
