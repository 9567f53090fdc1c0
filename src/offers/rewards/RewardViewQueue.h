#pragma once

#include <deque>
#include <memory>

#include "ui/navigation/NavigationContext.h"

namespace Tevo::Vaskor {

/// Reward screens that follow one another. It lives in a shared pointer, and the screen that is open keeps it alive.
class RewardViewQueue : public std::enable_shared_from_this<RewardViewQueue> {
 public:
  /// The view may be missing.
  explicit RewardViewQueue(Handle<UI::ViewConfig> viewAfterQueue) : _viewAfterQueue(viewAfterQueue) {}

  /// The context holds a `RewardSliceStateInfo`.
  void QueueView(UI::SharedContext context) { _queue.push_back(std::move(context)); }
  /// Only a queue without a view after it calls back; at once when it has ended already.
  void SetQueueEndedCallback(Action<> onEnded);
  /// Opens the next screen, or ends the queue.
  void GoThroughQueue();

 private:
  Handle<UI::ViewConfig> _viewAfterQueue;
  std::deque<UI::SharedContext> _queue;
  Action<> _queueEndedCallback;
  int _shownCount = 0;
  bool _hasEnded = false;
};

}  // namespace Tevo::Vaskor
