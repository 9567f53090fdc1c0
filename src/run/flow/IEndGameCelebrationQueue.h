#pragma once

namespace Tevo::Vaskor {

/// Leads through the screens that follow a run, as far as the end screen.
class IEndGameCelebrationQueue {
 public:
  virtual ~IEndGameCelebrationQueue() = default;

  /// Called while the profile still holds the high score from before the run.
  virtual void GoThroughCelebrationQueue() = 0;
};

}  // namespace Tevo::Vaskor
