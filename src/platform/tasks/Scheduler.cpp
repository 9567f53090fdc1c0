#include "platform/tasks/Scheduler.h"

#include "platform/console/Console.h"
#include "platform/tasks/MainThread.h"

namespace Platform {

namespace {

/// Asks the task's wait. That lives in the task's frame, so a task that is stopped meanwhile is unwound afterwards.
bool MayGoOn(Detail::StartedTask& task) {
  bool isOver = false;
  task.IsResuming = true;
  try {
    isOver = task.Chain.Waiting->IsOver();
  } catch (...) {
    Console::WriteException(std::current_exception(), task.Owner);
    task.Stop();
  }
  task.IsResuming = false;
  if (!task.Result().IsDone()) return isOver;
  task.Unwind();
  return false;
}

}  // namespace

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
  if (owner && owner->IsBeingDestroyed()) task->Stop();  // Its other tasks may have been stopped already.
}

void Scheduler::Resume(Wait::Moment moment) {
  const std::size_t count = _tasks.size();
  for (std::size_t index = 0; index < count; ++index) {
    Detail::StartedTask& task = *_tasks[index];
    if (task.Owner.WasDestroyed()) task.Stop();
    if (!task.Result().IsDone() && task.Chain.Waiting->AskedAt() == moment && MayGoOn(task)) Step(task);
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
    } catch (const CancelledError&) {
      outcome.Finish(std::current_exception());  // No failure, even of one that was stopped while it ran.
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
  for (std::size_t index = 0; index < _tasks.size(); ++index) {
    if (!_tasks[index]->Result().IsDone()) continue;
    if (Object* owner = _tasks[index]->Owner) --owner->_ownedTaskCount;
    _ended.push_back(std::move(_tasks[index]));
  }
  std::erase(_tasks, nullptr);
  _ended.clear();  // Last, for letting go of a result or an unseen error may start tasks.
}

}  // namespace Platform
