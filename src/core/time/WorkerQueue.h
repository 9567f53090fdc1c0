#pragma once

#include <deque>
#include <memory>

#include "core/singletons/SingletonComponent.h"
#include "platform/tasks/Task.h"

namespace Tevo::Common {

enum class TaskState { Queued, Executing, Done };

/// Works through routines on the main thread, one after the other, for a slice of every frame.
/// In such a routine `co_await Yield()` ends a step, and the next one follows at once while there is time.
class WorkerQueue : public Components::Utilities::SingletonComponent<WorkerQueue> {
 public:
  struct Task {
    SteppedRoutine Enumerator;
    TaskState State = TaskState::Queued;
  };

  static void Describe(TypeBuilder<WorkerQueue>& type);

  std::shared_ptr<Task> Enqueue(Platform::Task<> routine);
  /// Drops a task that has not ended. It counts as done.
  void Cancel(const std::shared_ptr<Task>& task);
  bool HasQueuedWork() const { return !_tasks.empty(); }
  /// Makes at least one step, and finishes the one that crosses the budget. An error in a step ends the pass.
  void Process();
  /// For a routine that has just made a long step, or only waits: its next step comes in the next frame.
  void EndPass() { _isPassEnded = true; }

  float MaxTimePerIteration_ms = 2;

 private:
  void HandleFrame() override { Process(); }
  void ReleaseOnDestroy() override;

  std::deque<std::shared_ptr<Task>> _tasks;  // The first is the active one.
  bool _isPassEnded = false;
};

}  // namespace Tevo::Common
