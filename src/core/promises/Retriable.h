#pragma once

#include "core/promises/Deferred.h"
#include "core/time/RoutineRunner.h"

/// Makes a call again for as long as its promise is rejected with an error that may be retried.
namespace Tevo::Common::Retriable {

using Components::Utilities::IRoutineRunner;

inline constexpr int DefaultMaxRetries = 3;

template <class V, class E>
using PromiseMaker = std::function<std::shared_ptr<Promise<V, E>>(IRoutineRunner&)>;
template <class V, class E>
using PromiseMakerWithoutHandler = std::function<std::shared_ptr<Promise<V, E>>()>;
template <class E>
using RetryErrorChecker = std::function<bool(const E&)>;
template <class E>
using RetryErrorLogger = std::function<void(const E&)>;

template <class V, class E>
struct Config {
  std::shared_ptr<Promise<V, E>> HandleAndReturn(IRoutineRunner& handler) const { return Execute(handler, *this); }

  /// It gives up only once more retries than this have failed, so a call is made up to `maxRetries` + 2 times.
  int maxRetries = DefaultMaxRetries;
  PromiseMaker<V, E> makePromise;
  RetryErrorChecker<E> retryErrorChecker;
  /// Called with each error that is retried. May be empty.
  RetryErrorLogger<E> retryErrorLogger;
};

template <class V, class E>
Config<V, E> Make(PromiseMaker<V, E> makePromise, RetryErrorChecker<E> retryErrorChecker,
                  int maxRetries = DefaultMaxRetries, RetryErrorLogger<E> retryErrorLogger = {}) {
  return {maxRetries, std::move(makePromise), std::move(retryErrorChecker), std::move(retryErrorLogger)};
}

template <class V, class E>
Config<V, E> Make(PromiseMakerWithoutHandler<V, E> makePromise, RetryErrorChecker<E> retryErrorChecker,
                  int maxRetries = DefaultMaxRetries, RetryErrorLogger<E> retryErrorLogger = {}) {
  return {maxRetries, [makePromise](IRoutineRunner&) { return makePromise(); }, std::move(retryErrorChecker),
          std::move(retryErrorLogger)};
}

namespace Detail {

template <class V, class E>
Task<> Retry(IRoutineRunner* runner, Config<V, E> config, std::shared_ptr<DeferredOf<V, E>> outcome) {
  for (int retries = 0;; ++retries) {
    const std::shared_ptr<Promise<V, E>> attempt = config.makePromise(*runner);
    WaitForPromise settled(attempt);
    co_await settled;
    if (attempt->Resolved()) co_return outcome->Resolve(attempt->Value());
    if (retries > config.maxRetries || !config.retryErrorChecker(attempt->Error()))
      co_return outcome->Reject(attempt->Error());
    if (config.retryErrorLogger) config.retryErrorLogger(attempt->Error());
  }
}

}  // namespace Detail

template <class V, class E>
std::shared_ptr<Promise<V, E>> Execute(IRoutineRunner& handler, const Config<V, E>& config) {
  const auto outcome = std::make_shared<DeferredOf<V, E>>();
  handler.StartRoutine(Detail::Retry(&handler, config, outcome));
  return outcome;
}

}  // namespace Tevo::Common::Retriable
