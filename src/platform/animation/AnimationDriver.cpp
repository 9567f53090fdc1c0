/*
 * Keeps a list of the enabled drivers and advances each running one in the animation phase, with
 * scaled or unscaled time as the driver asks.
 */
#include "platform/animation/AnimationDriver.h"

#include "platform/console/Console.h"
#include "platform/loop/Module.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

namespace {

struct RunningDrivers : Module {
  void RunPhase(FramePhase phase) override {
    if (phase != FramePhase::Animation) return;
    // Works on a copy, because an Advance may enable or disable drivers and so change All. A
    // driver enabled meanwhile waits for the next frame; one disabled meanwhile is skipped by the
    // IsRunning test.
    ThisFrame.assign(All.begin(), All.end());
    for (AnimationDriver* driver : ThisFrame) {  // One destroyed meanwhile is not freed before the frame ends.
      const float seconds = driver->UsesUnscaledTime ? Time::UnscaledDeltaTime() : Time::DeltaTime();
      if (driver->IsRunning()) Console::Guard([&] { driver->Advance(seconds); }, driver);
    }
  }

  std::vector<AnimationDriver*> All;
  std::vector<AnimationDriver*> ThisFrame;
};

}  // namespace

void AnimationDriver::Describe(TypeBuilder<AnimationDriver>& type) {
  type.Base<Component>();
  type.Field("UsesUnscaledTime", &AnimationDriver::UsesUnscaledTime);
}

void AnimationDriver::HandleEnable() { ModuleOf<RunningDrivers>().All.push_back(this); }

void AnimationDriver::HandleDisable() { std::erase(ModuleOf<RunningDrivers>().All, this); }

}  // namespace Platform
