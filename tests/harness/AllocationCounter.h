#pragma once

#include <cstdint>

namespace Harness {

/// Counts the calls of operator new that this thread makes while it lives.
class AllocationCounter {
 public:
  AllocationCounter();
  std::int64_t Count() const;

 private:
  std::int64_t _start;
};

}  // namespace Harness
