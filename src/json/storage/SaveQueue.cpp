#include "json/storage/SaveQueue.h"

#include <mutex>
#include <optional>
#include <utility>

#include "platform/tasks/Workers.h"

namespace Tevo::Components::Json {

struct SaveQueue::Shared {
  std::optional<std::string> ReplaceWaiting(std::optional<std::string> text) {
    const std::lock_guard lock(WaitingLock);
    return std::exchange(Waiting, std::move(text));
  }

  void StoreWaiting() {
    const std::lock_guard lock(StoreLock);
    if (const std::optional<std::string> text = ReplaceWaiting(std::nullopt)) Store(*text);
  }

  std::function<void(std::string_view)> Store;
  std::mutex StoreLock;
  std::mutex WaitingLock;
  std::optional<std::string> Waiting;
};

SaveQueue::SaveQueue(std::function<void(std::string_view)> store) : _shared(std::make_shared<Shared>()) {
  _shared->Store = std::move(store);
}

Future<> SaveQueue::Add(std::string text) {
  _shared->ReplaceWaiting(std::move(text));
  return RunOnWorker([shared = _shared] { shared->StoreWaiting(); });
}

void SaveQueue::Flush() { _shared->StoreWaiting(); }

}  // namespace Tevo::Components::Json
