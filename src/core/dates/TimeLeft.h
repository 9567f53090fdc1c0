#pragma once

#include <algorithm>

namespace Tevo::Vaskor {

/// What is left of a wait that began `elapsed` ago, in any unit of time; 0 or less when it is over. The start is a
/// stored time, and the clock may have been set back since. A start that seems to lie ahead counts as now; one that
/// lies ahead by more than the whole wait was stored by a wrong clock, and the wait is over.
template <class T>
constexpr T TimeLeft(T elapsed, T wait) {
  if (elapsed < -wait) return T();
  return wait - std::max(elapsed, T());
}

}  // namespace Tevo::Vaskor
