/*
 * Runs queued routines in the order they came, a few steps in each frame. Process steps the first
 * task until it ends, then goes on to the next in the same pass if there is time.
 */
#include "core/time/WorkerQueue.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void WorkerQueue::Describe(TypeBuilder<WorkerQueue>& type) {
  type.Base<SingletonComponent>();
  type.Field("MaxTimePerIteration_ms", &WorkerQueue::MaxTimePerIteration_ms);
}

std::shared_ptr<WorkerQueue::Task> WorkerQueue::Enqueue(Platform::Task<> routine) {
  return _tasks.emplace_back(std::make_shared<Task>(Task{SteppedRoutine(std::move(routine))}));
}

void WorkerQueue::Cancel(const std::shared_ptr<Task>& task) {
  std::erase(_tasks, task);
  task->State = TaskState::Done;
  // Lets go of the routine now, though watchers may hold the task for longer.
  task->Enumerator = {};
}

void WorkerQueue::Process() {
  if (!HasQueuedWork()) return;
  const TimeBudget budget(MaxTimePerIteration_ms);
  // An EndPass called between passes is forgotten here.
  _isPassEnded = false;
  do {
    // Shares ownership, because the step may change the queue.
    const std::shared_ptr<Task> active = _tasks.front();
    active->State = TaskState::Executing;
    if (!active->Enumerator.Step()) {
      active->State = TaskState::Done;
      // Found by pointer, since the step may have cancelled its task and left another one in
      // front.
      std::erase(_tasks, active);
    }
  } while (HasQueuedWork() && !_isPassEnded && !budget.IsSpent());
}

void WorkerQueue::ReleaseOnDestroy() {
  SingletonComponent::ReleaseOnDestroy();
  // Unwound now, also where somebody still watches the task: a routine may hold its own watcher.
  for (const std::shared_ptr<Task>& task : std::exchange(_tasks, {})) task->Enumerator = {};
}

}  // namespace Tevo::Common
