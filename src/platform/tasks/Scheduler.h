#pragma once

#include <memory>
#include <vector>

#include "platform/loop/Module.h"
#include "platform/tasks/Task.h"

namespace Platform {

/// Steps every started task and routine once a frame, in the order they were started.
class Scheduler : public Module {
 public:
  using Kind = Detail::TaskKind;

  ~Scheduler() override { StopAll(); }

  /// Runs the task to its first wait and keeps it if it has not ended by then.
  void Add(std::shared_ptr<Detail::StartedTask> task, Object* owner, Kind kind);
  void Resume(Wait::Moment moment);
  void StopAll();
  std::size_t Count() const { return _tasks.size(); }

  static void StopRoutinesOf(Object& owner) {
    if (owner._ownedTaskCount > 0) ModuleOf<Scheduler>().StopOwnedBy(owner, true);
  }
  static void StopAllOf(Object& owner) {
    if (owner._ownedTaskCount > 0) ModuleOf<Scheduler>().StopOwnedBy(owner, false);
  }

 private:
  void StopOwnedBy(Object& owner, bool onlyRoutines);
  static void Step(Detail::StartedTask& task);
  void DropEnded();

  std::vector<std::shared_ptr<Detail::StartedTask>> _tasks;
  std::vector<std::shared_ptr<Detail::StartedTask>> _ended;
};

}  // namespace Platform
