#pragma once

#include <variant>

#include "core/promises/Deferred.h"

namespace Tevo::Common {

/// Joins promises. The first rejection rejects it at once. It resolves when all have resolved, but not before its
/// first `Then`, so that promises can be added one by one.
template <class E>
class WaitGroup : public Promise<std::monostate, E> {
 public:
  using Empty = std::monostate;

  template <class V>
  void Add(Promise<V, E>& promise) {
    ++_join->PendingCount;
    promise.Then([join = _join](Promise<V, E>& settled) {
      --join->PendingCount;
      if (settled.Rejected()) join->Reject(settled.Error());
      join->ResolveIfComplete();
    });
  }

  PromiseState State() const override { return _join->State(); }
  const Empty& Value() const override { return _join->Value(); }
  const E& Error() const override { return _join->Error(); }

 private:
  /// Outlives the group for as long as one of the promises is pending.
  struct Join : DeferredOf<Empty, E> {
    void ResolveIfComplete() {
      if (IsStaged && PendingCount < 1) this->Resolve();
    }

    bool IsStaged = false;
    int PendingCount = 0;
  };

  void AddHandler(std::function<void(IPromise&)> handler) override {
    _join->IsStaged = true;
    _join->ResolveIfComplete();
    _join->Then(std::move(handler));
  }

  std::shared_ptr<Join> _join = std::make_shared<Join>();
};

}  // namespace Tevo::Common
