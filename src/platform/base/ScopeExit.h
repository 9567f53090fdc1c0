#pragma once

#include <utility>

namespace Platform {

/// Runs a function on every way out of a scope.
template <class F>
class [[nodiscard]] ScopeExit {
 public:
  explicit ScopeExit(F leave) : _leave(std::move(leave)) {}
  ScopeExit(const ScopeExit&) = delete;
  ~ScopeExit() { _leave(); }

 private:
  F _leave;
};

}  // namespace Platform
