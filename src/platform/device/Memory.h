#pragma once

#include <cstdint>

/// The process's own heap. Any thread may ask.
namespace Platform::Memory {

/// Allocated and not yet freed.
std::int64_t BytesInUse();
/// Hands free pages back to the system.
void Reclaim();

}  // namespace Platform::Memory
