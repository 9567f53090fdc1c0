#pragma once

#include <functional>
#include <memory>

#include "platform/tasks/Future.h"

namespace Platform {

namespace Detail {

enum class JobLength { Short, Long };
void StartJob(std::function<void()> work, std::shared_ptr<Outcome> outcome, JobLength length);

template <class Work>
auto StartJob(Work work, JobLength length) {
  using Result = std::invoke_result_t<Work&>;
  struct Job : OutcomeOf<Result> {
    std::optional<Work> ToDo;
  };
  auto outcome = std::make_shared<Job>();
  outcome->ToDo.emplace(std::move(work));
  const auto run = [job = outcome.get()] {
    Work toDo = std::move(*job->ToDo);
    if constexpr (std::is_void_v<Result>)
      toDo();
    else
      job->Value.emplace(toDo());
  };
  StartJob(run, outcome, length);
  return Future<Result>(std::move(outcome));
}

}  // namespace Detail

/// Runs a plain function on the pool. It must touch no game state; its value or error arrives on the main thread.
/// A stepped frame waits for it, and takes results in the order the jobs were started. Call it on the main thread.
template <class Work>
auto RunOnWorker(Work work) {
  return Detail::StartJob(std::move(work), Detail::JobLength::Short);
}

/// The same on a thread of its own that no frame waits for. It must return soon after Application::IsQuitting().
template <class Work>
auto RunOnOwnThread(Work work) {
  return Detail::StartJob(std::move(work), Detail::JobLength::Long);
}

/// Blocks the main thread until a worker's job has ended, so that its future is done.
void WaitForJob(const FutureBase& job);

/// Blocks likewise, and returns the job's value or throws its error.
template <class T>
T Join(const Future<T>& job) {
  WaitForJob(job);
  return job.Result();
}

}  // namespace Platform
