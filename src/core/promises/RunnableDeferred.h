#pragma once

#include "core/promises/Deferred.h"
#include "core/time/RoutineRunner.h"

namespace Tevo::Common {

/// A promise that settles itself through a routine of its own, which keeps it alive.
template <class V, class E>
class RunnableDeferred : public DeferredOf<V, E> {
 public:
  void Handle(Components::Utilities::IRoutineRunner& runner) {
    runner.StartRoutine(Run(std::static_pointer_cast<RunnableDeferred>(this->GetPromise())));
  }
  std::shared_ptr<Promise<V, E>> HandleAndReturn(Components::Utilities::IRoutineRunner& runner) {
    Handle(runner);
    return this->GetPromise();
  }

 protected:
  virtual Task<> Sequence() = 0;

 private:
  static Task<> Run(std::shared_ptr<RunnableDeferred> self) { co_await self->Sequence(); }
};

}  // namespace Tevo::Common
