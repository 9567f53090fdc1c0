#pragma once

#include <cstdint>

namespace Tevo::Common {

/// A source of 32-bit values.
class IRandomGen {
 public:
  virtual ~IRandomGen() = default;
  virtual std::uint32_t NextUint() = 0;
};

/// A source that can be resumed from two numbers: its seed, and the count of values drawn since.
class IMTRandomGen : public IRandomGen {
 public:
  virtual std::uint32_t Seed() const = 0;
  virtual int SeedIncrement() const = 0;
};

}  // namespace Tevo::Common
