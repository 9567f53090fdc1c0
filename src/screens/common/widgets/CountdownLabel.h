#pragma once

#include "platform/text/TimeSpan.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Seconds that run down with the frames, and are written to a label whenever its two units change.
class CountdownLabel {
 public:
  /// The label may be missing.
  void Start(Label* label, float seconds);
  /// True in the frame in which the time runs out.
  bool Tick(Label* label);

 private:
  void Write(Label* label);

  double _timeLeft = 0;
  TimeSpan _previousTimeLeft = TimeSpan::Min();
};

}  // namespace Tevo::Vaskor
