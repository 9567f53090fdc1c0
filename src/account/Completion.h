#pragma once

#include "platform/events/Action.h"
#include "platform/fwd.h"
#include "platform/tasks/Future.h"

namespace Tevo::Vaskor {

/// Lets a task wait for an operation that has a callback. Only the first call counts.
///
///     const Completion<bool> isDone;
///     service.Authenticate(isDone.Callback());
///     const bool succeeded = co_await isDone;
template <class T = void>
class Completion {
 public:
  /// Arguments after the first are dropped.
  auto Callback() const {
    if constexpr (std::is_void_v<T>)
      return [source = _source] { source.TrySetResult(); };
    else
      return [source = _source](const T& result, const auto&...) { source.TrySetResult(result); };
  }

  typename Future<T>::Awaiter operator co_await() const { return _source.GetFuture().operator co_await(); }

 private:
  CompletionSource<T> _source;
};

/// The other way round: starts a task, and calls back with its result. An error is logged, and counts as false.
void StartAndReport(Task<bool> work, Action<bool> onDone);

}  // namespace Tevo::Vaskor
