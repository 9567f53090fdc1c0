/*
 * Keeps a running count of allocations per thread, fed by a replaced operator new or by the
 * sanitizers' hook. A counter remembers the count at its construction and reports the difference,
 * so several can overlap.
 */
#include "harness/AllocationCounter.h"

#include <cstdlib>
#include <new>

namespace {
thread_local std::int64_t allocationCount = 0;
}

#if defined(__SANITIZE_ADDRESS__) || defined(__SANITIZE_THREAD__)

// The sanitizers own operator new, and offer a hook that also sees malloc.
extern "C" void __sanitizer_malloc_hook(const volatile void*, std::size_t) { ++allocationCount; }

#else

void* operator new(std::size_t size) {
  ++allocationCount;
  // malloc(0) may return null, which would pass for exhausted memory here, so an empty request
  // asks for one byte.
  if (void* memory = std::malloc(size > 0 ? size : 1)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

#endif

namespace Harness {

AllocationCounter::AllocationCounter() : _start(allocationCount) {}

std::int64_t AllocationCounter::Count() const { return allocationCount - _start; }

}  // namespace Harness
