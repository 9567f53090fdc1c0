/*
 * Collects calls from other threads and runs them on the main thread. Add fills _posted under the
 * mutex, the Input phase moves that batch to _due, and RunDueCalls empties it.
 */
#include "platform/tasks/MainThread.h"

#include <thread>
#include <utility>

#include "platform/console/Console.h"
#include "platform/tasks/WorkerPool.h"

namespace Platform {

namespace {
std::atomic<std::thread::id> mainThread = std::this_thread::get_id();
}

bool MainThread::IsCurrent() { return std::this_thread::get_id() == mainThread.load(std::memory_order_relaxed); }

void MainThread::Claim() { mainThread = std::this_thread::get_id(); }

void MainThread::Post(std::function<void()> call) {
  if (!WorkerPool::HoldBackWithCurrentJob(call)) ModuleOf<MainQueue>().Add(std::move(call));
}

void MainQueue::Add(std::function<void()> call) {
  const std::lock_guard lock(_mutex);
  _posted.push_back(std::move(call));
}

void MainQueue::AddDue(std::vector<std::function<void()>> calls) {
  _due.insert(_due.end(), std::make_move_iterator(calls.begin()), std::make_move_iterator(calls.end()));
}

void MainQueue::RunPhase(FramePhase phase) {
  if (phase != FramePhase::Input) return;
  const std::lock_guard lock(_mutex);
  // The mutex is held here, so AddDue must not lock it as well.
  AddDue(std::exchange(_posted, {}));
}

void MainQueue::RunDueCalls() {
  // The list is taken out first, so a call that adds others does not disturb this loop.
  for (const auto& call : std::exchange(_due, {})) Console::Guard(call);
}

}  // namespace Platform
