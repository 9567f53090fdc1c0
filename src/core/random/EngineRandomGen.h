#pragma once

#include <limits>

#include "core/random/TevoRandom.h"
#include "platform/maths/Random.h"

namespace Tevo::Common {

/// Draws from the platform's shared random source, and has no state of its own.
class EngineRandomGen : public IRandomGen {
 public:
  static const std::shared_ptr<TevoRandom>& DefaultRandom() {
    static const auto random = std::make_shared<TevoRandom>(std::make_shared<EngineRandomGen>());
    return random;
  }

  /// 0x7FFFFFFF never comes out.
  std::uint32_t NextUint() override {
    return Platform::Random::Range(std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
  }
  float NextFloat() { return Platform::Random::Value(); }
};

}  // namespace Tevo::Common
