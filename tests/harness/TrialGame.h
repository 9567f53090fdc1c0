#pragma once

#include <string_view>

#include "platform/loop/Engine.h"
#include "run/trial/TrialRun.h"

namespace Harness {

/// The whole game, started in a fresh engine as the program starts it, and stepped until it shows its title.
class TrialGame {
 public:
  /// One fixed step a frame.
  static constexpr double StepSeconds = 0.02;

  /// The scene is "Run", or "Demo" for the one that the bot plays.
  TrialGame(Platform::Engine& engine, std::string_view scene, std::uint64_t seed);

  Tevo::Vaskor::TrialRun* operator->() const { return &*_run; }
  /// False when the run is not in that phase within so many seconds.
  [[nodiscard]] bool StepInto(Tevo::Vaskor::TrialPhase phase, double seconds = 10);

 private:
  Platform::Engine& _engine;
  Platform::Handle<Tevo::Vaskor::TrialRun> _run;
};

}  // namespace Harness
