/*
 * Chains reward screens through their close callbacks: each one that closes calls GoThroughQueue,
 * which opens the next. An empty queue goes straight to its end.
 */
#include "offers/rewards/RewardViewQueue.h"

#include "offers/rewards/RewardViewSystem.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"

namespace Tevo::Vaskor {

void RewardViewQueue::SetQueueEndedCallback(Action<> onEnded) {
  if (_hasEnded)
    onEnded();
  else
    _queueEndedCallback = std::move(onEnded);
}

void RewardViewQueue::GoThroughQueue() {
  if (!_queue.empty()) {
    const UI::SharedContext next = _queue.front();
    _queue.pop_front();
    const auto stateInfo = next->Get<RewardSliceStateInfo>();
    stateInfo->Number = ++_shownCount;
    // Shown plus waiting gives the same total each time: with three views, 1 + 2, 2 + 1 and 3 + 0.
    stateInfo->Count = _shownCount + static_cast<int>(_queue.size());
    stateInfo->CloseCallback = [queue = shared_from_this()] { queue->GoThroughQueue(); };
    RewardViewSystem::Open(next);
  } else if (_viewAfterQueue) {
    UI::UIManager::Instance()->NavigationManager()->QueueNavigation(
        std::make_shared<UI::NavigationContext>(_viewAfterQueue, true));
  } else {
    _hasEnded = true;
    // Emptied before the call, so it runs once.
    std::exchange(_queueEndedCallback, {})();
  }
}

}  // namespace Tevo::Vaskor
