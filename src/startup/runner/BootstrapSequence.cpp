/*
 * Initialises a list of items and refreshes the enabled ones strictly in order, each awaited
 * before the next begins. Callers ask `CanRefresh` first, because `RefreshItems` itself does not
 * check for a running refresh.
 */
#include "startup/runner/BootstrapSequence.h"

#include "platform/base/ScopeExit.h"
#include "platform/console/Console.h"
#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {

void BootstrapSequence::InitializeItems(BootstrapAsync* bootstrap) {
  for (const Handle<BootstrapItemAsync>& item : _bootstrapItems)
    if (item) item->Initialize(bootstrap);
}

bool BootstrapSequence::CanRefresh(const Object& runner) const {
  if (_isRefreshing) Console::WriteWarning("{0}.Refresh() Failed. Cannot call when already refreshing.", runner.Name());
  return !_isRefreshing;
}

Task<> BootstrapSequence::RefreshItems(bool isHardRefresh, Action<> onComplete) {
  _isRefreshing = true;
  // Also clears the flag when an item throws, so that the refresh can be tried again.
  const ScopeExit end([this] { _isRefreshing = false; });
  // A copy, so that changes to the list during an await disturb neither the loop nor the count.
  std::vector<Handle<BootstrapItemAsync>> items = _bootstrapItems;
  std::erase_if(items, [](const Handle<BootstrapItemAsync>& item) { return !item || !item->IsEnabled(); });
  float done = 0;
  for (const Handle<BootstrapItemAsync>& item : items) {
    co_await item->Refresh(isHardRefresh);
    // `done` is a float to avoid integer division: four enabled items report 0.25, 0.5, 0.75 and
    // 1.
    ItemComplete.Raise(item, ++done / items.size());
  }
  onComplete();
}

}  // namespace Tevo::Vaskor
