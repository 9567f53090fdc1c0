#pragma once

#include <utility>

#include "core/promises/Promise.h"

namespace Tevo::Common {

/// The state and handlers of a promise of the kind P. The first settling wins. Made with std::make_shared.
template <class P>
class DeferredBase : public P, public std::enable_shared_from_this<DeferredBase<P>> {
 public:
  PromiseState State() const override { return _state; }
  /// Itself, for those who may only watch.
  std::shared_ptr<P> GetPromise() { return this->shared_from_this(); }

 protected:
  void Settle(PromiseState state) {
    if (!this->Pending()) return;
    _state = state;
    const auto self = this->weak_from_this().lock();  // A handler may release the last reference to this object.
    for (const auto& handler : std::exchange(_handlers, {})) handler(*this);
  }

 private:
  void AddHandler(std::function<void(IPromise&)> handler) override {
    if (this->Pending())
      _handlers.push_back(std::move(handler));
    else
      handler(*this);
  }

  PromiseState _state = PromiseState::Pending;
  std::vector<std::function<void(IPromise&)>> _handlers;
};

class Deferred : public DeferredBase<IPromise> {
 public:
  void Resolve() { Settle(PromiseState::Resolved); }
  void Reject() { Settle(PromiseState::Rejected); }
};

template <class V, class E>
class DeferredOf : public DeferredBase<Promise<V, E>> {
 public:
  const V& Value() const override { return _value; }
  const E& Error() const override { return _error; }

  void Resolve(V value = {}) {
    if (this->Pending()) _value = std::move(value);
    this->Settle(PromiseState::Resolved);
  }
  void Reject(E error) {
    if (this->Pending()) _error = std::move(error);
    this->Settle(PromiseState::Rejected);
  }

 private:
  V _value{};
  E _error{};
};

}  // namespace Tevo::Common
