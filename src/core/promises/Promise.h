#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <vector>

#include "platform/fwd.h"
#include "platform/tasks/Wait.h"

namespace Tevo::Common {

enum class PromiseState { Pending, Rejected, Resolved };

/// Work that ends later, once, on the main thread.
class IPromise {
 public:
  virtual ~IPromise() = default;

  virtual PromiseState State() const = 0;
  bool Pending() const { return State() == PromiseState::Pending; }
  bool Rejected() const { return State() == PromiseState::Rejected; }
  bool Resolved() const { return State() == PromiseState::Resolved; }

  /// Handlers run in the order added; on a settled promise, at once. An error in one reaches whoever settled the
  /// promise, and the later ones never run.
  void Then(std::function<void(IPromise&)> handler) { AddHandler(std::move(handler)); }

 protected:
  virtual void AddHandler(std::function<void(IPromise&)> handler) = 0;
};

/// A promise of a value V or an error E.
template <class V, class E>
class Promise : public IPromise {
 public:
  virtual const V& Value() const = 0;
  virtual const E& Error() const = 0;

  void Then(std::function<void(Promise&)> handler) {
    AddHandler([handler = std::move(handler)](IPromise& settled) { handler(static_cast<Promise&>(settled)); });
  }
};

/// `co_await wait;` goes on when none of the promises is pending.
class WaitForPromise final : public Wait {
 public:
  explicit WaitForPromise(std::vector<std::shared_ptr<IPromise>> promises) : _promises(std::move(promises)) {}
  explicit WaitForPromise(std::shared_ptr<IPromise> promise) : _promises{std::move(promise)} {}

  bool await_ready() { return IsOver(); }
  bool IsOver() override {
    return std::none_of(_promises.begin(), _promises.end(), [](const auto& promise) { return promise->Pending(); });
  }

 private:
  std::vector<std::shared_ptr<IPromise>> _promises;
};

}  // namespace Tevo::Common
