#include "platform/tasks/Scheduler.h"

#include "platform/console/Console.h"
#include "platform/tasks/MainThread.h"

namespace Platform {

void Detail::Schedule(std::shared_ptr<StartedTask> task, Object* owner, TaskKind kind) {
  ModuleOf<Scheduler>().Add(std::move(task), owner, kind);
}

void Detail::StartedTask::Stop() {
  if (Result().FinishAsCancelled() && !IsResuming) Unwind();
}

void Scheduler::Add(std::shared_ptr<Detail::StartedTask> task, Object* owner, Kind kind) {
  MainThread::Assert();
  if (owner && owner->IsMissing()) return task->Stop();
  task->Owner = owner;
  task->Kind = kind;
  if (owner) ++owner->_ownedTaskCount;
  _tasks.push_back(task);
  Step(*task);
}

void Scheduler::Resume(Wait::Moment moment) {
  const std::size_t count = _tasks.size();
  for (std::size_t index = 0; index < count; ++index) {
    Detail::StartedTask& task = *_tasks[index];
    if (task.Owner.WasDestroyed()) task.Stop();
    if (task.Result().IsDone() || task.Chain.Waiting->AskedAt() != moment) continue;

    bool isOver = false;
    try {
      isOver = task.Chain.Waiting->IsOver();
    } catch (...) {
      Console::WriteException(std::current_exception(), task.Owner);
      task.Stop();
    }
    if (isOver && !task.Result().IsDone()) Step(task);
  }
  DropEnded();
}

void Scheduler::Step(Detail::StartedTask& task) {
  task.IsResuming = true;
  const bool goesOn = task.Chain.Resume();
  task.IsResuming = false;

  Outcome& outcome = task.Result();
  if (!goesOn) {
    try {
      task.Conclude();
      outcome.Finish();
    } catch (...) {
      // One that was stopped while it ran has its ending already, but its error must not go unseen.
      if (!outcome.Finish(std::current_exception())) Console::WriteException(std::current_exception());
      outcome.ReportErrorUnlessAwaited();
    }
  }
  if (outcome.IsDone()) task.Unwind();
}

void Scheduler::StopOwnedBy(Object& owner, bool onlyRoutines) {
  for (std::size_t index = 0; index < _tasks.size(); ++index) {  // Unwinding may start others.
    Detail::StartedTask& task = *_tasks[index];
    if (task.Owner.AsObject() == &owner && (!onlyRoutines || task.Kind == Kind::Routine)) task.Stop();
  }
}

void Scheduler::StopAll() {
  for (std::size_t index = 0; index < _tasks.size(); ++index) _tasks[index]->Stop();
  DropEnded();
}

void Scheduler::DropEnded() {
  std::erase_if(_tasks, [](const auto& task) {
    if (!task->Result().IsDone()) return false;
    if (task->Owner) --task->Owner->_ownedTaskCount;
    return true;
  });
}

}  // namespace Platform
