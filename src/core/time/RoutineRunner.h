#pragma once

#include "core/singletons/SingletonComponent.h"
#include "platform/tasks/Task.h"

namespace Tevo::Components::Utilities {

/// Anything that can run a routine on an object of its own.
class IRoutineRunner {
 public:
  virtual ~IRoutineRunner() = default;
  virtual Routine StartRoutine(Task<> routine) = 0;
};

}  // namespace Tevo::Components::Utilities

namespace Tevo::Vaskor {

/// A lasting component on which assets and plain classes run their routines.
class RoutineRunner : public Components::Utilities::SingletonComponent<RoutineRunner>,
                      public Components::Utilities::IRoutineRunner {
 public:
  Routine StartRoutine(Task<> routine) override { return Component::StartRoutine(std::move(routine)); }
};

}  // namespace Tevo::Vaskor
