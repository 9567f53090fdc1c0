#pragma once

#include "core/singletons/SingletonComponent.h"
#include "platform/tasks/Task.h"

namespace Tevo::Components::Ads::Utility {

/// Hosts the adverts' routines, so that they outlive the screens that started them.
class AdRoutineRunner : public Utilities::SingletonComponent<AdRoutineRunner> {
 public:
  /// Starts nothing while the game shuts down.
  static Routine Run(Task<> routine) {
    const Handle<AdRoutineRunner> runner = Instance();
    return runner ? runner->StartRoutine(std::move(routine)) : Routine();
  }
};

}  // namespace Tevo::Components::Ads::Utility
