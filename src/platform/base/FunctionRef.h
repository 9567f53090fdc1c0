#pragma once

#include <type_traits>
#include <utility>

namespace Platform {

template <class Signature>
class FunctionRef;

/// A parameter that takes any callable without copying it. Never store one.
template <class R, class... A>
class FunctionRef<R(A...)> {
 public:
  template <class F>
  requires std::is_invocable_r_v<R, const F&, A...> FunctionRef(const F& callable)
      : _callable(&callable), _call([](const void* target, A... arguments) -> R {
          return (*static_cast<const F*>(target))(std::forward<A>(arguments)...);
        }) {}

  R operator()(A... arguments) const { return _call(_callable, std::forward<A>(arguments)...); }

 private:
  const void* _callable;
  R (*_call)(const void*, A...);
};

}  // namespace Platform
