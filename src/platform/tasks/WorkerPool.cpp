/*
 * Runs jobs on worker threads and hands their endings back to whoever calls Deliver. Start lists a
 * job in _started, which owns it; a short one also enters _queue for Serve, while a long one gets
 * a thread of its own. Run only records the error and sets IsFinished, and Deliver later ends the
 * outcome.
 */
#include "platform/tasks/WorkerPool.h"

#include "platform/tasks/MainThread.h"

namespace Platform {

struct WorkerPool::Job {
  std::function<void()> Work;
  std::shared_ptr<Outcome> Result;
  bool IsLong = false;
  std::thread OwnThread;
  std::exception_ptr Error;
  std::vector<std::function<void()>> Posted;
  bool IsFinished = false;  // Guarded by the pool's mutex.
};

thread_local WorkerPool::Job* WorkerPool::_currentJob = nullptr;

void Detail::StartJob(std::function<void()> work, std::shared_ptr<Outcome> outcome, JobLength length) {
  ModuleOf<WorkerPool>().Start(std::move(work), std::move(outcome), length);
}

void WaitForJob(const FutureBase& job) {
  if (job.IsRunning()) ModuleOf<WorkerPool>().WaitFor(*job.SharedOutcome());
}

WorkerPool::WorkerPool() = default;

WorkerPool::~WorkerPool() {
  FinishAll();
  {
    // Set under the lock, so a worker that has just found the flag unset cannot miss the wake-up.
    const std::lock_guard lock(_mutex);
    _isClosing = true;
  }
  _workArrived.notify_all();
  for (std::thread& worker : _workers) worker.join();
}

void WorkerPool::Start(std::function<void()> work, std::shared_ptr<Outcome> outcome, Detail::JobLength length) {
  MainThread::Assert();
  // The job lives on the heap, so the references held by its thread and the queue stay valid when
  // ownership moves into _started.
  auto job = std::make_unique<Job>(Job{std::move(work), std::move(outcome), length == Detail::JobLength::Long});
  // The system may refuse a thread. A job that was listed by then would be waited for without end.
  if (job->IsLong)
    job->OwnThread = std::thread(&WorkerPool::Run, this, std::ref(*job));
  else if (_workers.size() < std::min(_mostWorkers, _started.size() + 1))
    _workers.emplace_back(&WorkerPool::Serve, this);
  const std::lock_guard lock(_mutex);
  if (!job->IsLong) _queue.push_back(job.get());
  _started.push_back(std::move(job));
  _workArrived.notify_one();
}

void WorkerPool::Serve() {
  while (true) {
    std::unique_lock lock(_mutex);
    _workArrived.wait(lock, [this] { return _isClosing || !_queue.empty(); });
    // Reached only when closing; jobs still in the queue are run first.
    if (_queue.empty()) return;
    Job* job = _queue.front();
    _queue.pop_front();
    lock.unlock();
    Run(*job);
  }
}

void WorkerPool::Run(Job& job) {
  _currentJob = &job;
  try {
    job.Work();
  } catch (...) {
    job.Error = std::current_exception();
  }
  _currentJob = nullptr;
  // Error and Posted are written before this lock, so Deliver can read them once it sees
  // IsFinished. Nothing may touch the job after the unlock, as Deliver may destroy it.
  const std::lock_guard lock(_mutex);
  job.IsFinished = true;
  _jobFinished.notify_all();
}

bool WorkerPool::HoldBackWithCurrentJob(std::function<void()>& call) {
  // A call is moved from only when true is returned; otherwise the caller still has it to queue.
  if (!_currentJob || _currentJob->IsLong || !Time::IsStepped()) return false;
  _currentJob->Posted.push_back(std::move(call));
  return true;
}

void WorkerPool::DeliverResults() {
  if (!_started.empty()) Deliver([](const Job& job) { return Time::IsStepped() && !job.IsLong; }, true);
}

void WorkerPool::WaitFor(const Outcome& outcome) {
  Deliver([&](const Job& job) { return job.Result.get() == &outcome; }, false);
}

void WorkerPool::FinishAll() {
  Deliver([](const Job&) { return true; }, true);
}

void WorkerPool::Deliver(const std::function<bool(const Job&)>& mustWaitFor, bool alsoOthers) {
  std::vector<std::unique_ptr<Job>> finished;
  {
    std::unique_lock lock(_mutex);
    // Goes in the order of starting, so endings come in that order within a delivery, whichever
    // thread was faster. Waiting releases the mutex, which lets Run set the flag.
    for (std::unique_ptr<Job>& job : _started) {
      const bool isAwaited = mustWaitFor(*job);
      if (isAwaited) _jobFinished.wait(lock, [&] { return job->IsFinished; });
      if (job->IsFinished && (isAwaited || alsoOthers)) finished.push_back(std::move(job));
    }
  }
  std::erase(_started, nullptr);
  for (const std::unique_ptr<Job>& job : finished) {
    // Joined before the job is destroyed, for destroying a joinable std::thread ends the program.
    if (job->OwnThread.joinable()) job->OwnThread.join();
    if (!job->Posted.empty()) ModuleOf<MainQueue>().AddDue(std::move(job->Posted));
    job->Result->Finish(std::move(job->Error));
  }
}

}  // namespace Platform
