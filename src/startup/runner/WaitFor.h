#pragma once

#include <functional>

#include "startup/fwd.h"

namespace Tevo::Vaskor {

/// Bounds a wait of the start-up: throws InvalidOperationError with `failure` when the condition does not come to hold
/// within half a minute.
Task<> WaitFor(std::function<bool()> condition, const char* failure);

}  // namespace Tevo::Vaskor
