#pragma once

namespace Tevo::RunnerCore::Character {

/// What the motor needs to know of the first run's tutorial, during which it does not speed up.
class IRunTutorial {
 public:
  virtual ~IRunTutorial() = default;
  virtual bool IsRunTutorialActive() const = 0;
};

}  // namespace Tevo::RunnerCore::Character
