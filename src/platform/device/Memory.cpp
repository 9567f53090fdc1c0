/*
 * Asks glibc's allocator and the Linux kernel about the process's memory, and gives them hints
 * about it.
 */
#include "platform/device/Memory.h"

#include <malloc.h>
#include <sys/mman.h>

#include <memory>

// There only when a sanitizer has replaced the allocator.
extern "C" [[gnu::weak]] std::size_t __sanitizer_get_current_allocated_bytes();

namespace Platform::Memory {

std::int64_t BytesInUse() {
  // A weak symbol that nobody defines has a null address, so this tests whether the function
  // exists.
  if (__sanitizer_get_current_allocated_bytes) return __sanitizer_get_current_allocated_bytes();
  const struct mallinfo2 heap = mallinfo2();
  // The first count leaves out large blocks that were mapped on their own; the second holds just
  // those.
  return heap.uordblks + heap.hblkhd;
}

void PreferLargePages(void* block, std::size_t bytes) {
  constexpr std::size_t LargePage = 2 << 20;
  // std::align moves the block up to a 2 MB boundary and shrinks bytes to match, or returns null
  // when no whole large page fits. Of 5 MB that start 1 MB past a boundary, 4 MB remain and two
  // pages are advised.
  if (std::align(LargePage, LargePage, block, bytes)) madvise(block, bytes / LargePage * LargePage, MADV_HUGEPAGE);
}

void Reclaim() { malloc_trim(0); }

}  // namespace Platform::Memory
