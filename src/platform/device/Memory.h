#pragma once

#include <cstddef>
#include <cstdint>

/// The process's own heap. Any thread may ask.
namespace Platform::Memory {

/// Allocated and not yet freed.
std::int64_t BytesInUse();
/// For a block of megabytes that is about to be filled: it then costs a page fault for every 2 MB instead of every
/// 4 kB, where the system allows it. Those faults were half of the start-up.
void PreferLargePages(void* block, std::size_t bytes);
/// Hands free pages back to the system.
void Reclaim();

}  // namespace Platform::Memory
