#pragma once

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

#include "platform/loop/Module.h"
#include "platform/tasks/Workers.h"

namespace Platform {

/// The threads behind RunOnWorker and RunOnOwnThread. Outcomes are touched by the main thread alone.
class WorkerPool : public Module {
 public:
  WorkerPool();
  ~WorkerPool() override;

  /// Threads are started as jobs need them, up to this number.
  void SetWorkerCount(int count) { _mostWorkers = count > 1 ? count : 1; }
  void Start(std::function<void()> work, std::shared_ptr<Outcome> outcome, Detail::JobLength length);

  /// Ends the futures of finished jobs. In a stepped run it first waits for every short one.
  void DeliverResults();
  void WaitFor(const Outcome& outcome);
  void FinishAll();

  /// In a stepped run, what a job posts to the main thread travels with its result, which keeps the order fixed.
  static bool HoldBackWithCurrentJob(std::function<void()>& call);

 private:
  struct Job;

  void Serve();
  void Run(Job& job);
  void Deliver(const std::function<bool(const Job&)>& mustWaitFor, bool alsoOthers);

  static thread_local Job* _currentJob;

  std::size_t _mostWorkers = 2;
  std::vector<std::thread> _workers;
  std::vector<std::unique_ptr<Job>> _started;  // In order; the main thread's own.

  std::mutex _mutex;
  std::condition_variable _workArrived;
  std::condition_variable _jobFinished;
  std::deque<Job*> _queue;
  bool _isClosing = false;
};

}  // namespace Platform
