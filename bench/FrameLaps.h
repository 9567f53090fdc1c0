#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "harness/ThreadTime.h"
#include "platform/loop/Module.h"

namespace Harness {

/// Of the values that were measured; 100 gives the largest.
inline double Percentile(std::vector<double> values, double percent) {
  std::sort(values.begin(), values.end());
  return values.at(static_cast<std::size_t>(percent / 100 * (values.size() - 1)));
}

/// Times the frames that others step, each from its start to the start of the next. What is done between two frames
/// counts too, as a player's click would do it inside one.
class FrameLaps : public Platform::Module {
 public:
  /// The main thread's milliseconds for each frame that `work` steps.
  template <class Work>
  static std::vector<double> Of(Work work) {
    FrameLaps& laps = Platform::ModuleOf<FrameLaps>();
    laps._milliseconds.clear();
    laps._start = ThreadMilliseconds();
    work();
    laps.EndLap();
    return std::move(laps._milliseconds);
  }

  void RunPhase(Platform::FramePhase phase) override {
    if (phase == Platform::FramePhase::Input) EndLap();
  }

 private:
  void EndLap() {
    const double now = ThreadMilliseconds();
    _milliseconds.push_back(now - std::exchange(_start, now));
  }

  std::vector<double> _milliseconds;
  double _start = 0;
};

}  // namespace Harness
